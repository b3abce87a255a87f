/*
 * Builds the onboarding pictures as a record from file name to size, density and a function that
 * makes the layers. Nothing is drawn while the tables are set up; solids, cameras and markup come
 * into being when that function is called, so a plate can use a helper declared further down. The
 * welcome landscape is one table of plates run through twice, by day and by night. Single objects
 * share one studio set-up, while the lake and the paper plane are whole scenes. Layers lie one
 * over the other in list order, so that order matters.
 */
import type { Solid } from '../clay/field';
import { cloth, glossy } from '../clay/materials';
import { cameraOn } from '../clay/render';
import { block, disc, egg, limb } from '../clay/shapes';
import { aimed, at, type Frame, moved, turned, type Vec, WORLD } from '../clay/vector';
import { WAVE } from '../moves/coach';
import { coachIn, type Stance, WELCOMING } from '../moves/moments';
import { clouds, flowerMeadow, mountains, openHills, terracedHills } from '../nature/places';
import { sky } from '../nature/sky';
import { COACH_GREEN, CREAM, DAY, DUSK, type Hour, NIGHT, STUDIO } from '../palette';
import type { Layer, Picture } from '../picture';
import { randomFrom } from '../random';
import { salad } from '../things/dishes';
import { bottle, dumbbell, kettlebell } from '../things/gym';
import { apple } from '../things/kitchen';

/** The welcome landscape: four plates that stand on one line and differ in height. */
const WIDE = 472;
/**
 * Each key becomes part of a file name, and `aspect` is the daytime height divided by the width.
 * The layer functions receive the finished height instead of working it out again, so what they
 * draw agrees with the picture's frame.
 */
const PLATES: Record<
  string,
  { aspect: number; density: number; layers: (hour: Hour, height: number) => Layer[] }
> = {
  sky: {
    aspect: 1.31224,
    density: 1.5,
    // The light and the clouds sit at fractions of the height, not at fixed distances, so they
    // keep their place when the night plate is taller. By day the height is 619 and the light
    // stands at about y = 254.
    layers: (hour, height) => [
      sky(WIDE, height, hour, 0.62, [118, height * 0.41, 16]),
      clouds(hour, { picture: { width: WIDE, height }, at: [236, height * 0.4], scale: 1.98 }, [
        [62, 42, 56],
        [-66, 88, 38],
        [70, 100, 30],
      ]),
    ],
  },
  ridge: {
    aspect: 1.75,
    density: 2,
    layers: (hour, height) => [mountains(hour, spot(height, 176, 1.62), 5)],
  },
  hills: {
    aspect: 0.76899,
    density: 2,
    layers: (hour, height) => [terracedHills(hour, spot(height, 182, 1.98))],
  },
  ground: {
    aspect: 0.93249,
    density: 2,
    layers: (hour, height) => [
      flowerMeadow(hour, spot(height, 122, 2.3), { seed: 21, path: false, flowers: 260 }),
    ],
  },
};
/**
 * Ratios for the night plates, which are cut to other heights than those of the day. The keys must
 * match those of the plates: a plate without an entry here keeps its day ratio. The ridge differs
 * the most, 826 high by day and 334 by night.
 */
const NIGHT_ASPECTS: Record<string, number> = {
  sky: 1.33262,
  ridge: 0.7067,
  hills: 0.88735,
  ground: 0.96599,
};

/**
 * Places land by its distance from the bottom edge, so a plate of another height gains or loses
 * room at the top while the ground stays put. The ridge, 176 above the edge, stands at y = 650 in
 * the day plate of 826 and at y = 158 in the night plate of 334.
 */
const spot = (height: number, above: number, scale: number) => ({
  picture: { width: WIDE, height },
  at: [WIDE / 2, height - above] as const,
  scale,
});

/**
 * `time` only names the file, while `hour` picks the colours and the ratio, so the two have to be
 * passed as a matching pair.
 */
const plates = (time: 'day' | 'night', hour: Hour): Record<string, Picture> =>
  Object.fromEntries(
    Object.entries(PLATES).map(([name, { aspect, density, layers }]) => {
      // Rounded to a whole number before anything is placed: the sky is 472 * 1.31224 = 619.4, so
      // 619 by day, and 629 by night.
      const height = Math.round(WIDE * (hour.night ? (NIGHT_ASPECTS[name] ?? aspect) : aspect));
      return [
        `onboarding-preface/${name}-${time}`,
        { width: WIDE, height, density, layers: () => layers(hour, height) },
      ];
    }),
  );

/** Things shown by themselves, whose shadow the app draws. */
const alone = (
  size: number,
  solids: () => Solid[],
  scale: number,
  middle: readonly [number, number],
  lift: number,
  turn = 20,
  height = size,
): Picture => ({
  width: size,
  height,
  density: 3,
  // `middle` is in the picture's own units. The first leaf, 32 by 36, uses [16, 18] and sits in
  // the exact centre; the bowl uses y = 70 in a height of 108 and so sits lower.
  layers: () => [
    {
      solids: solids(),
      camera: cameraOn({ width: size, height }, middle, scale, { lift, turn }),
      light: STUDIO,
    },
  ],
});

/** The coach as he receives a visitor. */
export const welcomer = (stance: Stance, light = STUDIO): Picture => ({
  width: 282,
  height: 376,
  density: 3,
  // The camera is told the same 282 by 376 as the picture, and both must change together. The
  // coach is placed at y = 368, which leaves 8 units below him.
  layers: () => [
    {
      solids: coachIn(stance),
      camera: cameraOn({ width: 282, height: 376 }, [146, 368], 2.04, { turn: -6, lift: 3 }),
      light,
    },
  ],
});

/**
 * Replaces the right arm alone; the other limbs and the rest of the stance stay as in the welcome,
 * so the two pictures of the coach differ just in the wave.
 */
const GREETING: Stance = { ...WELCOMING, pose: { ...WELCOMING.pose, right: WAVE } };

/**
 * Sizes follow from `long`, apart from the thicknesses. For 20 the stalk runs from 13.2 below the
 * middle to 8.4 above it, and the smaller egg sits 6.8 up to draw the leaf out towards its tip.
 */
function sprig(long: number, color: string): Solid[] {
  const frame = turned(turned(WORLD, { tilt: 28 }), { nod: 18 });
  return [
    {
      softness: 0.5,
      material: { ...glossy(color, 0.08), glow: [0.05, 0.1, 0.02] },
      shapes: [
        egg(frame, [long * 0.3, long * 0.52, 1.1]),
        egg(moved(frame, [0, long * 0.34, 0]), [long * 0.14, long * 0.26, 0.8]),
      ],
    },
    {
      softness: 0,
      material: cloth('#d9e2b4'),
      shapes: [limb(at(frame, [0, -long * 0.66, 0.8]), at(frame, [0, long * 0.42, 0.9]), 0.5, 0.25)],
    },
  ];
}

/** A clipboard with ticked lines and a tape measure beside it. */
function basics(): Solid[] {
  // The paper, clip, ticks and lines are placed through `on`, in the board's own axes, so they
  // lean with it. Their growing z (1.3, 1.8, 2) keeps them in front of the board and of one
  // another.
  const board = turned({ ...WORLD, origin: [-3, 27, 0] }, { nod: -12, tilt: 4 });
  const on = (x: number, y: number, z: number): Frame => moved(board, [x, y, z]);
  // Heights on the board shared by the ticks and the lines, which keeps each tick beside its line.
  // The lines end at 11, 8.5 and 6, shorter by 2.5 a row.
  const rows = [9, -1, -11];
  // The centre is as high as the roll's size, 7.6, so that it rests on the ground; change both
  // numbers together.
  const tape = aimed([19, 7.6, 12], [0.25, 0, 1], [0, 1, 0]);
  return [
    { softness: 0, material: cloth('#c79a6b'), shapes: [block(board, [19, 26, 1.2], 1)] },
    { softness: 0, material: cloth('#fbf7ee'), shapes: [block(on(0, -2, 1.3), [16.4, 21.6, 0.5], 0.4)] },
    { softness: 0, material: glossy('#b4babd', 0.4), shapes: [block(on(0, 24, 1.8), [8, 2.8, 1.6], 1)] },
    {
      softness: 0,
      material: cloth(COACH_GREEN),
      shapes: rows.flatMap((y) => [
        limb(at(on(-11.4, y, 2), [0, 0, 0]), at(on(-9.6, y - 2, 2), [0, 0, 0]), 0.9),
        limb(at(on(-9.6, y - 2, 2), [0, 0, 0]), at(on(-6, y + 2.8, 2), [0, 0, 0]), 0.9),
      ]),
    },
    {
      softness: 0,
      material: cloth('#d8d2c4'),
      shapes: rows.map((y, index) =>
        limb(at(on(-1.4, y, 1.8), [0, 0, 0]), at(on(11 - index * 2.5, y, 1.8), [0, 0, 0]), 1.1),
      ),
    },
    { softness: 0, material: glossy('#e9b44c', 0.15), shapes: [disc(tape, 7.6, 3.6, 1.4)] },
    {
      softness: 0,
      material: cloth(CREAM),
      shapes: [disc(moved(tape, [0, 3.4, 0]), 4.2, 0.7, 0.3)],
    },
    ...ribbon([13, 2.6, 14], 30),
  ];
}

/** A stretch of measuring tape that stands on its edge, drawn out to the viewer's left. */
const ribbon = ([x, y, z]: Vec, long: number): Solid[] => [
  {
    softness: 0,
    material: cloth('#f0bf45'),
    shapes: [block({ ...WORLD, origin: [x - long / 2, y, z] }, [long / 2, 2.2, 0.3], 0.2)],
  },
  {
    softness: 0,
    material: cloth('#6b5526'),
    shapes: Array.from({ length: 9 }, (_, mark) => {
      // Nine marks, 3 apart, start 4 in from the right end: for x = 13 they run from 9 to -15, on
      // a strip that reaches from 13 to -17. Their number is fixed, so a strip shorter than 28
      // would leave marks hanging in the air. Every third one is drawn longer.
      const across = x - 4 - mark * 3;
      return limb([across, y + 1.9, z + 0.3], [across, y + (mark % 3 ? 0.6 : -0.6), z + 0.3], 0.25);
    }),
  },
];

/**
 * One camera angle and one size for the chapter pictures, so that they look like a set; a chapter
 * chooses just its middle and scale.
 */
const still = (solids: () => Solid[], middle: readonly [number, number], scale: number): Picture =>
  alone(190, solids, scale, middle, 14, 16);

/** A lake below the hills; the far shore is seen again in the water. */
export function lake(width: number, height: number, hour: Hour, shoreline = 0.56): Layer[] {
  // The shore is the one line that the land, the mirror image and the water are measured from. At
  // a height of 276 and the usual 0.56 it lies at y = 154.56.
  const picture = { width, height };
  const shore = height * shoreline;
  const scene = [
    sky(width, height, hour, shoreline * 0.9, [width * 0.3, shore - 83, 12]),
    mountains(hour, { picture, at: [width / 2, shore - 12], scale: 1.5 }, 31),
    openHills(hour, { picture, at: [width / 2, shore - 4], scale: 1.5 }),
  ];
  // The order matters. The plain rectangle covers whatever land reaches below the shore and backs
  // the reflection; the same scene then comes mirrored about the shore, the water tints it, and
  // the near meadow covers the bottom edge.
  return [
    ...scene,
    `<rect y="${shore}" width="${width}" height="${height - shore}" fill="${hour.sky[0]}"/>`,
    { mirrored: scene, line: shore },
    water(width, height, shore, hour),
    flowerMeadow(
      hour,
      { picture, at: [width / 2, height + 8], scale: 1.9 },
      { seed: 33, path: false, flowers: 200 },
    ),
  ];
}

/** The colour of deep water over what it mirrors, a sandy bank, and the light that lies on the waves. */
function water(width: number, height: number, shore: number, hour: Hour): string {
  // A fixed seed gives the same water at each drawing. The bank takes the first 33 numbers and the
  // glints take four apiece after it, so one more draw anywhere shifts what follows.
  const random = randomFrom(9);
  const [deep, sand] = hour.night ? ['#0b2036', '#5f7783'] : ['#679c9a', '#e6d2a8'];
  // The upper edge wavers a little above the shore, while the lower edge lies 0.8 below it, so the
  // sand hides the seam between the land and its reflection.
  const bank = Array.from(
    { length: 33 },
    (_, index) => `${(width * index) / 32} ${shore - 0.8 - 1.9 * random()}`,
  );
  // The glints lie under the light in the sky, which `lake` also puts at 0.3 of the width. Adding
  // two random numbers crowds them towards the middle of a band that widens from 16 to 50 on
  // either side. The power of 1.5 packs them near the shore: halfway through the list they are
  // about 30 of the 84 units down.
  const glints = Array.from({ length: 60 }, (_, index) => {
    const near = index / 59;
    const x = width * 0.3 + (random() + random() - 1) * (16 + 34 * near);
    const y = shore + 5 + 84 * near ** 1.5;
    return `<ellipse cx="${x}" cy="${y}" rx="${1.6 + 7 * near * (0.4 + random())}" ry="${0.4 + 0.5 * near}" fill="${hour.glow}" fill-opacity="${0.35 + 0.45 * random()}"/>`;
  });
  return `<defs><linearGradient id="depth" x2="0" y2="1"><stop stop-color="${deep}" stop-opacity="0.3"/><stop offset="0.3" stop-color="${deep}" stop-opacity="0.42"/><stop offset="1" stop-color="${deep}" stop-opacity="0.8"/></linearGradient></defs>
<rect y="${shore}" width="${width}" height="${height - shore}" fill="url(#depth)"/>
<path d="M0 ${shore + 0.8} L${bank.join(' L')} V${shore + 0.8} Z" fill="${sand}"/>${glints.join('')}`;
}

/**
 * Passes its own size on, so picture and layers cannot drift apart. It hands over three arguments,
 * which leaves the lake its default shoreline.
 */
const scenery = (hour: Hour, layers: (width: number, height: number, hour: Hour) => Layer[]): Picture => ({
  width: 368,
  height: 276,
  density: 2.5,
  layers: () => layers(368, 276, hour),
});

/** A paper plane that has just left, its way drawn behind it. */
function paperPlane(width: number, height: number, hour: Hour): Layer[] {
  // Heights are fractions here, but the trail and the plane have fixed x values meant for a width
  // of 368. The trail ends at (236, 116) for a height of 276, close to the plane's rear corner at
  // (232, 112); move both together. Dashes of 0.1 with round caps show as dots.
  const picture = { width, height };
  const light = hour.night ? ['#dfe8ef', '#a9bccb', '#7c93a6'] : ['#ffffff', '#fdf6ec', '#b9a186'];
  return [
    sky(width, height, hour, 0.6, [width * 0.24, height * 0.3, 13]),
    clouds(hour, { picture, at: [width / 2, height * 0.5], scale: 1.6 }, [
      [-30, 44, 44],
      [88, 20, 38],
    ]),
    mountains(hour, { picture, at: [width / 2, height * 0.74], scale: 1.4 }, 12),
    openHills(hour, { picture, at: [width / 2, height * 0.86], scale: 1.6 }),
    `<path d="M20 ${height * 0.8} C 90 ${height * 0.62}, 130 ${height * 0.82}, 168 ${height * 0.64} S 214 ${height * 0.44}, 236 ${height * 0.42}" fill="none" stroke="${light[0]}" stroke-opacity="0.85" stroke-width="2.4" stroke-linecap="round" stroke-dasharray="0.1 8"/>
<g transform="translate(232 ${height * 0.2}) scale(0.92)"><path d="M0 62 L98 0 L58 78 Z" fill="${light[0]}"/><path d="M98 0 L38 70 L40 96 Z" fill="${light[2]}"/><path d="M98 0 L40 96 L54 76 Z" fill="${light[1]}"/><path d="M0 62 L98 0 L38 70 Z" fill="${light[1]}"/></g>`,
  ];
}

/**
 * By night the plates use the night hour, whereas the coach keeps the day picture's pose and
 * framing under dusk light. Names must stay unique, since a later entry replaces an earlier one
 * with the same name.
 */
export const ONBOARDING: Record<string, Picture> = {
  ...plates('day', DAY),
  ...plates('night', NIGHT),
  'onboarding-preface/umo-hoodie': welcomer(GREETING),
  'onboarding-preface/umo-hoodie-night': welcomer(GREETING, DUSK),
  'onboarding-preface/umo-hoodie-start': welcomer(WELCOMING),
  'onboarding-preface/umo-hoodie-start-night': welcomer(WELCOMING, DUSK),
  'onboarding-preface/bowl': alone(108, () => salad(), 3.15, [54, 70], 40, 0),
  'onboarding-preface/dumbbell': alone(
    202,
    () => dumbbell(turned(WORLD, { tilt: 24 }), 1.5),
    4.1,
    [101, 101],
    14,
    32,
  ),
  'onboarding-preface/leaf1': alone(32, () => sprig(20, '#5f9a58'), 1.5, [16, 18], 0, 0, 36),
  'onboarding-preface/leaf2': alone(28, () => sprig(20, '#86ad5f'), 1.3, [14, 16], 0, 24, 31),
  'onboarding-chapter-basics': still(basics, [90, 174], 3),
  'onboarding-chapter-training': still(
    () => [
      ...kettlebell([-12, 0, -4], 1.15),
      ...dumbbell(turned({ ...WORLD, origin: [8, 6.5, 16] }, { turn: -24 }), 1.1),
      ...bottle([21, 0, -6], 1.35),
    ],
    [86, 158],
    3.45,
  ),
  'onboarding-chapter-nutrition': still(() => [...salad(), ...apple([19, 0, 9])], [80, 136], 4.9),
  'onboarding-a15-handoff': scenery(DAY, lake),
  'onboarding-a15-handoff-dark': scenery(NIGHT, lake),
  'onboarding-a16-handoff-plane': scenery(DAY, paperPlane),
  'onboarding-a16-handoff-plane-dark': scenery(NIGHT, paperPlane),
};
