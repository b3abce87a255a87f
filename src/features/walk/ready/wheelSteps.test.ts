import { landing, resist, SLOT } from './wheelSteps';

test.each([
  ['a long drag', { from: 0, drag: 1.6 * SLOT }, 1],
  ['a short throw', { from: 0, drag: 30, velocity: 1000 }, 1],
  ['a drag beyond the first', { from: 0, drag: -SLOT }, 0],
  ['a throw back', { from: 2, drag: -20, velocity: -900 }, 1],
  ['a touch', { from: 1, drag: 40 }, 1],
])('%s', (_, { from, drag, velocity = 0 }: { from: number; drag: number; velocity?: number }, lands) =>
  expect(landing(resist(from + drag / SLOT), from, velocity)).toBe(lands),
);
