/*
 * Plays finger gestures against the orbit's state and steps it frame by frame, without a screen.
 * Each test opens its own orbit, whose home has azimuth 0, a polar angle of 90 degrees and
 * distance 1. Gestures only set what is wanted; the camera moves in the steps that follow, so
 * positions are read after a run.
 */
import { createOrbitMotion } from './orbitMotion';

const policy = {
  home: { direction: [0, 0, 1] as [number, number, number], fieldOfViewDegrees: 90, fitPadding: 1 },
  polar: { minDegrees: 20, softLimitDegrees: 95, hardLimitDegrees: 120 },
  zoom: { minDistanceSpanFactor: 0.25, maxDistanceSpanFactor: 3 },
};
const FRAME = 1 / 60;
/**
 * Repeats the unexported constant of orbitMotion.ts; the two must change together.
 */
const RADIANS_PER_POINT = 0.008;

function opened() {
  const orbit = createOrbitMotion(policy, { target: [0, 1, 0], span: 2, inRoom: false });
  const home = orbit.at();
  const run = (seconds: number, glides = true) => {
    for (let time = 0; time < seconds; time += FRAME) orbit.step(FRAME, glides);
    return orbit.at();
  };
  return { orbit, home, run };
}

test('the camera follows the finger, not beyond its limits', () => {
  const { orbit, home, run } = opened();
  orbit.holdToTurn();
  orbit.turn(100, 0);
  expect(run(1)).toMatchObject({ azimuth: expect.closeTo(home.azimuth - 100 * RADIANS_PER_POINT) });
  orbit.turn(100, 1000);
  expect(run(1).polar).toBeCloseTo((20 * Math.PI) / 180);
  // A second finger comes down: what the first one has turned stays.
  orbit.holdToZoom();
  // Turning still counts from where the first finger went down, so the same 100 points give -0.8
  // again, not -1.6.
  orbit.turn(100, 1000);
  orbit.zoom(2);
  expect(run(1)).toMatchObject({
    azimuth: expect.closeTo(-0.8),
    distance: expect.closeTo(home.distance / 2),
  });
  // The scale is held at 0.01 or more, so this asks for a distance of 100 and gets the limit, 3 ×
  // 2.
  orbit.zoom(0);
  expect(run(1).distance).toBeCloseTo(6);
});

test('let go too low, it springs home by the nearest way', () => {
  const { orbit, home, run } = opened();
  orbit.holdToTurn();
  // 40 points add 0.32 radians, to about 108 degrees: past the soft limit of 95, short of the hard
  // one of 120.
  orbit.turn(-1000, -40);
  const held = run(1);
  expect(held).toMatchObject({ azimuth: expect.closeTo(8), polar: expect.closeTo(home.polar + 0.32) });

  orbit.release();
  expect(run(0.35).polar).toBeLessThan(home.polar);
  // From 8 the nearest turn that equals home is 2π, not 0. The spring has overshot it by now.
  expect(orbit.at().azimuth).toBeLessThan(2 * Math.PI);
  // A finger stops it on its way.
  orbit.holdToTurn();
  const stopped = orbit.at();
  expect(run(1)).toEqual(stopped);
  orbit.turn(0, -60);
  run(1);
  orbit.release();
  // Exactly equal, because the end of the return puts the home orbit itself in place, with azimuth
  // 0 instead of a whole turn.
  expect(run(1.2)).toEqual(home);
});

test('with reduced motion it jumps home', () => {
  const { orbit, home, run } = opened();
  orbit.holdToTurn();
  orbit.turn(0, -60);
  run(1);
  orbit.release();
  // One frame is enough: without gliding the return starts with its time already used up.
  expect(run(FRAME, false)).toEqual(home);
});

test('another shape of the view moves the camera until somebody has turned it', () => {
  const { orbit, home } = opened();
  orbit.fit(0.5);
  expect(orbit.at().distance).toBeCloseTo(home.distance * 2);
  orbit.holdToTurn();
  orbit.release();
  // The new shape moves home back to distance 1 but leaves the touched camera alone, until the
  // reset.
  orbit.fit(1);
  expect(orbit.at().distance).toBeCloseTo(home.distance * 2);
  orbit.reset();
  expect(orbit.at()).toEqual(home);
});
