import { walkTerminal } from './liveWalk';
import { MOST_ROUTE_POINTS, type WalkLiveMessage } from './messages';

/** Of two walks the one that counts: there is only one at a time, on whichever device it began. */
export function chooseWalk(current: WalkLiveMessage, incoming: WalkLiveMessage): WalkLiveMessage {
  if (incoming.command) return current;
  if (incoming.walkId === current.walkId) {
    return walkTerminal(current) || incoming.at <= current.at ? current : incoming;
  }
  if (walkTerminal(incoming) && incoming.at < current.startedAt) return current;
  if (walkTerminal(current) && incoming.startedAt > current.at) return incoming;
  const isFirst =
    incoming.startedAt === current.startedAt
      ? incoming.walkId < current.walkId
      : incoming.startedAt < current.startedAt;
  return isFirst ? incoming : current;
}

/** A way that fits into a message, from its first point to its last. */
export function walkRoute<Point>(points: readonly Point[]): readonly Point[] {
  if (points.length <= MOST_ROUTE_POINTS) return points;
  const step = (points.length - 1) / (MOST_ROUTE_POINTS - 1);
  return Array.from({ length: MOST_ROUTE_POINTS }, (_, at) => points[Math.round(at * step)] as Point);
}
