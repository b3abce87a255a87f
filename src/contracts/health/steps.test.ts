/*
 * Checks the step windows and bands for a zone where the trainee's day starts at 04:00 but steps
 * are counted from midnight. Instants are in UTC, so a local midnight reads as 22:00 of the day
 * before, or 21:00 in summer time.
 */
import { deviceStepsWindow, deviceStepsWindows, stepCountBand, stepsDay } from './steps';

const zone = { timeZone: 'Asia/Jerusalem', dayStartHour: 4 };
const at = (instant: string) => new Date(instant);

test("before the trainee's day starts, yesterday's date is counted whole", () => {
  expect(deviceStepsWindow(at('2026-01-15T00:30:00Z'), zone)).toEqual({
    startsAt: at('2026-01-13T22:00:00Z'),
    endsAt: at('2026-01-14T22:00:00Z'),
    localDate: '2026-01-14',
  });
});

test('afterwards today is counted from midnight until now', () => {
  // This is 05:00 local time, past the start hour of 4, so the day is the 15th and its window is
  // cut off at now.
  const now = at('2026-01-15T03:00:00Z');
  expect(deviceStepsWindow(now, zone)).toEqual({
    startsAt: at('2026-01-14T22:00:00Z'),
    endsAt: now,
    localDate: '2026-01-15',
  });
  expect(stepsDay(now, zone)).toEqual({
    dayKey: '2026-01-15',
    windowStart: at('2026-01-14T22:00:00Z'),
    windowEnd: at('2026-01-15T22:00:00Z'),
  });
});

test('past days follow each other without a gap, also where the clock changes', () => {
  // The clock goes forward on 27 March.
  const windows = deviceStepsWindows(at('2026-03-29T00:30:00Z'), zone, 3.9);
  // Now is 03:30 local on the 29th, still the trainee's 28th, and 3.9 is cut to 3 days: the 25th
  // to the 27th. The last one is only 23 hours long.
  expect(windows).toEqual([
    { localDate: '2026-03-25', startsAt: at('2026-03-24T22:00:00Z'), endsAt: at('2026-03-25T22:00:00Z') },
    { localDate: '2026-03-26', startsAt: at('2026-03-25T22:00:00Z'), endsAt: at('2026-03-26T22:00:00Z') },
    { localDate: '2026-03-27', startsAt: at('2026-03-26T22:00:00Z'), endsAt: at('2026-03-27T21:00:00Z') },
  ]);
});

// A negative count or NaN never satisfies the loop's "fewer than wanted" test, so no window is
// made.
test.each([
  [-3, 0],
  [Number.NaN, 0],
  [500, 90],
])('%d days back give %d windows', (days, count) => {
  expect(deviceStepsWindows(at('2026-01-15T12:00:00Z'), zone, days)).toHaveLength(count);
});

test('a bound belongs to the higher band', () => {
  expect([4999, 5000, 7500, 10_000, 12_500].map(stepCountBand)).toEqual([
    'sedentary',
    'low',
    'somewhat',
    'active',
    'highly',
  ]);
});
