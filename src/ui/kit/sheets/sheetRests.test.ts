/*
 * Checks the sheet geometry with plain numbers: first the frame that a dragging finger produces,
 * then the rest that is chosen once it lets go.
 */
import { frameFor, type Rests, restFor } from './sheetRests';

const ONE: Rests = [400, 400];
const TWO: Rests = [400, 700];

// The drop is compared rounded, as the stretch is a fraction: 48 points past a rest give 48 * (1 -
// 1 / 1.5), about 16, negative above and positive below.
test.each<[string, number, Rests, boolean, number, number]>([
  ['moves down below its rest', 300, ONE, true, 400, 100],
  ['changes its height between two rests, so that its footer stays in view', 550, TWO, true, 550, 0],
  ['gives way a little above the highest', 748, TWO, true, 700, -16],
  ['gives way a little downwards if it may not be dismissed', 352, ONE, false, 400, 16],
])('under a finger a sheet %s', (_, shown, rests, dismissible, height, drop) => {
  const frame = frameFor(shown, rests, dismissible);
  expect([frame.height, Math.round(frame.drop)]).toEqual([height, drop]);
});

// Speed counts for a fifth of a second: 360 - 1500 * 0.2 is 60, under half of 400, so the sheet
// leaves; 450 + 180 is 630, past the middle of 550, so it rises.
test.each<[string, number, number, Rests, boolean, number]>([
  ['back up after a short pull', 320, 0, ONE, true, 400],
  ['away when pulled past its middle', 190, 0, ONE, true, 0],
  ['away when thrown', 360, 1500, ONE, true, 0],
  ['back up however hard it is thrown, if it may not be dismissed', 200, 3000, ONE, false, 400],
  ['up to the higher rest when thrown there', 450, -900, TWO, true, 700],
  ['down to the lower rest', 500, 0, TWO, true, 400],
])('let go, a sheet goes %s', (_, shown, speed, rests, dismissible, rest) => {
  expect(restFor(shown, speed, rests, dismissible)).toBe(rest);
});
