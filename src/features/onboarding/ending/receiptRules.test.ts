/*
 * Runs each status of the handoff through the rules for buttons, title, card and footnote, so that
 * the four are checked to agree on the same receipt. A separate test covers the time of the last
 * attempt.
 */
import {
  handoffAttemptTime,
  handoffStatusActions,
  handoffStatusCopy,
  handoffStatusFootnote,
  handoffStatusMessage,
} from './receiptRules';

test.each([
  ['pending', false, ['manual'], 'ההודעה בדרך', 'ממתין לספק', /לחכות כאן/],
  ['accepted', false, [], 'ההודעה נשלחה', 'התקבל אצל הספק', /התוכנית שלך/],
  ['failed', true, ['retry', 'manual'], 'ההודעה לא יצאה', 'השליחה נכשלה', /פעמיים/],
  ['failed', false, ['manual', 'appOnly'], 'הפעם פותחים את השיחה מכאן', 'הספק דחה · מעבר ידני', /שמורות/],
  ['unknown', true, ['manual'], 'לא בטוח שההודעה הגיעה', 'האישור לא ודאי · מעבר ידני', /פעמיים/],
  ['unknown', false, ['manual', 'appOnly'], 'לא בטוח שההודעה הגיעה', 'האישור לא ודאי · מעבר ידני', /שמורות/],
] as const)('%s, to be retried: %s', (status, retryable, ways, title, copy, footnote) => {
  const receipt = { status, retryable };
  const { showRetry, showManual, showAppOnly } = handoffStatusActions(receipt);
  // Turns the flags into names and drops the false ones, so a single comparison also proves that
  // no further button shows.
  const shown = [showRetry && 'retry', showManual && 'manual', showAppOnly && 'appOnly'].filter(Boolean);
  expect(shown).toEqual(ways);
  expect(handoffStatusMessage(receipt).title).toBe(title);
  expect(handoffStatusCopy(receipt)).toBe(copy);
  expect(handoffStatusFootnote(receipt)).toMatch(footnote);
});

test('the last attempt is told by the clock of the device', () => {
  // Built from local parts, with month 0 for January, so 09:05 holds in whichever time zone the
  // test runs.
  const at = new Date(2025, 0, 5, 9, 5).toISOString();
  expect(handoffAttemptTime(at)).toBe('09:05');
});
