/*
 * Checks that railFit shrinks a rail only when its marks need more than the width.
 */
import { railFit } from './railFit';

// In the second case 7 marks of 44 take 308 and 6 gaps of 6 take 36: 344 in all.
test.each([
  ['few sets', { prep: 2, working: 4, open: 0 }, 1],
  ['the same, open', { prep: 2, working: 4, open: 1 }, 343 / 344],
  ['many sets', { prep: 3, working: 8, open: 1 }, 343 / 594],
  ['many sets without preparing ones', { prep: 0, working: 10, open: 1 }, 343 / 538],
  ['no sets', { prep: 0, working: 0, open: 1 }, 1],
  ['a rail that wasn’t measured', { width: 0, prep: 3, working: 8, open: 1 }, 1],
])('%s', (_, room, scale) => {
  expect(railFit({ width: 343, ...room })).toBeCloseTo(scale);
});
