import { showDialog } from '@/platform/dialogs';
import { t } from '../i18n/t';

/** Asks whoever is about to leave changes that weren't saved. Answers whether to go on without them. */
export async function mayLeaveUnsaved(): Promise<boolean> {
  const chosen = await showDialog({
    title: t('app:settings.reminderDiscardTitle'),
    buttons: [
      { id: 'keep', label: t('app:settings.reminderKeepEditing'), kind: 'cancel' },
      { id: 'discard', label: t('app:settings.reminderDiscard'), kind: 'destructive' },
    ],
  });
  return chosen === 'discard';
}
