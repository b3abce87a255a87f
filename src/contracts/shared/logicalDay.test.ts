/*
 * Checks the mapping between moments and logical days, mostly around clock changes, where a day
 * has 23 or 25 hours and its start may be skipped or shown twice. Expected moments are written in
 * UTC, so the tests don't depend on the zone of the machine. The rest covers moving keys, noon,
 * the error texts and zone names.
 */
import {
  isResolvableTimeZone,
  logicalDay,
  logicalDayOfKey,
  noonOfLogicalDay,
  resolvableTimeZone,
  shiftDayKey,
} from './logicalDay';

const jerusalem = (dayStartHour: number) => ({ timeZone: 'Asia/Jerusalem', dayStartHour });
const newYork = (dayStartHour: number) => ({ timeZone: 'America/New_York', dayStartHour });
const santiago = { timeZone: 'America/Santiago', dayStartHour: 0 };

// Jerusalem is 3 hours ahead in June: 01:59:59 UTC is 04:59:59 there, a second short of a 5
// o'clock start, so the moment still belongs to 9 June.
test.each([
  ['a second before the day starts', '2025-06-10T01:59:59Z', jerusalem(5), '2025-06-09'],
  ['the moment the day starts', '2025-06-10T02:00:00Z', jerusalem(5), '2025-06-10'],
  ['midnight with a later start', '2025-06-09T21:00:00Z', jerusalem(5), '2025-06-09'],
  ['midnight of a calendar day', '2025-06-09T21:00:00Z', jerusalem(0), '2025-06-10'],
  ['the last hour before clocks skip midnight', '2025-09-07T03:30:00Z', santiago, '2025-09-06'],
])('%s', (_, instant, options, dayKey) => {
  expect(logicalDay(new Date(instant), options).dayKey).toBe(dayKey);
});

// These pin down what the two looks at the offset give. For a skipped 02:00, Jerusalem starts at
// the moment its clock shows 03:00, but New York at 01:00, an hour before the change. For a 01:00
// shown twice, Jerusalem takes the second and New York the first. Stored days would shift if these
// answers changed.
test.each([
  ['an ordinary day', '2025-06-09', jerusalem(5), '2025-06-09T02:00:00Z', '2025-06-10T02:00:00Z'],
  ['23 hours in spring', '2025-03-27', jerusalem(5), '2025-03-27T03:00:00Z', '2025-03-28T02:00:00Z'],
  ['a start that clocks skip', '2025-03-28', jerusalem(2), '2025-03-28T00:00:00Z', '2025-03-28T23:00:00Z'],
  ['25 hours in autumn', '2025-10-25', jerusalem(5), '2025-10-25T02:00:00Z', '2025-10-26T03:00:00Z'],
  ['a start shown twice, east', '2025-10-26', jerusalem(1), '2025-10-25T23:00:00Z', '2025-10-26T23:00:00Z'],
  [
    'a start that clocks skip, west',
    '2025-03-09',
    newYork(2),
    '2025-03-09T06:00:00Z',
    '2025-03-10T06:00:00Z',
  ],
  ['a start shown twice, west', '2025-11-02', newYork(1), '2025-11-02T05:00:00Z', '2025-11-03T06:00:00Z'],
  [
    'an end before clocks skip midnight',
    '2025-09-06',
    santiago,
    '2025-09-06T04:00:00Z',
    '2025-09-07T03:00:00Z',
  ],
])('%s', (_, dayKey, options, start, end) => {
  expect(logicalDayOfKey(dayKey, options)).toEqual({ dayKey, start: new Date(start), end: new Date(end) });
});

test.each([
  ['2024-02-28', 1, '2024-02-29'],
  ['2024-12-31', 1, '2025-01-01'],
  ['2025-03-01', -1, '2025-02-28'],
])('%s moved by %s', (dayKey, days, moved) => {
  expect(shiftDayKey(dayKey, days)).toBe(moved);
});

// 09:00 UTC is noon in Jerusalem. A day that starts at 13 doesn't contain the noon of its own
// date, so its start, 10:00 UTC, stands in.
test.each([
  [5, '2025-06-10T09:00:00Z'],
  [12, '2025-06-10T09:00:00Z'],
  [13, '2025-06-10T10:00:00Z'],
])('noon of a day that starts at %s', (dayStartHour, noon) => {
  expect(noonOfLogicalDay('2025-06-10', jerusalem(dayStartHour))).toEqual(new Date(noon));
});

test('bad arguments are named', () => {
  const options = jerusalem(24);
  // The key is bad as well; the hour is checked first and so is the one named.
  expect(() => logicalDayOfKey('x', options)).toThrow(
    'logicalDay: dayStartHour must be an integer in [0, 23], got 24',
  );
  expect(() => shiftDayKey('2025-6-1', 1)).toThrow('logicalDay: day key must be YYYY-MM-DD, got "2025-6-1"');
  expect(() => shiftDayKey('2025-02-30', 1)).toThrow('logicalDay: "2025-02-30" is not a real calendar date');
  // The lookup uses the trimmed name, but the message quotes the text as it was given.
  expect(() => resolvableTimeZone(' Mars/Olympus')).toThrow(
    'not an IANA timezone this runtime can resolve: " Mars/Olympus"',
  );
});

test('a zone is looked up as written, or trimmed on request', () => {
  expect(isResolvableTimeZone(' Asia/Jerusalem ')).toBe(false);
  expect(resolvableTimeZone(' Asia/Jerusalem ')).toBe('Asia/Jerusalem');
});
