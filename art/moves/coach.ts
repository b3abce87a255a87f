/*
 * Gives a resting stance and a set of separate hand poses for the right side, at negative x, all
 * in the figure's coordinates.
 */
import type { HandPose, Pose } from '../figure/skeleton';

/** An arm that hangs at the figure's side. */
export const atEase = (side: 1 | -1): HandPose => ({
  at: [side * 29, 76, 5],
  elbow: [side * 0.6, 0, -1],
  fingers: [side * 0.1, -1, 0.15],
  palm: [-side, 0, -0.2],
  curl: 0.3,
});

/**
 * `atEase` has to be defined above, as it runs here on load. Its side flips x, so the hands hang
 * at 29 and -29 with both palms turned inwards.
 */
export const STANDING: Pose = {
  hips: [0, 80, 0],
  left: atEase(1),
  right: atEase(-1),
  leftFoot: { ankle: [10, 8, 0], knee: [0.1, 0, 1], toes: [0.25, 0, 1] },
  rightFoot: { ankle: [-10, 8, 0], knee: [-0.1, 0, 1], toes: [-0.25, 0, 1] },
};

export const WAVE: HandPose = {
  at: [-35, 127, 12],
  elbow: [-1, -0.8, -0.2],
  fingers: [-0.25, 1, 0],
  palm: [0.1, 0, 1],
  curl: 0.08,
  thumb: 0,
};

/**
 * The hand sits at y 84, just above the hips of `STANDING` at 80.
 */
export const ON_HIP: HandPose = {
  at: [-21, 84, 6],
  elbow: [-1, 0.1, -0.3],
  fingers: [0.6, -0.6, 0.6],
  palm: [1, 0, -0.5],
  curl: 0.4,
};
export const SHRUG: HandPose = {
  at: [-27, 101, 22],
  elbow: [-0.3, -1, -0.3],
  fingers: [-0.7, 0.15, 0.75],
  palm: [0.1, 1, 0.25],
  curl: 0.1,
};
export const CHEERING: HandPose = {
  at: [-30, 161, 8],
  grips: true,
  elbow: [-1, -0.5, 0.2],
  fingers: [0.1, 1, 0],
  palm: [0.5, 0, 1],
  curl: 1,
};
export const AT_EYES: HandPose = {
  at: [-11, 143, 31],
  grips: true,
  elbow: [-1, -0.6, 0.2],
  fingers: [0.35, 0.75, -0.1],
  palm: [1, -0.1, 0.2],
  curl: 0.75,
};
