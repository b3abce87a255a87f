/*
 * Checks the two rules of the reminder schemas that span several fields or sit at a limit:
 * reminders need stored settings, and a changed reminder must stay within its bounds.
 */
import { remindersSchema, updateRemindersInputSchema } from './reminders';

/**
 * Valid as it stands, so each row below changes only what it tests.
 */
const reminder = {
  kind: 'meal',
  label: null,
  localTime: '08:00',
  daysOfWeek: [0, 6],
  everyHours: 4,
  until: '20:00',
};

test('reminders need stored settings', () => {
  const stored = {
    availability: 'available',
    preferences: { timezone: 'Asia/Jerusalem', units: 'metric' },
    settings: { enabled: true, timezone: 'Asia/Jerusalem' },
    reminders: [{ id: 'breakfast', enabled: true, ...reminder }],
  };
  expect(remindersSchema.parse(stored)).toEqual(stored);
  // Without settings an empty list is still fine; only actual reminders need them.
  expect(remindersSchema.safeParse({ ...stored, settings: null, reminders: [] }).success).toBe(true);
  expect(remindersSchema.safeParse({ ...stored, settings: null }).error?.issues).toMatchObject([
    { path: ['reminders'], message: 'Reminder templates require stored reminder settings' },
  ]);
});

// Forty letters between two spaces pass, so the label is trimmed before it is counted. `enabled`
// is refused because the input has no such key for a single reminder.
test.each([
  [{}, true],
  [{ label: ` ${'א'.repeat(40)} `, everyWeeks: 8, anchorDate: '2026-02-30' }, true],
  [{ label: 'א'.repeat(41) }, false],
  [{ localTime: '24:00' }, false],
  [{ localTime: '7:30' }, false],
  [{ daysOfWeek: [] }, false],
  [{ daysOfWeek: [7] }, false],
  [{ everyHours: 13 }, false],
  [{ everyHours: 0 }, false],
  [{ enabled: true }, false],
])('a reminder changed by %j is taken: %s', (changes, taken) => {
  const input = { enabled: true, reminders: [{ ...reminder, ...changes }] };
  expect(updateRemindersInputSchema.safeParse(input).success).toBe(taken);
});
