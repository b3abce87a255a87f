/*
 * Checks stepsFrom between 0 and 99 by ones, unless a row says otherwise.
 */
import { stepsFrom } from './stepperRules';

test.each([
  ['inside', { value: 5 }, { down: 4, up: 6 }],
  ['at both bounds', { value: 3, min: 3, max: 3 }, { down: null, up: null }],
  ['past the bound', { value: 98, step: 5 }, { down: 93, up: 99 }],
  ['from below', { value: -3 }, { down: null, up: -2 }],
  ['from above', { value: 120, step: 10 }, { down: 110, up: null }],
])('one step %s', (_, bounds, steps) => {
  // The row is spread last and wins: 98 + 5 is 103, held at 99.
  expect(stepsFrom({ min: 0, max: 99, step: 1, ...bounds })).toEqual(steps);
});
