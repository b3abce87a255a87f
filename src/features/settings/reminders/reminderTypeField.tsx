import type { ReminderKind } from '@/contracts/settings/reminders';
import {
  categoryName,
  findPreset,
  presetMenuTitle,
  presetName,
  presetOf,
  REMINDER_CATEGORIES,
} from '@/domain/reminders/reminderCategories';
import { NEW_REMINDER, ownNameOf, type ReminderDraft, withOwnName } from '@/domain/reminders/reminderDraft';
import { t } from '@/session/i18n/t';
import type { MenuEntry } from '../choiceMenu';
import { ReminderChoiceField } from './reminderChoiceField';

type ReminderType = Pick<ReminderDraft, 'label' | 'localTime'> & { kind: ReminderKind };
type MaybeType = Pick<ReminderDraft, 'kind' | 'label' | 'localTime'>;

/** All that one can be reminded of; a category without a menu of its own stands for its first preset. */
export const reminderTypeMenu = (): MenuEntry[] =>
  REMINDER_CATEGORIES.map((category) => ({
    id: category.nested ? category.kind : (category.presets[0]?.id ?? category.kind),
    title: category.name(),
    choices: category.nested
      ? category.presets.map((preset) => ({ id: preset.id, title: presetMenuTitle(category, preset) }))
      : undefined,
  }));

export function typeLabel({ kind, label, localTime }: MaybeType): string {
  if (kind === null) return label.trim() ? categoryName('other') : t('app:settings.reminderTypeNone');
  const preset = presetOf({ kind, label, localTime });
  return preset ? presetName(preset, kind) : categoryName(kind);
}

/**
 * What a preset makes of a reminder. It goes by the preset's name, by which it is known again, and keeps one of the
 * trainee's own. It rings at the preset's time, unless the trainee set one before they chose what it is for.
 */
export function typeOf(presetId: string, draft: MaybeType): ReminderType | null {
  const found = findPreset(presetId);
  if (!found) return null;
  const { category, preset } = found;
  const isOther = category.kind === 'other';
  const isTimeSet = draft.kind === null && draft.localTime !== NEW_REMINDER.localTime;
  const type = {
    kind: category.kind,
    label: isOther ? '' : presetName(preset, category.kind),
    localTime: isOther || isTimeSet ? draft.localTime : preset.localTime,
  };
  return { ...type, label: withOwnName(type, ownNameOf(draft)) };
}

interface ReminderTypeFieldProps extends MaybeType {
  onPick: (type: ReminderType, presetId: string) => void;
}

export const ReminderTypeField = ({ onPick, ...type }: ReminderTypeFieldProps) => (
  <ReminderChoiceField
    testID="reminder-type"
    title={t('app:settings.reminderType')}
    menu={reminderTypeMenu()}
    label={typeLabel(type)}
    onSelect={(id) => {
      const picked = typeOf(id, type);
      if (picked) onPick(picked, id);
    }}
  />
);
