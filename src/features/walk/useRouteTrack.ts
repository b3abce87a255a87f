import { useEffect, useState } from 'react';
import type { RoutePoint } from '@/domain/walks/routeGeometry';
import {
  clearActivityRoute,
  pauseActivityRoute,
  readActivityRoute,
  subscribeActivityRoute,
} from '@/domain/walks/routeTracker';
import { useSession } from '@/session/useSession';

const NOWHERE: readonly RoutePoint[] = [];

/** The way of the activity that is under way, or was until now; an activity is named by its start. */
export function useRouteTrack(activityId: string | null) {
  const { sessionId } = useSession();
  const [way, setWay] = useState({ activityId, sessionId, points: NOWHERE });
  useEffect(() => {
    if (!activityId) return;
    return subscribeActivityRoute(activityId, sessionId, (points) => {
      // It is forgotten once it is kept elsewhere, and shown still.
      if (points.length > 0) setWay({ activityId, sessionId, points });
    });
  }, [activityId, sessionId]);

  const isTheirs = way.sessionId === sessionId && (activityId === null || way.activityId === activityId);
  const points = isTheirs ? way.points : NOWHERE;
  return {
    points,
    /** Ends the tracking and answers the whole way, which the device keeps until it is cleared. */
    async finish(): Promise<readonly RoutePoint[]> {
      if (!activityId) return NOWHERE;
      try {
        await pauseActivityRoute();
        return await readActivityRoute(activityId, sessionId);
      } catch (error) {
        console.error('[activity] could not finish route tracking', error);
        return points;
      }
    },
    clear: () =>
      clearActivityRoute(sessionId).catch((error: unknown) => {
        console.error('[activity] could not clear the route', error);
      }),
  };
}
