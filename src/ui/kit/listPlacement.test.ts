/*
 * Checks the arithmetic that places a list beside its trigger and the strips that surround an area
 * left free. The helper aligns to the right edge and fills in a trigger of 350 by 44 at x 20, so
 * each case names only what differs.
 */
import { groundAround, placeList } from './listPlacement';

const screen = { x: 0, y: 0, width: 390, height: 800 };
const insets = { top: 40, bottom: 30 };
const place = (trigger: { x?: number; y: number; width?: number }, ground = screen) =>
  placeList({ x: 20, width: 350, height: 44, ...trigger }, ground, insets, true);

test('a list opens under its trigger, within the room that is left', () => {
  // The top is 100 + 44 + 4 = 148, and the room below is 800 - 30 - 8 - 148 = 614.
  expect(place({ y: 100 })).toEqual({ left: 20, width: 350, top: 148, maxHeight: 614 });
});

test('near the foot of the screen it opens above', () => {
  // Below only 14 would be left, above 700 - 4 - 8 - 40 = 648.
  expect(place({ y: 700 })).toEqual({ left: 20, width: 350, bottom: 104, maxHeight: 648 });
});

test('a narrow trigger gets a readable list that stays on the screen', () => {
  // Right edges meet at 360, so left is 360 - 128 = 232.
  expect(place({ y: 100, x: 300, width: 60 })).toMatchObject({ left: 232, width: 128 });
  // Here 70 - 128 = -58 is raised to the margin of 8.
  expect(place({ y: 100, x: 10, width: 60 })).toMatchObject({ left: 8, width: 128 });
});

test('a portal host that starts further down moves nothing', () => {
  // Positions count from the host: 300 - 200 = 100, as in the first case.
  expect(place({ y: 300 }, { x: 20, y: 200, width: 350, height: 600 })).toMatchObject({ top: 148 });
});

test('what stays in reach is not covered by the ground around it', () => {
  const around = groundAround({ x: 20, y: 300, width: 350, height: 44 }, { ...screen, y: 100 });
  expect(around).toEqual([
    { top: 0, left: 0, right: 0, height: 200 },
    { top: 244, left: 0, right: 0, bottom: 0 },
    { top: 200, left: 0, width: 20, height: 44 },
    { top: 200, left: 370, right: 0, height: 44 },
  ]);
});
