/*
 * Plants and houses set on a piece of land. Callers give x and z, and the height comes from the
 * land's `on`, so the ground must exist before anything is put on it. Shapes scale with the size
 * passed in, and the seeds are derived from list position, place or a given number, which keeps
 * neighbours from looking alike.
 */
import type { Solid } from '../clay/field';
import { cloth } from '../clay/materials';
import { block, disc, limb } from '../clay/shapes';
import { at, turned, type Vec, WORLD } from '../clay/vector';
import { PLANTS } from '../palette';
import { cycled, randomFrom } from '../random';
import { type Land, tuft } from './land';
import { bush, cypress, olive, pine } from './plants';

/**
 * The size is the height for trees but the width for bushes.
 */
type Place = readonly [x: number, z: number, size: number];

export const cypresses = (ground: Land, places: readonly Place[]): Solid[] =>
  places.flatMap(([x, z, tall]) => cypress(ground.on(x, z), tall, PLANTS.pine));

/**
 * The seed mixes list position and x, so moving a tree sideways or reordering the list also
 * changes its form.
 */
export const pines = (ground: Land, places: readonly Place[]): Solid[] =>
  places.flatMap(([x, z, tall], index) => pine(ground.on(x, z), tall, PLANTS.pine, index + Math.round(x)));

export const bushes = (ground: Land, places: readonly Place[]): Solid[] =>
  places.map(([x, z, wide], index) =>
    bush(ground.on(x, z), wide, cycled(PLANTS.bushes, index), index + Math.round(x)),
  );

/** Olive trees in loose rows. */
export function grove(
  ground: Land,
  from: readonly [number, number],
  columns: number,
  rows: number,
  step: number,
  seed: number,
): Solid[] {
  const random = randomFrom(seed);
  return Array.from({ length: columns * rows }, (_, index) => {
    // Each tree strays up to a fifth of a step either way. With a step of 17 that is 3.4, so
    // neighbours in a row keep at least 10.2 between them in x.
    const x = from[0] + (index % columns) * step + (random() - 0.5) * step * 0.4;
    const z = from[1] + Math.floor(index / columns) * step * 1.5 + (random() - 0.5) * step * 0.4;
    return olive(ground.on(x, z), step * (0.75 + random() * 0.22), PLANTS.olive, seed + index);
  }).flat();
}

/** Tufts and small flowers strewn over an area. */
export function wildflowers(
  ground: Land,
  area: readonly [left: number, right: number, back: number, front: number],
  count: number,
  size: number,
  seed: number,
  clear: (x: number, z: number) => boolean = () => false,
): Solid[] {
  const random = randomFrom(seed);
  const [left, right, back, front] = area;
  const colors = ['#f6f1e2', '#f6f1e2', '#e9c65a', '#d9694a'];
  // One solid for each colour collects the heads of many flowers, so their number does not add
  // solids.
  const heads = colors.map((color): Solid => ({ softness: 0, material: cloth(color), shapes: [] }));
  const stems: Solid[] = [];
  for (let index = 0; index < count; index++) {
    const x = left + random() * (right - left);
    const z = back + random() * (front - back);
    const tall = size * (0.7 + random() * 0.6);
    // Of 16 kinds the first four match a colour, so about a quarter of the tufts bloom, half of
    // those in the colour that is listed twice.
    const kind = Math.floor(random() * 16);
    // All four draws are made before this test, so clearing a path leaves the places and sizes of
    // the other plants as they were.
    if (clear(x, z)) continue;
    const foot = ground.on(x, z);
    stems.push(tuft(foot, tall, cycled(PLANTS.grass, index), seed + index));
    if (kind < colors.length) {
      for (const [aside, high] of [
        [0, 1.15],
        [0.4, 0.95],
        [-0.45, 1],
      ] as const) {
        const head: Vec = [foot[0] + aside * tall, foot[1] + high * tall, foot[2] + tall * 0.1];
        heads[kind]?.shapes.push(
          disc(
            turned({ ...WORLD, origin: head }, { nod: 35, tilt: aside * 30 }),
            tall * 0.17,
            tall * 0.06,
            tall * 0.05,
          ),
        );
      }
    }
  }
  // Colours that no flower drew are dropped, so no solid without shapes is handed on.
  return [...stems, ...heads.filter(({ shapes }) => shapes.length > 0)];
}

/** A small stone house with a tiled roof. */
export function cottage(
  ground: Land,
  x: number,
  z: number,
  size: number,
  turn: number,
  lamps: boolean,
): Solid[] {
  const [, y] = ground.on(x, z);
  // The middle of the walls, and the frame for all other parts, which turn with it. The walls
  // reach 0.36 of the size down from here but the middle is only 0.25 up, so they sink 0.11 into
  // the ground: 1.87 for a size of 17. That hides gaps on a slope.
  const floor = turned({ ...WORLD, origin: [x, y + size * 0.25, z] }, { turn });
  // The two slabs mirror each other. Their middles lie 0.22 from the ridge, while half a tilted
  // slab covers about 0.27, so they overlap at the top and leave no slit.
  const roof = (side: 1 | -1) =>
    block(
      turned({ ...floor, origin: at(floor, [0, size * 0.43, side * size * 0.22]) }, { nod: side * 27 }),
      [size * 0.62, size * 0.035, size * 0.3],
      size * 0.02,
    );
  return [
    {
      softness: 0,
      material: cloth('#efe4d0'),
      shapes: [
        block(floor, [size * 0.54, size * 0.36, size * 0.4], size * 0.02),
        block(
          { ...floor, origin: at(floor, [0, size * 0.3, 0]) },
          [size * 0.54, size * 0.18, size * 0.16],
          size * 0.02,
        ),
      ],
    },
    { softness: 0, material: cloth('#c97a55'), shapes: [roof(1), roof(-1)] },
    {
      softness: 0,
      material: lamps ? { color: [0.2, 0.12, 0.05], shine: [0.85, 0.42, 0.13] } : cloth('#5f8f86'),
      shapes: [
        block(
          { ...floor, origin: at(floor, [-size * 0.2, -size * 0.06, size * 0.4]) },
          [size * 0.08, size * 0.17, size * 0.02],
          0.1,
        ),
        block(
          { ...floor, origin: at(floor, [size * 0.2, 0, size * 0.4]) },
          [size * 0.07, size * 0.08, size * 0.02],
          0.1,
        ),
      ],
    },
    {
      softness: 0,
      material: cloth('#d8c9ad'),
      shapes: [
        limb(at(floor, [size * 0.34, size * 0.4, 0]), at(floor, [size * 0.34, size * 0.68, 0]), size * 0.05),
      ],
    },
  ];
}
