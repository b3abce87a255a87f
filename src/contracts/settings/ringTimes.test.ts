/*
 * Checks the ring planning at its edges: the times within one day, the weeks a repeat falls on,
 * and the text that names a ring. The names are also put through the reminder input schema, so the
 * key format and that schema can't drift apart.
 */
import { reminderCoverageInputSchema } from './reminders';
import { reminderRingKey, reminderRingMinute, reminderRingTimes, ringsInWeek } from './ringTimes';

// The end counts: 07:00 every 3 hours reaches minute 960, which 16:00 allows and 15:59 doesn't.
// With 20:00 until 08:00 the loop starts past its end, so nothing rings.
test.each([
  ['07:00', 3, '16:00', ['07:00', '10:00', '13:00', '16:00']],
  ['07:00', 3, '15:59', ['07:00', '10:00', '13:00']],
  ['23:30', 12, '23:59', ['23:30']],
  ['20:00', 1, '08:00', []],
  ['07:00', 2, null, ['07:00']],
  ['07:00', null, '16:00', ['07:00']],
  // A gap that would never get to the end.
  ['07:00', 0, '16:00', ['07:00']],
  ['07:00', -1, '16:00', ['07:00']],
])('from %s every %s hours until %s', (localTime, everyHours, until, times) => {
  expect(reminderRingTimes({ localTime, everyHours, until })).toEqual(times);
});

// The anchor's week is 2 to 8 March. 9 March is one week on and silent; 16 February is two weeks
// back, and -2 leaves no remainder either.
test.each([
  ['2025-03-02', true],
  ['2025-03-08', true],
  ['2025-03-09', false],
  ['2025-03-15', false],
  ['2025-03-16', true],
  ['2025-02-16', true],
  ['2025-02-22', true],
  ['2025-02-23', false],
])('every second week from Wednesday 2025-03-05, %s rings: %s', (date, rings) => {
  expect(ringsInWeek({ everyWeeks: 2, anchorDate: '2025-03-05' }, date)).toBe(rings);
});

test('without an anchor or a gap every week rings', () => {
  expect(ringsInWeek({ everyWeeks: 3, anchorDate: null }, '2025-03-09')).toBe(true);
  expect(ringsInWeek({ anchorDate: '2025-03-05' }, '2025-03-09')).toBe(true);
});

// No label leaves the hash out, while an empty label still gets one: the hash's start value,
// untouched.
test.each([
  [null, ''],
  ['', 'ztntfp'],
  ['abc', '7aigaz'],
])('the ring of a reminder called %j', (label, hash) => {
  const key = reminderRingKey('2025-03-02', '08:00', 'weigh_in', label);
  expect(key).toBe(`2025-03-02|08:00|weigh_in|${hash}`);
  expect(key.startsWith(reminderRingMinute('2025-03-02', '08:00'))).toBe(true);
  expect(reminderCoverageInputSchema.safeParse({ rings: [key] }).success).toBe(true);
});
