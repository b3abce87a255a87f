/*
 * Builds tall backdrops for two scenes, each as plates in a light and a dark set. The plates share
 * one frame, so they can be stacked without offsets. The terrace and the things on it are modelled
 * as solids in world units and seen through one camera, while the landscapes are placed by their
 * height above the lower edge. Chance comes from seeded streams, so each run lays the same stones.
 */
import type { Solid } from '../clay/field';
import { cloth, glossy, rgb } from '../clay/materials';
import { cameraOn, type Light } from '../clay/render';
import { ball, block, disc, egg, sleeve } from '../clay/shapes';
import { turned, type Vec, WORLD } from '../clay/vector';
import { clouds, flowerMeadow, mountains, openHills, terracedHills } from '../nature/places';
import { foliage, olive } from '../nature/plants';
import { sky } from '../nature/sky';
import { DAY, type Hour, MOONLIT, NIGHT, PLANTS } from '../palette';
import type { Layer, Picture } from '../picture';
import { randomFrom } from '../random';
import { bottle, dumbbell, kettlebell, rolledMat } from '../things/gym';

/** Plates that fill a tall screen and its margins, standing on its lower edge. */
export const TALL = { width: 512, height: 950 };

/**
 * Turns a height above the lower edge into a picture point, since y grows downwards: spot(392,
 * 2.1) gives [256, 558].
 */
const spot = (above: number, scale: number, aside = 0) => ({
  picture: TALL,
  at: [TALL.width / 2 + aside, TALL.height - above] as const,
  scale,
});

/** By night, things near the viewer keep a little colour. */
const nearLight = (hour: Hour): Light =>
  hour.night ? { ...MOONLIT, keyColor: [0.3, 0.38, 0.5] } : hour.light;

/** A floor of old stone slabs with a low wall where the hills begin. */
function terrace(): Solid[] {
  // One stream feeds both loops, so an added, removed or reordered call to random reshapes every
  // stone after it.
  const random = randomFrom(6);
  // One solid for each stone colour, empty at first; the loops drop each stone into one of them by
  // chance.
  const slabs = PLANTS.stones.map((color): Solid => ({ softness: 0, material: cloth(color), shapes: [] }));
  // Rows lie 22 apart and slabs are 21 deep, which leaves a joint of 1. Slab tops end between 0.1
  // and 0.4 while the mortar stops at -0.8, so the joints look sunken.
  for (let row = 0; row < 9; row++) {
    let x = -190 - random() * 30;
    while (x < 190) {
      const wide = 26 + random() * 26;
      slabs[Math.floor(random() * slabs.length)]?.shapes.push(
        block(
          { ...WORLD, origin: [x + wide / 2, -1.6 + random() * 0.3, -34 + row * 22] },
          [wide / 2 - 0.5, 1.7, 10.5],
          0.9,
        ),
      );
      x += wide;
    }
  }
  // Courses are 6.4 apart but 6.8 high, so they overlap by 0.4 and leave no open seam.
  for (let row = 0; row < 4; row++) {
    let x = -190 - random() * 20;
    while (x < 190) {
      // The last course caps the wall with longer stones of 34 to 50, which also stand out 1.5
      // further than those below.
      const wide = row === 3 ? 34 + random() * 16 : 11 + random() * 14;
      const depth = row === 3 ? 8.5 : 7;
      slabs[Math.floor(random() * slabs.length)]?.shapes.push(
        block(
          turned({ ...WORLD, origin: [x + wide / 2, 3.4 + row * 6.4, -52] }, { tilt: (random() - 0.5) * 2 }),
          [wide / 2 - 0.2, 3.4, depth],
          1.4,
        ),
      );
      x += wide;
    }
  }
  // In the wall the mortar reaches 5.6 from the middle and the stones at least 7, so it stays
  // behind their faces. Its top at 23 hides inside the last course, which ends at 26.
  const mortar: Solid = {
    softness: 0,
    material: cloth('#a3937a'),
    shapes: [
      block({ ...WORLD, origin: [0, -3.4, 66] }, [230, 2.6, 120], 0.4),
      block({ ...WORLD, origin: [0, 11, -52] }, [230, 12, 5.6], 0.4),
    ],
  };
  return [mortar, ...slabs];
}

/**
 * Every part grows with the size. At 20 the earth has a radius of 10.4 and so stays inside the
 * rim's 12.4.
 */
function pot([x, y, z]: Vec, size: number): Solid[] {
  return [
    {
      softness: 0,
      material: cloth('#c8805a'),
      shapes: [
        sleeve([x, y + 1, z], [x, y + size, z], size * 0.36, size * 0.52, 0.8),
        disc({ ...WORLD, origin: [x, y + size, z] }, size * 0.62, size * 0.1, size * 0.06),
      ],
    },
    {
      softness: 0,
      material: cloth('#6e5238'),
      shapes: [disc({ ...WORLD, origin: [x, y + size * 1.05, z] }, size * 0.52, size * 0.08, 0.4)],
    },
  ];
}

/** A lemon tree in a pot. */
function lemonTree([x, y, z]: Vec, size: number): Solid[] {
  const random = randomFrom(5);
  // A point on a slightly flattened ball around the crown's middle. The lift is the height from -1
  // to 1 and the root gives the radius there, so a lift outside that range would yield NaN. The
  // absolute sine folds the far half over to the viewer's side.
  const around = (angle: number, lift: number, out: number): Vec => {
    const wide = Math.sqrt(1 - lift * lift) * out;
    return [
      x + Math.cos(angle) * wide,
      y + size * 3.2 + lift * out * 0.85,
      z + Math.abs(Math.sin(angle)) * wide,
    ];
  };
  // Spread over the near side: fruit at the crown's outline would hang in the air.
  const lemons = Array.from({ length: 9 }, (_, index) =>
    around(0.75 + 1.65 * ((index * 0.618) % 1), -0.72 + index * 0.14, size * 1.14),
  );
  return [
    ...pot([x, y, z], size),
    {
      softness: size * 0.2,
      relief: foliage(size * 0.09, 4.2 / size),
      material: cloth('#6f9450'),
      shapes: Array.from({ length: 11 }, () =>
        ball(around(random() * 6.28, random() * 2 - 1, size * 0.62), size * 0.58),
      ),
    },
    {
      softness: 0,
      material: glossy('#f0c64a', 0.1),
      shapes: lemons.map((origin) => egg({ ...WORLD, origin }, [size * 0.13, size * 0.16, size * 0.13])),
    },
    {
      softness: 0,
      material: cloth(PLANTS.olive.wood),
      shapes: [sleeve([x, y + size, z], [x, y + size * 2.6, z], size * 0.08, size * 0.06, 0.2)],
    },
  ];
}

/**
 * The olive stands at height 18 in a pot of size 19 with the same x and z, so its foot is sunk
 * just below the rim; the two have to move together.
 */
const props = (): Solid[] => [
  ...lemonTree([-70, 0, -16], 20),
  ...pot([72, 0, -24], 19),
  ...olive([72, 18, -24], 58, PLANTS.olive, 8),
  ...kettlebell([36, 0, -8], 0.95),
  ...dumbbell(turned({ ...WORLD, origin: [-42, 5.8, 24] }, { turn: 24 }), 1.05),
  ...rolledMat([72, 7.5, 30], [0.8, 0, 0.5]),
  ...bottle([-68, 0, 24], 1.1),
];

/**
 * Terrace and props use the same camera, so things stand on the slabs once their plates are
 * stacked. The shadows go with the props, on a floor at 0.1, level with the lowest slab tops.
 */
const onTerrace = (hour: Hour, solids: Solid[], shadows: boolean): Layer => ({
  solids,
  light: nearLight(hour),
  camera: cameraOn(TALL, [256, 800], 2.12, { lift: 13, distance: 620 }),
  ...(shadows
    ? { floor: { height: 0.1, color: rgb(hour.night ? '#060d16' : '#3a2c1c'), strength: 0.62 } }
    : {}),
});

/**
 * The digits in the names count from back to front, as in program-wait/light-1-sky, and give the
 * order for stacking.
 */
function waitPlates(scheme: 'light' | 'dark', hour: Hour): Record<string, Picture> {
  const plate = (name: string, density: number, layers: () => Layer[]): [string, Picture] => [
    `program-wait/${scheme}-${name}`,
    { ...TALL, density, layers },
  ];
  return Object.fromEntries([
    plate('1-sky', 1.25, () => [
      sky(TALL.width, TALL.height, hour, 0.66, [108, 250, 20]),
      clouds(hour, spot(560, 2), [
        [70, 52, 44],
        [-70, 130, 46],
        [84, 176, 40],
      ]),
    ]),
    plate('2-mountains', 2, () => [mountains(hour, spot(392, 2.1), 12)]),
    plate('3-hills', 2, () => [terracedHills(hour, spot(318, 2.2))]),
    plate('4-terrace', 2, () => [onTerrace(hour, terrace(), false)]),
    plate('5-props', 2.5, () => [onTerrace(hour, props(), true)]),
  ]);
}

const walkPlates = (scheme: 'light' | 'dark', hour: Hour): Record<string, Picture> => ({
  [`walk-scene/${scheme}-mountains`]: {
    ...TALL,
    density: 2,
    layers: () => [mountains(hour, spot(430, 2.1), 5)],
  },
  [`walk-scene/${scheme}-hills`]: { ...TALL, density: 2, layers: () => [openHills(hour, spot(372, 2.2))] },
  [`walk-scene/${scheme}-plants`]: {
    ...TALL,
    density: 2,
    layers: () => [flowerMeadow(hour, spot(118, 2.5), { seed: 40, path: false, flowers: 320 })],
  },
});

export const WAIT_SCENES: Record<string, Picture> = {
  ...waitPlates('light', DAY),
  ...waitPlates('dark', NIGHT),
  ...walkPlates('light', DAY),
  ...walkPlates('dark', NIGHT),
};
