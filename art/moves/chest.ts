/*
 * Lays out pressing, fly and push-up positions for the chest together with their benches, machine,
 * cables and mats. Pelvis nod sets how far the body leans: -90 lies flat on the back, -48 reclines
 * on the incline bench and 76 faces the floor. Bench, weights and hands have to be placed to suit
 * that lean, because they are given in world coordinates and not relative to the body. Paired
 * equipment is made by running one expression over a positive and a negative x, which keeps both
 * sides mirrored.
 */
import { block, limb } from '../clay/shapes';
import { WORLD } from '../clay/vector';
import {
  barbell,
  bench,
  cable,
  cableTower,
  dumbbell,
  FRAME,
  made,
  mat,
  PAD,
  pulley,
  RUBBER,
  STEEL,
} from '../things/gym';
import { even, flatHand, grip, HIPS, type Move, planted } from './move';

/**
 * In cable-fly the sides start from x 92 and -92, and fixed factors place the rest: 0.84 puts the
 * pulley at 77.28, 0.48 the handle at 44.16, next to the hand at 44, and 0.52 the rope's end at
 * 47.84. Changing 92 therefore moves the handles away from the hands, which are plain numbers.
 * `flatMap` serves where one side yields a list of pieces, and `map` where it yields one piece or
 * one rope; `flatMap` on the ropes would break each rope into its parts. The staggered `rightFoot`
 * comes after the spread so that it wins.
 */
export const CHEST = {
  'barbell-bench-press': {
    pose: even(
      [0, 55, 10],
      {
        left: grip([37, 99, -32], [0, 1, 0], [0, 0, 1], [1, -0.4, 0.3]),
        leftFoot: planted(24, 40, { knee: [0.3, 1, 0.3] }),
      },
      { pelvis: { nod: -90 } },
    ),
    gear: bench({ ...WORLD, origin: [0, 45, 8] }, 0, 76),
    held: barbell({ ...WORLD, origin: [0, 99, -32] }, 84, 20),
    turn: 52,
    lift: 10,
    middle: [0, 60, -8],
    tall: 130,
  },
  'incline-dumbbell-press': {
    pose: even(
      [0, 54, 8],
      {
        left: grip([25, 122, -6], [-0.1, 1, 0.1], [0, 0, 1], [1, -0.6, 0.2]),
        leftFoot: planted(22, 42, { knee: [0.3, 1, 0.4] }),
      },
      { pelvis: { nod: -48 }, neck: { nod: 14 } },
    ),
    gear: bench({ ...WORLD, origin: [0, 45, 10] }, 42, 74),
    held: [25, -25].flatMap((x) => dumbbell({ ...WORLD, origin: [x, 122, -6] })),
    turn: 48,
    lift: 8,
    middle: [0, 76, 0],
    tall: 142,
  },
  'machine-chest-press': {
    pose: even(
      [0, 56, 0],
      {
        left: grip([24, 92, 46], [0, 0.05, 1], [0, -1, 0], [1, -0.35, 0.1]),
        leftFoot: planted(18, 44, { knee: [0.2, 1, 0.6] }),
      },
      { pelvis: { nod: -6 } },
    ),
    gear: [
      made(
        PAD,
        block({ ...WORLD, origin: [0, 44, 6] }, [17, 3.4, 20], 2.4),
        block({ ...WORLD, origin: [0, 88, -17] }, [15, 30, 3.4], 2.6),
      ),
      made(
        FRAME,
        block({ ...WORLD, origin: [0, 64, -27] }, [4, 64, 4], 1.4),
        block({ ...WORLD, origin: [0, 22, 4] }, [4, 20, 4], 1),
        block({ ...WORLD, origin: [0, 2.4, -4] }, [26, 2.4, 40], 1.4),
        block({ ...WORLD, origin: [0, 72, -26] }, [44, 4, 4], 1.4),
      ),
    ],
    held: [
      made(
        STEEL,
        ...[40, -40].flatMap((x) => [
          block({ ...WORLD, origin: [x, 72, 10] }, [2, 2, 36], 1),
          block({ ...WORLD, origin: [x, 82, 45] }, [2, 12, 2], 1),
          block({ ...WORLD, origin: [x * 0.72, 92, 46] }, [13, 1.6, 1.6], 1),
        ]),
      ),
    ],
    turn: 42,
    lift: 7,
    middle: [0, 70, 6],
    tall: 142,
  },
  'cable-fly': {
    pose: {
      ...even(
        [0, HIPS - 4, -4],
        {
          left: grip([44, 114, 38], [0, -0.3, 1], [-1, 0, 0], [1, 0.3, -0.3]),
          leftFoot: planted(11, 16),
        },
        { pelvis: { nod: 10 } },
      ),
      rightFoot: planted(-12, -24),
    },
    gear: [92, -92].flatMap((x) => [...cableTower([x, 0, -20], 200), pulley([x * 0.84, 176, -8])]),
    held: [92, -92].map((x) => made(RUBBER, limb([x * 0.48, 108, 38], [x * 0.48, 120, 38], 1.8))),
    ropes: [92, -92].map((x) => [[x * 0.84, 176, -6], [x * 0.52, 118, 36], cable]),
    turn: 14,
    lift: 4,
    middle: [0, 112, 0],
    tall: 140,
  },
  'push-up': {
    pose: {
      ...even(
        [0, 36, -22],
        {
          left: flatHand([27, 2.8, 30], [0.1, 0, 1], [0, -1, 0], [1, 0.3, -0.9]),
          leftFoot: { ankle: [7, 13, -104], knee: [0, -1, 0.2], toes: [0, -1, 0.22] },
        },
        { pelvis: { nod: 76 }, neck: { nod: -34 } },
      ),
    },
    gear: [mat([0, -0.6, -28], 60, 190)],
    turn: 40,
    lift: 12,
    middle: [2, 34, -26],
    tall: 122,
  },
  'dumbbell-floor-press': {
    pose: even(
      [0, 16, 12],
      {
        left: grip([24, 58, -26], [-0.05, 1, 0], [0, 0, 1], [1, -0.5, 0.3]),
        leftFoot: planted(13, 58, { knee: [0.1, 1, 0.1] }),
      },
      { pelvis: { nod: -90 } },
    ),
    gear: [mat([0, -0.4, -4], 62, 184)],
    held: [24, -24].flatMap((x) => dumbbell({ ...WORLD, origin: [x, 58, -26] })),
    turn: 60,
    lift: 11,
    middle: [0, 32, -2],
    tall: 104,
  },
} satisfies Record<string, Move>;
