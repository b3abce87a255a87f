import { sessionObject } from '@/session/sessionObject';
import { resumeActivityRoute } from './routeTracker';
import { restoreWalkFlow } from './walkFlow';

/** Takes up the walk over which the app was closed, whatever page is open, and goes on with its way. */
export const walkOnTheWay = sessionObject(({ sessionId }) => {
  const goOn = (startedAt: string | null) =>
    startedAt ? resumeActivityRoute(startedAt, sessionId) : undefined;
  const restored = restoreWalkFlow(sessionId);
  const whenOver = restored
    .then(goOn)
    .catch((error: unknown) => console.error('[activity] could not go on with the way', error));
  return {
    /** Its start; null where there was none. */
    restored,
    whenOver,
  };
});
