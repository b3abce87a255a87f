/*
 * Checks the pure functions behind the staggered text: which slots survive a change, how they
 * stand in a right-to-left row, and how long changes wait and last. Texts start from no slots and
 * seed 0, so their keys count up from l1.
 */
import {
  commitDelayMs,
  diffLetters,
  rowOrder,
  type Slot,
  splitWords,
  staggerLifetimeMs,
} from './staggeredLetters';

const shown = (slots: Slot[]) => slots.map(({ key, char }) => key + char).join(' ');

// From "ab" to "ba" either letter could stay; on a tie the old one goes first, so a leaves, b
// keeps l2 and the new a gets l3.
test.each([
  ['abc', 'abd', 'l1a l2b l4d'],
  ['ab', 'ba', 'l2b l3a'],
  ['aa', 'a', 'l1a'],
  ['ab', '', ''],
  ['', '👍ב', 'l1👍 l2ב'],
])('from "%s" to "%s"', (before, after, slots) => {
  const old = diffLetters([], before, 0);
  expect(shown(diffLetters(old.slots, after, old.seed).slots)).toBe(slots);
});

test('words change as a whole, and the gaps between them stay', () => {
  // Three tokens: l1 is "12", l2 the space, l3 "kg". "13" is new and gets l4, which prints as
  // "l413".
  const old = diffLetters([], '12 kg', 0, splitWords);
  expect(shown(diffLetters(old.slots, '13 kg', old.seed, splitWords).slots)).toBe('l413 l2  l3kg');
});

// The second text lists the slots from the right edge on: "12" has to come out as 2, 1.
test.each([
  ['12', '21'],
  ['1:05 kg', 'gk 50:1'],
  ['שלום', 'שלום'],
  ['עוד 12.5 ק״ג', 'עוד 5.21 ק״ג'],
  ['סט 3, RPE 8', 'סט 3, 8 EPR'],
])('"%s" reads rightly in a row that runs from right to left', (text, row) => {
  const { slots } = diffLetters([], text, 0);
  expect(
    rowOrder(slots)
      .map(({ char }) => char)
      .join(''),
  ).toBe(row);
});

// A negative elapsed time counts as 0, and a debounce of 0 or less means no wait.
test.each([
  [-5, 90, 90],
  [40, 90, 50],
  [200, 90, 0],
  [10, -1, 0],
])('%s ms after the last change, spaced by %s, the next waits %s', (elapsed, debounce, wait) => {
  expect(commitDelayMs(elapsed, debounce)).toBe(wait);
});

test('the last of three letters is through after two more steps', () => {
  // 340 + 30 * 2 = 400; with no letters the plain duration remains.
  expect([staggerLifetimeMs(0), staggerLifetimeMs(3)]).toEqual([340, 400]);
});
