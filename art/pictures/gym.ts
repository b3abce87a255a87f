/*
 * Makes two kinds of gym pictures: equipment standing alone, and athletes training in a frame
 * taller than the exercise cards. Equipment is modelled by small functions, here or among the gym
 * things, and displayed gives it wall, camera and floor. Athletes go through shown, which leans on
 * the card code for figure and wall. The table at the end joins output names, models and framing.
 */
import { carried, type Solid } from '../clay/field';
import { cloth, rgb } from '../clay/materials';
import { cameraOn } from '../clay/render';
import { bend, block, disc, limb, tube } from '../clay/shapes';
import { add, type Frame, turned, type Vec, WORLD } from '../clay/vector';
import { EXERCISES } from '../exercises';
import type { Athlete } from '../figure/people';
import { even, gearOf, HIPS, hanging, type Move, planted } from '../moves/move';
import { STUDIO } from '../palette';
import type { Picture } from '../picture';
import {
  ACCENT,
  barbell,
  bench,
  cableTower,
  dumbbell,
  dumbbellRack,
  FRAME,
  IRON,
  kettlebell,
  made,
  RUBBER,
  rolledMat,
  STEEL,
  weightPlate,
} from '../things/gym';
import { performed, studio } from './exercises';

/**
 * At density 2.5 this comes to 1000 by 750 pixels; HERO at density 3 to 1104 by 828.
 */
const SHELF = { width: 400, height: 300 };
const HERO = { width: 368, height: 276 };

type View = { at: readonly [number, number]; scale: number; turn: number; lift?: number };

/**
 * Takes a function instead of finished solids, so the model is built when the picture is painted.
 * That is also why the table can pass plates or smith by name.
 */
const displayed = (solids: () => Solid[], { at, scale, turn, lift = 12 }: View): Picture => ({
  ...SHELF,
  density: 2.5,
  layers: () => [
    studio(SHELF.width, SHELF.height),
    {
      solids: solids(),
      camera: cameraOn(SHELF, at, scale, { turn, lift }),
      light: STUDIO,
      floor: { height: 0, color: rgb('#3a2c1c'), strength: 0.66 },
    },
  ],
});

/** Plates that lean on each other, the largest behind. */
const plates = (): Solid[] => {
  // The frame's y axis, the plate's axle, points forward and slightly up, so the plate leans back.
  // Its centre lies one radius above the ground, which brings the lower edge down to the floor:
  // 22.5 up for a radius of 22.5.
  const leaning = (x: number, radius: number, z: number): Frame => ({
    origin: [x, radius, z],
    x: [1, 0, 0],
    y: [0, 0.14, 0.99],
    z: [0, -0.99, 0.14],
  });
  // The coloured disc shares x, height and lean with the middle plate and lies 3 further forward,
  // so it sits on that plate's face.
  return [
    ...weightPlate(leaning(-12, 22.5, -8), 22.5, 3),
    ...weightPlate(leaning(14, 17, 4), 17, 2.7),
    ...weightPlate(leaning(-8, 11, 14), 11, 2.3),
    made(ACCENT, disc(leaning(14, 17, 7), 6, 0.9, 0.4)),
  ];
};

/** A stack seen close, with a small extra weight set on top. */
const stack = (extra: boolean): Solid[] => [
  ...cableTower([0, 0, 0], 120),
  ...(extra
    ? [
        made(ACCENT, block({ ...WORLD, origin: [0, 76, 0] }, [8, 1.7, 6], 0.7)),
        made(IRON, block({ ...WORLD, origin: [0, 79.6, 0] }, [6, 1.4, 5], 0.6)),
      ]
    : [
        made(
          STEEL,
          limb([0, 37, 6], [0, 37, 13], 0.9),
          disc({ origin: [0, 37, 14], x: [1, 0, 0], y: [0, 0, 1], z: [0, -1, 0] }, 2.6, 1, 0.5),
        ),
      ]),
];

/**
 * The posts are centred at 104 and reach 104 up and down, so they stand on the floor and end at
 * 208. Bar and sleeves share the height 112; raising one without the other would tear the bar from
 * its guide rods. The sleeves also share x = -54 and 54 with the rods they slide on.
 */
const smith = (): Solid[] => [
  made(
    FRAME,
    ...[-62, 62].flatMap((x) => [
      block({ ...WORLD, origin: [x, 104, -16] }, [3.4, 104, 3.4], 1.2),
      block({ ...WORLD, origin: [x, 3, 4] }, [4, 3, 46], 1.4),
      block({ ...WORLD, origin: [x, 206, 2] }, [3.4, 3, 22], 1),
    ]),
    block({ ...WORLD, origin: [0, 206, -16] }, [62, 3.4, 3.4], 1.2),
    block({ ...WORLD, origin: [0, 5, -34] }, [62, 3, 3], 1),
  ),
  made(STEEL, ...[-54, 54].map((x) => limb([x, 4, 4], [x, 204, 4], 1.8))),
  ...barbell({ ...WORLD, origin: [0, 112, 6] }, 96, 21),
  made(RUBBER, ...[-54, 54].map((x) => block({ ...WORLD, origin: [x, 112, 5] }, [3.6, 6, 4.4], 1.4))),
  ...bench({ ...WORLD, origin: [0, 45, 12] }, 0, 66),
];

/** A band with two grips that hangs over a bench. */
const hangingBand = ([x, y, z]: Vec): Solid[] => {
  // Gives the lower end of one half. The side shifts the height too, so the grips hang unevenly:
  // over a bench at 45, one ends at 25 and the other at 17.
  const end = (side: number): Vec => [x + side * 2, y - 24 + side * 4, z + side * 15.5];
  // A half consists of two tubes, one over the bench and one hanging down. The second starts at
  // the very point where the first ends, and both halves begin at the same middle point, so the
  // band has no gaps.
  return [
    made(
      cloth('#d9694a'),
      ...[-1, 1].flatMap((side) => [
        ...tube(bend([x, y + 1, z], [x + side, y + 1.6, z + side * 15], [x, y - 3, z + side * 15], 6), 1.1),
        ...tube(bend([x, y - 3, z + side * 15], [x, y - 14, z + side * 15], end(side), 4), 1.1),
      ]),
    ),
    made(
      RUBBER,
      ...[-1, 1].map((side) => limb(add(end(side), [-5, -1, 0]), add(end(side), [5, -1, 0]), 1.9)),
    ),
  ];
};

/**
 * The frame gives the bench a quarter turn, sending its own z axis along x, and sets it back to z
 * = -20. The band's place has to match that: the same z and the bench's height of 45. The other
 * things stand on the floor around it.
 */
const extras = (): Solid[] => [
  ...carried(bench({ ...WORLD, origin: [0, 45, 0] }, 0, 66), {
    origin: [-14, 0, -20],
    x: [0, 0, -1],
    y: [0, 1, 0],
    z: [1, 0, 0],
  }),
  ...hangingBand([-34, 45, -20]),
  ...kettlebell([50, 0, 10], 1.05),
  ...rolledMat([50, 7.6, -26], [1, 0, 0.1]),
  ...dumbbell(turned({ ...WORLD, origin: [-8, 5.8, 22] }, { turn: 22 }), 1.05),
];

/**
 * Just the gear of the exercise, without the athlete, so the machine looks the same here as in the
 * workout pictures.
 */
const machine = (): Solid[] => gearOf(EXERCISES['machine-chest-press']);

/** The same room and light as the cards, in a taller frame. */
const shown = (move: Move, who: Athlete, grown = 1): Picture => ({
  ...HERO,
  density: 3,
  layers: () => [studio(HERO.width, HERO.height), performed(move, who, grown)],
});

/**
 * Nobody trains here: the athlete stands with hanging arms among bench, kettlebell and rack.
 * Middle and tall are given by hand since performed takes its framing from them. Both studio
 * pictures share this one move.
 */
const ready: Move = {
  pose: even([0, HIPS, 0], { left: hanging, leftFoot: planted(11, 0) }),
  gear: [
    ...bench({ ...WORLD, origin: [-62, 45, -34] }),
    ...kettlebell([44, 0, 0], 1.1),
    ...carried(dumbbellRack(), { ...WORLD, origin: [62, 0, -64] }),
  ],
  face: { smile: 1, open: 0.3 },
  turn: 10,
  lift: 6,
  middle: [0, 90, 0],
  tall: 174,
};

/**
 * A spot below the frame makes a close view. For the added weight, 560 at scale 5.6 puts the
 * ground far under the 300 points of the picture, and something 76 above it lands near 134,
 * ignoring the camera's lift. The presses, rows and planks with a grown below 1 are drawn smaller
 * so that wide poses fit.
 */
export const GYM_PICTURES: Record<string, Picture> = {
  'equipment/barbell': displayed(
    () => barbell(turned({ ...WORLD, origin: [0, 21, 0] }, { turn: 6 }), 80, 21),
    { at: [196, 218], scale: 2, turn: 38 },
  ),
  'equipment/plate': displayed(plates, { at: [200, 246], scale: 3.9, turn: 26 }),
  'equipment/dumbbells': displayed(dumbbellRack, { at: [200, 262], scale: 2.6, turn: 24 }),
  'equipment/cable-stack': displayed(() => stack(false), { at: [200, 326], scale: 4, turn: 24, lift: 10 }),
  'equipment/cable-addon-v2': displayed(() => stack(true), {
    at: [200, 560],
    scale: 5.6,
    turn: 28,
    lift: 16,
  }),
  'equipment/smith-machine': displayed(smith, { at: [200, 272], scale: 1.2, turn: 28, lift: 7 }),
  'equipment/machine': displayed(machine, { at: [196, 262], scale: 1.75, turn: 36 }),
  'equipment/extras': displayed(extras, { at: [186, 240], scale: 2.2, turn: 8 }),
  'workouts/male/biceps-curl': shown(EXERCISES['dumbbell-curl'], 'noam'),
  'workouts/male/biceps-curl-2': shown(EXERCISES['barbell-curl'], 'noam'),
  'workouts/male/chest-press': shown(EXERCISES['barbell-bench-press'], 'noam', 0.84),
  'workouts/male/dumbbell-row': shown(EXERCISES['dumbbell-row'], 'noam', 0.9),
  'workouts/male/goblet-squat': shown(EXERCISES['goblet-squat'], 'noam'),
  'workouts/male/lat-pulldown': shown(EXERCISES['lat-pulldown'], 'noam'),
  'workouts/male/plank': shown(EXERCISES.plank, 'noam'),
  'workouts/male/pull-ups': shown(EXERCISES['pull-up'], 'noam'),
  'workouts/male/shoulder-press': shown(EXERCISES['dumbbell-shoulder-press'], 'noam'),
  'workouts/male/studio': shown(ready, 'noam'),
  'workouts/male/triceps-overhead': shown(EXERCISES['overhead-triceps-extension'], 'noam'),
  'workouts/male/walking-lunge': shown(EXERCISES['walking-lunge'], 'noam'),
  'workouts/female/bodyweight-squat': shown(EXERCISES['bodyweight-squat'], 'maya'),
  'workouts/female/glute-bridge': shown(EXERCISES['glute-bridge'], 'maya'),
  'workouts/female/glute-kickback': shown(EXERCISES['glute-kickback'], 'maya'),
  'workouts/female/goblet-squat': shown(EXERCISES['goblet-squat'], 'maya'),
  'workouts/female/incline-press': shown(EXERCISES['incline-dumbbell-press'], 'maya'),
  'workouts/female/lat-pulldown': shown(EXERCISES['lat-pulldown'], 'maya'),
  'workouts/female/pilates-mat': shown(EXERCISES['dead-bug'], 'maya'),
  'workouts/female/shoulder-press': shown(EXERCISES['dumbbell-shoulder-press'], 'maya'),
  'workouts/female/side-plank': shown(EXERCISES['side-plank'], 'maya', 0.82),
  'workouts/female/studio': shown(ready, 'maya'),
  'workouts/female/triceps-pushdown': shown(EXERCISES['triceps-pushdown'], 'maya'),
};
