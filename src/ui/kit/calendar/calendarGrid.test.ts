/*
 * Pins the calendar's date arithmetic to real months of 2026, where weeks cross month borders and
 * clock changes.
 */
import { localDateOf } from '@/session/days/dates';
import { markerKindsInMonth, monthWeeks, withinBounds } from './calendarGrid';

// Months count from 0, so 1 is February. Its 1st is a Sunday in 2026, and 42 days from there end
// on 14 March.
test.each([
  ['a month that begins on a Sunday', 2026, 1, '2026-02-01', '2026-03-14'],
  ['a month that begins on a Saturday', 2026, 7, '2026-07-26', '2026-09-05'],
  ['a month with a clock change', 2026, 2, '2026-03-01', '2026-04-11'],
])('%s stands in six whole weeks', (_, year, month, first, last) => {
  const days = monthWeeks(year, month).flatMap((week) => week.days);
  expect(days.length).toBe(42);
  // A day repeated by adding hours across a clock change would make the set smaller than 42.
  expect(new Set(days.map(localDateOf)).size).toBe(42);
  expect([days.at(0), days.at(-1)].map((day) => day && localDateOf(day))).toEqual([first, last]);
});

test('a week may be chosen as soon as one of its days lies within the bounds, whatever the hour', () => {
  // The late and early hours would shut out the 7th and the 14th if times were compared instead of
  // calendar days.
  const bounds = { minimumDate: new Date(2026, 0, 7, 23), maximumDate: new Date(2026, 0, 14, 1) };
  const open = monthWeeks(2026, 0).map(({ sunday, saturday }) => withinBounds(bounds, sunday, saturday));
  expect(open).toEqual([false, true, true, false, false, false]);
  expect([6, 7, 14, 15].map((day) => withinBounds(bounds, new Date(2026, 0, day)))).toEqual([
    false,
    true,
    true,
    false,
  ]);
});

test('a marker counts in its own month only', () => {
  const markers = { '2026-01-31': 'completed', '2026-02-01': 'planned', 'not a day': 'planned' } as const;
  expect(markerKindsInMonth(markers, 2026, 0)).toEqual(['completed']);
  expect(markerKindsInMonth(undefined, 2026, 0)).toEqual([]);
});
