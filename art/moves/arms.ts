/*
 * Poses a figure for arm exercises and sets the matching equipment around it, as one table of data
 * keyed by exercise. Coordinates have the figure's left at positive x, y upwards and z ahead.
 * `even` is given the hips, the left limbs and sometimes body angles; one-sided moves spread its
 * result and put their own right hand over it. The gym helpers place equipment at the coordinates
 * of the hands, and ropes join fixed points to it. All of it is evaluated once, when the module
 * loads.
 */
import { lengthwise, WORLD } from '../clay/vector';
import { band, bar, barbell, bench, cable, cableTower, dumbbell, pulley } from '../things/gym';
import { even, flatHand, grip, HIPS, type Move, planted } from './move';

/**
 * The stance shared by the upright moves that keep both feet level. The same object goes into
 * several poses, so changing a field in place could show in all of them. A move that needs other
 * feet calls `planted` itself, as bench-dip and wrist-curl do.
 */
const standing = planted(11, 0);

/**
 * A hand and what it holds are separate literals that must move together: the left hand of
 * dumbbell-curl is at [25, 84, 12] and so is its dumbbell, while the pushdown bar is centred on x
 * 0 at the hand's height of 96 and depth of 33. Where a pose spreads `even`, the `right` key has
 * to follow the spread, since the later key wins. `satisfies` checks each entry as a `Move` yet
 * keeps the exact keys in the type of `ARMS`, which an annotation of `Record<string, Move>` would
 * lose.
 */
export const ARMS = {
  'dumbbell-curl': {
    pose: {
      ...even([0, HIPS, 0], {
        left: grip([25, 84, 12], [0, -1, 0.3], [0, 0.2, 1], [0.3, -0.2, -1]),
        leftFoot: standing,
      }),
      right: grip([-23, 124, 23], [0, 0.85, 0.35], [0, 0.3, -1], [-0.3, -1, -0.4]),
    },
    held: [
      ...dumbbell({ ...WORLD, origin: [25, 84, 12] }),
      ...dumbbell({ ...WORLD, origin: [-23, 124, 23] }),
    ],
    turn: -30,
    middle: [0, 114, 4],
    tall: 116,
  },
  'barbell-curl': {
    pose: even([0, HIPS, 0], {
      left: grip([22, 117, 31], [0, 0.5, 1], [0, 1, -0.5], [0.2, -1, -0.4]),
      leftFoot: standing,
    }),
    held: barbell({ ...WORLD, origin: [0, 117, 31] }, 66, 14),
    turn: 34,
    middle: [0, 114, 4],
    tall: 116,
  },
  'hammer-curl': {
    pose: {
      ...even([0, HIPS, 0], {
        left: grip([26, 112, 32], [0, 0.3, 1], [-1, 0, 0], [0.2, -1, -0.3]),
        leftFoot: standing,
      }),
      right: grip([-27, 80, 6], [0, -1, 0.1], [1, 0, 0], [-0.3, 0, -1]),
    },
    held: [
      ...dumbbell({ origin: [26, 112, 32], x: [0, 1, 0.1], y: [1, 0, 0], z: [0, 0, -1] }),
      ...dumbbell(lengthwise([-27, 80, 6])),
    ],
    turn: 36,
    middle: [0, 114, 4],
    tall: 116,
  },
  'triceps-pushdown': {
    pose: even(
      [0, HIPS - 2, 0],
      { left: grip([14, 96, 33], [0, -0.55, 0.8], [0, -0.8, -0.55], [0.3, 0.2, -1]), leftFoot: standing },
      { pelvis: { nod: 8 } },
    ),
    gear: [pulley([0, 188, 46]), ...cableTower([0, 0, 62], 206)],
    held: [bar({ ...WORLD, origin: [0, 96, 33] }, 24)],
    ropes: [[[0, 186, 44], [0, 97, 33], cable]],
    turn: 58,
    middle: [0, 116, 18],
    tall: 126,
  },
  'overhead-triceps-extension': {
    pose: even([0, HIPS, 0], {
      left: flatHand([6, 141, -21], [-0.55, -0.1, -0.9], [0, 1, -0.1], [0.3, 1, 0.4]),
      leftFoot: standing,
    }),
    held: dumbbell({ origin: [0, 136, -29], x: [0, 1, 0], y: [1, 0, 0], z: [0, 0, -1] }, 1.2),
    turn: 66,
    lift: 3,
    middle: [0, 124, -4],
    tall: 120,
  },
  'bench-dip': {
    pose: even(
      [0, 36, 14],
      {
        left: flatHand([21, 49, -8], [0.05, 0, 1], [0, -1, 0], [0.2, 0.4, -1]),
        leftFoot: planted(10, 74, { knee: [0, 1, 0.3] }),
      },
      { pelvis: { nod: -2 } },
    ),
    gear: bench({ origin: [0, 45, -18], x: [0, 0, -1], y: [0, 1, 0], z: [1, 0, 0] }, 0, 62),
    turn: 56,
    lift: 7,
    middle: [0, 56, 20],
    tall: 130,
  },
  'wrist-curl': {
    pose: even(
      [0, 57, 0],
      {
        left: grip([21, 69, 55], [0, 0.7, 0.8], [0, 0.8, -0.7], [0.3, -0.6, -1]),
        leftFoot: planted(20, 42, { knee: [0.1, 1, 0.5] }),
      },
      { pelvis: { nod: 34 }, neck: { nod: -4 } },
    ),
    gear: bench({ ...WORLD, origin: [0, 46, 4] }),
    held: [21, -21].flatMap((x) => dumbbell({ ...WORLD, origin: [x, 69, 55] })),
    turn: 36,
    middle: [0, 62, 14],
    tall: 126,
  },
  'farmers-walk': {
    pose: {
      hips: [0, HIPS - 3, 0],
      left: grip([29, 76, 2], [0, -1, 0], [-1, 0, 0], [0.4, 0, -1]),
      right: grip([-29, 76, 2], [0, -1, 0], [1, 0, 0], [-0.4, 0, -1]),
      leftFoot: { ankle: [8, 9, 26], knee: [0, 0, 1], toes: [0.05, 0.3, 1] },
      rightFoot: { ankle: [-8, 14, -26], knee: [0, 0, 1], toes: [-0.05, -0.6, 1] },
    },
    held: [...dumbbell(lengthwise([29, 76, 2]), 1.3), ...dumbbell(lengthwise([-29, 76, 2]), 1.3)],
    turn: 48,
    middle: [0, 92, 0],
    tall: 176,
  },
  'band-curl': {
    pose: even([0, HIPS, 0], {
      left: grip([19, 122, 25], [0, 0.85, 0.4], [0, 0.3, -1], [0.3, -1, -0.4]),
      leftFoot: standing,
    }),
    gear: band([12, 1, 5], [-12, 1, 5]),
    ropes: [
      [[12, 2, 5], [19, 121, 26], band],
      [[-12, 2, 5], [-19, 121, 26], band],
    ],
    turn: 34,
    middle: [0, 86, 4],
    tall: 176,
  },
} satisfies Record<string, Move>;
