/*
 * Checks the motion of the wait as plain numbers at chosen milliseconds, with nothing rendered.
 * The table covers functions that give one number, and the last test covers the whole frame of a
 * word.
 */
import { segmentLit, segmentScale, sparkleFrame, wordFrame } from './timeline';

// The times follow from the constants: the first segment peaks at 0.58 of 560, which is 324.8, and
// the twelfth starts after 11 steps of 55, which is 605.
test.each([
  [
    'a segment shoots out and settles',
    (ms: number) => segmentScale(ms, 0),
    [
      [0, 0],
      [324.8, 2.4],
      [560, 1],
      [9000, 1],
    ],
  ],
  [
    'the last segment waits for its turn',
    (ms: number) => segmentScale(ms, 11),
    [
      [605, 0],
      [1165, 1],
    ],
  ],
  [
    'the light leaves a tail and comes back',
    (ms: number) => segmentLit(ms, 0),
    [
      [0, 1],
      [240, 0.5],
      [480, 0],
      [2400, 1],
    ],
  ],
  [
    'the light reaches the next segment',
    (ms: number) => segmentLit(ms, 1),
    [
      [199, 0],
      [200, 1],
    ],
  ],
  [
    'the sparkle breathes',
    (ms: number) => sparkleFrame(ms).opacity,
    [
      [0, 0.4],
      [800, 1],
      [1600, 0.4],
    ],
  ],
])('%s', (_, value, frames) => {
  for (const [ms = 0, expected = 0] of frames) expect(value(ms)).toBeCloseTo(expected, 4);
});

test('a word waits unseen above its place, can be read before it is sharp, and comes to rest', () => {
  const unseen = { blur: 16, opacity: 0, translateY: -10 };
  expect(wordFrame(0, 0)).toEqual(unseen);
  expect(wordFrame(150, 1)).toEqual(unseen);
  // The fade ends at 630 but the blur only at 900, so the word is opaque while still soft.
  expect(wordFrame(630, 0).opacity).toBe(1);
  expect(wordFrame(630, 0).blur).toBeGreaterThan(0);
  // The negative zero is meant: the travel is negated before it is multiplied by 0, and `toEqual`
  // tells -0 from 0.
  expect(wordFrame(900, 0)).toEqual({ blur: 0, opacity: 1, translateY: -0 });
});
