/*
 * Renders a grey ball that stands on the ground, once bare and once over an unseen floor, and
 * compares single pixels, found by projecting points of the world through the same camera.
 */
import { STUDIO } from '../palette';
import { cloth } from './materials';
import { cameraOn, placeOf, renderSculpture } from './render';
import { ball } from './shapes';

const size = { width: 60, height: 60 };
/**
 * The origin shows at (30, 40), one point a centimetre, so the camera aims at height (40 - 30) / 1
 * = 10, the ball's middle.
 */
const camera = cameraOn(size, [30, 40], 1, { lift: 20 });
const solids = [{ softness: 0, material: cloth('#808080'), shapes: [ball([0, 10, 0], 10)] }];

const pixelAt = (pixels: Uint8Array, [x, y]: readonly [number, number]) => {
  const start = (Math.round(y) * size.width + Math.round(x)) * 4;
  return { grey: pixels[start] ?? 0, alpha: pixels[start + 3] ?? 0 };
};

test('a ball is lit from the left, leaves the rest clear and shades the floor behind it', () => {
  const floor = { height: 0, color: [0, 0, 0], strength: 1 } as const;
  const bare = renderSculpture({ solids, camera, light: STUDIO }, size.width, size.height);
  const standing = renderSculpture({ solids, camera, light: STUDIO, floor }, size.width, size.height);

  const lit = pixelAt(bare, placeOf(camera, size, [-5, 15, 6]));
  const dark = pixelAt(bare, placeOf(camera, size, [6, 5, 5]));
  expect(lit.alpha).toBe(255);
  expect(lit.grey).toBeGreaterThan(dark.grey + 40);
  expect(pixelAt(bare, [2, 2]).alpha).toBe(0);

  // The floor is black, so its shade shows in alpha alone.
  const shadow = placeOf(camera, size, [14, 0, -8]);
  const open = placeOf(camera, size, [-22, 0, 8]);
  expect(pixelAt(bare, shadow).alpha).toBe(0);
  expect(pixelAt(standing, shadow).alpha).toBeGreaterThan(pixelAt(standing, open).alpha + 60);
});
