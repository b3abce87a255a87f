/*
 * Checks which walls and corner props `standsInTheWay` picks for three directions of view. The
 * expected names follow the order of `PARTS`, then `CORNERS`.
 */
import { standsInTheWay } from './cutaway';

const PARTS = ['Wall_North', 'Wall_South', 'Wall_East', 'Wall_West'];
const CORNERS = ['Props_NorthEast', 'Props_NorthWest', 'Props_SouthEast', 'Props_SouthWest'];

test.each([
  [
    'from the back, at the left',
    [-1, 0, -1],
    'Wall_North Wall_West Props_NorthEast Props_NorthWest Props_SouthWest',
  ],
  [
    'from the front, at the right',
    [1, 0, 1],
    'Wall_South Wall_East Props_NorthEast Props_SouthEast Props_SouthWest',
  ],
  ['straight from above', [0, 1, 0], 'Wall_South Wall_East Props_NorthEast Props_SouthEast Props_SouthWest'],
] as const)('seen %s, a room opens', (_, direction, opened) => {
  // From straight above x and z are 0, which counts as east and south.
  const gone = [...PARTS, ...CORNERS].filter((name) => standsInTheWay(name, direction));
  expect(gone.join(' ')).toBe(opened);
});
