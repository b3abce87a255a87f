/*
 * Pins the date helpers to fixed moments and literal texts. Where a helper would read the current
 * time, the test hands it a moment, so no result depends on when the suite runs.
 */
import {
  dateAtLocalNoon,
  deviceToday,
  formatTraineeDate,
  formatTraineeDayDate,
  formatTraineeTime,
  formatTraineeWeekRange,
  localDateInTimezone,
  localDateOf,
  logicalTodayLocalDate,
  weekdayInTimezone,
  weekdayOfLocalDate,
  weekStartLocalDate,
} from './dates';

const lateEvening = new Date('2024-05-01T22:30:00Z'); // 01:30 of 2 May in Jerusalem

test('a moment belongs to the day of the zone, and the food day to the day before its start hour', () => {
  expect(deviceToday('Asia/Jerusalem', lateEvening)).toBe('2024-05-02');
  expect(deviceToday(undefined, lateEvening)).toBe('2024-05-01');
  // 22:30 UTC is already 2 May in the zone, so two days back is 30 April; counted from the UTC
  // date it would be 29 April.
  expect(localDateInTimezone('Asia/Jerusalem', 2, lateEvening)).toBe('2024-04-30');
  expect(weekdayInTimezone('Asia/Jerusalem', lateEvening)).toBe('thu');
  expect(logicalTodayLocalDate('Asia/Jerusalem', 4, lateEvening)).toBe('2024-05-01');
});

test('dates as a trainee reads them', () => {
  expect(formatTraineeDate('2024-05-06')).toBe('6 במאי');
  // Without a second argument the date is its own today, so the year shows only against a today of
  // another year.
  expect(formatTraineeDate('2024-05-06', '2024-12-31')).toBe('6 במאי');
  expect(formatTraineeDate('2024-12-31', '2025-01-01')).toBe('31 בדצמבר 2024');
  expect(formatTraineeDayDate('2024-05-06')).toBe('יום שני, 6 במאי');
  expect(formatTraineeTime('2024-05-06T21:05:00Z', 'Asia/Jerusalem')).toBe('00:05');
});

test.each([
  ['within a month', '2024-05-08', '\u20665–11\u2069 במאי'],
  ['on its Sunday', '2024-05-05', '\u20665–11\u2069 במאי'],
  ['across two months', '2024-05-01', '28 באפריל–4 במאי'],
  ['across two years', '2025-01-01', '29 בדצמבר–4 בינואר'],
])('a week %s', (_, date, text) => {
  expect(formatTraineeWeekRange(date)).toBe(text);
});

test('weeks begin on Sunday, and what is no date counts as one', () => {
  expect(weekStartLocalDate('2024-03-02')).toBe('2024-02-25');
  expect(weekdayOfLocalDate('2024-03-02')).toBe('sat');
  // "soon" makes an invalid Date whose weekday is NaN; no entry stands at that index, so the
  // fallback answers.
  expect(weekdayOfLocalDate('soon')).toBe('sun');
});

test('pickers get noon of the date and give it back', () => {
  expect(localDateOf(dateAtLocalNoon('2024-02-29'))).toBe('2024-02-29');
  // A missing month and day each count as 1.
  expect(dateAtLocalNoon('2024')).toEqual(new Date(2024, 0, 1, 12));
});
