/*
 * Supplies tableware, food materials and the scattering that the dishes are built from. Bowls,
 * plates and mugs are carved from simple shapes and come back as lists of solids, while leaf and
 * slice return bare shapes for a caller to group. Strewn links the two sides: it picks places,
 * turns and heights from a seed and lets a callback turn each into a shape.
 */
import type { Relief, Solid } from '../clay/field';
import { cloth, rgb } from '../clay/materials';
import type { Material } from '../clay/render';
import { ball, block, carved, disc, egg, limb, ring, type Shape, sleeve } from '../clay/shapes';
import { aimed, at, type Frame, moved, turned, type Vec, WORLD } from '../clay/vector';
import { randomFrom } from '../random';

const CERAMIC: Material = { color: rgb('#f1ebdf'), gloss: 0.12 };

/** Food that lets a little light through. */
export const juicy = (hex: string, gloss = 0.18): Material => {
  // Red keeps more of its strength in the glow than green or blue, so the light coming through is
  // warmer than the food.
  const color = rgb(hex);
  return { color, gloss, glow: [color[0] * 0.5, color[1] * 0.4, color[2] * 0.3] };
};

const flatAt = (place: Vec, turn = 0): Frame => turned({ ...WORLD, origin: place }, { turn });

/** A round bowl whose rim lies `deep` above its foot. */
export function bowl(foot: Vec, radius: number, deep: number, material: Material = CERAMIC): Solid[] {
  // The bowl is worked out from the rim downwards.
  const rim: Frame = { ...WORLD, origin: [foot[0], foot[1] + deep, foot[2]] };
  // The outer egg reaches down to the foot. The inner one is smaller and raised 0.4, leaving walls
  // 1 thick at the side and 1.5 at the bottom. The block then removes everything above the rim, so
  // deep must be more than 1.1 and at most twice the radius.
  const shell = carved(
    carved(
      egg(rim, [radius, deep, radius]),
      egg(moved(rim, [0, 0.4, 0]), [radius - 1, deep - 1.1, radius - 1]),
      0.3,
    ),
    block(moved(rim, [0, radius, 0]), [radius * 2, radius, radius * 2], 0.1),
    0.4,
  );
  return [
    {
      softness: 0.4,
      material,
      shapes: [shell, disc({ ...WORLD, origin: [foot[0], foot[1] + 0.5, foot[2]] }, radius * 0.45, 0.7, 0.4)],
    },
  ];
}

export function dinnerPlate(centre: Vec, radius: number, material: Material = CERAMIC): Solid[] {
  const frame: Frame = { ...WORLD, origin: centre };
  // The well's floor is at 2.9 - 1.9 = 1, in a plate 1.8 high, so food sits 1 above the centre
  // given.
  const well = disc(moved(frame, [0, 2.9, 0]), radius * 0.74, 1.9, 1.4);
  return [
    { softness: 0, material, shapes: [carved(disc(moved(frame, [0, 0.9, 0]), radius, 0.9, 0.8), well, 0.9)] },
  ];
}

/** A mug of coffee around a point, its handle to the viewer's right. */
export function mug([x, y, z]: Vec): Solid[] {
  return [
    {
      softness: 0,
      material: CERAMIC,
      shapes: [
        sleeve([x, y - 5, z], [x, y + 5, z], 3.4, 3.8, 0.4),
        ring(aimed([x + 4.4, y, z], [0, 0, 1], [0, 1, 0]), 2.8, 0.8),
      ],
    },
    {
      softness: 0,
      material: cloth('#6d4a30'),
      shapes: [disc({ ...WORLD, origin: [x, y + 5.2, z] }, 3.4, 0.4, 0.2)],
    },
  ];
}

export const crumbly = (depth: number, grain: number): Relief => ({
  depth,
  // A product of three sines, so it stays between -1 and 1. A larger grain makes finer bumps.
  height: (x, y, z) =>
    Math.sin(x * grain + 2 * Math.sin(z * grain * 0.7)) *
    Math.sin(z * grain * 1.2 + y * grain) *
    Math.sin(y * grain * 0.9 + x * grain * 0.5),
});

/** Strews small things over a round heap. */
export function strewn(
  centre: Vec,
  radius: number,
  rise: number,
  count: number,
  seed: number,
  thing: (place: Vec, turn: number, random: () => number) => Shape,
): Shape[] {
  // Each call starts its own generator, so calls don't disturb one another.
  const random = randomFrom(seed);
  // Draws are made in a fixed order: angle, height, turn, then whatever thing takes.
  return Array.from({ length: count }, (_, index) => {
    // The square root spreads pieces evenly over the area. With count 4 and radius 10 they lie
    // from 3.5 to 9.4 out, never quite at the edge.
    const out = Math.sqrt((index + 0.5) / count) * radius;
    // Radians, close to the golden angle, so neighbours in order land far apart.
    const around = index * 2.39996 + random() * 0.7;
    // Highest in the middle and falling to the edge, so radius must not be 0.
    const height = rise * (1 - (out / radius) ** 2) + random() * 0.3;
    return thing(
      [centre[0] + Math.cos(around) * out, centre[1] + height, centre[2] + Math.sin(around) * out],
      random() * 360,
      random,
    );
  });
}

/** A curled leaf of salad. */
export function leaf(place: Vec, long: number, turn: number, nod = -12): Shape {
  const frame = turned(turned({ ...WORLD, origin: place }, { turn }), { nod });
  const blade = egg(frame, [long * 0.42, 0.5, long]);
  // The ball's lowest point is 0.04 * long above the leaf's middle, so it scoops out the top and
  // leaves the ends curling up.
  return carved(blade, ball(at(frame, [0, long * 1.9, 0]), long * 1.86), 0.2);
}

export const slice = (place: Vec, radius: number, thick: number, tilt: number, turn: number): Shape =>
  disc(turned(flatAt(place, turn), { nod: tilt }), radius, thick, thick * 0.5);

/** An apple with its leaf, standing at a place. */
export const apple = ([x, y, z]: Vec): Solid[] => [
  {
    softness: 0,
    material: juicy('#d9503a', 0.2),
    shapes: [carved(ball([x, y + 5.2, z], 5.4), ball([x, y + 12.6, z], 3.2), 1.6)],
  },
  { softness: 0, material: cloth('#7a5a3a'), shapes: [limb([x, y + 9, z], [x + 0.7, y + 12.4, z], 0.45)] },
  { softness: 0, material: cloth('#6f9a4c'), shapes: [leaf([x + 3, y + 11.8, z], 2.6, 80, 16)] },
];
