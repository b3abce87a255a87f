/*
 * Models food as flat lists of solids, where each solid is a group of shapes sharing one material
 * and one softness. Small helpers build a single ingredient around a point, often by handing a
 * shape maker to strewn, and each dish spreads their results after a bowl or plate. Heights are
 * plain numbers, so whatever lies on a heap must be moved by hand when the bowl's depth or the
 * heap's rise changes. Scatter comes from seeds written into the calls, so another seed or count
 * rearranges that ingredient. Cutlery and glasses take a place or frame instead, and onTable
 * carries a finished dish to its spot.
 */
import { carried, type Relief, type Solid } from '../clay/field';
import { glossy, rgb } from '../clay/materials';
import { type Material, mixed } from '../clay/render';
import {
  ball,
  bend,
  block,
  carved,
  disc,
  egg,
  limb,
  ring,
  type Shape,
  sleeve,
  squeezed,
  tube,
} from '../clay/shapes';
import { at, type Frame, moved, subtract, turned, type Vec, WORLD } from '../clay/vector';
import { planeNoiseFrom, randomFrom } from '../random';
import { bowl, crumbly, dinnerPlate, juicy, leaf, slice, strewn } from './kitchen';

/** Every dish stands in the middle of the table, on a plate or bowl of about the same size. */
export type Dish = () => Solid[];

/**
 * Arguments after the shapes are positional, so a caller that wants a relief must also spell out
 * gloss and softness, which is why 0 often stands before crumbly.
 */
const food = (hex: string, shapes: Shape[], gloss = 0.16, softness = 0, relief?: Relief): Solid => ({
  softness,
  material: juicy(hex, gloss),
  shapes,
  relief,
});
/**
 * Turn is applied by itself first, and nod and tilt act on the frame that results, so a piece is
 * first pointed somewhere on the table and then leaned. Angles are in degrees: strewn passes turns
 * from 0 up to 360 straight in.
 */
export const lying = (place: Vec, turn = 0, nod = 0, tilt = 0): Frame =>
  turned(turned({ ...WORLD, origin: place }, { turn }), { nod, tilt });

/**
 * Two layers in two greens. The second has half the leaves, spread over 0.86 of the radius, 0.5
 * higher and nodding 12 instead of leaf's own -12. For salad, 26 leaves within 9.6 are topped by
 * 13 within about 8.3. The shifted seed gives the upper layer its own jitter, so its leaves don't
 * repeat the angles below.
 */
const greens = (centre: Vec, radius: number, count: number, seed: number): Solid[] => [
  food(
    '#7fa35a',
    strewn(centre, radius, 1.4, count, seed, (place, turn) => leaf(place, 3.6, turn)),
    0.12,
  ),
  food(
    '#5f8f4a',
    strewn(
      [centre[0], centre[1] + 0.5, centre[2]],
      radius * 0.86,
      1.4,
      Math.round(count / 2),
      seed + 3,
      (place, turn) => leaf(place, 3, turn, 12),
    ),
    0.12,
  ),
];

/**
 * The balls share one solid, so overlapping ones count as a single piece of food. Their centres
 * follow the heap, so each reaches 1.7 below the height strewn picks.
 */
const tomatoes = (centre: Vec, radius: number, count: number, seed: number): Solid =>
  food(
    '#d9503a',
    strewn(centre, radius, 1, count, seed, (place) => ball(place, 1.7)),
    0.45,
  );

/**
 * Returns two solids, rind first and then flesh, which belong together slice by slice.
 */
const cucumbers = (centre: Vec, radius: number, count: number, seed: number): Solid[] => {
  // Both calls use the same count, radius and seed, so strewn repeats its places and turns and
  // each pale disc lands on its own green one. The flesh is 0.35 smaller in radius, which leaves
  // the rind showing, and 0.14 higher, which brings it out on top. Giving one call another seed or
  // count would break the pairs.
  const slices = (size: number, lift: number): Shape[] =>
    strewn([centre[0], centre[1] + lift, centre[2]], radius, 1, count, seed, (place, turn) =>
      slice(place, size, 0.35, 26, turn),
    );
  return [food('#6f9a4c', slices(2.2, 0)), food('#d4e4b4', slices(1.85, 0.14))];
};

/**
 * Works like a cucumber slice but for a single place: the pale disc is 0.45 smaller and 0.12
 * higher than the peel. Both take the same turn and a nod of 24, so they stay parallel.
 */
const lemon = (place: Vec, turn: number): Solid[] => [
  food('#efc84c', [disc(lying(place, turn, 24), 2.7, 0.45, 0.3)]),
  food('#fbeeb0', [disc(lying([place[0], place[1] + 0.12, place[2]], turn, 24), 2.25, 0.45, 0.2)], 0.3),
];

/**
 * A nod of 0 keeps these small leaves level, and the low rise of 0.5 spreads them nearly flat, so
 * the centre should lie just above the food they cover.
 */
const herbs = (centre: Vec, radius: number, count: number, seed: number): Solid =>
  food(
    '#4f8a45',
    strewn(centre, radius, 0.5, count, seed, (place, turn) => leaf(place, 1.3, turn, 0)),
    0.1,
  );

/**
 * The place is the middle of the white, not its underside. Positions and radii grow with size, but
 * the softness of the white stays 1.2.
 */
function friedEgg(place: Vec, size = 1): Solid[] {
  // Angles are in radians and roughly a fifth of a circle apart. Their uneven steps, 1.3 then 1.2
  // then 1.4, keep the outline from looking regular.
  const around = [0, 1.3, 2.5, 3.9, 5.1].map(
    (angle): Vec => [place[0] + Math.cos(angle) * 2 * size, place[1], place[2] + Math.sin(angle) * 2 * size],
  );
  // Odd lobes are 2.9 wide instead of 2.4, again for an irregular edge. The yolk is its own solid,
  // 0.7 above the white's middle, so the white's softness doesn't apply to it.
  return [
    food(
      '#fdf9ee',
      around.map((spot, index) =>
        egg({ ...WORLD, origin: spot }, [(2.4 + (index % 2) * 0.5) * size, 0.7, 2.4 * size]),
      ),
      0.25,
      1.2,
    ),
    food(
      '#f2a933',
      [egg({ ...WORLD, origin: [place[0], place[1] + 0.7, place[2]] }, [1.9 * size, 1.2 * size, 1.9 * size])],
      0.5,
    ),
  ];
}

/** A mound of rice with grains standing out on top. */
function rice(centre: Vec, radius: number): Solid[] {
  // The heap is the upper part of an egg shape with half-height radius * 0.5, and the grains are
  // set on that same surface.
  const [x, y, z] = centre;
  // Passed to strewn, which supplies the place, the turn and the generator. Only the place's x and
  // z are used; its height is worked out anew here.
  const grain = (place: Vec, turn: number, random: () => number): Shape => {
    // Distance from the middle as a share of the radius. The grains are strewn within 0.97 of the
    // radius, so this stays below 1 and the square root in the next step never gets a negative
    // number.
    const out = Math.hypot(place[0] - x, place[2] - z) / radius;
    // Height of the egg's surface at that distance, plus 0.1 so the grain stands out. With radius
    // 6 and out 0.6 this is 3 * 0.8 + 0.1 = 2.5 above the centre.
    const height = radius * 0.5 * Math.sqrt(1 - out * out) + 0.1;
    // One more draw per grain gives a nod from -25 up to 25. It comes out of strewn's own
    // generator, so adding or removing a draw shifts the grains that follow.
    const frame = lying([place[0], y + height, place[2]], turn, random() * 50 - 25);
    return limb(at(frame, [-0.5, 0, 0]), at(frame, [0.5, 0, 0]), 0.27);
  };
  // Rise is 0 in the strewn call because grain sets its own height. The egg's half-sizes must
  // match the formula in grain, or the grains float or sink.
  return [
    food('#eddfc2', [egg({ ...WORLD, origin: centre }, [radius, radius * 0.5, radius])], 0.06),
    food('#fbf5e6', strewn(centre, radius * 0.97, 0, 420, 5, grain), 0.08),
  ];
}

/** Baked dough with darker spots. */
function toasted(base: string, spot: string): Material {
  // Colours are parsed once here instead of at each painted point.
  const [plain, dark] = [rgb(base), rgb(spot)];
  // Made once and kept by the paint function, so the whole surface reads the same noise.
  const noise = planeNoiseFrom(3);
  return {
    color: plain,
    // Noise up to 0.15 leaves the plain colour, and above that the dark share grows: 0.65 gives
    // (0.65 - 0.15) * 0.9 = 0.45. Height is ignored, so a spot runs straight down through the
    // dough.
    paint: ([x, , z]) => mixed(plain, dark, Math.max(0, noise(x * 0.8, z * 0.8) - 0.15) * 0.9),
  };
}

/** Colours that run across a piece of food in soft bands. */
function banded(base: string, band: string, frame: Frame, width: number, share: number): Material {
  // Both colours are ready before painting starts, as paint runs point by point.
  const [plain, marked] = [rgb(base), rgb(band)];
  return {
    ...juicy(base, 0.2),
    // Replaces the plain colour of juicy by position while its gloss and glow stay. The point must
    // be in the same space as the frame.
    paint: (point) => {
      // Measured from the frame's origin, so the bands move with the food when the frame does.
      const along = subtract(point, frame.origin);
      // The dot product with the frame's x axis gives the distance along that axis, which must
      // have length 1 for width to be a true distance. Bands therefore run across x.
      const place = along[0] * frame.x[0] + along[1] * frame.x[1] + along[2] * frame.x[2];
      // Wraps the place into one period and folds it, giving 1 at multiples of width and 0 halfway
      // between. Adding 1 before the second remainder keeps negative places in range: -0.3 becomes
      // 0.7 instead of staying negative.
      const wave = Math.abs(((((place / width) % 1) + 1) % 1) - 0.5) * 2;
      // The marked part takes up share of each period. With width 1.9 and share 0.14, wave passes
      // 0.86 within 0.07 of a period on either side of a multiple, so a band is about 0.27 wide.
      return wave > 1 - share ? marked : plain;
    },
  };
}

/**
 * The bowl's rim is at y 9. Leaves heap up from y 6, slices start at 8.2, and the eggs lie above
 * them at about 11. Each yolk disc sits 1 above its egg's centre with the same nod, 20 or 16, so
 * it follows the slope of the cut face.
 */
export const salad: Dish = () => [
  ...bowl([0, 0, 0], 14, 9),
  ...greens([0, 6, 0], 9.6, 26, 4),
  food(
    '#d9503a',
    strewn([0, 8.2, 0], 8, 2.4, 7, 9, (place, turn) => slice(place, 2.1, 0.7, 22, turn)),
    0.35,
  ),
  ...cucumbers([0.8, 8.2, 1], 7.4, 6, 23),
  food(
    '#fbf6ea',
    [
      egg(lying([-2, 11, 4.4], 0, 20), [2.7, 1.3, 3.5]),
      egg(lying([3.6, 10.6, 3.4], 60, 16), [2.7, 1.3, 3.5]),
    ],
    0.2,
  ),
  food('#f0ab3a', [
    disc(lying([-2, 12, 4.8], 0, 20), 1.5, 0.5, 0.4),
    disc(lying([3.7, 11.6, 3.7], 0, 16), 1.5, 0.5, 0.4),
  ]),
];

/**
 * The body and its flakes form one solid, so a single softness and one banded paint cover both.
 */
export const salmon: Dish = () => {
  // Flakes, body and paint all derive from this frame, so moving or turning the fish is a change
  // here alone. The herbs, though, have their own fixed place above it.
  const fillet = lying([-1.5, 3.2, 1.6], -24);
  // Flakes lean on each other along the fillet, which thins out towards the tail.
  const flakes = Array.from({ length: 7 }, (_, index) => {
    // Runs from -5.6 to 5.8 in steps of 1.9. The paint's band width is also 1.9, so there is about
    // one pale line to a flake; change the two together.
    const along = -5.6 + index * 1.9;
    // Moved first and turned afterwards, so each flake is placed along the fillet's axes and then
    // leans about its own middle. The sine shifts flakes slightly sideways, by at most 0.25.
    const flake = turned(moved(fillet, [along, 0.5 - index * 0.1, 0.25 * Math.sin(index * 2.3)]), {
      tilt: -30,
      turn: 14,
    });
    // Half-sizes shrink with the index: from the first flake to the last, height goes from 1.9 to
    // 1.36 and depth from 3.7 to 2.74.
    return block(flake, [1.2, 1.9 - index * 0.09, 3.7 - index * 0.16], 0.9);
  });
  return [
    ...dinnerPlate([0, 0, 0], 15.5),
    ...greens([5.6, 2, -5.4], 4.6, 16, 8),
    {
      softness: 0.9,
      material: banded('#ec8a62', '#f8cdb2', turned(fillet, { turn: 14 }), 1.9, 0.14),
      shapes: [block(moved(fillet, [0, -0.3, 0]), [7.4, 1.5, 3.6], 1.4), ...flakes],
    },
    ...lemon([-6.6, 3, 7], 20),
    ...lemon([-3.6, 3.4, 8.4], 60),
    tomatoes([7.6, 3, 3.4], 2.6, 4, 3),
    herbs([-1.5, 5.9, 1.6], 2.6, 6, 4),
  ];
};

/**
 * The chunks draw nod and then tilt from strewn's generator, so swapping those two draws changes
 * the layout. Their relief depends on x + z * 0.4 alone, which makes parallel ridges slanting
 * across all the chunks, in one direction whatever way a chunk is turned.
 */
export const tuna: Dish = () => [
  ...bowl([0, 0, 0], 14, 8),
  ...greens([0, 4.8, 0], 10, 28, 14),
  food(
    '#dab094',
    strewn([-2, 7, 1], 4.6, 2.6, 13, 6, (place, turn, random) =>
      block(lying(place, turn, random() * 34 - 10, random() * 20), [2.1, 0.75, 1.3], 0.5),
    ),
    0.04,
    0.3,
    { depth: 0.06, height: (x, _, z) => Math.sin((x + z * 0.4) * 5) },
  ),
  food(
    '#f3d36b',
    strewn([4, 7, -3], 3.6, 1.2, 22, 19, (place) => ball(place, 0.62)),
    0.3,
  ),
  ...cucumbers([-4, 7.2, -4.6], 3.6, 4, 12),
  food(
    '#3d3a42',
    strewn([5, 7.8, 4], 3, 0.6, 6, 21, (place) => egg({ ...WORLD, origin: place }, [1, 0.85, 1.2])),
    0.6,
  ),
  tomatoes([0, 7.6, 6.6], 3.2, 4, 31),
  ...lemon([-8, 7.6, 3], 30),
];

/** A roast cut across: slices that lean on each other and show their inside. */
function carvedRoast(places: Vec[]): Solid[] {
  // Both layers below reuse these frames, which is what keeps each inside on its own slice.
  const slices = places.map((place) => turned(lying(place, -14), { tilt: -42, nod: 16 }));
  // The disc is squeezed in its own frame, so the oval leans with the slice.
  const oval = (frame: Frame, radius: number, thick: number): Shape =>
    squeezed(disc(frame, radius, thick, thick * 0.6), frame, 0.72);
  // The pink oval has a smaller radius and is pushed 0.3 along the slice's axis. Its face then
  // ends at 0.3 + 0.8 = 1.1 against 0.95 for the crust, so it shows on one side and stays buried
  // on the other.
  return [
    food(
      '#6b3b28',
      slices.map((frame) => oval(frame, 4.1, 0.95)),
      0.2,
    ),
    food(
      '#d0685c',
      slices.map((frame) => oval(moved(frame, [0, 0.3, 0]), 3.7, 0.8)),
      0.25,
    ),
  ];
}

/**
 * The place is the foot of the stalk, and the top of the crown ends 4 above it.
 */
function broccoli([x, y, z]: Vec): Solid[] {
  // Angles in radians, 1.26 being about a fifth of a circle, so five balls ring the middle.
  const crown = [0, 1.26, 2.51, 3.77, 5.03].map((angle) =>
    ball([x + Math.cos(angle) * 1.3, y + 1.9, z + Math.sin(angle) * 1.3], 1.15),
  );
  // The sixth ball stands higher and fills the gap inside the ring. The relief goes on the crown
  // only, so the stalk stays smooth.
  return [
    food('#a9c57c', [limb([x, y, z], [x, y + 1.4, z], 0.9)], 0.1),
    food('#5d8f47', [...crown, ball([x, y + 2.6, z], 1.4)], 0.05, 0.3, crumbly(0.12, 7)),
  ];
}

/**
 * The z of each roast slice is 3.4 - x * 0.22, so the row runs slantwise, from 4.81 at x -6.4 to
 * 1.95 at x 6.6. The yellow blocks draw nod, tilt, width and depth in that order, and the brown
 * bits are strewn 0.9 higher round the same middle.
 */
export const meat: Dish = () => [
  ...dinnerPlate([0, 0, 0], 15.5),
  ...carvedRoast([-6.4, -3.8, -1.2, 1.4, 4, 6.6].map((x) => [x, 3.7, 3.4 - x * 0.22])),
  food(
    '#e2b458',
    strewn([-5, 3, -6], 4.4, 1, 7, 5, (place, turn, random) =>
      block(
        lying(place, turn, random() * 40 - 20, random() * 50),
        [1.5 + random(), 1.2, 1.3 + random() * 0.5],
        0.7,
      ),
    ),
    0.1,
    0,
    crumbly(0.12, 2.4),
  ),
  food(
    '#b97f3a',
    strewn([-5, 3.9, -6], 4, 1, 7, 9, (place, turn) => block(lying(place, turn, 30), [1.1, 0.7, 0.9], 0.5)),
    0.12,
  ),
  ...broccoli([2.4, 2, -7.4]),
  ...broccoli([6, 2, -5.6]),
  ...broccoli([9, 2, -2.4]),
  herbs([-5, 4.6, -6], 4, 9, 3),
];

/**
 * Strands are loose rings of many sizes laid over a solid mound, which closes the gaps between
 * them.
 */
export const pasta: Dish = () => {
  // One generator serves all strands in turn, so an extra draw in one strand changes the ones
  // after it.
  const random = randomFrom(11);
  const strands = Array.from({ length: 40 }, (_, index): Shape => {
    // Ring radius, from 2.4 up to 7.8.
    const out = 2.4 + random() * 5.4;
    // Centres stray up to 2 from the middle on x and z. Height falls as rings widen: before the
    // random part, radius 2.4 gives 6.64 and radius 7.8 gives 4.48, which makes a mound.
    const place: Vec = [
      (random() - 0.5) * 4,
      4.4 + (1 - out / 8) * 3.2 + random() * 0.8,
      (random() - 0.5) * 4,
    ];
    // Nod and tilt stay within 17 either way, and odd strands lean 4 more, so rings cross instead
    // of lying parallel.
    return ring(
      turned(
        { ...WORLD, origin: place },
        { nod: (random() - 0.5) * 34, tilt: (random() - 0.5) * 34 + (index % 2) * 4 },
      ),
      out,
      0.42,
    );
  });
  // Egg and strands share one solid and colour, so the mound below reads as more pasta.
  return [
    ...bowl([0, 0, 0], 15, 6.4),
    food('#f0cf86', [egg({ ...WORLD, origin: [0, 3.4, 0] }, [10, 3, 10]), ...strands], 0.2),
    food(
      '#cf4a30',
      strewn([0, 7.4, 0], 4.4, 1.6, 10, 4, (place) => egg({ ...WORLD, origin: place }, [1.9, 1, 1.7])),
      0.3,
      0.9,
      crumbly(0.14, 3.2),
    ),
    food(
      '#4f8a45',
      [leaf([0, 10, 0.6], 2.3, 20, 8), leaf([1.6, 9.9, -0.8], 2, 130, 8), leaf([-1.5, 9.8, -0.6], 2, 250, 8)],
      0.2,
    ),
    food(
      '#fbf1d6',
      strewn([0, 8.8, 0], 6, 1.2, 26, 15, (place, turn) =>
        block(lying(place, turn, 20), [0.7, 0.16, 0.3], 0.1),
      ),
      0.05,
    ),
  ];
};

export const hummus: Dish = () => {
  // Kept apart from the solid because its pattern is centred on x and z 0, where the bowl stands;
  // moving the food alone would leave the swirl behind.
  const swirl: Relief = {
    depth: 0.55,
    // Distance minus twice the angle makes a spiral with two arms. The factor must be whole: atan2
    // jumps by a full circle at its seam, and two full circles leave the sine unchanged.
    height: (x, _, z) => Math.sin(Math.hypot(x, z) * 1.25 - Math.atan2(z, x) * 2),
  };
  // Lies about 15.5 from the middle, past the bowl's radius of 13, and tilts 26 so that it leans.
  const pita = lying([12.6, 2, -9], 30, 0, 26);
  return [
    ...bowl([0, 0, 0], 13, 5.4),
    food('#e8cf9f', [egg({ ...WORLD, origin: [0, 3.4, 0] }, [11.2, 2.6, 11.2])], 0.1, 0, swirl),
    food('#d9a93a', [egg({ ...WORLD, origin: [0.4, 5.4, 0.2] }, [4.2, 0.75, 3.8])], 0.7),
    food(
      '#e3bd78',
      strewn([0, 6, 0], 2.5, 0.5, 9, 6, (place) => ball(place, 0.95)),
      0.2,
    ),
    food(
      '#b5452c',
      strewn([0, 5.9, 0], 8, 0.2, 34, 8, (place) => ball(place, 0.2)),
      0,
    ),
    herbs([1, 6.1, 1], 6.6, 9, 21),
    {
      softness: 0.3,
      material: toasted('#ecd3a2', '#b9803f'),
      shapes: [disc(pita, 6.4, 0.7, 0.6), disc(lying([14.4, 4.2, -5.6], 70, 0, 22), 5.8, 0.7, 0.6)],
    },
  ];
};

/**
 * The balls join the smooth egg in one softened solid, so they read as lumps on its surface. The
 * egg's top is at 4.6 + 2.6 = 7.2, just under the rim at 7.4.
 */
export const cottage: Dish = () => [
  ...bowl([0, 0, 0], 13, 7.4),
  food(
    '#fbf7ec',
    [
      egg({ ...WORLD, origin: [0, 4.6, 0] }, [11.4, 2.6, 11.4]),
      ...strewn([0, 5.6, 0], 10, 1.8, 130, 4, (place) => ball(place, 1.05)),
    ],
    0.12,
    0.5,
  ),
  ...cucumbers([-4.4, 7.6, 3], 4, 6, 5),
  tomatoes([4.6, 7.8, 2.6], 3.4, 6, 8),
  herbs([0, 8, -4.6], 3.6, 11, 4),
  food('#e0c46a', [egg({ ...WORLD, origin: [0.6, 7.6, -1] }, [2.4, 0.4, 2])], 0.7),
];

/**
 * Toppings are placed through each slice's frame, so they follow when a slice moves.
 */
export const toast: Dish = () => {
  // Hands back the frame along with the solids, because the toppings need it.
  const bread = (x: number, z: number, turn: number): { frame: Frame; solids: Solid[] } => {
    // The sign of x picks the tilt: 6 for the slice on the right, -3 for the one on the left.
    const frame = lying([x, 2.9, z], turn, 0, x > 0 ? 6 : -3);
    // The crumb is 0.6 smaller on each side and raised 0.32, so its top is at 1.32 against the
    // crust's 1.2 and a rim of crust stays visible.
    return {
      frame,
      solids: [
        food('#b9783f', [block(frame, [5.4, 1.2, 6.2], 1)], 0.04, 0, crumbly(0.08, 3)),
        food('#eccb94', [block(moved(frame, [0, 0.32, 0]), [4.8, 1, 5.6], 0.8)], 0.02, 0, crumbly(0.1, 4.2)),
      ],
    };
  };
  const left = bread(-5.4, 1, 14);
  const right = bread(6, -1, -12);
  // Five pieces 1.6 apart along the slice's z. Each is moved before it is turned, so the row stays
  // straight while the pieces slant.
  const fan = [-3.2, -1.6, 0, 1.6, 3.2].map((along) =>
    egg(turned(moved(left.frame, [0.2, 1.7, along]), { turn: 30, tilt: 12 }), [3.5, 0.5, 1.2]),
  );
  // The fried egg takes its place from the right slice but builds its shapes on the world's axes,
  // so it lies level on the tilted bread.
  return [
    ...dinnerPlate([0, 0, 0], 15.5),
    ...left.solids,
    ...right.solids,
    food('#a9bf62', fan, 0.15),
    food(
      '#dfe6a6',
      fan.map((shape) => ({
        ...shape,
        // Shifting the asked point moves the shape the other way, here 0.18 up and 0.1 towards
        // negative z, along the dish's axes instead of the slice's. Adding 0.2 to the distance
        // shrinks it by that much. The other fields are copied unchanged.
        distance: (x: number, y: number, z: number) => shape.distance(x, y - 0.18, z + 0.1) + 0.2,
      })),
      0.1,
    ),
    ...friedEgg(at(right.frame, [0, 1.7, 0]), 1.05),
    herbs(at(left.frame, [0, 2.4, 0]), 3, 6, 6),
    food(
      '#b5452c',
      strewn(at(left.frame, [0, 2.4, 0]), 3.6, 0.1, 12, 4, (place) => ball(place, 0.2)),
      0,
    ),
  ];
};

/** Eggs in tomato sauce, in the pan they were made in. */
export const shakshuka: Dish = () => [
  {
    softness: 0.6,
    material: glossy('#33373c', 0.12),
    shapes: [
      ...bowl([0, 0, 0], 15, 5).flatMap(({ shapes }) => shapes),
      limb([13, 4.4, -6], [25, 6.4, -12], 1.6),
    ],
  },
  food('#c8452b', [egg({ ...WORLD, origin: [0, 2.8, 0] }, [13, 2, 13])], 0.3, 0, crumbly(0.3, 1.5)),
  ...friedEgg([-4.6, 4.6, -1.6], 1.05),
  ...friedEgg([3.8, 4.6, -4.4], 1),
  ...friedEgg([2.2, 4.6, 5], 1.1),
  food(
    '#e07a43',
    strewn([-4, 4.6, 6.6], 3, 0.4, 5, 7, (place, turn) => block(lying(place, turn), [1.9, 0.4, 0.6], 0.3)),
    0.2,
  ),
  herbs([0, 5.2, 0], 10, 18, 14),
];

/**
 * The four overlapping eggs are one solid with softness 1.1, so their seams melt into a single
 * outline.
 */
export const chicken: Dish = () => {
  // Shared by the meat, its stripes and the cut slices. The stripes use it turned by 38, which
  // makes them run slantwise; each is 2.1 * 0.22, about 0.46, wide.
  const breast = lying([-4.4, 3.4, 2.6], 24);
  return [
    ...dinnerPlate([0, 0, 0], 15.5),
    ...rice([5.8, 2, -4.4], 6),
    {
      softness: 1.1,
      relief: crumbly(0.14, 1.7),
      material: banded('#dca060', '#80481f', turned(breast, { turn: 38 }), 2.1, 0.22),
      shapes: [
        egg(breast, [4.7, 2.2, 3.7]),
        egg(moved(breast, [-2.6, 0.1, 1.5]), [3.1, 1.9, 2.7]),
        egg(moved(breast, [1.8, 0.2, -1.3]), [3.6, 1.9, 2.6]),
        egg(moved(breast, [5.2, -0.5, 0.5]), [3.4, 1.3, 1.9]),
      ],
    },
    // Two slices are cut already and show the white meat.
    ...[0, 1].flatMap((index) => {
      // Hides the imported slice within this callback. The second piece lies 1.9 farther out and
      // is smaller by 0.4 in depth. The pale egg is moved 0.25 outwards, reaching 0.97 against 0.8
      // for the skin, so only the outer face shows it.
      const slice = turned(moved(breast, [-5.6 - index * 1.9, -0.4, 0.4 + index * 0.6]), { tilt: 38 });
      return [
        food('#c98a4c', [egg(slice, [0.8, 2.3, 3.1 - index * 0.4])]),
        food('#f6e6cb', [egg(moved(slice, [-0.25, 0, 0]), [0.72, 2.05, 2.8 - index * 0.4])]),
      ];
    }),
    ...greens([5.6, 2, 6.4], 4.2, 14, 18),
    tomatoes([-5.4, 3, -6.2], 3, 5, 6),
    herbs([5.8, 5.2, -4.4], 4, 7, 4),
  ];
};

/**
 * The flakes draw a nod from -10 up to 40 and are squeezed in a second frame with a nod of 90, so
 * that frame needs the same place and turn as the egg.
 */
export const yogurt: Dish = () => [
  ...bowl([0, 0, 0], 13, 8),
  food('#fcf8f0', [egg({ ...WORLD, origin: [0, 5, 0] }, [11.4, 2.8, 11.4])], 0.2, 0, {
    depth: 0.25,
    // Rings around x 1 rather than the bowl's middle, about 5.7 from crest to crest.
    height: (x, _, z) => Math.sin(Math.hypot(x - 1, z) * 1.1),
  }),
  food(
    '#dcb67c',
    strewn([-3.6, 7.3, 1.4], 5.5, 1.1, 110, 4, (place, turn, random) =>
      squeezed(egg(lying(place, turn, random() * 50 - 10), [0.85, 0.62, 0.62]), lying(place, turn, 90), 0.34),
    ),
    0.04,
  ),
  food(
    '#8c5a32',
    strewn([-3.6, 7.8, 1.4], 4.6, 1.2, 7, 8, (place, turn) =>
      egg(lying(place, turn, 20), [0.62, 0.36, 1.15]),
    ),
    0.12,
  ),
  food(
    '#4a4d86',
    strewn([5, 7.6, 2.4], 3.2, 1, 10, 6, (place) => ball(place, 1.15)),
    0.2,
  ),
  food(
    '#d8453f',
    strewn([3.4, 7.8, -4.4], 2.8, 0.8, 5, 12, (place) => egg({ ...WORLD, origin: place }, [1.5, 1.3, 1.7])),
    0.3,
    0,
    { depth: 0.07, height: (x, y, z) => Math.sin(x * 6) * Math.sin(y * 6) * Math.sin(z * 6) },
  ),
  food('#4f8a45', [leaf([1, 9, -0.4], 1.9, 40, 10), leaf([2.2, 9, 0.8], 1.6, 160, 10)], 0.15),
];

/**
 * The place is the foot. The side is the drink itself, up to 9, and the pale material makes just
 * the foot and the rim at 11, so changing the drink's colour changes the whole side.
 */
export function glass(place: Vec, drink: string): Solid[] {
  const [x, y, z] = place;
  return [
    {
      softness: 0,
      material: { color: rgb(drink), gloss: 0.7, glow: [0.1, 0.1, 0.08] },
      shapes: [sleeve([x, y + 0.6, z], [x, y + 9, z], 2.7, 3.2, 0.5)],
    },
    {
      softness: 0,
      material: { color: rgb('#dfe9e6'), gloss: 0.9 },
      shapes: [
        ring({ ...WORLD, origin: [x, y + 11, z] }, 3.4, 0.28),
        disc({ ...WORLD, origin: [x, y + 0.4, z] }, 3, 0.5, 0.3),
      ],
    },
  ];
}

/**
 * The spoon lies along the frame's z with the handle at positive z and the frame's y upwards.
 */
export function spoon(frame: Frame): Solid[] {
  // The head reaches from -9.9 to -4.1 on z, so the handle's end at -4.6 runs into it without a
  // gap.
  const head: Frame = moved(frame, [0, 0.5, -7]);
  // The hollow is cut by a slightly smaller egg raised 0.95. Its lowest point is 0.15 above the
  // head's centre, which leaves 0.9 of metal in the middle.
  return [
    {
      softness: 0,
      material: glossy('#c3c5c2', 0.5),
      shapes: [
        ...tube(
          bend(at(frame, [0, 0.2, 10]), at(frame, [0, 1.5, 1]), at(frame, [0, 0.5, -4.6]), 8),
          0.78,
          0.42,
        ),
        carved(egg(head, [1.9, 0.75, 2.9]), egg(moved(head, [0, 0.95, 0]), [1.7, 0.8, 2.6]), 0.2),
      ],
    },
  ];
}

/**
 * Lies the same way as the spoon, but returns a single solid, so callers don't spread it.
 */
export function fork(frame: Frame): Solid {
  // Four tines, closer together at the root, dipping and then rising to 0.6 at the tip.
  const tines = [-1.05, -0.35, 0.35, 1.05].flatMap((x) =>
    tube(
      [
        at(frame, [x * 0.8, 0.3, -4]),
        at(frame, [x, 0, -5.6]),
        at(frame, [x, 0.1, -7.6]),
        at(frame, [x * 0.96, 0.6, -9.6]),
      ],
      0.27,
      0.17,
    ),
  );
  // The short crossbar at z -4.6 ties the tines to the handle, which ends at -4.8.
  return {
    softness: 0,
    material: glossy('#c3c5c2', 0.5),
    shapes: [
      ...tube(bend(at(frame, [0, 0.2, 10]), at(frame, [0, 1.5, 0]), at(frame, [0, 0.1, -4.8]), 8), 0.78, 0.4),
      limb(at(frame, [-0.85, 0.2, -4.6]), at(frame, [0.85, 0.2, -4.6]), 0.42),
      ...tines,
    ],
  };
}

/** A dish at its place on a laid table. */
export const onTable = (dish: Solid[], x: number, z: number, turn = 0): Solid[] =>
  carried(dish, turned({ ...WORLD, origin: [x, 0, z] }, { turn }));
