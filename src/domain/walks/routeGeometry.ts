/** A point of the way. What comes from the health store may lack time and accuracy. */
export interface RoutePoint {
  latitude: number;
  longitude: number;
  /** In metres. */
  accuracy?: number;
  /** Epoch milliseconds. */
  at?: number;
}

export type RouteFix = Required<RoutePoint>;

const MOST_INACCURATE_M = 50;
const SHORTEST_STEP_M = 5;
const MOST_POINTS = 600;
const GAP_MS = 60_000;
const JUMP_M = 150;
const EARTH_DIAMETER_M = 12_742_000;

export const radians = (degrees: number): number => (degrees * Math.PI) / 180;

export function metresBetween(a: RoutePoint, b: RoutePoint): number {
  const up = Math.sin(radians(b.latitude - a.latitude) / 2) ** 2;
  const along = Math.sin(radians(b.longitude - a.longitude) / 2) ** 2;
  const h = up + Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * along;
  return EARTH_DIAMETER_M * Math.asin(Math.min(1, Math.sqrt(h)));
}

/** How far apart two points are, 1 being the most over which a line is drawn. */
const stretchBetween = (from: RoutePoint, to: RoutePoint): number =>
  Math.max(
    metresBetween(from, to) / JUMP_M,
    from.at === undefined || to.at === undefined ? 0 : (to.at - from.at) / GAP_MS,
  );

/** By which share a way may become shorter where a point is left out. */
const LEAST_LOSS = 0.002;

/**
 * Fewer points, and the same way: none is left out at a corner, nor where the line would be torn then. One that is long and
 * winding grows on, since its length is told by its points.
 */
function thinned(points: readonly RoutePoint[]): RoutePoint[] {
  const kept: RoutePoint[] = [];
  let wasLeftOut = true;
  for (const [place, point] of points.entries()) {
    const [last, next] = [kept.at(-1), points[place + 1]];
    const over = last && next ? metresBetween(last, point) + metresBetween(point, next) : 0;
    wasLeftOut =
      !wasLeftOut &&
      last !== undefined &&
      next !== undefined &&
      stretchBetween(last, next) <= 1 &&
      over - metresBetween(last, next) < over * LEAST_LOSS;
    if (!wasLeftOut) kept.push(point);
  }
  return kept;
}

/** A tenth of a metre is more than the sky tells, and the whole way is written at each step. */
const written = (degrees: number): number => Math.round(degrees * 1e6) / 1e6;

/** Metres a second. Nobody is faster, on foot or on wheels. */
const FASTEST = 25;

const speedBetween = (from: RoutePoint, to: RouteFix): number =>
  metresBetween(from, to) / (Math.max(1, to.at - (from.at ?? 0)) / 1000);

/**
 * The points onto which a fix may follow, null for one that can't be true. Of two between which nobody gets in their time,
 * that one is wrong to which it was further from the way before.
 */
function believable(points: readonly RoutePoint[], fix: RouteFix): readonly RoutePoint[] | null {
  const [before, last] = [points.at(-2), points.at(-1)];
  // No line is drawn over a longer jump.
  if (!last || metresBetween(last, fix) > JUMP_M || speedBetween(last, fix) <= FASTEST) return points;
  if (before && metresBetween(before, last) <= metresBetween(before, fix)) return null;
  return points.slice(0, -1);
}

/** Adds a fix that is precise, new and a step away; else answers the same points. */
export function acceptFix(
  points: readonly RoutePoint[],
  fix: RouteFix,
  notBefore = 0,
): readonly RoutePoint[] {
  const { accuracy, at, latitude, longitude } = fix;
  if (accuracy < 0 || accuracy > MOST_INACCURATE_M || at < notBefore) return points;
  const before = believable(points, fix);
  const last = before?.at(-1);
  if (!before || (last && metresBetween(last, fix) < SHORTEST_STEP_M)) return before ?? points;
  const point = {
    accuracy: Math.round(accuracy),
    at,
    latitude: written(latitude),
    longitude: written(longitude),
  };
  const longer = [...before, point];
  // One that grows on isn't tried at each step.
  return longer.length > MOST_POINTS && longer.length % 100 === 1 ? thinned(longer) : longer;
}

/** The pieces of a way that were really gone: no line is drawn over a gap in time or a jump. */
export function routeSegments(points: readonly RoutePoint[]): RoutePoint[][] {
  const segments: RoutePoint[][] = [];
  for (const [place, point] of points.entries()) {
    const previous = points[place - 1];
    const isTorn = !previous || stretchBetween(previous, point) > 1;
    if (isTorn) segments.push([point]);
    else segments.at(-1)?.push(point);
  }
  return segments.filter(({ length }) => length > 1);
}
