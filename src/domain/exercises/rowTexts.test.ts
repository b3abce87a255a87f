/*
 * Checks two texts around picking exercises: which part of a name a search marks, and how the
 * chosen exercises are summed up.
 */
import { basketTally } from './basketTally';
import { queryMatchRange } from './rowTexts';

test.each([
  ['Bench press', 'BENCH P', 'Bench p'],
  ['Bench press', 'h p', 'h p'],
  ['לאנג׳ים', 'לאנגי', 'לאנג׳י'],
  ['Bench press', ' "', null],
  ['Bench press', 'row', null],
])('in %s the text %s marks %s', (name, query, marked) => {
  const range = queryMatchRange(name, query);
  // Slicing proves that the end is exclusive; without a match, null passes straight through.
  expect(range && name.slice(range.start, range.end)).toBe(marked);
});

test.each([
  [{ added: 0, selected: 4, day: { minutes: null, placed: 3 } }, /4.*36/],
  [{ added: 1, selected: 5, day: { minutes: 50, placed: 4 } }, /63/],
  [{ added: 0, selected: 0, day: { minutes: 50, placed: 4 } }, /^עוד לא/],
  [{ added: 2, selected: 2, day: null }, /^שני תרגילים נבחרו$/],
])('the tally of %j', (basket, text) => {
  expect(basketTally(basket)).toMatch(text);
});
