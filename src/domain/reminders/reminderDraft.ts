import { hashKey } from '@tanstack/react-query';
import type {
  Reminder,
  ReminderInput,
  ReminderKind,
  Reminders,
  UpdateRemindersInput,
} from '@/contracts/settings/reminders';
import { localDateOf } from '@/session/days/dates';
import { categoryOf, OWN_NAME, presetName, presetOf, remindsOfGym } from './reminderCategories';
import { daysFollowing } from './trainingDays';

// Reminders as they are edited. All of them are saved together, each time one of them changes.

export interface ReminderDraft {
  /** Null until one is chosen: a name alone will do. */
  kind: ReminderKind | null;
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
  kind: null,
  label: '',
  localTime: '13:00',
  daysOfWeek: [0, 1, 2, 3, 4],
  everyHours: null,
  until: null,
  everyWeeks: 1,
  anchorDate: null,
};

/** So long may a name be. */
export const REMINDER_LABEL_MAX = 40;

type NamedDraft = Pick<ReminderDraft, 'kind' | 'label' | 'localTime'>;

/** What the trainee calls it; empty where it goes by what it is for. */
export function ownNameOf({ kind, label, localTime }: NamedDraft): string {
  const preset = kind && presetOf({ kind, label, localTime });
  return preset ? label.slice((presetName(preset, kind) + OWN_NAME).length) : label;
}

/** Its label once the trainee calls it that. */
export function withOwnName({ kind, label, localTime }: NamedDraft, own: string): string {
  const preset = kind && presetOf({ kind, label, localTime });
  if (!preset) return own;
  const name = presetName(preset, kind);
  if (!own.trim()) return name;
  return categoryOf(kind).nested ? (name + OWN_NAME + own).slice(0, REMINDER_LABEL_MAX) : own;
}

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

/** What the trainee has named is of no kind that the app knows by itself. */
export const saysWhatFor = ({ kind, label }: Pick<ReminderDraft, 'kind' | 'label'>): boolean =>
  (kind ?? 'other') !== 'other' || label.trim() !== '';

export const draftIsValid = (draft: ReminderDraft): boolean =>
  draft.daysOfWeek.length > 0 && saysWhatFor(draft) && (draft.everyHours === null || isUntilValid(draft));

export const toggleDay = (days: readonly number[], day: number): number[] =>
  days.includes(day) ? days.filter((one) => one !== day) : [...days, day].sort((one, other) => one - other);

function inputOf({ daysOfWeek, ...draft }: ReminderDraft): ReminderInput {
  const ringsOn = draft.everyHours !== null && draft.until !== null;
  return {
    kind: draft.kind ?? 'other',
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

/**
 * As the reminders to train stand once the programme has other days. Where each day has its own, that of a day which is
 * gone goes, too.
 */
export function withTrainingDays(stored: Reminders, days: Parameters<typeof daysFollowing>[1]) {
  const reminders = stored.reminders.map((one) =>
    remindsOfGym(one) ? { ...one, daysOfWeek: [...daysFollowing(one.daysOfWeek, days)] } : one,
  );
  const reminded = reminders.filter(remindsOfGym).flatMap(({ daysOfWeek }) => daysOfWeek);
  const isLeftOver = (one: Reminder): boolean =>
    remindsOfGym(one) &&
    one.daysOfWeek.every((day) => days.before.includes(day) && !days.now.includes(day)) &&
    days.now.every((day) => reminded.includes(day));
  return asUpdate({ ...stored, reminders: reminders.filter((one) => !isLeftOver(one)) });
}

/** The switch of all reminders; on until somebody turns it off. */
export const remindersAreOn = ({ settings }: Reminders): boolean => settings?.enabled ?? true;

/** All that is stored, as it would be sent. */
export const asUpdate = (stored: Reminders): UpdateRemindersInput =>
  withEnabled(stored, remindersAreOn(stored));

/** In the place of the one with that id, or else as a new one. */
export function withReminder(stored: Reminders, id: string | null, draft: ReminderDraft) {
  const reminders = inputsOf(stored);
  const place = stored.reminders.findIndex((reminder) => reminder.id === id);
  reminders.splice(place < 0 ? reminders.length : place, 1, inputOf(draft));
  return { enabled: remindersAreOn(stored), reminders };
}

export const withoutReminder = (stored: Reminders, id: string | null) => ({
  enabled: remindersAreOn(stored),
  reminders: inputsOf({ ...stored, reminders: stored.reminders.filter((reminder) => reminder.id !== id) }),
});

export const withEnabled = (stored: Reminders, enabled: boolean) => ({
  enabled,
  reminders: inputsOf(stored),
});

const says = (reminder: Reminder, draft: ReminderDraft): boolean =>
  hashKey([inputOf(draftOf(reminder))]) === hashKey([inputOf(draft)]);

/** What was sent of a reminder, and how many others said the same by then. */
interface SentReminder {
  draft: ReminderDraft;
  twins: number;
}

/**
 * The changes of one reminder, which is null for a new one. Each change gives all reminders new ids, also one whose answer
 * got lost: then it is known by what was sent, and otherwise by what it said.
 */
export function changesOf(reminder: Reminder | null) {
  const sent: SentReminder[] = [];

  function idIn({ reminders }: Reminders): string | null {
    const alike = (draft: ReminderDraft) => reminders.filter((one) => says(one, draft));
    const arrived = sent.findLast(({ draft, twins }) => alike(draft).length > twins);
    const found =
      reminders.find(({ id }) => id === reminder?.id) ??
      (arrived && alike(arrived.draft).at(-1)) ??
      (reminder && alike(draftOf(reminder))[0]);
    return found?.id ?? null;
  }

  return {
    to: (draft: ReminderDraft) => (stored: Reminders) => {
      const id = idIn(stored);
      const twins = stored.reminders.filter((one) => one.id !== id && says(one, draft)).length;
      sent.push({ draft, twins });
      return withReminder(stored, id, draft);
    },
    removed: (stored: Reminders) => withoutReminder(stored, idIn(stored)),
  };
}
