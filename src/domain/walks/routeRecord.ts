import { isRecord } from '@/session/isRecord';
import { acceptFix, type RouteFix, type RoutePoint } from './routeGeometry';

/** The way of one activity, as the device keeps it while it is gone. */
export interface RouteTrackSnapshot {
  /** The start of the activity. */
  activityId: string;
  /** The newest fix, kept or not: older ones come too late. */
  lastAt: number;
  /** The session it belongs to. */
  ownerHash: string;
  points: readonly RoutePoint[];
}

const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);
const isNumberOrAbsent = (value: unknown): boolean => value === undefined || isNumber(value);

function isPoint(value: unknown): value is RoutePoint {
  if (!isRecord(value)) return false;
  const { latitude, longitude, at, accuracy } = value;
  return (
    isNumber(latitude) &&
    isNumber(longitude) &&
    Math.abs(latitude) <= 90 &&
    Math.abs(longitude) <= 180 &&
    isNumberOrAbsent(at) &&
    isNumberOrAbsent(accuracy)
  );
}

/** What isn't whole counts as none. */
export function parseRouteTrack(stored: unknown): RouteTrackSnapshot | null {
  if (!isRecord(stored)) return null;
  const { activityId, lastAt, ownerHash, points } = stored;
  if (typeof activityId !== 'string' || typeof ownerHash !== 'string' || !isNumber(lastAt)) return null;
  if (!Array.isArray(points) || !points.every(isPoint)) return null;
  return { activityId, lastAt, ownerHash, points };
}

/** The very same record when nothing of it changed. */
export function appendRouteFixes(
  snapshot: RouteTrackSnapshot,
  fixes: readonly RouteFix[],
): RouteTrackSnapshot {
  let { points, lastAt } = snapshot;
  for (const fix of fixes) {
    points = acceptFix(points, fix, lastAt);
    lastAt = Math.max(lastAt, fix.at);
  }
  const isSame = points === snapshot.points && lastAt === snapshot.lastAt;
  return isSame ? snapshot : { ...snapshot, points, lastAt };
}
