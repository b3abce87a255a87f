import type {
  Reminder,
  ReminderInput,
  ReminderKind,
  Reminders,
  UpdateRemindersInput,
} from '@/contracts/settings/reminders';
import { localDateOf } from '@/session/days/dates';
import { categoryOf } from './reminderCategories';

// Reminders as they are edited. All of them are saved together, each time one of them changes.

export interface ReminderDraft {
  kind: ReminderKind;
  /** Empty for none. */
  label: string;
  /** "HH:MM", like `until`: in this form, the order of texts is that of times. */
  localTime: string;
  /** 0 is Sunday. */
  daysOfWeek: readonly number[];
  everyHours: number | null;
  until: string | null;
  everyWeeks: number;
  /** A date in the first week that rings. */
  anchorDate: string | null;
}

export const NEW_REMINDER: ReminderDraft = {
  kind: 'meal',
  label: '',
  localTime: '13:00',
  daysOfWeek: [0, 1, 2, 3, 4],
  everyHours: null,
  until: null,
  everyWeeks: 1,
  anchorDate: null,
};

/** A name of the trainee's own is nobody's meal, as long as no type was chosen. */
export const withName = (draft: ReminderDraft, label: string, hasType: boolean): ReminderDraft => ({
  ...draft,
  label,
  kind: hasType ? draft.kind : label.trim() ? 'other' : NEW_REMINDER.kind,
});

/** So long may a name be. */
export const REMINDER_LABEL_MAX = 40;

export const draftOf = (reminder: Reminder): ReminderDraft => ({
  kind: categoryOf(reminder.kind).kind,
  label: reminder.label ?? '',
  localTime: reminder.localTime,
  daysOfWeek: reminder.daysOfWeek,
  everyHours: reminder.everyHours ?? null,
  until: reminder.until ?? null,
  everyWeeks: reminder.everyWeeks ?? 1,
  anchorDate: reminder.anchorDate ?? null,
});

export const isUntilValid = ({ until, localTime }: Pick<ReminderDraft, 'until' | 'localTime'>): boolean =>
  until !== null && until > localTime;

export const draftIsValid = (draft: ReminderDraft): boolean =>
  draft.daysOfWeek.length > 0 &&
  (draft.kind !== 'other' || draft.label.trim() !== '') &&
  (draft.everyHours === null || isUntilValid(draft));

export const toggleDay = (days: readonly number[], day: number): number[] =>
  days.includes(day) ? days.filter((one) => one !== day) : [...days, day].sort((one, other) => one - other);

function inputOf({ daysOfWeek, ...draft }: ReminderDraft): ReminderInput {
  const ringsOn = draft.everyHours !== null && draft.until !== null;
  return {
    kind: draft.kind,
    label: draft.label.trim() || null,
    localTime: draft.localTime,
    daysOfWeek: [...daysOfWeek],
    everyHours: ringsOn ? draft.everyHours : null,
    until: ringsOn ? draft.until : null,
    everyWeeks: draft.everyWeeks,
    anchorDate: draft.everyWeeks > 1 ? (draft.anchorDate ?? localDateOf(new Date())) : null,
  };
}

const inputsOf = ({ reminders }: Reminders): ReminderInput[] =>
  reminders.map((reminder) => inputOf(draftOf(reminder)));

/** The switch of all reminders; on until somebody turns it off. */
export const remindersAreOn = ({ settings }: Reminders): boolean => settings?.enabled ?? true;

/** All that is stored, as it would be sent. */
export const asUpdate = (stored: Reminders): UpdateRemindersInput =>
  withEnabled(stored, remindersAreOn(stored));

/** Where the reminder with that id stands, or else a new one. */
export function placeOf({ reminders }: Reminders, id: string | null): number {
  const place = reminders.findIndex((reminder) => reminder.id === id);
  return place < 0 ? reminders.length : place;
}

export function withReminder(stored: Reminders, id: string | null, draft: ReminderDraft) {
  const reminders = inputsOf(stored);
  reminders.splice(placeOf(stored, id), 1, inputOf(draft));
  return { enabled: remindersAreOn(stored), reminders };
}

export const withoutReminder = (stored: Reminders, id: string) => ({
  enabled: remindersAreOn(stored),
  reminders: inputsOf({ ...stored, reminders: stored.reminders.filter((reminder) => reminder.id !== id) }),
});

export const withEnabled = (stored: Reminders, enabled: boolean) => ({
  enabled,
  reminders: inputsOf(stored),
});

/** What was sent of a reminder, and where it stood in the list. */
export interface SentReminder {
  place: number;
  draft: ReminderDraft;
}

/**
 * The id that a reminder has now. Each change gives all of them new ids, even one whose answer got lost: then it stands
 * where it was sent to, in the words that were sent. Otherwise it is known by what it said.
 */
export function currentIdOf(
  { reminders }: Reminders,
  reminder: Reminder | null,
  sent: readonly SentReminder[],
): string | null {
  const says = (one: Reminder | undefined, draft: ReminderDraft) =>
    one !== undefined && JSON.stringify(inputOf(draftOf(one))) === JSON.stringify(inputOf(draft));
  const arrived = sent.findLast(({ place, draft }) => says(reminders[place], draft));
  const found =
    reminders.find(({ id }) => id === reminder?.id) ??
    (arrived && reminders[arrived.place]) ??
    (reminder && reminders.find((one) => says(one, draftOf(reminder))));
  return found?.id ?? null;
}
