import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';

interface Choice {
  id: string;
  title: string;
}

export interface MenuEntry extends Choice {
  /** A menu of its own, in place of the entry. */
  choices?: readonly Choice[];
}

/** Lets the trainee choose from a menu of two levels; null when they think better of it. */
export async function chooseFromMenu(title: string, entries: readonly MenuEntry[]): Promise<string | null> {
  const id = await showDialog({
    title,
    buttons: [
      ...entries.map((entry) => ({ id: entry.id, label: entry.title })),
      { id: 'cancel', label: t('common:actions.cancel'), kind: 'cancel' },
    ],
  });
  const chosen = entries.find((entry) => entry.id === id);
  if (!chosen) return null;
  return chosen.choices ? chooseFromMenu(chosen.title, chosen.choices) : chosen.id;
}
