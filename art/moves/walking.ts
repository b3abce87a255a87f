import type { Turn } from '../clay/vector';
import type { Pose } from '../figure/skeleton';
import { otherFoot, otherHand } from './move';

type Values = number | readonly unknown[] | { readonly [name: string]: unknown };

/** A pose on the way from one to another; what only one of them names counts as 0 in the other. */
export function between<Part>(from: Part, to: Part, share: number): Part;
export function between(from: Values = 0, to: Values = 0, share: number): unknown {
  if (typeof from === 'number' && typeof to === 'number') return from + (to - from) * share;
  const [start, end] = [Object(from), Object(to)];
  const parts = Object.keys({ ...start, ...end }).map((name) => [
    name,
    between(start[name], end[name], share),
  ]);
  return Array.isArray(from) ? parts.map(([, part]) => part) : Object.fromEntries(parts);
}

const flip = ({ nod = 0, turn = 0, tilt = 0 }: Turn = {}): Turn => ({ nod, turn: -turn, tilt: -tilt });

/** The same step with the other foot. */
export const otherStep = (pose: Pose): Pose => ({
  ...pose,
  pelvis: flip(pose.pelvis),
  chest: flip(pose.chest),
  neck: flip(pose.neck),
  left: otherHand(pose.right),
  right: otherHand(pose.left),
  leftFoot: otherFoot(pose.rightFoot),
  rightFoot: otherFoot(pose.leftFoot),
});

/** The left foot carries the body while the right one swings past it. */
const passing = (stride: Pose): Pose => ({
  ...stride,
  hips: [0, stride.hips[1] + 2, 0],
  chest: {},
  neck: {},
  left: { ...stride.left, at: [29, 84, 2], elbow: [0.4, -0.4, -1], fingers: [0, -0.6, 0.3] },
  right: { ...stride.right, at: [-29, 86, 4], elbow: [-0.4, -0.5, -1], fingers: [0, -0.4, 0.6] },
  leftFoot: { ankle: [7, 8, 0], knee: [0, 0, 1], toes: [0.05, 0, 1] },
  rightFoot: { ankle: [-7, 20, -4], knee: [0, 0, 1], toes: [-0.05, -0.35, 1] },
});

/** Walks on from a stride with the left foot in front; every whole number of `rounds` comes back to it. */
export function walkingOn(stride: Pose, rounds: number): Pose {
  const pass = passing(stride);
  const poses = [stride, pass, otherStep(stride), otherStep(pass), stride] as const;
  const place = (rounds % 1) * 4;
  const from = Math.floor(place) as 0 | 1 | 2 | 3;
  return between(poses[from], poses[(from + 1) as 1 | 2 | 3 | 4], place - from);
}
