/*
 * Checks the arithmetic that turns the framing window on the preview into a crop of the picture,
 * including the inputs for which there is no crop.
 */
import { type MealCameraMode, mealFrameRect, mealFrameSize } from './frameShapes';

const size = (width: number, height: number) => ({ width, height });
const rect = (originX: number, originY: number, width: number, height: number) => ({
  originX,
  originY,
  width,
  height,
});

// In the first row the window is 336 by 448 and the picture is scaled by max(400 / 1200, 800 /
// 1600) = 0.5, so the crop is 672 by 896, starting at (1200 - 672) / 2 = 264.
test.each<[string, MealCameraMode, number[], number[], ReturnType<typeof rect> | undefined]>([
  ['wider than the preview', 'plate', [400, 800], [1200, 1600], rect(264, 352, 672, 896)],
  ['wider than the preview', 'barcode', [400, 800], [1200, 1600], rect(232, 616, 736, 368)],
  ['of the shape of the preview', 'plate', [400, 800], [800, 1600], rect(64, 352, 672, 896)],
  ['taller than the preview', 'barcode', [400, 400], [400, 800], rect(80, 340, 240, 120)],
  ['too small to hold a window', 'plate', [400, 800], [1, 1], undefined],
  ['without a size', 'plate', [400, 800], [0, 1600], undefined],
  ['taken before the preview was laid out', 'plate', [0, 0], [1200, 1600], undefined],
])('the window over a picture %s (%s)', (_, mode, [pw = 0, ph = 0], [iw = 0, ih = 0], expected) => {
  expect(mealFrameRect(size(pw, ph), size(iw, ih), mode)).toEqual(expected);
});

// Height is the tighter bound in both: 800 * 0.56 * 3 / 4 = 336, and 400 * 0.3 * 2 = 240.
test('the window never leaves the preview', () => {
  expect(mealFrameSize(size(400, 800), 'plate').width).toBeCloseTo(336);
  expect(mealFrameSize(size(800, 400), 'barcode')).toEqual(size(240, 120));
});
