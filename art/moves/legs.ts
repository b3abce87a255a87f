/*
 * Builds the table of leg exercises, from squats to machine work, out of foot positions, body
 * angles and equipment. Repeated stances, the slope of the leg press and the hand on the hip are
 * constants above the table, and the two thigh moves share one function below it that fills in
 * their `gear`, `held` and `ropes`. Because the table is evaluated on load, the constants must
 * stay above it, whereas the function declaration is hoisted and may follow. `held` also takes
 * machine parts that the legs move, such as the press plate and the leg-extension roller.
 */
import { block, limb } from '../clay/shapes';
import { at, type Frame, WORLD } from '../clay/vector';
import type { HandPose } from '../figure/skeleton';
import {
  ACCENT,
  barbell,
  bench,
  dumbbell,
  FRAME,
  made,
  mat,
  PAD,
  rod,
  stepBox,
  weightPlate,
} from '../things/gym';
import { even, flatHand, grip, HIPS, hanging, type Move, planted, type Rope } from './move';

/**
 * The wide stance of the three squats, with the feet 17 to the side and the knees pointing
 * outwards as well as ahead. The hips of those moves differ in height, from 48 to 56, over the
 * same feet, so a change here alters all three.
 */
const squat = planted(17, 2, { out: 0.4, knee: [0.45, 0.2, 1] });
/**
 * The feet of a lunge, 78 apart in z (34 to -44), with the back ankle 7 higher and its toes
 * pointing down, so that the heel is off the floor. The walking lunge uses both;
 * bulgarian-split-squat takes only `front` and rests its back foot up on the bench. `as const` is
 * needed because the object has no type annotation: without it the triples would widen to
 * `number[]`, which no longer tells the compiler that there are three numbers.
 */
const split = {
  front: { ankle: [9, 8, 34] as const, knee: [0, 0.4, 1] as const, toes: [0.05, 0, 1] as const },
  back: { ankle: [-9, 15, -44] as const, knee: [0, -1, 0.4] as const, toes: [0, -0.75, 0.7] as const },
};

/** The slant of the leg press, its z away from the feet. */
const SLED: Frame = { origin: [0, 0, 0], x: [1, 0, 0], y: [0, 0.76, -0.65], z: [0, 0.65, 0.76] };

/** A hand that rests on the hip, for hips of a height and depth. */
const onHip = (height: number, deep: number): HandPose => ({
  at: [21, height + 9, deep + 1],
  elbow: [1, 0.1, -0.8],
  fingers: [-0.5, -0.5, 0.8],
  palm: [-0.8, -0.2, -0.4],
  curl: 0.3,
});

/**
 * `onHip` must get the same height and depth as the hips of its pose: 56 and -6 put the hand at
 * [21, 65, -5]. In leg-press the plate and both weights build on the origin [0, 92, 52] and the
 * slope of `SLED`, with the weights 8 and 14 further along its z. The foot's sole, [0, 0.65,
 * 0.75], nearly repeats that z axis as plain numbers, so a new slope has to be copied there. In
 * step-up the 42 given to `stepBox` and as the foot's `height` must agree, or the foot leaves the
 * top of the box.
 */
export const LEGS = {
  'barbell-squat': {
    pose: even(
      [0, 56, -20],
      { left: grip([34, 101, -4], [0.1, 0.75, 0.3], [0, -0.3, 1], [0.5, -1, -0.8]), leftFoot: squat },
      { pelvis: { nod: 30 }, neck: { nod: -20 } },
    ),
    held: barbell({ ...WORLD, origin: [0, 102, -5] }, 86, 21),
    turn: 38,
    middle: [0, 68, -4],
    tall: 142,
  },
  'goblet-squat': {
    pose: even(
      [0, 48, -18],
      { left: grip([5, 79, 20], [-0.4, 0.9, 0.2], [-1, -0.2, 0], [0.7, -1, 0.2]), leftFoot: squat },
      { pelvis: { nod: 20 }, neck: { nod: -12 } },
    ),
    held: dumbbell({ origin: [0, 76, 20], x: [0, 1, 0], y: [1, 0, 0], z: [0, 0, -1] }, 1.1),
    turn: 34,
    middle: [0, 64, 0],
    tall: 136,
  },
  'bodyweight-squat': {
    pose: even(
      [0, 52, -20],
      { left: flatHand([14, 100, 48], [0, 0.05, 1], [0, -1, 0], [1, -0.2, 0]), leftFoot: squat },
      { pelvis: { nod: 28 }, neck: { nod: -18 } },
    ),
    turn: 46,
    middle: [0, 62, 4],
    tall: 134,
  },
  'leg-press': {
    pose: even(
      [0, 44, -20],
      {
        left: grip([24, 40, -14], [0, -1, 0.3], [-1, 0, 0], [0.6, 0.2, -1]),
        leftFoot: {
          ankle: [13, 82, 40],
          knee: [0.35, 0.6, -1],
          toes: [0.2, 0.72, -0.62],
          sole: [0, 0.65, 0.75],
        },
      },
      { pelvis: { nod: -42 }, neck: { nod: 16 } },
    ),
    gear: [
      made(
        PAD,
        block(
          { origin: [0, 60, -50], x: [1, 0, 0], y: [0, 0.68, -0.73], z: [0, 0.73, 0.68] },
          [17, 38, 3.6],
          2.8,
        ),
        block({ origin: [0, 33, -12], x: [1, 0, 0], y: [0, 1, 0], z: [0, 0.15, 1] }, [17, 3.6, 16], 2.8),
      ),
      made(
        FRAME,
        limb([24, 10, -44], [24, 92, 76], 2.6),
        limb([-24, 10, -44], [-24, 92, 76], 2.6),
        limb([24, 92, 76], [24, 3, 78], 2.6),
        limb([-24, 92, 76], [-24, 3, 78], 2.6),
        block({ ...WORLD, origin: [0, 3, 14] }, [32, 3, 70], 1.4),
        limb([0, 8, -52], [0, 40, -56], 3),
      ),
    ],
    held: [
      made(FRAME, block({ ...SLED, origin: [0, 92, 52] }, [28, 24, 2], 1)),
      ...[8, 14].flatMap((back) =>
        weightPlate(
          { origin: at({ ...SLED, origin: [0, 92, 52] }, [0, 0, back]), x: SLED.x, y: SLED.z, z: SLED.y },
          17,
          2.4,
        ),
      ),
    ],
    turn: 104,
    lift: 8,
    middle: [0, 58, 6],
    tall: 140,
  },
  'leg-extension': {
    pose: even(
      [0, 64, -4],
      {
        left: grip([22, 56, -2], [0, -1, 0], [-1, 0, 0], [0.6, 0.3, -1]),
        leftFoot: { ankle: [10, 64, 76], knee: [0, 1, 0.2], toes: [0.1, 1, 0.4] },
      },
      { pelvis: { nod: -10 } },
    ),
    gear: [
      made(
        PAD,
        block({ ...WORLD, origin: [0, 50, 8] }, [17, 3.8, 24], 2.8),
        block({ origin: [0, 88, -26], x: [1, 0, 0], y: [0, 1, -0.16], z: [0, 0.16, 1] }, [16, 28, 3.6], 2.8),
      ),
      made(
        FRAME,
        block({ ...WORLD, origin: [0, 24, 4] }, [4, 24, 6], 1.4),
        block({ ...WORLD, origin: [0, 3, 4] }, [28, 3, 40], 1.4),
        block({ ...WORLD, origin: [0, 62, -36] }, [4, 56, 3], 1.2),
      ),
    ],
    held: [made(ACCENT, limb([-19, 75.5, 69], [19, 75.5, 69], 5))],
    ropes: [20, -20].map((x) => [[x, 48, 30], [x, 66, 66], rod]),
    turn: 56,
    lift: 6,
    middle: [0, 68, 14],
    tall: 146,
  },
  'leg-curl': {
    pose: even(
      [0, 63, -6],
      {
        left: grip([20, 48, 52], [-0.1, -0.6, 0.8], [-0.6, -0.4, -0.4], [1, -0.3, 0]),
        leftFoot: { ankle: [9, 90, -62], knee: [0, -1, -0.2], toes: [0, 1, -0.3] },
      },
      { pelvis: { nod: 86 }, neck: { nod: -34 } },
    ),
    gear: [
      made(PAD, block({ ...WORLD, origin: [0, 48, 14] }, [17, 3.8, 58], 2.8)),
      made(
        FRAME,
        block({ ...WORLD, origin: [0, 22, 46] }, [4, 23, 4], 1.4),
        block({ ...WORLD, origin: [0, 22, -24] }, [4, 23, 4], 1.4),
        block({ ...WORLD, origin: [0, 3, 10] }, [22, 3, 62], 1.4),
      ),
    ],
    held: [
      made(PAD, limb([-18, 92, -71], [18, 92, -71], 4.6)),
      made(FRAME, limb([20, 48, -44], [20, 92, -71], 2.2), limb([-20, 48, -44], [-20, 92, -71], 2.2)),
    ],
    turn: 62,
    lift: 9,
    middle: [0, 52, -4],
    tall: 130,
  },
  deadlift: {
    pose: even(
      [0, 57, -31],
      {
        left: grip([25, 23, 13], [0, -1, 0.1], [0, 0, -1], [0.5, 0, -1]),
        leftFoot: planted(11, 0, { knee: [0.2, 0, 1] }),
      },
      { pelvis: { nod: 60 }, neck: { nod: -34 } },
    ),
    held: barbell({ ...WORLD, origin: [0, 23, 13] }, 86, 22),
    turn: 46,
    middle: [0, 56, -4],
    tall: 124,
  },
  'romanian-deadlift': {
    pose: even(
      [0, 84, -24],
      { left: grip([22, 45, 12], [0, -1, 0.05], [0, 0, -1], [0.5, 0, -1]), leftFoot: planted(10, 0) },
      { pelvis: { nod: 62 }, neck: { nod: -24 } },
    ),
    held: [22, -22].flatMap((x) => dumbbell({ ...WORLD, origin: [x, 45, 12] })),
    turn: 50,
    middle: [0, 70, 0],
    tall: 146,
  },
  'walking-lunge': {
    pose: {
      ...even([0, 56, -6], { left: onHip(56, -6), leftFoot: split.front }, { pelvis: { nod: 4 } }),
      rightFoot: split.back,
    },
    turn: 58,
    middle: [0, 70, -4],
    tall: 146,
  },
  'bulgarian-split-squat': {
    pose: {
      ...even([0, 60, 4], { left: onHip(60, 4), leftFoot: split.front }, { pelvis: { nod: 10 } }),
      rightFoot: { ankle: [-9, 54, -62], knee: [0, -1, 0.3], toes: [0, -0.25, -1], sole: [0, 0.96, -0.25] },
    },
    gear: bench({ origin: [-8, 44, -70], x: [0, 0, -1], y: [0, 1, 0], z: [1, 0, 0] }, 0, 50),
    turn: 60,
    middle: [0, 72, -14],
    tall: 152,
  },
  'step-up': {
    pose: {
      ...even(
        [4, 112, 6],
        {
          left: { ...hanging, at: [30, 110, -16], fingers: [0, -1, -0.2] },
          leftFoot: planted(9, 22, { height: 42, knee: [0, 0.5, 1] }),
        },
        { pelvis: { nod: 10 } },
      ),
      right: {
        ...hanging,
        at: [-27, 122, 34],
        elbow: [-0.3, -0.4, -1],
        fingers: [0, 0.3, 1],
        palm: [1, 0, 0],
        curl: 0.7,
      },
      rightFoot: { ankle: [-9, 33, -18], knee: [0, 0, 1], toes: [0, -0.7, 0.8] },
    },
    gear: stepBox([6, 0, 28], 42),
    turn: 58,
    middle: [0, 98, 8],
    tall: 196,
  },
  'hip-thrust': {
    pose: even(
      [0, 50, 14],
      {
        left: grip([28, 62, 18], [0, 0.1, 1], [0, -1, 0], [1, 0, -0.6]),
        leftFoot: planted(14, 62, { knee: [0.1, 1, 0.2] }),
      },
      { pelvis: { nod: -88 }, chest: { nod: 2 }, neck: { nod: 30 } },
    ),
    gear: bench({ origin: [0, 42, -38], x: [0, 0, -1], y: [0, 1, 0], z: [1, 0, 0] }, 0, 66),
    held: [
      ...barbell({ ...WORLD, origin: [0, 64, 18] }, 96, 15),
      made(ACCENT, limb([-17, 64, 18], [17, 64, 18], 3.8)),
    ],
    turn: 34,
    lift: 17,
    middle: [0, 43, 8],
    tall: 130,
  },
  'glute-bridge': {
    pose: even(
      [0, 40, 0],
      {
        left: flatHand([30, 2.8, 6], [0.1, 0, 1], [0, -1, 0], [1, 0.2, 0]),
        leftFoot: planted(13, 46, { knee: [0.1, 1, 0] }),
      },
      { pelvis: { nod: -122 }, chest: { nod: 12 }, neck: { nod: 34 } },
    ),
    gear: [mat([0, -0.4, -4], 62, 176)],
    turn: 52,
    lift: 12,
    middle: [0, 32, 0],
    tall: 118,
  },
  'glute-kickback': {
    pose: {
      hips: [0, 48, -14],
      pelvis: { nod: 84 },
      neck: { nod: -30 },
      left: flatHand([17, 2.8, 32], [0, 0, 1], [0, -1, 0], [1, 0, -1]),
      right: flatHand([-17, 2.8, 32], [0, 0, 1], [0, -1, 0], [-1, 0, -1]),
      leftFoot: { ankle: [9, 94, -58], knee: [0, -0.4, -1], toes: [0, -0.1, -1], sole: [0, 1, -0.1] },
      rightFoot: { ankle: [-9, 7, -50], knee: [0, -1, 0.2], toes: [0, -0.25, -1], sole: [0, 0.9, -0.3] },
    },
    gear: [mat([0, -0.4, -10], 62, 176)],
    turn: 50,
    lift: 11,
    middle: [0, 48, -14],
    tall: 132,
  },
  'hip-abduction': {
    pose: even(
      [0, 60, -4],
      {
        left: grip([24, 54, -2], [0, -1, 0], [-1, 0, 0], [0.6, 0.3, -1]),
        leftFoot: { ankle: [36, 22, 42], knee: [0.9, 1, 0.7], toes: [0.35, 0.1, 1] },
      },
      { pelvis: { nod: -10 } },
    ),
    ...thighMachine(32, 1),
    turn: 14,
    lift: 9,
    middle: [0, 68, 4],
    tall: 142,
  },
  'hip-adduction': {
    pose: even(
      [0, 60, -4],
      {
        left: grip([24, 54, -2], [0, -1, 0], [-1, 0, 0], [0.6, 0.3, -1]),
        leftFoot: { ankle: [13, 22, 46], knee: [0.1, 1, 0.7], toes: [0.1, 0.1, 1] },
      },
      { pelvis: { nod: -10 } },
    ),
    ...thighMachine(13, -1),
    turn: 22,
    lift: 9,
    middle: [0, 68, 4],
    tall: 142,
  },
  'standing-calf-raise': {
    pose: even(
      [0, HIPS + 18, -2],
      {
        left: flatHand([17, 146, 38], [0, 1, 0.1], [0, 0, 1], [0.5, -1, -0.2]),
        leftFoot: { ankle: [9, 26, -4], knee: [0, 0, 1], toes: [0.08, -0.75, 0.8] },
      },
      { pelvis: { nod: 3 } },
    ),
    gear: [
      ...stepBox([0, 0, 8], 12, 56, 26),
      made(FRAME, block({ ...WORLD, origin: [0, 110, 44] }, [40, 110, 3], 1)),
    ],
    turn: 106,
    middle: [0, 98, 0],
    tall: 194,
  },
} satisfies Record<string, Move>;

/** A seat with pads that the thighs press outwards (1) or inwards (-1). */
function thighMachine(apart: number, side: 1 | -1): Pick<Move, 'gear' | 'held' | 'ropes'> {
  // `half` picks the side and multiplies the whole sum, so the two pads mirror each other, while
  // `side` moves each pad 9 outwards or inwards from the thigh. Abduction passes 32 and 1, which
  // gives 41 and -41, outside the legs; adduction passes 13 and -1, which gives 4 and -4, between
  // them. With `side` at -1, `apart` has to stay above 9 for the pads and above 10 for the rods,
  // or the halves cross over the middle.
  const pads = [1, -1].map((half) =>
    block(
      { origin: [half * (apart + side * 9), 62, 40], x: [1, 0, 0], y: [0, 1, 0], z: [0, 0, 1] },
      [2.6, 7, 11],
      2.2,
    ),
  );
  // The seat and frame use neither parameter, so a change here shows in both machines. The
  // backrest leans: 30 along its y axis goes 4.8 back, a slope of 0.16 or about 9 degrees, close
  // to the pelvis nod of -10 in both poses. The z axis carries the same 0.16 with the opposite
  // sign, which keeps the two axes at right angles.
  const gear = [
    made(
      PAD,
      block({ ...WORLD, origin: [0, 47, 2] }, [18, 3.8, 19], 2.8),
      block({ origin: [0, 86, -25], x: [1, 0, 0], y: [0, 1, -0.16], z: [0, 0.16, 1] }, [16, 30, 3.6], 2.8),
    ),
    made(
      FRAME,
      block({ ...WORLD, origin: [0, 22, 0] }, [5, 22, 7], 1.4),
      block({ ...WORLD, origin: [0, 3, 2] }, [30, 3, 34], 1.4),
      block({ ...WORLD, origin: [0, 60, -35] }, [4, 56, 3], 1.2),
    ),
  ];
  // Each rod runs from below the seat to a point 1 beyond the pad's centre, on the side away from
  // the thigh: x 42 for abduction and 3 for adduction. The `Rope` return type is needed because
  // nothing else here tells the compiler that the literal is a tuple; it would infer an array of
  // mixed elements, which doesn't fit the declared result.
  const ropes = [1, -1].map((half): Rope => [[half * 8, 42, 16], [half * (apart + side * 10), 58, 40], rod]);
  // The result is spread into a move, so a `gear`, `held` or `ropes` key written after that spread
  // would replace the one from here. The pads go under `held`, each as a piece of its own, apart
  // from the fixed seat.
  return { gear, held: pads.map((pad) => made(PAD, pad)), ropes };
}
