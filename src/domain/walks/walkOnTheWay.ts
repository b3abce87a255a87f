import { onAppReturn } from '@/platform/appState';
import { sessionObject } from '@/session/sessionObject';
import { closeEndedWalk } from './closeWalk';
import { pauseActivityRoute, resumeActivityRoute, wakeActivityRoute } from './routeTracker';
import { getWalkFlow, restoreWalkFlow } from './walkFlow';

/** Takes up the walk over which the app was closed, whatever page is open, and goes on with its way. */
export const walkOnTheWay = sessionObject(({ sessionId, isCurrent, listen }) => {
  const failed = (error: unknown) => console.error('[activity] could not go on with the way', error);
  async function goOn(startedAt: string | null): Promise<void> {
    if (startedAt) return resumeActivityRoute(startedAt, sessionId);
    // An app that was closed while a walk ended may follow the phone still.
    if (getWalkFlow().phase === 'idle') await pauseActivityRoute();
  }
  async function keepEnded(): Promise<void> {
    if (sessionId && isCurrent() && getWalkFlow().phase === 'idle') await closeEndedWalk(sessionId);
  }
  const restored = restoreWalkFlow(sessionId);
  restored.then(goOn).catch(failed).then(keepEnded).catch(failed);

  listen(onAppReturn, () => {
    const flow = getWalkFlow();
    if (flow.phase === 'walking') wakeActivityRoute(flow.startedAt, sessionId).catch(failed);
  });
  return {
    /** Its start; null where there was none. */
    restored,
  };
});
