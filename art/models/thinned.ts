/*
 * Lowers the triangle count of a surface by merging the two ends of an edge, cheapest first. Each
 * point gets a weighted sum of the planes of its triangles, and from these sums every merge on the
 * heap gets its price. Points, corners, sums and ages change in place as merges go on; outdated
 * heap entries stay and are dropped when they come up. At the end the survivors are numbered anew,
 * with their former numbers beside them.
 */
import type { Surface } from './surface';

/** The squared distance to the planes around a point: a symmetric matrix of ten numbers. */
type Planes = Float64Array;

/**
 * A merge on offer: `to` would vanish into `from`, which moves to `place`. `age` is the sum of
 * both ends' ages at the time of the offer.
 */
type Crease = { from: number; to: number; cost: number; place: [number, number, number]; age: number };

/** A surface with the number that each of its points had before. */
export type Thinned = Surface & { former: number[] };

const SIDES = [
  [0, 1],
  [1, 2],
  [2, 0],
] as const;

/**
 * The same surface with fewer triangles: again and again the edge goes whose loss changes it least. Points with a
 * higher weight count as if they were so much larger, and keep more of their triangles.
 */
export function thinned(
  surface: Surface,
  most: number,
  weightOf: (point: number) => number = () => 1,
): Thinned {
  const points = Float64Array.from(surface.points);
  const triangles = Int32Array.from(surface.triangles);
  const count = points.length / 3;
  const planes: Planes[] = Array.from({ length: count }, () => new Float64Array(10));
  const around: Set<number>[] = Array.from({ length: count }, () => new Set());
  const ages = new Int32Array(count);
  const corner = (triangle: number, side: number) => triangles[triangle * 3 + side] ?? 0;
  let left = triangles.length / 3;

  for (let triangle = 0; triangle < left; triangle++) {
    const [nx, ny, nz, size] = normalOf(
      points,
      corner(triangle, 0),
      corner(triangle, 1),
      corner(triangle, 2),
    );
    for (const side of [0, 1, 2]) {
      const point = corner(triangle, side);
      around[point]?.add(triangle);
      const away = -(
        nx * (points[point * 3] ?? 0) +
        ny * (points[point * 3 + 1] ?? 0) +
        nz * (points[point * 3 + 2] ?? 0)
      );
      // A large triangle pulls harder than a small one, and the same triangle may count
      // differently at each corner, because the weight belongs to the point.
      addPlane(planes[point], nx, ny, nz, away, size * weightOf(point));
    }
  }

  const heap: Crease[] = [];
  const offer = (from: number, to: number) => {
    const sum = new Float64Array(10);
    for (let at = 0; at < 10; at++) sum[at] = (planes[from]?.[at] ?? 0) + (planes[to]?.[at] ?? 0);
    const [place, cost] = bestPlace(sum, points, from, to);
    push(heap, { from, to, cost, place, age: (ages[from] ?? 0) + (ages[to] ?? 0) });
  };
  const neighbours = (point: number) => {
    const found = new Set<number>();
    for (const triangle of around[point] ?? [])
      for (const side of [0, 1, 2]) found.add(corner(triangle, side));
    found.delete(point);
    return found;
  };
  // Neighbouring triangles that wind the same way run along their shared edge in opposite
  // directions, so only one of them offers it: of 3 to 7 and 7 to 3, the first.
  for (let triangle = 0; triangle < left; triangle++)
    for (const [a, b] of SIDES)
      if (corner(triangle, a) < corner(triangle, b)) offer(corner(triangle, a), corner(triangle, b));

  // Removed triangles keep their slot, so that the triangle numbers in `around` stay valid.
  const gone = new Uint8Array(triangles.length / 3);
  /** Whether a triangle of a point would turn over or collapse if the point moved. */
  const breaks = (point: number, other: number, [x, y, z]: readonly [number, number, number]) => {
    for (const triangle of around[point] ?? []) {
      const corners = [corner(triangle, 0), corner(triangle, 1), corner(triangle, 2)];
      // A triangle with both ends of the edge vanishes in the merge, so its shape does not matter.
      if (corners.includes(other)) continue;
      const [ax, ay, az] = normalOf(points, corners[0] ?? 0, corners[1] ?? 0, corners[2] ?? 0);
      const kept = [points[point * 3] ?? 0, points[point * 3 + 1] ?? 0, points[point * 3 + 2] ?? 0];
      // The point is moved only for this measurement and put back at once, since the merge may
      // still be refused.
      points.set([x, y, z], point * 3);
      const [bx, by, bz, size] = normalOf(points, corners[0] ?? 0, corners[1] ?? 0, corners[2] ?? 0);
      points.set(kept, point * 3);
      // A dot product under 0.3 means the triangle would tilt by more than about 72 degrees.
      if (size < 1e-7 || ax * bx + ay * by + az * bz < 0.3) return true;
    }
    return false;
  };

  // A merge inside a closed surface removes two triangles, so the count can end one below `most`:
  // 101 becomes 99 for a limit of 100. It stays above the limit if the heap runs out first.
  while (left > most) {
    const next = pop(heap);
    if (!next) break;
    const { from, to, place, age } = next;
    // Any merge at either end since the offer has changed the sum of ages, so the stored place and
    // cost no longer hold.
    if (age !== (ages[from] ?? 0) + (ages[to] ?? 0) || !around[from]?.size || !around[to]?.size) continue;
    const [ofFrom, ofTo] = [neighbours(from), neighbours(to)];
    // More than two common neighbours would pinch the surface together.
    if (!ofFrom.has(to) || [...ofFrom].filter((point) => ofTo.has(point)).length > 2) continue;
    if (breaks(from, to, place) || breaks(to, from, place)) continue;

    points.set(place, from * 3);
    // The survivor inherits the planes of both points, so later costs still measure against the
    // planes of the surface as it came in.
    for (let at = 0; at < 10; at++) {
      const own = planes[from];
      if (own) own[at] = (own[at] ?? 0) + (planes[to]?.[at] ?? 0);
    }
    for (const triangle of around[to] ?? []) {
      if (around[from]?.has(triangle)) {
        gone[triangle] = 1;
        left -= 1;
        for (const side of [0, 1, 2]) around[corner(triangle, side)]?.delete(triangle);
      } else {
        for (const side of [0, 1, 2])
          if (corner(triangle, side) === to) triangles[triangle * 3 + side] = from;
        around[from]?.add(triangle);
      }
    }
    around[to]?.clear();
    // The new age voids the old offers of `from`. It must rise before the fresh offers below,
    // which store it.
    ages[from] = (ages[from] ?? 0) + 1;
    ages[to] = -1e6;
    for (const point of neighbours(from)) offer(from, point);
  }
  return packed(points, triangles, gone);
}

function packed(points: Float64Array, triangles: Int32Array, gone: Uint8Array): Thinned {
  const places = new Map<number, number>();
  const result: Thinned = { points: [], triangles: [], former: [] };
  // Points are numbered in order of first use, and those without a triangle drop out. Corners 7,
  // 2, 9 become 0, 1, 2, with `former` starting 7, 2, 9.
  triangles.forEach((point, at) => {
    if (gone[Math.floor(at / 3)]) return;
    let place = places.get(point);
    if (place === undefined) {
      place = places.size;
      places.set(point, place);
      result.former.push(point);
      result.points.push(...points.slice(point * 3, point * 3 + 3));
    }
    result.triangles.push(place);
  });
  return result;
}

/** The direction that a triangle faces, and its size. */
export function normalOf(
  points: ArrayLike<number>,
  a: number,
  b: number,
  c: number,
): [x: number, y: number, z: number, size: number] {
  // The cross product of two sides gives the direction, and half its length the area. Corners
  // (0,0,0), (2,0,0), (0,2,0) give (0,0,4), hence direction (0,0,1) and size 2. A triangle without
  // area gives zeros, so it adds nothing to the plane sums.
  const side = (to: number, axis: number) => (points[to * 3 + axis] ?? 0) - (points[a * 3 + axis] ?? 0);
  const x = side(b, 1) * side(c, 2) - side(b, 2) * side(c, 1);
  const y = side(b, 2) * side(c, 0) - side(b, 0) * side(c, 2);
  const z = side(b, 0) * side(c, 1) - side(b, 1) * side(c, 0);
  const size = Math.hypot(x, y, z);
  return size < 1e-12 ? [0, 0, 0, 0] : [x / size, y / size, z / size, size / 2];
}

/**
 * Adds one weighted plane. Only half of the symmetric matrix is stored, row by row, and
 * `bestPlace` relies on this order and doubles the mixed terms.
 */
function addPlane(sum: Planes | undefined, a: number, b: number, c: number, d: number, weight: number): void {
  const products = [a * a, a * b, a * c, a * d, b * b, b * c, b * d, c * c, c * d, d * d];
  products.forEach((product, at) => {
    if (sum) sum[at] = (sum[at] ?? 0) + product * weight;
  });
}

/** Where the point that takes the place of an edge lies best, and what it costs. */
function bestPlace(
  planes: Planes,
  points: Float64Array,
  from: number,
  to: number,
): [place: [number, number, number], cost: number] {
  const [aa = 0, ab = 0, ac = 0, ad = 0, bb = 0, bc = 0, bd = 0, cc = 0, cd = 0, dd = 0] = planes;
  const cost = ([x, y, z]: readonly [number, number, number]) =>
    aa * x * x +
    2 * ab * x * y +
    2 * ac * x * z +
    2 * ad * x +
    bb * y * y +
    2 * bc * y * z +
    2 * bd * y +
    cc * z * z +
    2 * cd * z +
    dd;
  const end = (point: number): [number, number, number] => [
    points[point * 3] ?? 0,
    points[point * 3 + 1] ?? 0,
    points[point * 3 + 2] ?? 0,
  ];
  const [a, b] = [end(from), end(to)];
  const middle: [number, number, number] = [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2, (a[2] + b[2]) / 2];
  const long = Math.hypot(a[0] - b[0], a[1] - b[1], a[2] - b[2]);
  const places = [a, b, middle];
  const size = aa * (bb * cc - bc * bc) - ab * (ab * cc - bc * ac) + ac * (ab * bc - bb * ac);
  // On flat or evenly creased ground many places cost the same and the determinant is near zero.
  // The cube of the trace scales with the weights as the determinant does, so the test does not
  // depend on triangle size.
  if (Math.abs(size) > 1e-6 * (aa + bb + cc) ** 3) {
    // Cramer's rule for the point where the cost has its minimum.
    const x = -(ad * (bb * cc - bc * bc) - ab * (bd * cc - bc * cd) + ac * (bd * bc - bb * cd)) / size;
    const y = -(aa * (bd * cc - bc * cd) - ad * (ab * cc - bc * ac) + ac * (ab * cd - bd * ac)) / size;
    const z = -(aa * (bb * cd - bd * bc) - ab * (ab * cd - bd * ac) + ad * (ab * bc - bb * ac)) / size;
    // Nearly parallel planes can meet far away, so a solution farther from the middle than the
    // edge is long is left out.
    if (Math.hypot(x - middle[0], y - middle[1], z - middle[2]) < long) places.push([x, y, z]);
  }
  let [best, least] = [middle, Number.POSITIVE_INFINITY];
  for (const place of places) {
    const own = cost(place);
    if (own < least) [best, least] = [place, own];
  }
  // Among equals the shorter edge goes first, so that triangles stay well shaped.
  return [best, Math.max(least, 0) + 1e-4 * long * long];
}

/**
 * Moves costlier entries down from the free slot at the end until the new one fits, which keeps
 * the cheapest at index 0.
 */
function push(heap: Crease[], crease: Crease): void {
  let at = heap.length;
  while (at > 0) {
    const above = (at - 1) >> 1;
    const other = heap[above];
    if (!other || other.cost <= crease.cost) break;
    heap[at] = other;
    at = above;
  }
  heap[at] = crease;
}

/**
 * Takes the cheapest entry, then lets the last one sink from the top, with the cheaper child
 * moving up at each step. An empty heap gives undefined.
 */
function pop(heap: Crease[]): Crease | undefined {
  const [first] = heap;
  const last = heap.pop();
  if (!last || heap.length === 0) return first;
  let at = 0;
  for (;;) {
    let below = 2 * at + 1;
    const right = heap[below + 1];
    if (right && right.cost < (heap[below]?.cost ?? 0)) below += 1;
    const other = heap[below];
    if (!other || other.cost >= last.cost) break;
    heap[at] = other;
    at = below;
  }
  heap[at] = last;
  return first;
}
