/*
 * Turns a height function into ground that can be drawn and built upon, and supplies hills, crags,
 * meadow colours, walls and grass for it. `land` wraps the given function in a grid that remembers
 * heights, finds the highest ground, and hands out both a distance for the renderer and `on` for
 * placing things. Both read the same smoothed heights, so what is set on the ground meets the
 * surface that is drawn.
 */
import type { Relief, Solid } from '../clay/field';
import { cloth, rgb } from '../clay/materials';
import { type Material, mixed, type Rgb } from '../clay/render';
import { block, limb } from '../clay/shapes';
import { turned, type Vec, WORLD } from '../clay/vector';
import { planeNoiseFrom, randomFrom } from '../random';

export type Height = (x: number, z: number) => number;

/** A piece of country: its ground, and the point of the ground under a place. */
export type Land = { solid: Solid; on: (x: number, z: number) => Vec };

/**
 * Bounds both the search for the highest ground and the reach of the shape, so the two stay in
 * step.
 */
const REACH = 430;

/** Ground of a given height at every place; `steep` is the tangent of its steepest slope. */
export function land(height: Height, material: Material, steep = 1, relief?: Relief): Land {
  // The gap straight up is longer than the way to a slope, so it is scaled by the cosine of the
  // steepest one: 0.71 for a tangent of 1, 0.64 for 1.2. If `steep` is set too low, the distance
  // comes out too long and a ray may step through the ground.
  const slower = 1 / Math.hypot(1, steep);
  const surveyed = survey(height);
  const peak = highest(surveyed);
  return {
    solid: {
      softness: 0,
      material,
      relief,
      shapes: [
        {
          // Well above the peak the gap to the peak is enough and spares nine grid lookups. This
          // holds only while no ground rises above `peak`.
          distance: (x, y, z) => (y > peak + 6 ? y - peak : (y - surveyed(x, z)) * slower),
          centre: [0, 0, 0],
          reach: REACH,
        },
      ],
    },
    on: (x, z) => [x, surveyed(x, z), z],
  };
}

/** The highest ground around, above which a ray need not ask for more. */
function highest(height: Height): number {
  let peak = -REACH;
  for (let x = -REACH; x <= REACH; x += 12) {
    for (let z = -REACH; z <= REACH; z += 12) peak = Math.max(peak, height(x, z));
  }
  // Samples lie 12 apart, so a crest may fall between them; the 2 makes up for a little of that.
  return peak + 2;
}

const STEP = 1.5;
/**
 * Must stay a power of two, as `cornerHeight` wraps with a bit mask. The grid spans 1024 * 1.5 =
 * 1536 units, and places that far apart share a corner, so ground in use has to fit within it.
 */
const SIDE = 1024;

/** The same heights, measured once at the corners of a grid and smoothly joined, as rays ask for them a million times. */
function survey(height: Height): Height {
  // NaN marks a corner not yet measured, since 0 is a proper height. Each land holds its own grid
  // of 4 MiB, and its height function must give the same answer each time.
  const known = new Float32Array(SIDE * SIDE).fill(Number.NaN);
  return (x, z) => {
    const column = Math.round(x / STEP);
    const row = Math.round(z / STEP);
    const across = x / STEP - column;
    const down = z / STEP - row;
    // Weights for three rows that add up to 1 and change without a jump or a kink. At z 3.6 the
    // nearest row is 2 and `down` is 0.4, which gives 0.005, 0.59 and 0.405. The result is an
    // average, so sharp points are slightly rounded.
    const back = 0.5 * (0.5 - down) ** 2;
    const front = 0.5 * (0.5 + down) ** 2;
    return (
      back * rowHeight(known, height, column, row - 1, across) +
      (1 - back - front) * rowHeight(known, height, column, row, across) +
      front * rowHeight(known, height, column, row + 1, across)
    );
  };
}

function rowHeight(known: Float32Array, height: Height, column: number, row: number, across: number): number {
  const left = 0.5 * (0.5 - across) ** 2;
  const right = 0.5 * (0.5 + across) ** 2;
  return (
    left * cornerHeight(known, height, column - 1, row) +
    (1 - left - right) * cornerHeight(known, height, column, row) +
    right * cornerHeight(known, height, column + 1, row)
  );
}

function cornerHeight(known: Float32Array, height: Height, column: number, row: number): number {
  // The mask also wraps negative corners: -1 becomes 1023. The row fills the bits above the lowest
  // ten, so the column can be joined with OR.
  const index = ((row & (SIDE - 1)) * SIDE) | (column & (SIDE - 1));
  const found = known[index] ?? Number.NaN;
  if (!Number.isNaN(found)) return found;
  const measured = height(column * STEP, row * STEP);
  known[index] = measured;
  return measured;
}

const smooth = (part: number): number => {
  // Without the clamp the curve would turn back outside 0 to 1. Within it, 0.25 gives 0.16 and 0.5
  // gives 0.5.
  const clamped = Math.min(Math.max(part, 0), 1);
  return clamped * clamped * (3 - 2 * clamped);
};

/** A round hill. */
export const knoll =
  (x: number, z: number, tall: number, wide: number, deep = wide): Height =>
  (px, pz) =>
    tall * Math.exp(-(((px - x) / wide) ** 2) - ((pz - z) / deep) ** 2);

/**
 * Slopes can add up too, which matters for the `steep` given to `land`. A knoll alone is at most
 * about 0.86 * tall / wide steep.
 */
export const sum =
  (...heights: Height[]): Height =>
  (x, z) =>
    heights.reduce((total, height) => total + height(x, z), 0);

/** Rugged country with sharp crests, for mountains far away. */
export function crags(seed: number, tall: number, wide: number): Height {
  const noise = planeNoiseFrom(seed);
  return (x, z) => {
    let total = 0;
    let size = 1;
    for (let layer = 0; layer < 4; layer++) {
      const step = 2 ** layer / wide;
      // Folding the noise at zero makes the crests sharp. The four layers weigh 1, 0.42, 0.18 and
      // 0.07, together 1.67, so with the 0.6 below the tops stay at about `tall`.
      total += size * (1 - Math.abs(noise(x * step + layer * 17, z * step + layer * 5)) * 2);
      size *= 0.42;
    }
    return total * tall * 0.6;
  };
}

/** Meadow colours that run into each other, with a trodden path where one is given. */
export function meadow(
  colors: readonly [string, string, string],
  seed: number,
  path?: { color: string; at: (z: number) => number; wide: number },
): Material {
  const [low, middle, high] = colors.map(rgb) as [Rgb, Rgb, Rgb];
  const trodden = path ? rgb(path.color) : middle;
  const noise = planeNoiseFrom(seed);
  return {
    color: middle,
    paint: ([x, , z]) => {
      const tone = noise(x * 0.018, z * 0.03) + 0.35 * noise(x * 0.09, z * 0.12);
      // Both branches start from the middle colour at tone 0, so no seam shows.
      const grass = tone > 0 ? mixed(middle, high, smooth(tone)) : mixed(middle, low, smooth(-tone));
      if (!path) return grass;
      // The distance from the path is measured along x, with noise to fray the edge. For a width
      // of 10 the path is full up to 10, half grass at 12.5 and gone at 15.
      const aside = Math.abs(x - path.at(z)) + 1.6 * noise(x * 0.2, z * 0.2);
      return mixed(trodden, grass, smooth((aside - path.wide) / (path.wide * 0.5)));
    },
  };
}

/** A dry stone wall between two places. */
export function stoneWall(
  ground: Land,
  from: readonly [number, number],
  to: readonly [number, number],
  tall: number,
  colors: readonly string[],
  seed: number,
): Solid[] {
  const random = randomFrom(seed);
  // The two places must differ, as `part` divides by this length.
  const long = Math.hypot(to[0] - from[0], to[1] - from[1]);
  const turn = (-Math.atan2(to[1] - from[1], to[0] - from[0]) * 180) / Math.PI;
  const rows = 3;
  const row = tall / rows;
  const byColor = colors.map((color): Solid => ({ softness: 0, material: cloth(color), shapes: [] }));
  for (let layer = 0; layer < rows; layer++) {
    // Each layer starts up to one row before the wall, so the upright joints do not line up.
    let way = -random() * row;
    while (way < long) {
      const wide = row * (1.2 + random() * 1.3);
      const part = (way + wide / 2) / long;
      const x = from[0] + (to[0] - from[0]) * part;
      const z = from[1] + (to[1] - from[1]) * part;
      const [, y] = ground.on(x, z);
      const stone = turned(
        {
          ...WORLD,
          origin: [x, y + row * (layer + 0.4) + random() * 0.1 * row, z + (random() - 0.5) * row * 0.3],
        },
        { turn, tilt: (random() - 0.5) * 7 },
      );
      byColor[Math.floor(random() * colors.length)]?.shapes.push(
        block(stone, [wide * 0.5, row * 0.54, row * 0.8], row * 0.24),
      );
      // A step slightly shorter than the stone makes neighbours overlap. Stones are also 1.08 rows
      // tall, which closes the gaps between layers.
      way += wide * 0.97;
    }
  }
  return byColor;
}

/** Blades of grass that lean apart. */
export function tuft(foot: Vec, tall: number, color: string, seed: number): Solid {
  const random = randomFrom(seed);
  return {
    softness: 0,
    material: cloth(color),
    shapes: Array.from({ length: 7 }, () => {
      const lean = (random() - 0.5) * tall * 0.9;
      // The root takes 0.3 of the lean and the tip the other 0.7, so blades spread from a narrow
      // foot. Starting 0.2 below the ground hides the cut end.
      const root: Vec = [foot[0] + lean * 0.3, foot[1] - 0.2, foot[2] + (random() - 0.5) * tall * 0.3];
      return limb(
        root,
        [root[0] + lean * 0.7, foot[1] + tall * (0.6 + random() * 0.4), root[2]],
        tall * 0.05,
        tall * 0.012,
      );
    }),
  };
}
