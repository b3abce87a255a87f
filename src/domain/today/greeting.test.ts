/*
 * Tests the greeting, the start of the day and the daylight behind them. The moments carry their
 * own offset, so the results don't hang on the machine's zone, except in the last test, which is
 * about the device's clock.
 */
import { isDaylight } from './daylight';
import { todayDayPhase, todayTitle } from './greeting';

const ISRAEL = 'Asia/Jerusalem';

// Darkness is asked about before the hour: 17:30 in December is past the evening's start at 17,
// yet gets the night greeting. Noon itself already belongs to the afternoon.
test.each([
  ['before sunrise', '2026-12-21T06:30+02:00', 'טוב לראות אותך'],
  ['after sunrise', '2026-12-21T06:45+02:00', 'בוקר טוב'],
  ['just before noon', '2026-03-03T11:59+02:00', 'בוקר טוב'],
  ['at noon', '2026-03-03T12:00+02:00', 'צהריים טובים'],
  ['in the late afternoon', '2026-06-21T16:59+03:00', 'צהריים טובים'],
  ['on a summer evening', '2026-06-21T19:00+03:00', 'ערב טוב'],
  ['on a winter evening, when it is dark', '2026-12-21T17:30+02:00', 'טוב לראות אותך'],
  ['after midnight', '2026-06-21T00:30+03:00', 'טוב לראות אותך'],
])('%s the greeting fits the light', (_, moment, greeting) => {
  expect(todayTitle(new Date(moment), null, ISRAEL)).toBe(greeting);
});

test('the trainee is greeted by the first name, where there is one', () => {
  const noon = new Date('2026-03-03T12:00+02:00');
  expect(todayTitle(noon, '  נועה לוי ', ISRAEL)).toBe('צהריים טובים, נועה');
  expect(todayTitle(noon, '   ', ISRAEL)).toBe('צהריים טובים');
});

test('it is the hour of the trainee’s zone, wherever the phone is', () => {
  const noonInIsrael = new Date('2026-03-03T12:00+02:00');
  // Noon at +02:00 is 5:00 in New York, before sunrise there.
  expect(todayTitle(noonInIsrael, null, 'America/New_York')).toBe('טוב לראות אותך');
  expect(todayDayPhase(new Date('2026-03-03T03:59+02:00'), ISRAEL, 4)).toBe('before-start');
  expect(todayDayPhase(new Date('2026-03-03T04:00+02:00'), ISRAEL, 4)).toBe('open');
});

test('where nobody knows the sun, the phone’s clock tells day from night', () => {
  // Built from local parts on purpose: a zone without a listed place falls back to
  // date.getHours(), with 6 included and 20 left out.
  const at = (hour: number) => new Date(2026, 11, 21, hour);
  expect([5, 6, 19, 20].map((hour) => isDaylight(at(hour), 'Pacific/Auckland'))).toEqual([
    false,
    true,
    true,
    false,
  ]);
});
