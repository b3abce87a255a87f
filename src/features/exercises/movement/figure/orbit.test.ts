/*
 * Checks the camera geometry with numbers that can be worked out by hand: how a model is placed,
 * where the camera starts, how far it may go, and how a room changes eye and lens. The functions
 * are pure, so the tests share only constants. The policy's lens of 90 degrees makes the tangent
 * of half the view 1, so a span of 2 is filled from a distance of 1.
 */
import { cameraAt, directionAt, homeOrbit, orbitBounds, placementFor, springProgress, upAt } from './orbit';

const policy = {
  home: { direction: [0, 0, 2] as [number, number, number], fieldOfViewDegrees: 90, fitPadding: 1 },
  polar: { minDegrees: 0, softLimitDegrees: 90, hardLimitDegrees: 180 },
  zoom: { minDistanceSpanFactor: 0.5, maxDistanceSpanFactor: 2 },
};
const degrees = (angle: number) => Math.round((angle * 180) / Math.PI);
const open = { span: 2, inRoom: false };
const inRoom = { span: 2, inRoom: true };

test('a model stands on the ground, in the middle', () => {
  const placement = placementFor({ min: [1, -1, 0], max: [3, 3, 1] }, 2);
  // Scaled by 2, the middle is at x 4 and z 1 and the lowest point at y -2, so the model moves by
  // [-4, 2, -1]. The height of 8 is the largest extent.
  expect(placement).toEqual({ position: [-4, 2, -1], target: [0, 4, 0], span: 8 });
  // A model without any extent still gets a span of 0.1, which keeps the camera's distance above
  // zero.
  expect(placementFor({ min: [0, 0, 0], max: [0, 0, 0] }, 1).span).toBe(0.1);
});

test('at home the model fills the narrower side of the view', () => {
  const home = (direction: [number, number, number], subject = open, aspect = 1) => {
    const { azimuth, polar, distance } = homeOrbit({ home: { ...policy.home, direction } }, subject, aspect);
    return [degrees(azimuth), degrees(polar), Number(distance.toFixed(3))];
  };
  expect(home([0, 0, 2])).toEqual([0, 90, 1]);
  // At half the width, the tangent across is 0.5 and the distance doubles. A wide view changes
  // nothing, because the upright angle is then the narrower one.
  expect(home([1, 0, 0], open, 0.5)).toEqual([90, 90, 2]);
  expect(home([1, 0, 0], open, 3)).toEqual([90, 90, 1]);
  // Without a direction the length of 0 is replaced by 1, which gives a level view from the front
  // instead of NaN.
  expect(home([0, 0, 0])).toEqual([0, 90, 1]);
  // A room is looked into from the same side whatever the policy says, and from further away.
  expect(home([1, 0, 0], inRoom)).toEqual([37, 62, 1.2]);
});

test('the camera keeps off the poles, and home stays within reach', () => {
  const bounds = orbitBounds(policy, open, 9);
  expect([bounds.minPolar > 0, bounds.maxPolar < Math.PI]).toEqual([true, true]);
  // The zoom factor allows 2 × 2 = 4, but a home at 9 widens the limit.
  expect([bounds.minDistance, bounds.maxDistance]).toEqual([1, 9]);
  expect(orbitBounds(policy, inRoom, 9).maxDistance).toBe(24);
});

test.each([0.00001, 0.8, Math.PI / 2, 2.5])(
  'at %p from above, up is square to the view and never down',
  (polar) => {
    const at = { azimuth: 4, polar };
    const [view, up] = [directionAt(at), upAt(at)];
    expect(view[0] * up[0] + view[1] * up[1] + view[2] * up[2]).toBeCloseTo(0);
    expect(up[1]).toBeGreaterThan(0);
  },
);

test('in a room the eye stands over the walls, and the lens keeps the figure as large as it was', () => {
  const subject = { target: [0, 2, 0] as const, ...inRoom };
  const seen = (polar: number, distance: number) => {
    const { eye, fieldOfViewDegrees } = cameraAt({ azimuth: 0, polar, distance }, subject, 90);
    const reach = Math.hypot(eye[0], eye[1] - 2, eye[2]);
    // Half the visible height at the target, which is what must stay equal when the eye is pushed
    // back.
    return { height: eye[1], reach, size: reach * Math.tan((fieldOfViewDegrees * Math.PI) / 360) };
  };
  expect(seen(0.5, 4)).toEqual({
    height: expect.closeTo(12.53, 1),
    reach: expect.closeTo(12),
    size: expect.closeTo(4),
  });
  // This low, the height decides: (8.25 - 2) / cos 1.4 is about 36.8, more than the minimum of 12.
  expect(seen(1.4, 4)).toMatchObject({ height: expect.closeTo(8.25), size: expect.closeTo(4) });
  expect(seen(0.5, 20)).toMatchObject({ reach: expect.closeTo(20), size: expect.closeTo(20) });
  const alone = cameraAt({ azimuth: 0, polar: 0.5, distance: 4 }, { ...subject, inRoom: false }, 90);
  expect([alone.fieldOfViewDegrees, alone.near, alone.far]).toEqual([expect.closeTo(90), 0.002, 200]);
});

test('the spring goes a little past home and comes back', () => {
  expect(springProgress(0)).toBe(0);
  // At π/9 the sine is 0 and the cosine -1, so the way is overshot by e^(-7.5π/9), about 0.073.
  expect(springProgress(Math.PI / 9)).toBeCloseTo(1.073, 3);
  expect(springProgress(1.15)).toBeCloseTo(1, 3);
});
