/*
 * Checks that arms keep the length of their bones, that a gripping fist meets its target and that
 * carrying or turning a pose does not deform it. The tests look at the first arm, the left one,
 * whose target `holding` sets.
 */
import { length, subtract, type Vec } from '../clay/vector';
import { even, grip, HIPS, planted, standingAt } from '../moves/move';
import { ATHLETES } from './people';
import { fistOf, skeletonOf } from './skeleton';

const { build } = ATHLETES.noam;
const holding = (place: Vec) =>
  even([0, HIPS, 0], {
    left: grip(place, [0, 0.3, 1], [0, 1, -0.3], [0.3, -1, -0.4]),
    leftFoot: planted(10, 0),
  });

test.each([
  ['close to the chest', [12, 120, 24]],
  ['in front', [20, 118, 40]],
  ['overhead', [26, 166, 10]],
] as const)('a fist closes around a bar %s without stretching the arm', (_, place) => {
  const [arm] = skeletonOf(build, holding(place)).arms;

  expect(length(subtract(fistOf(arm), place))).toBeLessThan(0.1);
  expect(length(subtract(arm.elbow, arm.shoulder))).toBeCloseTo(build.upperArm, 1);
  expect(length(subtract(arm.wrist, arm.elbow))).toBeCloseTo(build.forearm, 1);
});

test('an arm that cannot reach points towards what it wants', () => {
  const [arm] = skeletonOf(build, holding([20, 130, 300])).arms;

  // `joint` stops just short of a straight arm, at 52.97 of 53, which a precision of 0 lets pass.
  expect(length(subtract(arm.wrist, arm.shoulder))).toBeCloseTo(build.upperArm + build.forearm, 0);
  expect(arm.wrist[2]).toBeGreaterThan(45);
});

test('a pose keeps its shape when it is carried and turned', () => {
  const here = skeletonOf(build, holding([20, 118, 40]));
  const there = skeletonOf(build, standingAt(holding([20, 118, 40]), [60, -10], 70));

  // A distance within the body does not depend on where it stands or looks.
  const reach = ({ head, arms: [arm] }: typeof here) => length(subtract(arm.wrist, head.origin));
  expect(reach(there)).toBeCloseTo(reach(here), 3);
  // After a turn of 70 degrees the x part is the sine, about 0.94.
  expect(there.chest.z[0]).toBeGreaterThan(0.9);
});
