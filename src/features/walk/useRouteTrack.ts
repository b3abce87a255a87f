import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { RoutePoint } from '@/domain/walks/routeGeometry';
import { clearActivityRoute, startActivityRoute, subscribeActivityRoute } from '@/domain/walks/routeTracker';
import { onAppStateChange } from '@/platform/appState';
import { useSession } from '@/session/useSession';

const NOWHERE: readonly RoutePoint[] = [];

/**
 * The way of the activity that is under way, or was until now; an activity is named by its start. Whoever lets the app
 * know where the phone is only then is followed from there on.
 */
export function useRouteTrack(activityId: string | null, isDenied: boolean) {
  const { sessionId } = useSession();
  const follow = useEffectEvent(() => {
    if (activityId) void startActivityRoute(activityId, sessionId);
  });
  const wasDenied = useRef(isDenied);
  useEffect(() => {
    if (wasDenied.current && !isDenied) follow();
    wasDenied.current = isDenied;
  }, [isDenied]);

  const [way, setWay] = useState({ activityId, sessionId, points: NOWHERE });
  // Nothing is drawn in a pocket: whoever takes the phone out is told the whole way at once.
  const [isAway, setIsAway] = useState(false);
  useEffect(() => onAppStateChange((state) => setIsAway(state === 'background')), []);
  useEffect(() => {
    if (!activityId || isAway) return;
    return subscribeActivityRoute(activityId, sessionId, (points) => {
      // It is forgotten once it is kept elsewhere, and shown still.
      if (points.length > 0) setWay({ activityId, sessionId, points });
    });
  }, [activityId, sessionId, isAway]);

  const isTheirs = way.sessionId === sessionId && (activityId === null || way.activityId === activityId);
  const points = isTheirs ? way.points : NOWHERE;
  return {
    points,
    clear: () =>
      clearActivityRoute(sessionId).catch((error: unknown) => {
        console.error('[activity] could not clear the route', error);
      }),
  };
}
