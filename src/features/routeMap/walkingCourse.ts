import { metresBetween, type RoutePoint, radians } from '@/domain/walks/routeGeometry';

const MOST_INACCURATE_M = 20;
const LONGEST_MS = 45_000;
const LEAST_M = 20;
/** A way that winds more has no direction. */
const MOST_DETOUR = 1.5;

/** Degrees clockwise from north, 0 to 360. */
export function bearingBetween(from: RoutePoint, to: RoutePoint): number {
  const [north, target] = [radians(from.latitude), radians(to.latitude)];
  const across = radians(to.longitude - from.longitude);
  const east = Math.sin(across) * Math.cos(target);
  const up = Math.cos(north) * Math.sin(target) - Math.sin(north) * Math.cos(target) * Math.cos(across);
  return ((Math.atan2(east, up) * 180) / Math.PI + 360) % 360;
}

/** The smaller angle between two bearings. */
export function bearingGap(one: number, other: number): number {
  const gap = Math.abs(one - other) % 360;
  return gap <= 180 ? gap : 360 - gap;
}

/** Where somebody is heading, as far as the last steps tell it; the newest point comes last. */
export function walkingCourse(points: readonly RoutePoint[]): number | null {
  const newest = points.at(-1);
  if (!newest || (newest.accuracy ?? 0) > MOST_INACCURATE_M) return null;
  let gone = 0;
  for (let place = points.length - 2; place >= 0; place -= 1) {
    const [back, after] = points.slice(place, place + 2);
    if (!back || !after) return null;
    const isOld = back.at !== undefined && newest.at !== undefined && newest.at - back.at > LONGEST_MS;
    if (isOld) return null;
    gone += metresBetween(back, after);
    const straight = metresBetween(back, newest);
    if (straight < LEAST_M) continue;
    const isCourse = place <= points.length - 3 && gone <= MOST_DETOUR * straight;
    return isCourse ? bearingBetween(back, newest) : null;
  }
  return null;
}
