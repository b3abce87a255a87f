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
  const centre = centreOf(points);
  const near = points.filter((point) => metresBetween(centre, point) <= RADIUS_M);
  if (near.length < points.length * SHARE_IN_RADIUS) return false;
  const half = Math.floor(points.length / 2);
  return metresBetween(centreOf(points.slice(0, half)), centreOf(points.slice(half))) <= MOST_DRIFT_M;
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

/** Makes one point of each stretch in which the trainee stood. */
export function collapseStops(points: readonly RoutePoint[]): RoutePoint[] {
  const stood = new Set<RoutePoint>();
  for (const place of points.keys()) {
    const minute = minuteFrom(points, place);
    if (isStop(minute)) for (const point of minute) stood.add(point);
  }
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

/** The way that was gone, in pieces that are drawn and measured. */
export const routeLine = (points: readonly RoutePoint[]): RoutePoint[][] =>
  routeSegments(points)
    .map(collapseStops)
    .filter(({ length }) => length > 1);

export const metresOf = (line: readonly RoutePoint[]): number =>
  line.reduce((sum, point, place) => sum + metresBetween(line[place - 1] ?? point, point), 0);
