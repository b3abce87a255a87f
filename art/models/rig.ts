import { add, length, mix, scale, subtract, type Vec } from '../clay/vector';
import {
  type Arm,
  type Build,
  fistOf,
  type HandPose,
  type Leg,
  type Pose,
  type Skeleton,
} from '../figure/skeleton';
import { even, HIPS, planted } from '../moves/move';
import { after, back, between, NO_TURN, type Rotation, turnBetween, turnedBy, turnOf } from './turns';

/** Where a bone is and how it is turned against the figure at rest. */
export type Joint = { at: Vec; turn: Rotation };

export const BONES = [
  'DEF_HIPS',
  'DEF_WAIST',
  'DEF_CHEST',
  'DEF_HEAD',
  ...(['L', 'R'] as const).flatMap((side) => [
    `DEF_SHOULDER_${side}` as const,
    `DEF_UPPER_ARM_${side}` as const,
    `DEF_ELBOW_${side}` as const,
    `DEF_FOREARM_${side}` as const,
    `DEF_HAND_${side}` as const,
    `DEF_HIP_${side}` as const,
    `DEF_THIGH_${side}` as const,
    `DEF_KNEE_${side}` as const,
    `DEF_SHIN_${side}` as const,
    `DEF_FOOT_${side}` as const,
  ]),
  /** What goes with the left and the right half of the body, and the ends of ropes. */
  'DEF_GEAR_L',
  'DEF_GEAR_R',
  'DEF_ROPE_L',
  'DEF_ROPE_R',
  /** What stands in the room. */
  'DEF_GROUND',
] as const;
export type Bone = (typeof BONES)[number];

export type Joints = Record<Bone, Joint>;

export const SIDES = ['L', 'R'] as const;

/** What each bone hangs on. Bones between two others turn half as far, and keep the flesh there from collapsing. */
export const PARENTS: Partial<Record<Bone, Bone>> = {
  DEF_WAIST: 'DEF_HIPS',
  DEF_CHEST: 'DEF_WAIST',
  DEF_HEAD: 'DEF_CHEST',
  ...Object.fromEntries(
    SIDES.flatMap((side) => [
      [`DEF_SHOULDER_${side}`, 'DEF_CHEST'],
      [`DEF_UPPER_ARM_${side}`, 'DEF_CHEST'],
      [`DEF_ELBOW_${side}`, `DEF_UPPER_ARM_${side}`],
      [`DEF_FOREARM_${side}`, `DEF_UPPER_ARM_${side}`],
      [`DEF_HAND_${side}`, `DEF_FOREARM_${side}`],
      [`DEF_HIP_${side}`, 'DEF_HIPS'],
      [`DEF_THIGH_${side}`, 'DEF_HIPS'],
      [`DEF_KNEE_${side}`, `DEF_THIGH_${side}`],
      [`DEF_SHIN_${side}`, `DEF_THIGH_${side}`],
      [`DEF_FOOT_${side}`, `DEF_SHIN_${side}`],
    ]),
  ),
};

/** Halfway between all that limbs do: arms out and down, hips and knees a little bent. */
export function restPose(build: Build, hands: readonly [HandPose, HandPose]): Pose {
  const far = build.upperArm + build.forearm - 0.4;
  const arm = (own: HandPose): HandPose => ({
    ...own,
    grips: false,
    at: [build.shoulders + far * 0.77, HIPS + 41 - far * 0.62, 2],
    elbow: [0, 0, -1],
    fingers: [0.77, -0.62, 0.1],
    palm: [-0.62, -0.77, 0],
  });
  const pose = even([0, HIPS, 0], {
    left: arm(hands[0]),
    leftFoot: planted(24, 2, { out: 0.2, knee: [0.2, 0, 1] }),
  });
  const { at, elbow, fingers, palm } = pose.right;
  return { ...pose, hips: [0, HIPS - 7, 0], right: { ...hands[1], grips: false, at, elbow, fingers, palm } };
}

/** How a limb is turned when the part above it is: on its way with that, then straight to where it points. */
const swung = (above: Rotation, rest: Vec, posed: Vec): Rotation =>
  after(turnBetween(turnedBy(above, rest), posed), above);

/** Every bone of a posed figure, seen from the same figure at rest. */
export function jointsOf(rest: Skeleton, posed: Skeleton): Joints {
  const hips = turnOf(posed.pelvis);
  const waist = turnOf(posed.waist);
  const chest = turnOf(posed.chest);
  const head = turnOf(posed.head);
  const joints: Partial<Record<Bone, Joint>> = {
    DEF_HIPS: { at: posed.pelvis.origin, turn: hips },
    DEF_WAIST: { at: posed.waist.origin, turn: waist },
    DEF_CHEST: { at: posed.chest.origin, turn: chest },
    DEF_HEAD: { at: posed.neck, turn: head },
    DEF_GROUND: { at: [0, 0, 0], turn: NO_TURN },
  };
  SIDES.forEach((side, index) => {
    const [arm, leg] = [posed.arms[index] as Arm, posed.legs[index] as Leg];
    const [armRest, legRest] = [rest.arms[index] as Arm, rest.legs[index] as Leg];
    const upper = swung(chest, subtract(armRest.elbow, armRest.shoulder), subtract(arm.elbow, arm.shoulder));
    const lower = swung(upper, subtract(armRest.wrist, armRest.elbow), subtract(arm.wrist, arm.elbow));
    const thigh = swung(hips, subtract(legRest.knee, legRest.hip), subtract(leg.knee, leg.hip));
    const shin = swung(thigh, subtract(legRest.ankle, legRest.knee), subtract(leg.ankle, leg.knee));
    joints[`DEF_SHOULDER_${side}`] = { at: arm.shoulder, turn: half(chest, upper) };
    joints[`DEF_UPPER_ARM_${side}`] = { at: arm.shoulder, turn: upper };
    joints[`DEF_ELBOW_${side}`] = { at: arm.elbow, turn: half(upper, lower) };
    joints[`DEF_FOREARM_${side}`] = { at: arm.elbow, turn: lower };
    joints[`DEF_HAND_${side}`] = { at: arm.wrist, turn: after(turnOf(arm.hand), back(turnOf(armRest.hand))) };
    joints[`DEF_HIP_${side}`] = { at: leg.hip, turn: half(hips, thigh) };
    joints[`DEF_THIGH_${side}`] = { at: leg.hip, turn: thigh };
    joints[`DEF_KNEE_${side}`] = { at: leg.knee, turn: half(thigh, shin) };
    joints[`DEF_SHIN_${side}`] = { at: leg.knee, turn: shin };
    joints[`DEF_FOOT_${side}`] = { at: leg.ankle, turn: after(turnOf(leg.foot), back(turnOf(legRest.foot))) };
  });
  return joints as Joints;
}

const half = (from: Rotation, to: Rotation) => between(from, to, 0.5);

/** What takes gear along: a bar in both hands, each hand what it holds, or a part of the body that it rests on. */
export type Holder = 'bar' | 'hands' | 'chest' | 'hips' | 'thighs' | 'shins' | 'feet';

/** Where the gear of both sides is, and how it is turned against the pose in which it was drawn. */
export function gearJoints(holder: Holder, drawn: Skeleton, rest: Skeleton, posed: Skeleton): [Joint, Joint] {
  const [now, then] = [posed, drawn].map((one) => holdersOf(holder, jointsOf(rest, one), one)) as [
    [Joint, Joint],
    [Joint, Joint],
  ];
  const moved = (side: 0 | 1): Joint => ({
    at: now[side].at,
    turn: after(now[side].turn, back(then[side].turn)),
  });
  return [moved(0), moved(1)];
}

function holdersOf(holder: Holder, joints: Joints, { arms }: Skeleton): [Joint, Joint] {
  if (holder === 'bar') {
    const [left, right] = [fistOf(arms[0]), fistOf(arms[1])];
    const bar = { at: mix(left, right, 0.5), turn: turnBetween([1, 0, 0], subtract(left, right)) };
    return [bar, bar];
  }
  const bone = { hands: 'HAND', thighs: 'THIGH', shins: 'SHIN', feet: 'FOOT', chest: null, hips: null }[
    holder
  ];
  if (bone) return [joints[`DEF_${bone}_L` as Bone], joints[`DEF_${bone}_R` as Bone]];
  const trunk = joints[holder === 'chest' ? 'DEF_CHEST' : 'DEF_HIPS'];
  return [trunk, trunk];
}

type Reach = { bone: Bone; from: Vec; to: Vec; wide: number };

/** The stretch of the body that each bone moves. */
function reachesOf({ pelvis, waist, chest, neck, head, arms, legs, build }: Skeleton): Reach[] {
  const up = (from: Vec, by: number): Vec => add(from, [0, by, 0]);
  return [
    { bone: 'DEF_HIPS', from: up(pelvis.origin, 4), to: up(pelvis.origin, -3), wide: 12 },
    { bone: 'DEF_WAIST', from: up(waist.origin, 2), to: up(waist.origin, 8), wide: 11 },
    { bone: 'DEF_CHEST', from: up(chest.origin, -2), to: up(chest.origin, 10), wide: 12 },
    { bone: 'DEF_HEAD', from: add(neck, [0, build.neck + 1, 1]), to: head.origin, wide: 6 },
    ...SIDES.flatMap((side, index): Reach[] => {
      const [arm, leg] = [arms[index] as Arm, legs[index] as Leg];
      return [
        { bone: `DEF_UPPER_ARM_${side}`, from: mix(arm.shoulder, arm.elbow, 0.12), to: arm.elbow, wide: 5 },
        { bone: `DEF_FOREARM_${side}`, from: arm.elbow, to: arm.wrist, wide: 4 },
        { bone: `DEF_THIGH_${side}`, from: mix(leg.hip, leg.knee, 0.14), to: leg.knee, wide: 8 },
        { bone: `DEF_SHIN_${side}`, from: leg.knee, to: mix(leg.knee, leg.ankle, 0.95), wide: 5 },
        {
          bone: `DEF_FOOT_${side}`,
          from: add(leg.ankle, scale(leg.foot.y, -3)),
          to: add(leg.ankle, add(scale(leg.foot.y, -5), scale(leg.foot.z, 10))),
          wide: 4,
        },
      ];
    }),
  ];
}

export type Hold = readonly (readonly [bone: Bone, share: number])[];

const BETWEEN = (['L', 'R'] as const).flatMap((side) => [
  ['DEF_CHEST', `DEF_UPPER_ARM_${side}`, `DEF_SHOULDER_${side}`] as const,
  [`DEF_UPPER_ARM_${side}`, `DEF_FOREARM_${side}`, `DEF_ELBOW_${side}`] as const,
  ['DEF_HIPS', `DEF_THIGH_${side}`, `DEF_HIP_${side}`] as const,
  [`DEF_THIGH_${side}`, `DEF_SHIN_${side}`, `DEF_KNEE_${side}`] as const,
]);

/** How far two neighbouring bones share what lies between them, in centimetres. */
const BLEND = 6;

/** Which bones move a point of a figure at rest, among those that may. */
export function holderOf(rest: Skeleton, may: (bone: Bone) => boolean = () => true): (point: Vec) => Hold {
  const reaches = reachesOf(rest).filter(({ bone }) => may(bone));
  return (point) => {
    const gaps = reaches.map(({ bone, from, to, wide }) => ({ bone, gap: gapTo(point, from, to) - wide }));
    const least = Math.min(...gaps.map(({ gap }) => gap));
    const shares = new Map<Bone, number>();
    for (const { bone, gap } of gaps) {
      const near = 1 - (gap - least) / BLEND;
      if (near > 0) shares.set(bone, near * near * (3 - 2 * near));
    }
    for (const [above, below, between] of BETWEEN) {
      const [a, b] = [shares.get(above), shares.get(below)];
      if (!a || !b) continue;
      shares.set(above, Math.max(a - b, 0));
      shares.set(below, Math.max(b - a, 0));
      shares.set(between, 2 * Math.min(a, b));
    }
    return evened([...shares]);
  };
}

/** The four strongest, adding up to one. */
function evened(shares: [Bone, number][]): Hold {
  const strongest = shares
    .sort((a, b) => b[1] - a[1])
    .slice(0, 4)
    .filter(([, share]) => share > 0.01);
  const sum = strongest.reduce((all, [, share]) => all + share, 0);
  return strongest.map(([bone, share]) => [bone, share / sum]);
}

function gapTo(point: Vec, from: Vec, to: Vec): number {
  const way = subtract(to, from);
  const part = subtract(point, from);
  const along = (part[0] * way[0] + part[1] * way[1] + part[2] * way[2]) / (length(way) ** 2 || 1);
  return length(subtract(point, mix(from, to, Math.min(Math.max(along, 0), 1))));
}
