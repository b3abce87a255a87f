import type { BackgroundTask } from '@/platform/backgroundTasks';
import { location } from '@/platform/location';
import { fixesIn, type LocationFix } from '@/platform/locationFix';
import { trackPermission } from '@/session/analytics/permissions';
import { deviceRecord } from '@/session/deviceRecords';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
import { sessionScopeOf } from '@/session/sessionScope';
import type { RoutePoint } from './routeGeometry';
import { appendRouteFixes, parseRouteTrack, type RouteTrackSnapshot } from './routeRecord';

// Keeps the way of the activity that is under way. The system may start the app for it without drawing anything: then
// only the record tells whose way it is.

const ROUTE_TASK = 'zorvik-active-route';

const record = deviceRecord('activeRoute');
/** Whoever reads the record and writes it goes through the first, whoever begins or ends the tracking through the other. */
const withRecord = oneAtATime();
const inTurn = oneAtATime();

interface Listener {
  activityId: string;
  /** Null until it is known; nobody is told of another's way. */
  ownerHash: string | null;
  tell: (points: readonly RoutePoint[]) => void;
}
const listeners = new Set<Listener>();
let stopWatching: (() => void) | null = null;

type Owned = Pick<RouteTrackSnapshot, 'activityId' | 'ownerHash'>;

const read = async (): Promise<RouteTrackSnapshot | null> => parseRouteTrack(await record.read());

const isSame = (one: Owned | null, other: Owned): one is Owned =>
  one?.activityId === other.activityId && one.ownerHash === other.ownerHash;

async function ownerOf(activityId: string, sessionId: string): Promise<Owned> {
  return { activityId, ownerHash: await sessionScopeOf(sessionId) };
}

function tell(owner: Owned, points: readonly RoutePoint[]): void {
  for (const listener of [...listeners]) {
    if (listener.activityId === owner.activityId && listener.ownerHash === owner.ownerHash) {
      listener.tell(points);
    }
  }
}

async function write(snapshot: RouteTrackSnapshot): Promise<void> {
  await record.write(snapshot);
  tell(snapshot, snapshot.points);
}

const take = (fixes: readonly LocationFix[]): Promise<void> =>
  withRecord(async () => {
    const before = fixes.length > 0 ? await read() : null;
    if (!before) return;
    const after = appendRouteFixes(before, fixes);
    if (after !== before) await write(after);
  });

/** What the system calls with each batch of places, with the app on the screen or away. */
export const activityRouteTask: BackgroundTask = async ({ data, error }) => {
  if (!error) return take(fixesIn(data));
  if (error.code === 0) console.warn('[activity] location temporarily unavailable');
  else console.error('[activity] background route update failed', error);
};

async function stopTracking(): Promise<void> {
  stopWatching?.();
  stopWatching = null;
  try {
    if (await location.areUpdatesRunning(ROUTE_TASK)) await location.stopUpdates(ROUTE_TASK);
  } catch (error) {
    if (!String(error).includes(`Task '${ROUTE_TASK}' not found`)) throw error;
  }
}

async function watchInstead(): Promise<void> {
  stopWatching = await location.watch((fix) => {
    take([fix]).catch((error: unknown) => console.error('[activity] foreground route update failed', error));
  });
}

/**
 * Where the phone is followed already, it begins anew only if asked to. It isn't stopped for that: what it has found with
 * the app away may wait to be handed over still, and would be lost.
 */
async function follow(anew = false): Promise<void> {
  if (!(await location.readAccess()).granted) return;
  stopWatching?.();
  stopWatching = null;
  try {
    if (!anew && (await location.areUpdatesRunning(ROUTE_TASK))) return;
    const isFollowed = await location.startUpdates(ROUTE_TASK, {
      title: t('app:activity.routeNotification.title'),
      body: t('app:activity.routeNotification.body'),
    });
    if (isFollowed) return;
  } catch (error) {
    console.error('[activity] could not register background route tracking', error);
  }
  await watchInstead();
}

export async function prepareActivityRouteAccess(): Promise<void> {
  const known = await location.readAccess();
  // A question that is answered already takes the app off the screen for a moment, from where nothing can be followed.
  const isOpen = !known.granted && known.canAskAgain;
  const { granted, canAskAgain } = isOpen ? await location.requestAccess() : known;
  trackPermission('location', granted ? 'granted' : canAskAgain ? 'denied' : 'blocked');
}

/** Before the start, so that no step of it is lost to the search for satellites: what is heard until then is nobody's way. */
export const warmUpActivityRoute = (): Promise<void> => inTurn(() => follow());

export const startActivityRoute = (activityId: string, sessionId: string | null): Promise<void> =>
  inTurn(async () => {
    if (!sessionId) return;
    const owner = await ownerOf(activityId, sessionId);
    await withRecord(async () => {
      const known = await read();
      await write(known && isSame(known, owner) ? known : { ...owner, lastAt: 0, points: [] });
    });
    await follow();
  });

/** Goes on with the way of an activity over which the app was closed. */
export const resumeActivityRoute = (activityId: string, sessionId: string | null): Promise<void> =>
  inTurn(async () => {
    if (!sessionId) return;
    const owner = await ownerOf(activityId, sessionId);
    if (isSame(await withRecord(read), owner)) await follow(true);
  });

/** A phone that is carried tells of itself more often. */
const SILENT_MS = 60_000;

/**
 * For whoever takes the phone out again: follows it anew where it has fallen silent, as its location may have been off, or
 * where it is followed on the screen alone.
 */
export async function wakeActivityRoute(activityId: string, sessionId: string | null): Promise<void> {
  const known = await withRecord(read);
  const isHeard = known !== null && Date.now() - known.lastAt < SILENT_MS;
  if (!isHeard || stopWatching) await resumeActivityRoute(activityId, sessionId);
}

export const pauseActivityRoute = (): Promise<void> => inTurn(stopTracking);

export async function readActivityRoute(
  activityId: string,
  sessionId: string | null,
): Promise<readonly RoutePoint[]> {
  if (!sessionId) return [];
  const owner = await ownerOf(activityId, sessionId);
  const known = await withRecord(read);
  return known && isSame(known, owner) ? known.points : [];
}

/** Tells the way now and each time it grows; answers the function that ends it. */
export function subscribeActivityRoute(
  activityId: string,
  sessionId: string | null,
  onChange: (points: readonly RoutePoint[]) => void,
): () => void {
  const listener: Listener = { activityId, ownerHash: null, tell: onChange };
  listeners.add(listener);
  async function begin(id: string): Promise<void> {
    const owner = await ownerOf(activityId, id);
    listener.ownerHash = owner.ownerHash;
    const known = await withRecord(read);
    if (listeners.has(listener) && known && isSame(known, owner)) onChange(known.points);
  }
  if (sessionId) {
    begin(sessionId).catch((error: unknown) => {
      console.error('[activity] could not scope route listener', error);
    });
  }
  return () => {
    listeners.delete(listener);
  };
}

/** Forgets the way, unless it belongs to another session than the one named. */
export const clearActivityRoute = (sessionId: string | null = null): Promise<void> =>
  inTurn(async () => {
    const owner = sessionId && (await sessionScopeOf(sessionId));
    const known = await withRecord(read);
    if (known && owner && known.ownerHash !== owner) return;
    try {
      await stopTracking();
    } finally {
      await withRecord(() => record.write(null));
      if (known) tell(known, []);
    }
  });
