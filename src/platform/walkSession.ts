import { nativeModule } from './nativeModule';

/** The health store's word for what is done. */
type ActivityType = 'walking' | 'running' | 'cycling';

/** A stretch of time in which the phone was moved. */
export interface MotionStretch {
  startMs: number;
  confidence: number;
  walking: boolean;
  running: boolean;
  cycling: boolean;
}

export interface WalkSessionMetrics {
  distanceMeters?: number;
  steps?: number;
  energyKilocalories?: number;
}

/** Names a workout in the health store: the watch's account, and the walk. */
interface WalkIdentity {
  scope: string;
  walkId: string;
}

interface Subscription {
  remove: () => void;
}

interface WalkModule {
  isSupported: () => boolean;
  isRunning: () => boolean;
  start: (type: ActivityType) => Promise<unknown>;
  end: () => Promise<unknown>;
  discard: () => Promise<unknown>;
  /** An event belongs to one run of the session, and may come after its end. */
  isCurrentGeneration: (generation: number) => boolean;
  acceptsTerminalGeneration: (generation: number) => boolean;
  addListener: (event: string, listener: (event: never) => void) => Subscription;
  // Not every build has these.
  startAt?: (type: ActivityType, startMs: number) => Promise<unknown>;
  endWithIdentity?: (scope: string, walkId: string) => Promise<unknown>;
  setPaused?: (paused: boolean) => Promise<unknown>;
  recentMotion?: (sinceMs: number) => Promise<MotionStretch[]>;
  pedometerSince?: (sinceMs: number) => Promise<{ steps?: number; distanceMeters?: number } | null>;
  findWorkoutIdentity?: (
    scope: string,
    walkId: string,
  ) => Promise<{ status: string; workoutUuid?: string | null }>;
  deleteWorkoutIdentity?: (workoutUuid: string, scope: string, walkId: string) => Promise<{ status: string }>;
}

// The phone's own tracking of a walk, which counts its steps and metres while it runs. Most builds don't have it.

const native = nativeModule<WalkModule>('WalkSession');

const ABSENT = 'WalkSession is not available in this build';

let release: { phase: 'none' | 'discarded' } | { phase: 'ending'; over: Promise<unknown> } = {
  phase: 'none',
};
const releaseListeners = new Set<() => void>();

function announceRelease(): void {
  for (const listener of [...releaseListeners]) listener();
}

export const isWalkSessionSupported = (): boolean => native?.isSupported() ?? false;
export const isWalkSessionRunning = (): boolean => native?.isRunning() ?? false;
export const canStartWalkInPast = (): boolean => Boolean(native?.startAt && native.recentMotion);
/** Whether there is still a session to end, or one that ends now. */
export const shouldFinishWalkSession = (): boolean => isWalkSessionRunning() || release.phase !== 'none';

export async function startWalkSession(type: ActivityType, startedAt?: Date): Promise<void> {
  if (!native) throw new Error(ABSENT);
  release = { phase: 'none' };
  try {
    if (!startedAt) await native.start(type);
    else if (native.startAt) await native.startAt(type, startedAt.getTime());
    else {
      throw new Error(`This build cannot start a walk in the past (asked for ${startedAt.toISOString()})`);
    }
  } catch (error) {
    release = { phase: 'none' };
    announceRelease();
    throw error;
  }
}

/** Whoever asks while it ends waits for the same end. */
export async function endWalkSession(identity?: WalkIdentity): Promise<unknown> {
  if (!native) throw new Error(ABSENT);
  if (release.phase === 'ending') return release.over;
  if (release.phase === 'discarded') {
    throw Object.assign(new Error('The walk was discarded.'), { code: 'cancelled' });
  }
  const over =
    identity && native.endWithIdentity
      ? native.endWithIdentity(identity.scope, identity.walkId)
      : native.end();
  release = { phase: 'ending', over };
  over.then(announceRelease, announceRelease);
  return over;
}

export async function discardWalkSession(): Promise<void> {
  if (release.phase === 'ending') {
    await release.over.catch(() => {});
    return;
  }
  if (release.phase === 'discarded') return;
  release = { phase: 'discarded' };
  try {
    await native?.discard();
  } finally {
    announceRelease();
  }
}

export const isWalkSessionCancelledError = (error: unknown): boolean =>
  typeof error === 'object' && error !== null && 'code' in error && error.code === 'cancelled';

/** Null where the phone can't tell. */
export const readRecentMotion = async (since: Date): Promise<MotionStretch[] | null> =>
  (await native?.recentMotion?.(since.getTime())) ?? null;

export async function readPedometerSince(
  since: Date,
): Promise<{ steps: number | null; distanceMeters: number | null } | null> {
  const counted = await native?.pedometerSince?.(since.getTime());
  return counted ? { steps: counted.steps ?? null, distanceMeters: counted.distanceMeters ?? null } : null;
}

/** Whether the walk screen offers it: it doesn't for a walk of this phone's own. */
export const walkSessionCanPause = (): boolean => false;
export async function setWalkSessionPaused(paused: boolean): Promise<void> {
  if (!native?.setPaused) throw new Error('This build cannot pause a phone walk');
  await native.setPaused(paused);
}

/** The id of the walk's workout in the health store. */
export async function findWalkWorkoutIdentity(scope: string, walkId: string): Promise<string | null> {
  const found = await native?.findWorkoutIdentity?.(scope, walkId);
  return found?.status === 'found' ? (found.workoutUuid ?? null) : null;
}

/** Answers whether it is gone from the health store. */
export async function deleteWalkWorkoutIdentity(
  workoutUuid: string,
  scope: string,
  walkId: string,
): Promise<boolean> {
  return (await native?.deleteWorkoutIdentity?.(workoutUuid, scope, walkId))?.status === 'deleted';
}

/** The session has ended, was discarded, or couldn't begin. */
export function onWalkSessionReleased(listener: () => void): () => void {
  releaseListeners.add(listener);
  return () => {
    releaseListeners.delete(listener);
  };
}

type Event<Content> = Content & { generation: number };

function listen<Content>(event: string, listener: (event: Event<Content>) => void): () => void {
  const subscription = native?.addListener(event, listener);
  return () => subscription?.remove();
}

export const onWalkSessionMetrics = (listener: (metrics: WalkSessionMetrics) => void): (() => void) =>
  listen<WalkSessionMetrics>('onWalkMetrics', ({ generation, ...metrics }) => {
    if (native?.isCurrentGeneration(generation)) listener(metrics);
  });

const FINAL = ['ended', 'failed'];

export const onWalkSessionState = (listener: (event: { state: string }) => void): (() => void) =>
  listen<{ state: string }>('onWalkState', ({ generation, state }) => {
    const isMeant = FINAL.includes(state)
      ? native?.acceptsTerminalGeneration(generation)
      : native?.isCurrentGeneration(generation);
    if (isMeant) listener({ state });
  });
