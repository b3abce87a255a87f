import { createSharedState, untilState, useSharedState } from '@/platform/sharedState';
import { analytics } from '@/session/analytics/tracker';
import { deviceRecord } from '@/session/deviceRecords';
import { sessionScopeOf } from '@/session/sessionScope';
import { type ActivityMode, activityModeFrom } from './activityModes';

/**
 * Whether the trainee is out on a walk, a run or a ride that the phone tracks. `startedAt`, an ISO time, also names the
 * activity everywhere else.
 */
export type WalkFlow = { phase: 'idle' } | { phase: 'walking'; startedAt: string };

const IDLE: WalkFlow = { phase: 'idle' };
const MINUTE_MS = 60_000;

export const walkFlow = createSharedState<WalkFlow>(IDLE);
/** Whether the device has told if a walk was under way: until then nobody begins one. */
export const isRestored = createSharedState(false);
const kept = deviceRecord('walkInProgress');

const mode = createSharedState<ActivityMode>('walk');
/** What waited for the device while something else was begun or ended has no say any more. */
let turn = 0;

export const getWalkFlow = walkFlow.get;
export const subscribeWalkFlow = walkFlow.subscribe;
export const useWalkFlow = (): WalkFlow => useSharedState(walkFlow);
export const getActiveWalkMode = mode.get;
export const useActiveWalkMode = (): ActivityMode => useSharedState(mode);

export const whenWalkFlowRestored = (): Promise<unknown> => untilState(isRestored, Boolean);

/** An activity that the trainee has ended. Times are ISO texts. */
export interface EndedWalk {
  startedAt: string;
  endedAt: string;
  mode: ActivityMode;
}

const logFailure = (what: string) => (error: unknown) => console.error(`[walk] could not ${what}`, error);

/** The start of a walk that this session has under way. Another session's is forgotten. */
async function storedStart(sessionId: string): Promise<string | null> {
  const begun = turn;
  const [stored, owner] = await Promise.all([kept.read(), sessionScopeOf(sessionId)]);
  if (turn !== begun || stored === null || walkFlow.get().phase !== 'idle') return null;
  const { ownerHash, startedAt, endedAt, mode: asked } = stored as Record<string, unknown>;
  const start = typeof startedAt === 'string' ? Date.parse(startedAt) : Number.NaN;
  if (typeof startedAt !== 'string' || ownerHash !== owner || !(start <= Date.now())) {
    await kept.write(null);
    return null;
  }
  if (endedAt !== undefined) return null;
  mode.set(activityModeFrom(asked) ?? 'walk');
  walkFlow.set({ phase: 'walking', startedAt });
  return startedAt;
}

/** Lets the device know that the activity under way is over: it isn't taken up again, though it isn't kept elsewhere yet. */
export async function noteWalkEnd(ended: EndedWalk, sessionId: string): Promise<void> {
  const mine = turn;
  try {
    const ownerHash = await sessionScopeOf(sessionId);
    if (turn === mine) await kept.write({ ownerHash, ...ended });
  } catch (error) {
    logFailure('note the end of the walk')(error);
  }
}

/** The activity over whose end the app was closed, for whoever keeps it elsewhere. */
export async function readEndedWalk(sessionId: string): Promise<EndedWalk | null> {
  const [stored, owner] = await Promise.all([kept.read(), sessionScopeOf(sessionId)]);
  const { ownerHash, startedAt, endedAt, mode: ended } = (stored ?? {}) as Record<string, unknown>;
  const isWhole = typeof startedAt === 'string' && typeof endedAt === 'string' && ownerHash === owner;
  return isWhole ? { startedAt, endedAt, mode: activityModeFrom(ended) ?? 'walk' } : null;
}

/** Once it is kept elsewhere. */
export const forgetEndedWalk = (): Promise<unknown> => kept.write(null);

/** Takes up a walk over which the app was closed, and answers its start. */
export async function restoreWalkFlow(sessionId: string | null): Promise<string | null> {
  try {
    return sessionId && walkFlow.get().phase === 'idle' ? await storedStart(sessionId) : null;
  } catch (error) {
    logFailure('restore the walk in progress')(error);
    return null;
  } finally {
    isRestored.set(true);
  }
}

/** Answers the new activity's name, or null while another one is on. */
export function startWalk(
  sessionId: string | null,
  startDate: Date = new Date(),
  nextMode: ActivityMode = 'walk',
): string | null {
  if (walkFlow.get().phase === 'walking') return null;
  isRestored.set(true);
  turn += 1;
  const mine = turn;
  mode.set(nextMode);
  const startedAt = startDate.toISOString();
  walkFlow.set({ phase: 'walking', startedAt });
  analytics.track('activity_started', { mode: nextMode });
  if (sessionId) {
    sessionScopeOf(sessionId).then(async (ownerHash) => {
      if (turn === mine) await kept.write({ ownerHash, startedAt, mode: nextMode });
    }, logFailure('persist the walk in progress'));
  }
  return startedAt;
}

/** Answers when the walk began; null when somebody else has ended it before. What the device has noted of its end stays. */
export function stopWalk(): Date | null {
  const flow = walkFlow.get();
  if (flow.phase !== 'walking') return null;
  turn += 1;
  const start = new Date(flow.startedAt);
  const minutes = Math.round((Date.now() - start.getTime()) / MINUTE_MS);
  analytics.track('activity_finished', { mode: mode.get(), minutes });
  walkFlow.set(IDLE);
  return start;
}

/** For a walk that is safe elsewhere, or isn't wanted. */
export function endWalk(): Date | null {
  const start = stopWalk();
  if (start) void kept.write(null);
  return start;
}

/** For a session that ends: its walk goes with it. */
export async function clearWalkFlow(): Promise<void> {
  turn += 1;
  isRestored.set(false);
  walkFlow.set(IDLE);
  await kept.write(null);
}
