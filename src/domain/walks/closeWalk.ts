import { finishWalkToHealth, keepBehindWatch, type WalkSaveOutcome } from './finishWalkToHealth';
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
  stopWalk,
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

/** Forgets what the device has of an activity, once that is safe elsewhere. */
async function letGo({ startedAt }: EndedWalk, sessionId: string | null): Promise<void> {
  const flow = getWalkFlow();
  // Another one has begun since, and has taken its place.
  if (flow.phase === 'walking' && flow.startedAt !== startedAt) return;
  if (endWalk() === null) await forgetEndedWalk();
  await clearActivityRoute(sessionId).catch((error: unknown) => {
    console.error('[activity] could not clear the route', error);
  });
}

/** Keeps an activity that has ended. */
async function keep(
  ended: EndedWalk,
  sessionId: string | null,
  seen: readonly RoutePoint[] = [],
): Promise<WalkOutcome> {
  const { startedAt, endedAt, mode } = ended;
  const route = await routeOf(ended, sessionId, seen);
  const [start, end] = [new Date(startedAt), new Date(endedAt)];
  try {
    return await finishWalkToHealth(start, end, mode, route, () => letGo(ended, sessionId));
  } catch (error) {
    console.error('[walk] could not close the walk out', error);
    return { saved: 'failed', totals: NO_WALK_TOTALS };
  } finally {
    // It is over, also where it has found no place yet: what the device has noted of it waits for one.
    const flow = getWalkFlow();
    if (flow.phase === 'walking' && flow.startedAt === startedAt) stopWalk();
  }
}

/** The phone and the watch may end the same activity at once. */
let closing: { startedAt: string; outcome: Promise<WalkOutcome> } | null = null;

function closeOnce(startedAt: string, close: () => Promise<WalkOutcome>): Promise<WalkOutcome> {
  if (closing?.startedAt === startedAt) return closing.outcome;
  const mine = { startedAt, outcome: close() };
  closing = mine;
  const forget = () => {
    if (closing === mine) closing = null;
  };
  mine.outcome.then(forget, forget);
  return mine.outcome;
}

/** The activity under way, as it is when it ends now; the device notes that before anything else. */
async function noteEnd(startedAt: string, sessionId: string | null, endedAt: Date): Promise<EndedWalk> {
  const ended = { startedAt, endedAt: endedAt.toISOString(), mode: getActiveWalkMode() };
  if (sessionId) await noteWalkEnd(ended, sessionId);
  return ended;
}

/** Ends the activity under way and keeps it. Answers null when somebody else has ended it before. */
export async function closeWalk(
  sessionId: string | null,
  endedAt = new Date(),
  seen?: readonly RoutePoint[],
): Promise<WalkOutcome | null> {
  const flow = getWalkFlow();
  if (flow.phase !== 'walking') return null;
  const { startedAt } = flow;
  return closeOnce(startedAt, async () =>
    keep(await noteEnd(startedAt, sessionId, endedAt), sessionId, seen),
  );
}

/** Ends the phone's walk for the watch's, which began before it and goes on. */
export async function leaveWalkToWatch(sessionId: string): Promise<void> {
  const flow = getWalkFlow();
  if (flow.phase !== 'walking') return;
  const ended = await noteEnd(flow.startedAt, sessionId, new Date());
  const route = await routeOf(ended, sessionId, []);
  if (await keepBehindWatch(ended, route)) await letGo(ended, sessionId);
  else stopWalk();
}

/** Goes on where the app was closed while an activity was being kept, or where that had found no place. */
export async function closeEndedWalk(sessionId: string): Promise<void> {
  const ended = await readEndedWalk(sessionId);
  if (ended) await closeOnce(ended.startedAt, () => keep(ended, sessionId));
}
