import { finishWalkToHealth, type WalkSaveOutcome } from './finishWalkToHealth';
import type { RoutePoint } from './routeGeometry';
import { clearActivityRoute, pauseActivityRoute, readActivityRoute } from './routeTracker';
import {
  type EndedWalk,
  endWalk,
  forgetEndedWalk,
  getActiveWalkMode,
  getWalkFlow,
  noteWalkEnd,
  readEndedWalk,
} from './walkFlow';
import { NO_WALK_TOTALS, type WalkTotals } from './walkTotals';

export interface WalkOutcome {
  saved: WalkSaveOutcome;
  totals: WalkTotals;
}

/** Ends the tracking and answers the whole way; `seen` is what a screen shows of it. */
async function routeOf(
  { startedAt }: EndedWalk,
  sessionId: string | null,
  seen: readonly RoutePoint[],
): Promise<readonly RoutePoint[]> {
  try {
    await pauseActivityRoute();
    return await readActivityRoute(startedAt, sessionId);
  } catch (error) {
    console.error('[activity] could not finish route tracking', error);
    return seen;
  }
}

/** Keeps an activity that has ended. What the device has of it goes only when it is safe elsewhere. */
async function keep(
  ended: EndedWalk,
  sessionId: string | null,
  seen: readonly RoutePoint[] = [],
): Promise<WalkOutcome> {
  async function letGo(): Promise<void> {
    const flow = getWalkFlow();
    // Another one has begun since, and has taken its place.
    if (flow.phase === 'walking' && flow.startedAt !== ended.startedAt) return;
    if (endWalk() === null) await forgetEndedWalk();
    await clearActivityRoute(sessionId).catch((error: unknown) => {
      console.error('[activity] could not clear the route', error);
    });
  }
  const route = await routeOf(ended, sessionId, seen);
  try {
    const [start, end] = [new Date(ended.startedAt), new Date(ended.endedAt)];
    return await finishWalkToHealth(start, end, ended.mode, route, letGo);
  } catch (error) {
    console.error('[walk] could not close the walk out', error);
    await letGo();
    return { saved: 'failed', totals: NO_WALK_TOTALS };
  }
}

/** The phone and the watch may end the same activity at once. */
let closing: { startedAt: string; outcome: Promise<WalkOutcome> } | null = null;

/** Ends the activity under way and keeps it. Answers null when somebody else has ended it before. */
export async function closeWalk(
  sessionId: string | null,
  endedAt = new Date(),
  seen?: readonly RoutePoint[],
): Promise<WalkOutcome | null> {
  const flow = getWalkFlow();
  if (flow.phase !== 'walking') return null;
  const { startedAt } = flow;
  async function close(): Promise<WalkOutcome> {
    const ended = { startedAt, endedAt: endedAt.toISOString(), mode: getActiveWalkMode() };
    if (sessionId) await noteWalkEnd(ended, sessionId);
    return keep(ended, sessionId, seen);
  }
  if (closing?.startedAt !== startedAt) closing = { startedAt, outcome: close() };
  return closing.outcome;
}

/** Goes on where the app was closed while an activity was being kept. */
export async function closeEndedWalk(sessionId: string): Promise<void> {
  const ended = await readEndedWalk(sessionId);
  if (ended) await keep(ended, sessionId);
}
