import {
  add,
  aimed,
  along,
  at,
  cross,
  dot,
  type Frame,
  length,
  moved,
  scale,
  subtract,
  type Turn,
  turned,
  unit,
  type Vec,
  WORLD,
} from '../clay/vector';

/** The measures of a body, in centimetres. */
export type Build = {
  head: number;
  neck: number;
  shoulders: number;
  hips: number;
  upperArm: number;
  forearm: number;
  thigh: number;
  shin: number;
  /** Thickness of torso and limbs, 1 for an athletic man. */
  chest: number;
  waist: number;
  seat: number;
  arms: number;
  legs: number;
  bust: number;
};

export type HandPose = {
  /** Where the wrist is, or with `grips` the middle of what the fist holds. */
  at: Vec;
  grips?: boolean;
  /** Directions in which the elbow points, the fingers reach and the palm looks. */
  elbow: Vec;
  fingers: Vec;
  palm: Vec;
  /** 0 for a flat hand to 1 for a fist; may differ for each finger from the index on. A bud brings the fingertips together. */
  curl?: number | readonly [number, number, number, number] | 'bud';
  /** 0 beside the fingers, 1 closed over them, −1 straight away from them. */
  thumb?: number;
};

export type FootPose = { ankle: Vec; knee: Vec; toes: Vec; sole?: Vec };

export type Pose = {
  hips: Vec;
  /** Degrees by which the whole body looks to the viewer's right. */
  facing?: number;
  pelvis?: Turn;
  chest?: Turn;
  neck?: Turn;
  /** Centimetres by which the shoulders are pulled up. */
  shrug?: number;
  left: HandPose;
  right: HandPose;
  leftFoot: FootPose;
  rightFoot: FootPose;
};

export type Arm = { shoulder: Vec; elbow: Vec; wrist: Vec; hand: Frame; side: 1 | -1; pose: HandPose };
export type Leg = { hip: Vec; knee: Vec; ankle: Vec; foot: Frame; side: 1 | -1 };
export type Skeleton = {
  build: Build;
  pelvis: Frame;
  waist: Frame;
  chest: Frame;
  neck: Vec;
  head: Frame;
  arms: [left: Arm, right: Arm];
  legs: [left: Leg, right: Leg];
};

/** From the wrist to the middle of a closed fist, along the fingers and out of the palm. */
const FIST: Vec = [0, 7.6, 2.6];

/** The middle of what a closed hand holds. */
export const fistOf = ({ hand }: Arm): Vec => at(hand, FIST);

/** The middle joint of a bent limb whose ends are given. */
function joint(root: Vec, end: Vec, upper: number, lower: number, towards: Vec): { middle: Vec; end: Vec } {
  const way = subtract(end, root);
  const direction = unit(way);
  const far = Math.min(Math.max(length(way), Math.abs(upper - lower) + 0.5), (upper + lower) * 0.9995);
  const along = (upper * upper - lower * lower + far * far) / (2 * far);
  const out = Math.sqrt(Math.max(upper * upper - along * along, 0));
  const sideways = unit(subtract(towards, scale(direction, dot(towards, direction))));
  return {
    middle: add(root, add(scale(direction, along), scale(sideways, out))),
    end: add(root, scale(direction, far)),
  };
}

function armOf(build: Build, chest: Frame, pose: HandPose, side: 1 | -1, shrug: number): Arm {
  const shoulder = at(chest, [side * build.shoulders, 11 + shrug, -1]);
  const hand = aimed(pose.at, pose.fingers, pose.palm);
  const wanted = pose.grips ? subtract(pose.at, along(hand, FIST)) : pose.at;
  const { middle, end } = joint(shoulder, wanted, build.upperArm, build.forearm, pose.elbow);
  return { shoulder, elbow: middle, wrist: end, hand: { ...hand, origin: end }, side, pose };
}

function legOf(build: Build, pelvis: Frame, pose: FootPose, side: 1 | -1): Leg {
  const hip = at(pelvis, [side * build.hips, -2, 0]);
  const { middle, end } = joint(hip, pose.ankle, build.thigh, build.shin, pose.knee);
  const toes = unit(pose.toes);
  const up = pose.sole ? scale(unit(pose.sole), -1) : unit(subtract([0, 1, 0], scale(toes, toes[1])));
  const foot: Frame = { origin: end, x: cross(up, toes), y: up, z: toes };
  return { hip, knee: middle, ankle: end, foot, side };
}

export function skeletonOf(build: Build, pose: Pose): Skeleton {
  const pelvis = turned(turned({ ...WORLD, origin: pose.hips }, { turn: pose.facing }), pose.pelvis ?? {});
  const waist = turned(moved(pelvis, [0, 11, 0]), half(pose.chest ?? {}));
  const chest = turned(moved(waist, [0, 19, 0]), half(pose.chest ?? {}));
  const neck = at(chest, [0, 15, -2]);
  const head = moved(turned({ ...chest, origin: neck }, pose.neck ?? {}), [0, build.neck + build.head, 2]);
  return {
    build,
    pelvis,
    waist,
    chest,
    neck,
    head,
    arms: [
      armOf(build, chest, pose.left, 1, pose.shrug ?? 0),
      armOf(build, chest, pose.right, -1, pose.shrug ?? 0),
    ],
    legs: [legOf(build, pelvis, pose.leftFoot, 1), legOf(build, pelvis, pose.rightFoot, -1)],
  };
}

function half({ nod = 0, turn = 0, tilt = 0 }: Turn): Turn {
  return { nod: nod / 2, turn: turn / 2, tilt: tilt / 2 };
}
