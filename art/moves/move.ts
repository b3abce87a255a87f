import type { Solid } from '../clay/field';
import type { Turn, Vec } from '../clay/vector';
import type { Expression } from '../figure/head';
import type { FootPose, HandPose, Pose } from '../figure/skeleton';

/** Something straight, from an end that stays to one that moves. */
export type Rope = readonly [from: Vec, to: Vec, draw: (from: Vec, to: Vec) => Solid | Solid[]];

/** A movement caught at its most telling moment, with what it needs around it. */
export type Move = {
  pose: Pose;
  /** What stands around; what moves along; and what joins the two. */
  gear?: Solid[];
  held?: Solid[];
  ropes?: Rope[];
  face?: Expression;
  /** Degrees from which the movement reads best, and what of it belongs in the picture. */
  turn: number;
  lift?: number;
  middle: Vec;
  /** Centimetres that have to fit into the height of a landscape picture. */
  tall: number;
};

export const gearOf = ({
  gear = [],
  held = [],
  ropes = [],
}: Pick<Move, 'gear' | 'held' | 'ropes'>): Solid[] => [
  ...gear,
  ...held,
  ...ropes.flatMap(([from, to, draw]) => draw(from, to)),
];

/** Hip height of a standing figure. */
export const HIPS = 91;

const flip = ([x, y, z]: Vec): Vec => [-x, y, z];

/** The same for the other arm or leg. */
export const otherHand = (hand: HandPose): HandPose => ({
  ...hand,
  at: flip(hand.at),
  elbow: flip(hand.elbow),
  fingers: flip(hand.fingers),
  palm: flip(hand.palm),
});
export const otherFoot = (foot: FootPose): FootPose => ({
  ...foot,
  ankle: flip(foot.ankle),
  knee: flip(foot.knee),
  toes: flip(foot.toes),
  ...(foot.sole ? { sole: flip(foot.sole) } : {}),
});

/** A fist around something that runs across the hand. */
export const grip = (at: Vec, fingers: Vec, palm: Vec, elbow: Vec): HandPose => ({
  at,
  grips: true,
  fingers,
  palm,
  elbow,
  curl: 1,
  thumb: 1,
});

export const flatHand = (at: Vec, fingers: Vec, palm: Vec, elbow: Vec): HandPose => ({
  at,
  fingers,
  palm,
  elbow,
  curl: 0.06,
  thumb: 0.1,
});

/** One of two hands that hold each other. */
export const clasped = (at: Vec, fingers: Vec, palm: Vec, elbow: Vec): HandPose => ({
  at,
  fingers,
  palm,
  elbow,
  curl: 0.6,
  thumb: 0.5,
});

/** A foot flat on the ground, or on something of a height. */
export const planted = (
  x: number,
  z: number,
  { height = 0, out = 0.15, knee = [x * 0.02, 0, 1] as Vec } = {},
): FootPose => ({
  ankle: [x, 8 + height, z],
  knee,
  toes: [x > 0 ? out : -out, 0, 1],
});

type Halves = { left: HandPose; leftFoot: FootPose };

/** A pose whose right side mirrors its left. */
export const even = (
  hips: Vec,
  { left, leftFoot }: Halves,
  turns: { pelvis?: Turn; chest?: Turn; neck?: Turn; shrug?: number } = {},
): Pose => ({
  hips,
  left,
  right: otherHand(left),
  leftFoot,
  rightFoot: otherFoot(leftFoot),
  ...turns,
});

/** An arm hanging beside a standing body. */
export const hanging: HandPose = {
  at: [31, HIPS - 8, 3],
  elbow: [0.5, 0, -1],
  fingers: [0.08, -1, 0.12],
  palm: [-1, 0, -0.2],
  curl: 0.35,
};

/** A pose carried to another place and turned there, in degrees to the viewer's right. */
export function standingAt(pose: Pose, [x, z]: readonly [number, number], turn: number): Pose {
  const cosine = Math.cos((turn * Math.PI) / 180);
  const sine = Math.sin((turn * Math.PI) / 180);
  const aim = ([px, py, pz]: Vec): Vec => [px * cosine + pz * sine, py, pz * cosine - px * sine];
  const carry = (point: Vec): Vec => {
    const [px, py, pz] = aim(point);
    return [px + x, py, pz + z];
  };
  const hand = (own: HandPose): HandPose => ({
    ...own,
    at: carry(own.at),
    elbow: aim(own.elbow),
    fingers: aim(own.fingers),
    palm: aim(own.palm),
  });
  const foot = (own: FootPose): FootPose => ({
    ...own,
    ankle: carry(own.ankle),
    knee: aim(own.knee),
    toes: aim(own.toes),
    ...(own.sole ? { sole: aim(own.sole) } : {}),
  });
  return {
    ...pose,
    hips: carry(pose.hips),
    facing: (pose.facing ?? 0) + turn,
    left: hand(pose.left),
    right: hand(pose.right),
    leftFoot: foot(pose.leftFoot),
    rightFoot: foot(pose.rightFoot),
  };
}
