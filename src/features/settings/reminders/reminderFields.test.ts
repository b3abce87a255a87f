/*
 * Checks the rules by which a reminder draft changes when a frequency or a type is chosen, without
 * drawing a component. The type menu is driven through the dialog that it opens. The rest are
 * plain functions, called with `NEW_REMINDER` plus a few fields.
 */
import { REMINDER_CATEGORIES, reminderTap, remindsOfGym } from '@/domain/reminders/reminderCategories';
import { NEW_REMINDER, ownNameOf, withOwnName } from '@/domain/reminders/reminderDraft';
import { activityReminderDays, workoutReminderDays } from '@/domain/reminders/trainingDays';
import { currentDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { chooseFromMenu } from '../choiceMenu';
import { withFrequency } from './reminderRepeatRows';
import { reminderTypeMenu, typeLabel, typeOf } from './reminderTypeField';

// An hourly choice without an end gets the first of 21:00 and 23:00 that is later than the start:
// 20:30 gives 21:00, 21:00 gives 23:00, and 23:00 leaves none. An end already set is kept, `h0`
// clears both fields, and `w1` drops the anchor date, which matters only from two weeks on.
test.each([
  ['h2', { localTime: '20:30' }, { everyHours: 2, until: '21:00' }],
  ['h2', { localTime: '21:00' }, { everyHours: 2, until: '23:00' }],
  ['h2', { localTime: '23:00' }, { everyHours: 2, until: null }],
  ['h3', { until: '17:00' }, { everyHours: 3, until: '17:00' }],
  ['h0', { everyHours: 2, until: '17:00' }, { everyHours: null, until: null }],
  ['w3', { everyWeeks: 2, anchorDate: '2026-03-01' }, { everyWeeks: 3, anchorDate: '2026-03-01' }],
  ['w1', { everyWeeks: 2, anchorDate: '2026-03-01' }, { everyWeeks: 1, anchorDate: null }],
])('frequency %s over %j', (id, before, after) => {
  expect(withFrequency({ ...NEW_REMINDER, ...before }, id)).toMatchObject(after);
});

test('every kind can be chosen, and goes by its preset’s name', async () => {
  // Not awaited yet, because the promise settles once the dialogs below have been answered.
  const chosen = chooseFromMenu(t('app:settings.reminderType'), reminderTypeMenu());
  const offered = currentDialog()?.buttons.map(({ label }) => label);
  expect(offered).toEqual(expect.arrayContaining(REMINDER_CATEGORIES.map(({ name }) => name())));
  currentDialog()?.choose('meal');
  // Lets pending promise callbacks run, so that the second dialog, with the meals, is open before
  // it is answered.
  await null;
  currentDialog()?.choose('lunch');
  const lunch = typeOf((await chosen) ?? '', NEW_REMINDER);
  expect(lunch).toEqual({ kind: 'meal', label: t('app:reminderPresets.lunch'), localTime: '13:00' });
  // The preset is known by its kind and label; the time is 12:00 here, not the 13:00 it came with.
  expect(typeLabel({ kind: 'meal', label: t('app:reminderPresets.lunch'), localTime: '12:00' })).toBe(
    lunch?.label,
  );
  expect(typeLabel(NEW_REMINDER)).toBe(t('app:settings.reminderTypeNone'));
  expect(typeOf('nap', NEW_REMINDER)).toBeNull();
});

const LUNCH = t('app:reminderPresets.lunch');
const RUN_WITH_DANA = { kind: 'workout', label: 'ריצה: עם דנה' } as const;
// A preset's label isn't a name of the trainee's, so going from lunch to 'other' empties it, while
// a name such as the one after "run:" moves along to a walk or to water. The time is kept in most
// rows, 20:15 and 12:00 among them, but breakfast puts its own 08:00 in place of lunch's 12:00.
test.each([
  ['other', { label: 'אמא' }, { kind: 'other', label: 'אמא', localTime: '13:00' }],
  ['weighIn', { label: 'אמא', localTime: '20:15' }, { kind: 'weigh_in', label: 'אמא', localTime: '20:15' }],
  ['other', { kind: 'meal', label: LUNCH, localTime: '12:00' }, { label: '', localTime: '12:00' }],
  ['run', { label: 'עם דנה' }, RUN_WITH_DANA],
  ['walk', RUN_WITH_DANA, { label: 'הליכה: עם דנה' }],
  ['waterMorning', RUN_WITH_DANA, { kind: 'water', label: 'עם דנה' }],
  ['breakfast', { kind: 'meal', label: LUNCH, localTime: '12:00' }, { localTime: '08:00' }],
] as const)(
  '%s over %j keeps what the trainee has entered, and nothing of another type',
  (id, before, after) => {
    expect(typeOf(id, { ...NEW_REMINDER, ...before })).toMatchObject(after);
  },
);

test('a run stays one whatever it is called, and is no session of the programme', () => {
  const run = { ...NEW_REMINDER, ...RUN_WITH_DANA };
  expect(typeLabel(run)).toBe('ריצה');
  expect(ownNameOf(run)).toBe('עם דנה');
  expect(withOwnName(run, 'בפארק')).toBe('ריצה: בפארק');
  expect(withOwnName(run, '')).toBe('ריצה');
  expect(reminderTap(run.kind, run.label)).toMatchObject({ href: { params: { mode: 'run' } } });
  // The kind 'workout' isn't enough to tell a run from the gym, and a label that begins with the
  // gym's name and carries an own name doesn't count as the gym either.
  expect(remindsOfGym({ ...run, label: 'חדר כושר: עם דנה' })).toBe(false);
});

test('walks go between the days of training, and Saturday stays free', () => {
  const preferred = ['sun', 'tue', 'thu', 'sat'] as const;
  // Three sessions take the first three of the four preferred days, 0, 2 and 4. The walks fall on
  // 1, 3 and 5, and 6 is left out. Without preferred days there is nothing to go between, so no
  // day is proposed.
  expect(workoutReminderDays(3, preferred)).toEqual([0, 2, 4]);
  expect(activityReminderDays(3, preferred)).toEqual([1, 3, 5]);
  expect(activityReminderDays(3, [])).toEqual([]);
});
