import type { ReminderKind } from '@/contracts/settings/reminders';
import {
  categoryName,
  findPreset,
  presetMenuTitle,
  presetName,
  presetOf,
  REMINDER_CATEGORIES,
} from '@/domain/reminders/reminderCategories';
import { NEW_REMINDER, type ReminderDraft } from '@/domain/reminders/reminderDraft';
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
 * What a preset makes of a reminder. It goes by the preset's name, by which it is known again, and rings at its time,
 * unless the trainee has given it a name of their own, or set the time before they chose what it is for.
 */
export function typeOf(presetId: string, { kind, label, localTime }: MaybeType): ReminderType | null {
  const found = findPreset(presetId);
  if (!found) return null;
  const { category, preset } = found;
  const isOther = category.kind === 'other';
  const isNamed = label.trim() !== '' && !(kind && presetOf({ kind, label, localTime }));
  const isTimeSet = kind === null && localTime !== NEW_REMINDER.localTime;
  return {
    kind: category.kind,
    label: isNamed ? label : isOther ? '' : presetName(preset, category.kind),
    localTime: isOther || isTimeSet ? localTime : preset.localTime,
  };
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
