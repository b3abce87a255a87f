/*
 * Poses two athletes of different build in every exercise and pair, and measures how far fists and
 * ankles end from where the pose wants them.
 */
import { length, subtract } from './clay/vector';
import { EXERCISES } from './exercises';
import { ATHLETES } from './figure/people';
import { fistOf, skeletonOf } from './figure/skeleton';
import type { Move } from './moves/move';
import { PAIRS } from './moves/pairs';

test.each(Object.entries<Move>({ ...EXERCISES, ...PAIRS }))(
  'men and women reach all that they hold and stand on: %s',
  (_, { pose }) => {
    for (const { build } of [ATHLETES.noam, ATHLETES.maya]) {
      const { arms, legs } = skeletonOf(build, pose);
      // An arm that grips nothing may miss its target, so only gripping arms count.
      const gaps = [
        ...arms.filter((arm) => arm.pose.grips).map((arm) => subtract(fistOf(arm), arm.pose.at)),
        subtract(legs[0].ankle, pose.leftFoot.ankle),
        subtract(legs[1].ankle, pose.rightFoot.ankle),
      ];
      expect(Math.max(...gaps.map(length))).toBeLessThan(1.5);
    }
  },
);
