import { Field, type Solid } from '../clay/field';
import { length, subtract, type Vec } from '../clay/vector';

/** Triangles over shared points: three coordinates a point, three points a triangle. */
export type Surface = { points: number[]; triangles: number[] };

export type Distance = (x: number, y: number, z: number) => number;

const known = new WeakMap<Solid, Distance>();

/** The distance to a solid without the fine pattern on it. */
export function smoothly(solid: Solid): Distance {
  const found = known.get(solid);
  if (found) return found;
  const plain: Solid = { ...solid, relief: undefined };
  const field = new Field(plain.shapes.map((shape) => ({ solid: plain, shape })));
  const distance: Distance = (x, y, z) => field.distance(x, y, z);
  known.set(solid, distance);
  return distance;
}

/** The skin of a solid as a fine, even net of triangles whose points lie on it. */
export function surfaceOf(solid: Solid, cell: number): Surface {
  const distance = smoothly(solid);
  const { low, across } = cubeAround(solid, cell);
  const [ox, oy, oz] = low;
  const at = (i: number, j: number, k: number) => i + across * (j + across * k);

  const heights = new Map<number, number>();
  const isInside = (i: number, j: number, k: number): boolean => {
    const index = at(i, j, k);
    let height = heights.get(index);
    if (height === undefined) {
      height = distance(ox + i * cell, oy + j * cell, oz + k * cell);
      heights.set(index, height);
    }
    return height < 0;
  };

  const points: number[] = [];
  const triangles: number[] = [];
  const places = new Map<number, number>();
  /** The point of a cell that the surface crosses, pulled onto the surface. */
  const pointIn = (i: number, j: number, k: number): number => {
    const index = at(i, j, k);
    let place = places.get(index);
    if (place === undefined) {
      place = places.size;
      places.set(index, place);
      const middle: Vec = [ox + (i + 0.5) * cell, oy + (j + 0.5) * cell, oz + (k + 0.5) * cell];
      points.push(...settled(distance, middle, cell));
    }
    return place;
  };
  const quad = (a: number, b: number, c: number, d: number, turned: boolean) =>
    turned ? triangles.push(a, c, b, a, d, c) : triangles.push(a, b, c, a, c, d);
  /** Where the surface passes between two neighbouring corners, the four cells around them share a quad. */
  const look = (i: number, j: number, k: number) => {
    const inside = isInside(i, j, k);
    if (inside !== isInside(i + 1, j, k))
      quad(pointIn(i, j - 1, k - 1), pointIn(i, j, k - 1), pointIn(i, j, k), pointIn(i, j - 1, k), !inside);
    if (inside !== isInside(i, j + 1, k))
      quad(pointIn(i - 1, j, k - 1), pointIn(i - 1, j, k), pointIn(i, j, k), pointIn(i, j, k - 1), !inside);
    if (inside !== isInside(i, j, k + 1))
      quad(pointIn(i - 1, j - 1, k), pointIn(i, j - 1, k), pointIn(i, j, k), pointIn(i - 1, j, k), !inside);
  };

  /** Looks into a cube of cells, and only into those parts of it that the surface may cross. */
  const search = (i: number, j: number, k: number, size: number): void => {
    if (size === 1) {
      look(i, j, k);
      return;
    }
    const half = (size * cell) / 2;
    const gap = distance(ox + i * cell + half, oy + j * cell + half, oz + k * cell + half);
    if (Math.abs(gap) > half * 2.2 + cell) return;
    const part = size / 2;
    for (const a of [0, part])
      for (const b of [0, part]) for (const c of [0, part]) search(i + a, j + b, k + c, part);
  };
  search(0, 0, 0, across);
  return { points, triangles };
}

/** A cube around a solid, whose side is a power of two in cells. */
function cubeAround({ shapes, softness }: Solid, cell: number): { low: Vec; across: number } {
  const edge = softness + 2 * cell;
  const lows = ([0, 1, 2] as const).map((axis) =>
    Math.min(...shapes.map(({ centre, reach }) => centre[axis] - reach - edge)),
  );
  const sizes = ([0, 1, 2] as const).map(
    (axis) => Math.max(...shapes.map(({ centre, reach }) => centre[axis] + reach + edge)) - (lows[axis] ?? 0),
  );
  const [x = 0, y = 0, z = 0] = lows;
  return { low: [x, y, z], across: 2 ** Math.ceil(Math.log2(Math.max(...sizes) / cell)) };
}

/** The direction in which the distance grows: out of the surface. */
export function slopeAt(distance: Distance, [x, y, z]: Vec, step: number): Vec {
  return [
    (distance(x + step, y, z) - distance(x - step, y, z)) / (2 * step),
    (distance(x, y + step, z) - distance(x, y - step, z)) / (2 * step),
    (distance(x, y, z + step) - distance(x, y, z - step)) / (2 * step),
  ];
}

/** A point pulled onto the surface, never farther than it may go. */
export function settled(distance: Distance, from: Vec, reach: number): Vec {
  let place = from;
  for (let round = 0; round < 4; round++) {
    const gap = distance(...place);
    const slope = slopeAt(distance, place, reach * 0.1);
    const steep = slope[0] ** 2 + slope[1] ** 2 + slope[2] ** 2;
    if (Math.abs(gap) < 1e-3 || steep < 1e-6) break;
    const next: Vec = [
      place[0] - (slope[0] * gap) / steep,
      place[1] - (slope[1] * gap) / steep,
      place[2] - (slope[2] * gap) / steep,
    ];
    if (length(subtract(next, from)) > reach) break;
    place = next;
  }
  return place;
}
