/*
 * Builds the bare masses of trunk, arms and legs from a skeleton's joints and frames. Each
 * function takes an extra thickness, so the same shapes serve as skin at 0 and as the base of
 * clothing above it.
 */
import { egg, joined, limb, type Shape, squeezed } from '../clay/shapes';
import { add, at, type Frame, mix, moved, scale, type Vec } from '../clay/vector';
import type { Arm, Leg, Skeleton } from './skeleton';

const oval = (frame: Frame, centre: Vec, radii: Vec, thicker: number): Shape =>
  egg(moved(frame, centre), [radii[0] + thicker, radii[1] + thicker, radii[2] + thicker]);

const sides = [1, -1] as const;

/** A stretch of trunk from one height of a frame to another, broader than deep. */
function trunk(frame: Frame, from: Vec, to: Vec, wide: number, wideBelow: number, depth: number): Shape {
  // The limb is round, and squeezing it along the frame's z makes it shallow. The extra thickness
  // shrinks too: at a depth of 0.72, ribs of 13.6 reach 9.8 to the front, and 1 of cloth adds only
  // 0.72 there.
  return squeezed(
    limb(at(frame, from), at(frame, to), wide, wideBelow),
    { ...frame, origin: at(frame, from) },
    depth,
  );
}

/** Ribs, shoulders and waist; `thicker` makes room for cloth. */
export function torsoShapes({ build, chest, waist, neck, arms }: Skeleton, thicker: number): Shape[] {
  const { chest: wide, waist: middle, bust } = build;
  const ribs = 13.6 * wide + thicker;
  // A bust of 0 gives two flat chest muscles instead of the bust's three ovals.
  return [
    trunk(chest, [0, 1.5, -0.5], [0, -9, 0], ribs, ribs * 0.9, 0.72),
    trunk(waist, [0, 4, 0], [0, -7, 0], 12 * middle + thicker, 12.6 * middle + thicker, 0.76),
    ...arms.map(({ shoulder }) =>
      limb(at({ ...chest, origin: neck }, [0, -1, 0]), shoulder, 4.6 + thicker, 4.6 * build.arms + thicker),
    ),
    ...(bust > 0
      ? [
          oval(chest, [0, 0.4, 5.2], [8.6, 4.6, 5], thicker),
          ...sides.map((side) =>
            oval(chest, [side * 5.2, 0, 6.2], [4.6 * bust, 4.6 * bust, 4 * bust], thicker),
          ),
        ]
      : sides.map((side) => oval(chest, [side * 6.2, 4, 5.4], [7 * wide, 5.4, 4.4], thicker))),
  ];
}

export function hipShapes({ build, pelvis }: Skeleton, thicker: number): Shape[] {
  const { seat, waist } = build;
  return [
    trunk(pelvis, [0, 6, 0], [0, -2, 0], 12.4 * waist + thicker, 13.6 * seat + thicker, 0.76),
    ...sides.map((side) => oval(pelvis, [side * 6, -4.6, -4], [7 * seat, 7.6, 6.6 * seat], thicker)),
  ];
}

/** An arm that tapers from the shoulder to the wrist, a little fuller below the elbow. */
export function armShape(
  { shoulder, elbow, wrist }: Arm,
  { arms }: Skeleton['build'],
  thicker: number,
): Shape {
  // Upper arm and forearm share this radius, so no step shows at the elbow. With `arms` at 1 and
  // no cloth the forearm goes from 3.9 to 4.1 and then down to 2.7.
  const bend = 1.1 + 2.8 * arms + thicker;
  return joined(
    limb(shoulder, elbow, 5.3 * arms + thicker, bend),
    limb(elbow, mix(elbow, wrist, 0.26), bend, 4.1 * arms + thicker),
    limb(mix(elbow, wrist, 0.26), wrist, 4.1 * arms + thicker, 2.7 + thicker),
  );
}

export function legShapes(
  { hip, knee, ankle, foot }: Leg,
  { legs }: Skeleton['build'],
  thicker: number,
): Shape[] {
  const upper = mix(hip, knee, 0.4);
  // Moves the calf 1.6 against the foot's z, so it follows the turn of the foot.
  const behind = scale(foot.z, -1.6);
  const calf = add(mix(knee, ankle, 0.3), behind);
  // The last limb runs straight from knee to ankle and fills the shin that the calf, bent
  // backwards, leaves open.
  return [
    limb(hip, upper, 8.6 * legs + thicker, 8 * legs + thicker),
    limb(upper, knee, 8 * legs + thicker, 5.4 + thicker),
    limb(knee, calf, 5.2 + thicker, 5.3 * legs + thicker),
    limb(calf, ankle, 5.3 * legs + thicker, 3.3 + thicker),
    limb(knee, ankle, 4.8 + thicker, 3.2 + thicker),
  ];
}
