/*
 * Sets out shoulder exercises as mirrored poses with what they need around them. Each weight
 * repeats the height and depth of the left grip, and dumbbells its x at both signs too, so a hand
 * and its weight have to be moved together. Bench and mat go into `gear`, weights into `held`.
 */
import { lengthwise, WORLD } from '../clay/vector';
import { barbell, bench, dumbbell, mat } from '../things/gym';
import { even, flatHand, grip, HIPS, type Move, planted } from './move';

/**
 * Puts the ankle at x 11 and 8 above the ground, with the toes turned out by 0.15. Three moves
 * share this one object, so a change in place would reach them all; `even` mirrors it into a new
 * one for the right foot.
 */
const standing = planted(11, 0);

/**
 * The hips go with the rest of the pose: at HIPS he stands, at 57 he sits over a bench placed at
 * 46, and at 84 and 78 he bends over with a pelvis nod of 62 and 135.
 */
export const SHOULDERS = {
  'dumbbell-shoulder-press': {
    pose: even(
      [0, 57, 0],
      {
        left: grip([30, 138, 4], [0, 1, 0], [0, 0, 1], [1, -0.8, 0.1]),
        leftFoot: planted(19, 40, { knee: [0.2, 1, 0.5] }),
      },
      { pelvis: { nod: -7 } },
    ),
    gear: bench({ ...WORLD, origin: [0, 46, 4] }, 78, 62),
    held: [30, -30].flatMap((x) => dumbbell({ ...WORLD, origin: [x, 138, 4] })),
    turn: 26,
    middle: [0, 90, 0],
    tall: 136,
  },
  'barbell-overhead-press': {
    pose: even([0, HIPS, 0], {
      left: grip([28, 182, 4], [0, 1, 0], [0, 0, 1], [1, -0.3, 0.5]),
      leftFoot: standing,
    }),
    held: barbell({ ...WORLD, origin: [0, 182, 4] }, 82, 18),
    turn: 24,
    lift: 3,
    middle: [0, 136, 0],
    tall: 138,
  },
  'lateral-raise': {
    pose: even(
      [0, HIPS, 0],
      { left: grip([71, 131, 8], [1, 0.02, 0.1], [0, -1, 0], [0.2, 0.3, -1]), leftFoot: standing },
      { pelvis: { nod: 3 } },
    ),
    held: [71, -71].flatMap((x) => dumbbell(lengthwise([x, 131, 8]))),
    turn: 12,
    middle: [0, 112, 0],
    tall: 118,
  },
  'reverse-fly': {
    pose: even(
      [0, 84, -20],
      { left: grip([69, 107, 21], [1, -0.05, 0.1], [0, -0.5, -1], [0, 0.7, -1]), leftFoot: planted(11, -2) },
      { pelvis: { nod: 62 }, neck: { nod: -28 } },
    ),
    held: [69, -69].flatMap((x) => dumbbell(lengthwise([x, 107, 21]))),
    turn: 32,
    lift: 6,
    middle: [0, 72, 0],
    tall: 146,
  },
  'dumbbell-shrug': {
    pose: even(
      [0, HIPS, 0],
      { left: grip([28, 82, 3], [0, -1, 0], [-1, 0, 0], [0.4, 0, -1]), leftFoot: standing },
      { shrug: 5 },
    ),
    held: [28, -28].flatMap((x) => dumbbell(lengthwise([x, 82, 3]), 1.15)),
    turn: 28,
    middle: [0, 112, 0],
    tall: 118,
  },
  'pike-push-up': {
    pose: even(
      [0, 78, -22],
      {
        left: flatHand([25, 2.8, 18], [0.1, 0, 1], [0, -1, 0], [1, 0.3, -0.6]),
        leftFoot: { ankle: [9, 13, -73], knee: [0, 0.1, 1], toes: [0, -0.85, 0.5] },
      },
      { pelvis: { nod: 135 }, neck: { nod: 6 } },
    ),
    gear: [mat([0, -0.6, -8], 60, 180)],
    turn: 66,
    lift: 8,
    middle: [0, 46, -6],
    tall: 122,
  },
} satisfies Record<string, Move>;
