import { REMINDER_KINDS } from '@/contracts/settings/limits';
import type { ReminderKind } from '@/contracts/settings/reminders';
import { isRecord } from '@/session/isRecord';

// What a reminder's notification carries, and how it is known again.

const REMINDER_NOTIFICATION_TYPE = 'meal_reminder';
export const BRIEF_ID_PREFIX = 'morning-brief:';
export const BRIEF_CATEGORY_ID = 'reminder_morning_brief';
export const BRIEF_ACTION_ID = 'open';

const fieldOf = (data: unknown, field: string): unknown => (isRecord(data) ? data[field] : undefined);

interface Ring {
  reminderId: string;
  kind: ReminderKind;
  label: string | null;
  at: Date;
}

export const reminderData = ({ reminderId, kind, label, at }: Ring) => ({
  type: REMINDER_NOTIFICATION_TYPE,
  reminderId,
  kind,
  label,
  /** A ring belongs to a time of day: in another time zone it is another moment. */
  ringsAt: at.getTime(),
});

export const isReminderNotification = (data: unknown): boolean =>
  fieldOf(data, 'type') === REMINDER_NOTIFICATION_TYPE;

export const reminderKindOf = (data: unknown): ReminderKind | undefined =>
  REMINDER_KINDS.find((kind) => kind === fieldOf(data, 'kind'));

export function reminderLabelOf(data: unknown): string | null {
  const label = fieldOf(data, 'label');
  return typeof label === 'string' ? label : null;
}

export const ringsAtOf = (data: unknown): unknown => fieldOf(data, 'ringsAt');
