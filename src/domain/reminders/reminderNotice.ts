import { localDateOf } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { categoryOf, presetLabel, presetName, REMINDER_SLOTS, type ReminderSlot } from './reminderCategories';
import { minutesOfDay, type ReminderFire } from './reminderFires';

const DAY_MS = 24 * 3_600_000;

/** From which minute of the day on a meal is this one; before the first it still is last night's dinner. */
const SLOTS_FROM: readonly [minute: number, slot: ReminderSlot][] = [
  [1080, 'dinner'],
  [900, 'afternoon'],
  [690, 'lunch'],
  [570, 'midMorning'],
  [300, 'breakfast'],
];

export const slotAt = (moment: Date): ReminderSlot =>
  SLOTS_FROM.find(([minute]) => minutesOfDay(moment) >= minute)?.[1] ?? 'dinner';

/** Two wordings take turns, so that nobody reads the same every day. */
const variantOf = (at: Date): 'A' | 'B' => ((Date.parse(localDateOf(at)) / DAY_MS) % 2 === 0 ? 'A' : 'B');

/** What a reminder says when it rings. A name of the trainee's own is its title. */
export function reminderNotice({ kind, label, at }: Pick<ReminderFire, 'kind' | 'label' | 'at'>): {
  title: string;
  body: string;
} {
  const category = categoryOf(kind);
  const variant = variantOf(at);
  const key = category.notice ?? REMINDER_SLOTS.find((slot) => presetLabel(slot) === label) ?? slotAt(at);
  const isOwn = label !== null && !category.presets.some((one) => presetName(one, category.kind) === label);
  return {
    title: isOwn ? label : t(`app:reminderNotice.${key}${variant}Title`),
    body: t(`app:reminderNotice.${key}${variant}Body`),
  };
}
