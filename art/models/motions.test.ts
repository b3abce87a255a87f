import { length, subtract } from '../clay/vector';
import { EXERCISES } from '../exercises';
import { ATHLETES } from '../figure/people';
import { fistOf, skeletonOf } from '../figure/skeleton';
import { athleteOf } from '../pictures/exercises';
import { poseBetween } from './motion';
import { MOTIONS } from './motions';

test.each(Object.entries(MOTIONS))(
  'hands and feet reach what they hold and stand on, all the way: %s',
  (name, motion) => {
    const { build } = ATHLETES[athleteOf(name)];
    const card = EXERCISES[name as keyof typeof EXERCISES].pose;
    for (const share of [0, 0.25, 0.5, 0.75, 1]) {
      const pose = poseBetween(build, motion, card, share);
      const { arms, legs } = skeletonOf(build, pose);
      const gaps = [
        ...arms.map((arm) => subtract(arm.pose.grips ? fistOf(arm) : arm.wrist, arm.pose.at)),
        subtract(legs[0].ankle, pose.leftFoot.ankle),
        subtract(legs[1].ankle, pose.rightFoot.ankle),
      ];
      expect(Math.max(...gaps.map(length))).toBeLessThan(2);
      const joints = [
        ...arms.flatMap(({ elbow, wrist }) => [elbow, wrist]),
        ...legs.flatMap(({ knee, ankle }) => [knee, ankle]),
      ];
      expect(Math.min(...joints.map(([, height]) => height))).toBeGreaterThan(0);
    }
  },
);
