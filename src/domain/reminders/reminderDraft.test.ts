/*
 * Checks that editing one reminder gives the right update of the whole list: what is sent, in
 * which place, and which stored reminder a later change falls on. Lists built by two helpers go
 * through the draft functions, and nothing is saved. A changes object remembers what it has sent,
 * so the order of its calls matters. The short texts for days and repeats are checked at the end.
 */
import type { Reminder, Reminders } from '@/contracts/settings/reminders';
import {
  changesOf,
  draftIsValid,
  draftOf,
  NEW_REMINDER,
  withEnabled,
  withoutReminder,
  withReminder,
  withTrainingDays,
} from './reminderDraft';
import { hoursLabel, repeatExtra, repeatSummary, shortDayName, weeksLabel } from './repeatTexts';

const reminder = (id: string, more: Partial<Reminder> = {}): Reminder => ({
  id,
  kind: 'water',
  label: null,
  localTime: '09:00',
  enabled: true,
  daysOfWeek: [0, 1],
  ...more,
});

/**
 * With reminders the common switch is off; without them there are no settings at all, which counts
 * as on.
 */
const stored = (...reminders: Reminder[]): Reminders => ({
  availability: 'available',
  preferences: null,
  settings: reminders.length ? { enabled: false, timezone: 'Asia/Jerusalem' } : null,
  reminders,
});

test('a change sends all reminders, each in its place, and leaves the common switch alone', () => {
  const list = stored(reminder('tea', { label: 'תה' }), reminder('bed', { localTime: '22:00' }));
  const times = ({ reminders }: ReturnType<typeof withReminder>) =>
    reminders.map(({ localTime }) => localTime);
  const late = { ...NEW_REMINDER, localTime: '23:00' };
  expect(times(withReminder(list, 'tea', late))).toEqual(['23:00', '22:00']);
  // No stored reminder has null for an id, so no place is found and the draft goes to the end.
  expect(times(withReminder(list, null, late))).toEqual(['09:00', '22:00', '23:00']);
  expect(times(withoutReminder(list, 'tea'))).toEqual(['22:00']);
  expect(withReminder(list, 'tea', late).enabled).toBe(false);
  expect(withReminder(stored(), null, late).enabled).toBe(true);
  expect(withEnabled(list, true)).toMatchObject({ enabled: true, reminders: [{ label: 'תה' }, {}] });
});

test.each([
  ['a name is trimmed', { label: ' תה ' }, { label: 'תה' }],
  ['a blank name is none', { label: '  ' }, { label: null }],
  ['hours without an end are none', { everyHours: 2 }, { everyHours: null, until: null }],
  ['weeks count from today', { everyWeeks: 2 }, { everyWeeks: 2, anchorDate: '2026-03-03' }],
  ['every week needs no first one', { anchorDate: '2026-01-04' }, { everyWeeks: 1, anchorDate: null }],
])('as it is sent, %s', (_, draft, sent) => {
  // The row with two weeks expects the date of the run: inputOf takes a missing anchor from the
  // clock, which must stand at 2026-03-03.
  const [input] = withReminder(stored(), null, { ...NEW_REMINDER, ...draft }).reminders;
  expect(input).toMatchObject(sent);
});

test('a kind that the app doesn’t know stays a reminder, as one of a meal', () => {
  const strange = reminder('x', { kind: 'nap' as Reminder['kind'] });
  // draftOf passes the kind through categoryOf, which falls back to meal, so the unknown kind
  // itself isn't sent.
  expect(withEnabled(stored(strange), true).reminders).toMatchObject([{ kind: 'meal' }]);
});

test.each([
  [false, {}],
  [true, { label: 'תה' }],
  [true, { kind: 'meal' as const }],
  [false, { kind: 'meal' as const, daysOfWeek: [] }],
  [false, { kind: 'other' as const, label: ' ' }],
  [false, { kind: 'water' as const, everyHours: 2 }],
  [false, { kind: 'water' as const, everyHours: 2, until: '13:00' }],
  [true, { kind: 'water' as const, everyHours: 2, until: '13:05' }],
])('it can be saved: %s, with %j', (isValid, draft) => {
  // NEW_REMINDER rings at 13:00 and has no kind. An end at 13:00 fails, as it must be later; 13:05
  // passes.
  expect(draftIsValid({ ...NEW_REMINDER, ...draft })).toBe(isValid);
});

test('a reminder that has got another id is known by what was sent, and by what it said', () => {
  const tea = reminder('tea');
  const [earlier, later] = ['08:00', '10:00'].map((localTime) => ({ ...draftOf(tea), localTime }));
  if (!earlier || !later) throw new Error('two times');
  const times = ({ reminders }: { reminders: { localTime: string }[] }) =>
    reminders.map(({ localTime }) => localTime);
  const changes = changesOf(tea);
  const other = reminder('a', { localTime: '07:00' });
  // The id of tea is gone and nothing was sent yet, so b is found: it still says what tea said.
  expect(times(changes.to(later)(stored(other, reminder('b'))))).toEqual(['07:00', '10:00']);
  // It has arrived, and another phone has removed the one before it.
  const arrived = reminder('c', { localTime: '10:00' });
  expect(times(changes.to(earlier)(stored(arrived)))).toEqual(['08:00']);
  // The latest change, to 08:00, isn't in this list; the search goes back to the one to 10:00 and
  // finds c.
  expect(times(changes.removed(stored(arrived, other)))).toEqual(['07:00']);
  // Another one says the same, but it stood there before.
  const added = changesOf(null);
  added.to(later)(stored(arrived));
  // At the first call one reminder already said 10:00, so twins is 1. Now one alike is still no
  // more than that: the change counts as not arrived, and a new reminder is added.
  expect(times(added.to(later)(stored(arrived)))).toEqual(['10:00', '10:00']);
});

test.each([
  ['goes where each day has its own', [[0], [2], [4]], [[0], [4]]],
  ['stays as the only one', [[2]], [[2]]],
])('with fewer training days, the reminder of one that is gone %s', (_, days, left) => {
  const gym = days.map((daysOfWeek, place) => reminder(String(place), { kind: 'workout', daysOfWeek }));
  const { reminders } = withTrainingDays(stored(...gym), { before: [0, 2, 4], now: [0, 4] });
  // Day 2 is gone. Beside reminders for 0 and 4 its own is dropped; alone it stays, since nothing
  // else would remind of training.
  expect(reminders.map(({ daysOfWeek }) => daysOfWeek)).toEqual(left);
});

test('days and repeats are told in few words', () => {
  expect(repeatSummary([])).toBeNull();
  expect(repeatSummary([6, 5])).toBe('שישי ושבת');
  expect(repeatSummary([3, 1])).toBe(`${shortDayName(1)} ${shortDayName(3)}`);
  expect(repeatExtra(reminder('x'))).toBe('');
  expect(repeatExtra(reminder('x', { everyHours: 3, until: '20:00', everyWeeks: 2 }))).toBe(
    `${hoursLabel(3)} עד 20:00 · ${weeksLabel(2)}`,
  );
});
