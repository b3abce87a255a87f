import { metresBetween, type RoutePoint, routeSegments } from './routeGeometry';

// A phone that lies still sees itself wander. What it draws while somebody waits at a light is one point of the way.

const WINDOW_MS = 60_000;
const SHORTEST_STOP_MS = 48_000;
const FEWEST_POINTS = 4;
const RADIUS_M = 35;
const SHARE_IN_RADIUS = 0.8;
const MOST_DRIFT_M = 15;

function centreOf(points: readonly RoutePoint[]): RoutePoint {
  const mean = (of: 'latitude' | 'longitude') =>
    points.reduce((sum, point) => sum + point[of], 0) / points.length;
  return { latitude: mean('latitude'), longitude: mean('longitude') };
}

function holdsStill(points: readonly RoutePoint[]): boolean {
  // First what costs less: it is asked at each point of a long way, each time that grows.
  const half = Math.floor(points.length / 2);
  const [before, after] = [centreOf(points.slice(0, half)), centreOf(points.slice(half))];
  if (!(metresBetween(before, after) <= MOST_DRIFT_M)) return false;
  const centre = centreOf(points);
  const near = points.filter((point) => metresBetween(centre, point) <= RADIUS_M);
  return near.length >= points.length * SHARE_IN_RADIUS;
}

/** The points of the minute that begins with one of them. */
function minuteFrom(points: readonly RoutePoint[], first: number): readonly RoutePoint[] {
  const start = points[first]?.at;
  if (start === undefined) return [];
  let end = first;
  while ((points[end]?.at ?? Number.POSITIVE_INFINITY) <= start + WINDOW_MS) end += 1;
  return points.slice(first, end);
}

function isStop(minute: readonly RoutePoint[]): boolean {
  const lasted = (minute.at(-1)?.at ?? 0) - (minute[0]?.at ?? 0);
  return lasted >= SHORTEST_STOP_MS && minute.length >= FEWEST_POINTS && holdsStill(minute);
}

function nearestToCentre(points: readonly RoutePoint[]): RoutePoint[] {
  const centre = centreOf(points);
  const distances = points.map((point) => metresBetween(centre, point));
  return points.slice(distances.indexOf(Math.min(...distances))).slice(0, 1);
}

/** The points at which the trainee stood. */
function stopsIn(points: readonly RoutePoint[]): ReadonlySet<RoutePoint> {
  const stood = new Set<RoutePoint>();
  for (const place of points.keys()) {
    const minute = minuteFrom(points, place);
    if (isStop(minute)) for (const point of minute) stood.add(point);
  }
  return stood;
}

/** Makes one point of each stretch in which the trainee stood. */
export function collapseStops(points: readonly RoutePoint[], stood = stopsIn(points)): RoutePoint[] {
  const collapsed: RoutePoint[] = [];
  let run: RoutePoint[] = [];
  const endRun = () => {
    if (run.length > 0) collapsed.push(...(holdsStill(run) ? nearestToCentre(run) : run));
    run = [];
  };
  for (const point of points) {
    if (stood.has(point)) {
      run.push(point);
      continue;
    }
    endRun();
    collapsed.push(point);
  }
  endRun();
  return collapsed;
}

type Line = RoutePoint[][];

/**
 * What is finished of a way that grows: the line up to a point at which the trainee was moving, more than a minute ago. None
 * that comes later makes that part of a stop.
 */
let finished: { place: number; point: RoutePoint; line: Line } | null = null;

const isSamePoint = (one: RoutePoint | undefined, other: RoutePoint): boolean =>
  one?.at === other.at && one?.latitude === other.latitude && one?.longitude === other.longitude;

function workOut(points: readonly RoutePoint[]): Line {
  const done = finished && isSamePoint(points[finished.place], finished.point) ? finished : null;
  const rest = points.slice(done?.place);
  const line = done ? [...done.line] : [];
  const now = points.at(-1)?.at ?? 0;
  for (const segment of routeSegments(rest)) {
    const stood = stopsIn(segment);
    const piece = collapseStops(segment, stood);
    const begun = done && segment[0] === rest[0] ? line.pop() : undefined;
    const whole = begun ? [...begun.slice(0, -1), ...piece] : piece;
    line.push(whole);
    const point = segment.findLast(
      (one) => one.at !== undefined && one.at < now - WINDOW_MS && !stood.has(one),
    );
    if (!point) continue;
    const upToIt = whole.slice(0, whole.lastIndexOf(point) + 1);
    finished = { place: points.lastIndexOf(point), point, line: [...line.slice(0, -1), upToIt] };
  }
  return line.filter(({ length }) => length > 1);
}

const known = new WeakMap<readonly RoutePoint[], Line>();

/** The way that was gone, in pieces that are drawn and measured. */
export function routeLine(points: readonly RoutePoint[]): Line {
  const line = known.get(points) ?? workOut(points);
  known.set(points, line);
  return line;
}

export const metresOf = (line: readonly RoutePoint[]): number =>
  line.reduce((sum, point, place) => sum + metresBetween(line[place - 1] ?? point, point), 0);
