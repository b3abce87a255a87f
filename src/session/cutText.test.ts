/*
 * Checks that a cut keeps within `max` as `.length` counts and splits no emoji: two flags take 8,
 * so 7 hold one.
 */
import { cutText } from './cutText';

test.each([
  ['שקשוקה', 6, 'שקשוקה'],
  ['שקשוקה', 3, 'שקש'],
  ['כן💪', 3, 'כן'],
  ['כן💪', 4, 'כן💪'],
  ['א👍🏽ב', 4, 'א'],
  ['א👩‍👧‍👦', 6, 'א'],
  ['🇮🇱🇮🇱', 7, '🇮🇱'],
  ['❤️❤️', 3, '❤️'],
])('%s has room for %d: %s', (text, max, cut) => {
  expect(cutText(text, max)).toBe(cut);
});
