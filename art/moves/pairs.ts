/*
 * Sets out poses whose two sides mirror each other, together with the gear the hands meet. `even`
 * makes the right side from the left by turning the sign of x, so gear that comes in twos is built
 * at both signs as well. A grip and its gear repeat the same numbers, such as 207 and 4 for the
 * chin-up, and have to change together.
 */
import { block } from '../clay/shapes';
import { WORLD } from '../clay/vector';
import { bar, dumbbell, FRAME, made, pullUpRack } from '../things/gym';
import { even, grip, type Move, planted } from './move';

/**
 * Height of the dip bars. Hands, bars and posts take it from here, the posts with their origin at
 * half of it, 56, so one change moves them together.
 */
const BARS = 112;

/** Movements that train two parts of the body at once. */
export const PAIRS = {
  dip: {
    pose: even(
      [0, 96, -4],
      {
        left: grip([28, BARS, 4], [0.1, -0.7, 0.7], [0, -0.7, -0.7], [0.3, 0.5, -1]),
        leftFoot: { ankle: [7, 44, -40], knee: [0, -0.2, 1], toes: [0, -0.9, -0.3] },
      },
      { pelvis: { nod: 14 }, neck: { nod: -10 } },
    ),
    gear: [1, -1].flatMap((side) => [
      bar({ origin: [side * 28, BARS, 0], x: [0, 0, 1], y: [0, 1, 0], z: [-1, 0, 0] }, 44),
      made(
        FRAME,
        ...[-42, 42].map((z) =>
          block({ ...WORLD, origin: [side * 28, BARS / 2, z] }, [2.4, BARS / 2, 2.4], 1),
        ),
        block({ ...WORLD, origin: [side * 28, 2, 0] }, [3.4, 2, 52], 1),
      ),
    ]),
    turn: 34,
    middle: [0, 100, 0],
    tall: 180,
  },
  'chin-up': {
    pose: even(
      [0, 156, -10],
      {
        left: grip([17, 207, 4], [0, 1, 0.1], [0, 0, -1], [0.5, -1, 0.5]),
        leftFoot: { ankle: [7, 84, -36], knee: [0, -0.2, 1], toes: [0, -1, 0.1] },
      },
      { pelvis: { nod: -6 }, neck: { nod: -8 } },
    ),
    gear: pullUpRack(207, 4, 58),
    turn: 24,
    middle: [0, 168, 0],
    tall: 180,
  },
  'squat-press': {
    pose: even(
      [0, 62, -16],
      {
        left: grip([24, 160, 4], [0, 1, 0], [0, 0, 1], [1, -0.5, 0.2]),
        leftFoot: planted(18, 2, { out: 0.4, knee: [0.45, 0.2, 1] }),
      },
      { pelvis: { nod: 14 }, neck: { nod: -10 } },
    ),
    gear: [24, -24].flatMap((x) => dumbbell({ ...WORLD, origin: [x, 160, 4] }, 1.1)),
    turn: 32,
    middle: [0, 90, 0],
    tall: 180,
  },
} satisfies Record<string, Move>;
