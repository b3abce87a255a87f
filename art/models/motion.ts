import { add, along, at, type Frame, mix, scale, subtract, type Turn, unit, type Vec } from '../clay/vector';
import {
  type Arm,
  type Build,
  type FootPose,
  fistOf,
  type HandPose,
  type Leg,
  type Pose,
  type Skeleton,
  skeletonOf,
} from '../figure/skeleton';
import type { Holder } from './rig';
import { after, back, between, NO_TURN, type Rotation, turnBetween, turnedBy, turnOf } from './turns';

/**
 * How hands or feet get from one end of a movement to the other: on a straight line, as a bar does; in an arc around
 * shoulder or hip; or along with a part of the body that they rest on.
 */
export type Way = 'line' | 'arc' | 'chest' | 'hips' | 'head';

/** A movement to and fro. */
export type Motion = {
  from: Pose;
  /** The pose of the exercise's card, unless that shows the middle of the way. */
  to?: Pose;
  hands?: Way;
  feet?: 'line' | 'arc';
  /** How far hands on a line give way in the middle, as a bar does that passes the face. */
  bow?: Vec;
  /** What takes along the gear that is held. */
  holder?: Holder;
  /** The way from the first pose is the slow one, on which the weight sinks. */
  sinks?: boolean;
  /** Quarters of a turn to the viewer's right that show it from its telling side. */
  quarters?: number;
  /** Seconds of the quick way. */
  pace?: number;
};

const ease = (part: number) => (1 - Math.cos(Math.PI * part)) / 2;

/** How far a movement is at each moment of its loop, and how long that takes. */
export function tempoOf({ sinks = false, pace = 1.2 }: Motion): {
  seconds: number;
  shareAt: (time: number) => number;
} {
  const slow = pace * 1.5;
  const there = sinks ? slow : pace;
  const back = sinks ? pace : slow;
  const rest = 0.25;
  return {
    seconds: there + back + 2 * rest,
    shareAt(time) {
      if (time < there) return ease(time / there);
      if (time < there + rest) return 1;
      return 1 - ease(Math.min((time - there - rest) / back, 1));
    },
  };
}

const blend = (from: number, to: number, share: number) => from + (to - from) * share;

function bentBetween(from: Turn = {}, to: Turn = {}, share: number): Turn {
  const part = (key: keyof Turn) => blend(from[key] ?? 0, to[key] ?? 0, share);
  return { nod: part('nod'), turn: part('turn'), tilt: part('tilt') };
}

/** A direction on its way to another one. */
const swept = (from: Vec, to: Vec, share: number): Vec =>
  turnedBy(between(NO_TURN, turnBetween(from, to), share), unit(from));

type Ends = readonly [from: Skeleton, to: Skeleton];

/** The pose at a share of the way between a movement's ends. */
export function poseBetween(build: Build, motion: Motion, card: Pose, share: number): Pose {
  const { from, to = card, hands = 'line', feet = 'line', bow = [0, 0, 0] } = motion;
  const torso: Pose = {
    ...to,
    hips: mix(from.hips, to.hips, share),
    facing: blend(from.facing ?? 0, to.facing ?? 0, share),
    pelvis: bentBetween(from.pelvis, to.pelvis, share),
    chest: bentBetween(from.chest, to.chest, share),
    neck: bentBetween(from.neck, to.neck, share),
    shrug: blend(from.shrug ?? 0, to.shrug ?? 0, share),
  };
  const ends: Ends = [skeletonOf(build, from), skeletonOf(build, to)];
  const now = skeletonOf(build, torso);
  const hand = (index: 0 | 1): HandPose => {
    const own = handBetween(ends, now, index, hands, share);
    return { ...own, at: add(own.at, scale(bow, Math.sin(Math.PI * share))) };
  };
  return {
    ...torso,
    left: hand(0),
    right: hand(1),
    leftFoot: footBetween(ends, now, 0, feet, [from.leftFoot, to.leftFoot], share),
    rightFoot: footBetween(ends, now, 1, feet, [from.rightFoot, to.rightFoot], share),
  };
}

/** How one frame is turned on its way to another. */
function frameBetween(from: Rotation, to: Rotation, share: number): Pick<Frame, 'x' | 'y' | 'z'> {
  const turn = between(from, to, share);
  return { x: turnedBy(turn, [1, 0, 0]), y: turnedBy(turn, [0, 1, 0]), z: turnedBy(turn, [0, 0, 1]) };
}

const inside = (frame: Frame, direction: Vec) => turnedBy(back(turnOf(frame)), direction);

function handBetween([from, to]: Ends, now: Skeleton, index: 0 | 1, way: Way, share: number): HandPose {
  const [a, b, c] = [from.arms[index], to.arms[index], now.arms[index]];
  const loose = { ...b.pose, grips: false };
  if (way === 'chest' || way === 'hips' || way === 'head') {
    const seat = ({ chest, pelvis, head }: Skeleton) => ({ chest, hips: pelvis, head })[way];
    const carry = (direction: Vec) => along(seat(now), inside(seat(to), direction));
    return {
      ...loose,
      at: at(seat(now), inside(seat(to), subtract(b.wrist, seat(to).origin))),
      elbow: carry(b.pose.elbow),
      fingers: carry(b.hand.y),
      palm: carry(b.hand.z),
    };
  }
  if (way === 'line') {
    const { y, z } = frameBetween(turnOf(a.hand), turnOf(b.hand), share);
    // What the fist holds goes straight; the wrist gives way.
    const fist = mix(fistOf(a), fistOf(b), share);
    const gripping = b.pose.grips === true;
    return {
      ...b.pose,
      at: gripping ? fist : mix(a.wrist, b.wrist, share),
      elbow: mix(unit(a.pose.elbow), unit(b.pose.elbow), share),
      fingers: y,
      palm: z,
    };
  }
  const { chest } = now;
  const part = (pick: (arm: Arm) => Vec) =>
    along(chest, swept(inside(from.chest, pick(a)), inside(to.chest, pick(b)), share));
  const upper = part(({ shoulder, elbow }) => subtract(elbow, shoulder));
  const lower = part(({ elbow, wrist }) => subtract(wrist, elbow));
  const hand = ({ chest: own }: Skeleton, arm: Arm) => after(back(turnOf(own)), turnOf(arm.hand));
  const { y, z } = frameBetween(hand(from, a), hand(to, b), share);
  const elbow = add(c.shoulder, scale(upper, now.build.upperArm));
  return {
    ...loose,
    at: add(elbow, scale(lower, now.build.forearm)),
    elbow: upper,
    fingers: along(chest, y),
    palm: along(chest, z),
  };
}

function footBetween(
  [from, to]: Ends,
  now: Skeleton,
  index: 0 | 1,
  way: 'line' | 'arc',
  [a, b]: readonly [FootPose, FootPose],
  share: number,
): FootPose {
  const [start, end]: [Leg, Leg] = [from.legs[index], to.legs[index]];
  if (way === 'line') {
    const { y, z } = frameBetween(turnOf(start.foot), turnOf(end.foot), share);
    return {
      ankle: mix(a.ankle, b.ankle, share),
      knee: mix(unit(a.knee), unit(b.knee), share),
      toes: z,
      sole: scale(y, -1),
    };
  }
  const { pelvis } = now;
  const part = (pick: (leg: Leg) => Vec) =>
    along(pelvis, swept(inside(from.pelvis, pick(start)), inside(to.pelvis, pick(end)), share));
  const upper = part(({ hip, knee }) => subtract(knee, hip));
  const lower = part(({ knee, ankle }) => subtract(ankle, knee));
  const foot = ({ pelvis: own }: Skeleton, leg: Leg) => after(back(turnOf(own)), turnOf(leg.foot));
  const { y, z } = frameBetween(foot(from, start), foot(to, end), share);
  const knee = add(now.legs[index].hip, scale(upper, now.build.thigh));
  return {
    ankle: add(knee, scale(lower, now.build.shin)),
    knee: upper,
    toes: along(pelvis, z),
    sole: scale(along(pelvis, y), -1),
  };
}
