/*
 * Sets up pulling exercises for the back, joining body poses with benches, racks, cable towers,
 * mats and handles. Stock equipment comes from the gym helpers, while seats, rollers and handles
 * particular to one exercise are built in place by passing a constant such as `PAD` or `STEEL` and
 * some shapes to `made`. A cable move forms a chain of points, from pulley to rope to handle to
 * hand, and no link is computed from another. A change to a hand or a pulley therefore has to be
 * carried along the whole chain by hand.
 */
import { block, limb } from '../clay/shapes';
import { lengthwise, WORLD } from '../clay/vector';
import {
  band,
  barbell,
  bench,
  cable,
  cableTower,
  dumbbell,
  FRAME,
  latBar,
  made,
  mat,
  PAD,
  pulley,
  pullUpRack,
  RUBBER,
  STEEL,
} from '../things/gym';
import { even, flatHand, grip, HIPS, type Move, planted } from './move';

/**
 * In seated-cable-row the cable starts at [0, 62, 104], 2 above and 2 nearer than its pulley, and
 * ends at [0, 74, 36], where the two handle arms meet. Each grip bar runs from y 68 to 80, so the
 * hand at 74 takes its middle. `pullUpRack` gets 205 and 0 in pull-up, the y and z of the hands,
 * and 186 and 18 in band-pulldown, where the bands start. The tilted pad of back-extension keeps
 * its axes square: 0.8 and 0.6 give length 1, and 0.48 - 0.48 a dot product of 0.
 */
export const BACK = {
  'lat-pulldown': {
    pose: even(
      [0, 57, 0],
      {
        left: grip([42, 142, 12], [-0.1, 1, 0.1], [0, 0.1, 1], [1, -0.9, -0.1]),
        leftFoot: planted(16, 34, { knee: [0.1, 1, 0.7] }),
      },
      { pelvis: { nod: -10 }, neck: { nod: -8 } },
    ),
    held: latBar({ ...WORLD, origin: [0, 142, 12] }, 60),
    ropes: [[[0, 203, 16], [0, 148, 12], cable]],
    gear: [
      pulley([0, 205, 18]),
      ...cableTower([0, 0, 64], 212),
      made(
        FRAME,
        block({ ...WORLD, origin: [0, 210, 40] }, [3, 3, 28], 1),
        block({ ...WORLD, origin: [0, 22, 0] }, [3.4, 20, 3.4], 1),
        block({ ...WORLD, origin: [0, 2.4, 20] }, [4, 2.4, 48], 1),
      ),
      made(
        PAD,
        block({ ...WORLD, origin: [0, 44.6, -2] }, [17, 3.2, 17], 2.4),
        limb([-20, 71, 26], [20, 71, 26], 5),
      ),
    ],
    turn: -128,
    lift: 5,
    middle: [0, 112, 18],
    tall: 172,
  },
  'pull-up': {
    pose: even(
      [0, 156, -12],
      {
        left: grip([33, 205, 0], [0, 1, 0], [0, 0, 1], [1, -0.8, 0.1]),
        leftFoot: { ankle: [7, 86, -40], knee: [0, -0.2, 1], toes: [0, -1, 0.1] },
      },
      { pelvis: { nod: -4 }, neck: { nod: -6 } },
    ),
    gear: pullUpRack(205, 0, 62),
    turn: 24,
    lift: 2,
    middle: [0, 168, 0],
    tall: 144,
  },
  'seated-cable-row': {
    pose: even(
      [0, 42, -4],
      {
        left: grip([5, 74, 25], [-0.1, 0.1, 1], [-1, 0, 0], [0.5, -0.3, -1]),
        leftFoot: { ankle: [13, 24, 66], knee: [0.2, 1, 0.1], toes: [0.1, 0.75, 0.5] },
      },
      { pelvis: { nod: -4 } },
    ),
    held: [
      made(
        STEEL,
        limb([5, 68, 25], [5, 80, 25], 1.4),
        limb([-5, 68, 25], [-5, 80, 25], 1.4),
        limb([5, 74, 27], [0, 74, 36], 1.2),
        limb([-5, 74, 27], [0, 74, 36], 1.2),
      ),
    ],
    ropes: [[[0, 62, 104], [0, 74, 36], cable]],
    gear: [
      pulley([0, 60, 106]),
      ...cableTower([0, 0, 116], 170),
      made(PAD, block({ ...WORLD, origin: [0, 30, -2] }, [15, 3.2, 24], 2.4)),
      made(
        FRAME,
        block({ ...WORLD, origin: [0, 15, -14] }, [4, 14, 4], 1),
        block({ ...WORLD, origin: [0, 8, 46] }, [4, 3, 60], 1),
        block({ ...WORLD, origin: [0, 26, 80] }, [24, 16, 2], 1),
      ),
    ],
    turn: 58,
    lift: 8,
    middle: [0, 62, 44],
    tall: 148,
  },
  'dumbbell-row': {
    pose: {
      hips: [2, 78, -26],
      pelvis: { nod: 72 },
      chest: { nod: 4, turn: 0 },
      neck: { nod: -30 },
      left: grip([22, 61, 2], [0, -1, 0.1], [-1, 0, 0], [0.4, 1, -0.5]),
      right: flatHand([-17, 49, 22], [0, 0, 1], [0, -1, 0], [-1, 0, -0.4]),
      leftFoot: planted(19, -26, { knee: [0.2, 0, 1] }),
      rightFoot: { ankle: [-13, 53, -66], knee: [0, -1, 0.3], toes: [0, -0.1, -1], sole: [0, 1, 0] },
    },
    gear: bench({ ...WORLD, origin: [-14, 45, 18] }, 0, 80),
    held: dumbbell(lengthwise([22, 61, 2])),
    turn: 62,
    lift: 8,
    middle: [0, 58, -14],
    tall: 128,
  },
  'barbell-row': {
    pose: even(
      [0, 82, -20],
      { left: grip([28, 66, 10], [0, -1, 0.1], [0, 0, -1], [0.5, 0.8, -1]), leftFoot: planted(11, 0) },
      { pelvis: { nod: 56 }, neck: { nod: -26 } },
    ),
    held: barbell({ ...WORLD, origin: [0, 66, 10] }, 84, 21),
    turn: 48,
    lift: 7,
    middle: [0, 70, 4],
    tall: 150,
  },
  'face-pull': {
    pose: {
      ...even([0, HIPS - 3, -6], {
        left: grip([23, 146, 12], [0.1, 0.9, 0.35], [-1, 0.1, 0.2], [1, 0, -0.35]),
        leftFoot: planted(11, 10),
      }),
      rightFoot: planted(-12, -18),
    },
    gear: [pulley([0, 150, 106]), ...cableTower([0, 0, 116], 200)],
    held: [
      made(
        RUBBER,
        limb([21, 146, 12], [0, 146, 44], 1.5),
        limb([-21, 146, 12], [0, 146, 44], 1.5),
        limb([21, 146, 12], [24, 153, 12], 2.4),
        limb([-21, 146, 12], [-24, 153, 12], 2.4),
      ),
    ],
    ropes: [[[0, 150, 104], [0, 146, 44], cable]],
    turn: 44,
    lift: 5,
    middle: [0, 118, 36],
    tall: 126,
  },
  'back-extension': {
    pose: even(
      [0, 82, 0],
      {
        left: {
          at: [10, 113, 62],
          elbow: [1, 0.2, 0.4],
          fingers: [-1, 0.2, 0.2],
          palm: [0, 0, -1],
          curl: 0.3,
        },
        leftFoot: { ankle: [9, 30, -62], knee: [0, -0.5, 1], toes: [0, -0.6, 0.8] },
      },
      { pelvis: { nod: 52 }, neck: { nod: -12 } },
    ),
    gear: [
      made(
        PAD,
        block({ origin: [0, 68, 6], x: [1, 0, 0], y: [0, 0.8, -0.6], z: [0, 0.6, 0.8] }, [18, 12, 4], 3),
        limb([-16, 34, -72], [16, 34, -72], 4.5),
      ),
      made(
        FRAME,
        limb([0, 62, 4], [0, 6, 26], 3),
        limb([0, 50, 8], [0, 22, -72], 2.8),
        limb([0, 22, -72], [0, 4, -72], 2.8),
        limb([-22, 3, 26], [22, 3, 26], 2.8),
        limb([-22, 3, -72], [22, 3, -72], 2.8),
        block({ ...WORLD, origin: [0, 18, -62] }, [20, 1.6, 10], 1),
      ),
    ],
    turn: 66,
    lift: 6,
    middle: [0, 72, -2],
    tall: 146,
  },
  'band-row': {
    pose: even(
      [0, 16, -4],
      {
        left: grip([15, 44, 12], [0, 0.1, 1], [-1, 0, 0], [0.5, -0.2, -1]),
        leftFoot: { ankle: [8, 10, 76], knee: [0, 1, 0.2], toes: [0.1, 1, 0.15] },
      },
      { pelvis: { nod: -2 } },
    ),
    gear: [mat([0, -0.4, 24], 62, 176), ...band([10, 14, 88], [-10, 14, 88])],
    ropes: [
      [[10, 14, 88], [15, 44, 13], band],
      [[-10, 14, 88], [-15, 44, 13], band],
    ],
    turn: 58,
    lift: 9,
    middle: [0, 42, 26],
    tall: 106,
  },
  'band-pulldown': {
    pose: even(
      [0, 56, -2],
      {
        left: grip([34, 122, 12], [0.1, 1, 0.1], [0, 0.1, 1], [1, -0.9, -0.1]),
        leftFoot: { ankle: [10, 9, -40], knee: [0.1, 0, 1], toes: [0, -0.2, -1], sole: [0, 0.9, -0.3] },
      },
      { pelvis: { nod: 4 } },
    ),
    gear: [mat([0, -0.4, -8], 62, 130), ...pullUpRack(186, 18, 62)],
    ropes: [
      [[3, 186, 18], [34, 123, 12], band],
      [[-3, 186, 18], [-34, 123, 12], band],
    ],
    turn: 24,
    lift: 4,
    middle: [0, 100, 0],
    tall: 186,
  },
  'superman-pull': {
    pose: even(
      [0, 9.5, -6],
      {
        left: {
          at: [33, 27, 48],
          elbow: [1, 0.4, -0.6],
          fingers: [0.1, 0.2, 1],
          palm: [0, -1, 0],
          curl: 0.5,
        },
        leftFoot: { ankle: [11, 26, -88], knee: [0, -1, 0.1], toes: [0, -0.1, -1], sole: [0, 1, -0.2] },
      },
      { pelvis: { nod: 82 }, chest: { nod: -26 }, neck: { nod: -30 } },
    ),
    gear: [mat([0, -0.6, -16], 62, 196)],
    turn: 40,
    lift: 14,
    middle: [2, 26, -14],
    tall: 124,
  },
} satisfies Record<string, Move>;
