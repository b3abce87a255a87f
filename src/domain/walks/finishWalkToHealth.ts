import { deviceRecord } from '@/session/deviceRecords';
import { isLike } from '@/session/isLike';
import { oneAtATime } from '@/session/oneAtATime';
import { activityModeFromHealth } from './activityModeFromHealth';
import { type ActivityMode, activityModeFrom } from './activityModes';
import { withForegroundDeadline } from './foregroundDeadline';
import { asHealthKitType } from './healthActivityTypes';
import {
  asKilometres,
  type FinishedWalk,
  type HealthExerciseSession,
  readSessionsBetween,
  readWindowFigures,
  secondsOf,
  workoutSampleMinutes,
  writeWalkDistance,
  writeWalkSession,
} from './healthStore';
import type { RoutePoint } from './routeGeometry';
import { metresOf, routeLine } from './routeLine';
import type { EndedWalk } from './walkFlow';
import { isWalkTooShort, NO_WALK_TOTALS, type WalkTotals } from './walkTotals';

export type WalkSaveOutcome = 'saved' | 'duplicate' | 'tooShort' | 'failed';

const MINUTE_MS = 60_000;

export function routeKm(route: readonly RoutePoint[]): number | null {
  const metres = routeLine(route).reduce((sum, piece) => sum + metresOf(piece), 0);
  return metres > 0 ? asKilometres(metres) : null;
}

/** Whether the store has the activity from another app or a watch that was along: one of its kind, for most of its time. */
export const alreadyRecorded = (
  sessions: readonly HealthExerciseSession[],
  { startsAt, endsAt, mode }: Omit<FinishedWalk, 'route'>,
): boolean =>
  sessions.some((session) => {
    const start = session.startedAt.getTime();
    const end = start + workoutSampleMinutes(secondsOf(session)) * MINUTE_MS;
    const overlap = Math.min(end, endsAt.getTime()) - Math.max(start, startsAt.getTime());
    const isMost = overlap > (endsAt.getTime() - startsAt.getTime()) / 2;
    return activityModeFromHealth(asHealthKitType(session.exerciseType)) === mode && isMost;
  });

/** The store finds a session by its beginning, and a watch may have been started long before the phone. */
const LONGEST_LEAD_MS = 24 * 3_600_000;

/** `distanceKm` is what the store lacks. */
async function save(walk: FinishedWalk, distanceKm: number | null): Promise<WalkSaveOutcome> {
  const { startsAt, endsAt } = walk;
  if (isWalkTooShort(startsAt, endsAt)) return 'tooShort';
  try {
    const earliest = new Date(startsAt.getTime() - LONGEST_LEAD_MS);
    const isThere = alreadyRecorded(await readSessionsBetween(earliest, endsAt), walk);
    if (!isThere && !(await writeWalkSession(walk))) return 'failed';
    if (distanceKm) await writeWalkDistance(walk, distanceKm);
    return isThere ? 'duplicate' : 'saved';
  } catch (error) {
    console.error('[health-connect] could not save the walk', error);
    return 'failed';
  }
}

/** Read before anything is written, so that the walk isn't counted with itself. */
async function totalsOf({ startsAt, endsAt }: FinishedWalk): Promise<WalkTotals> {
  try {
    return { ...NO_WALK_TOTALS, ...(await readWindowFigures(startsAt, endsAt)) };
  } catch (error) {
    console.error('[health-connect] could not read the walk totals', error);
    return NO_WALK_TOTALS;
  }
}

/** Two that measure the same way agree by so much. */
const SAME_WAY = 0.9;

async function closeOut(walk: FinishedWalk): Promise<{ totals: WalkTotals; saved: WalkSaveOutcome }> {
  const totals = await totalsOf(walk);
  const gone = routeKm(walk.route);
  // Other apps tell the store late of what they have counted: so far it may know only the beginning. It counts no metre
  // twice that two apps have told it of the same minute.
  const lacks = gone !== null && gone * SAME_WAY > (totals.distanceKm ?? 0) ? gone : null;
  const saved = await save(walk, lacks);
  return { totals: { ...totals, distanceKm: lacks ?? totals.distanceKm }, saved };
}

// A walk stays on the device until the store has it: the app may be closed in between, and the store may refuse.

/** Who never lets the app write keeps no more than these. */
const MOST_KEPT = 20;
/** A phone can't read a record of more than two megabytes. */
const MOST_KEPT_POINTS = 15_000;
const kept = deviceRecord('walksToSave');
/** Without a line after the app's start it isn't known yet whose account it is. */
const early = deviceRecord('earlyWalks');
const session = early.owner;
/** A store that hangs keeps no other walk from being kept. */
const withRecord = oneAtATime();
const withStore = oneAtATime();

/** Dates are texts on the device. */
interface KeptWalk extends Pick<FinishedWalk, 'route'> {
  startsAt: string;
  endsAt: string;
  mode: ActivityMode;
  /** A watch has the same walk, and gets until then to tell the store of it. Epoch milliseconds. */
  waitsUntil?: number;
}

const isWalk = (stored: unknown): stored is KeptWalk =>
  isLike<KeptWalk>({ startsAt: '', endsAt: '', mode: '', route: [{ latitude: 0, longitude: 0 }] }, stored) &&
  activityModeFrom(stored.mode) !== null;

const readKept = async (): Promise<KeptWalk[]> =>
  [await kept.read(), await early.read()].flatMap((walks) => walks ?? []).filter(isWalk);

/** The newest ones, as far as there is room. */
function fitting(walks: readonly KeptWalk[]): readonly KeptWalk[] {
  let room = MOST_KEPT_POINTS;
  const lastOut = walks.findLastIndex(({ route }) => {
    room -= route.length;
    return room < 0;
  });
  return walks.slice(lastOut + 1).slice(-MOST_KEPT);
}

/** All of them move to the account as soon as it is known. Nothing is kept for whoever signs in meanwhile. */
function rewriteKept(change: (walks: KeptWalk[]) => KeptWalk[]): Promise<boolean> {
  const owner = session.get();
  return withRecord(async function rewrite(): Promise<boolean> {
    const account = kept.owner.get();
    const walks = fitting(change(await readKept()));
    if (session.get() !== owner) return false;
    // It has become known meanwhile, and may have walks of its own.
    if (kept.owner.get() !== account) return rewrite();
    if (account === null) return early.write(walks);
    const isKept = await kept.write(walks);
    if (isKept) await early.write(null);
    return isKept;
  });
}

/** Without those that began at that time, and with the new ones. */
const changeKept = ({ startsAt }: KeptWalk, news: readonly KeptWalk[]): Promise<boolean> =>
  rewriteKept((walks) => [...walks.filter((walk) => walk.startsAt !== startsAt), ...news]);

/** The way of a whole day's ride, for which there would be no room: with fewer points, evenly spread. */
function lightened(route: KeptWalk['route']): KeptWalk['route'] {
  const every = Math.ceil(route.length / MOST_KEPT_POINTS);
  return every > 1 ? route.filter((_, place) => place % every === 0) : route;
}

const finished = ({ startsAt, endsAt, mode, route }: KeptWalk): FinishedWalk => ({
  startsAt: new Date(startsAt),
  endsAt: new Date(endsAt),
  mode,
  route,
});

/** Those that the store gets as soon as it lets the app write; a watch tells of its own by itself. */
export const readWaitingWalks = async (): Promise<FinishedWalk[]> =>
  (await readKept()).filter(({ waitsUntil }) => waitsUntil === undefined).map(finished);

async function saveKept(walk: KeptWalk) {
  const outcome = await closeOut(finished(walk));
  if (outcome.saved !== 'failed') await changeKept(walk, []);
  return outcome;
}

/** Whoever comes home doesn't wait for a store that hangs. */
const PATIENCE_MS = 15_000;

/**
 * Writes a walk into the phone's health store, unless it is there already, and answers what was counted on the way.
 * `letGo` is called once it is safe, on the device or in the store.
 */
export async function finishWalkToHealth(
  startedAt: Date,
  endedAt: Date,
  mode: ActivityMode = 'walk',
  route: readonly RoutePoint[] = [],
  letGo = async () => {},
): Promise<{ totals: WalkTotals; saved: WalkSaveOutcome }> {
  const walk = { startsAt: startedAt.toISOString(), endsAt: endedAt.toISOString(), mode, route };
  const isKept = await changeKept(walk, [{ ...walk, route: lightened(route) }]);
  const saving = withStore(async () => {
    const outcome = await saveKept(walk);
    if (!isKept && outcome.saved !== 'failed') await letGo();
    return outcome;
  });
  if (isKept) await letGo();
  const tooLong = () => new Error('The store does not answer');
  return withForegroundDeadline(saving, PATIENCE_MS, tooLong).catch((error: unknown) => {
    console.error('[health-connect] the walk is kept on the phone', error);
    return { totals: { ...NO_WALK_TOTALS, distanceKm: routeKm(route) }, saved: 'failed' };
  });
}

/** By then a watch that has been out for a whole day's ride has told the store. */
const WATCH_DELAY_MS = 12 * 3_600_000;

/** For a walk that goes on on the watch, which had it before: the store gets it only if the watch never tells of it. */
export function keepBehindWatch(
  { startedAt, endedAt, mode }: EndedWalk,
  route: readonly RoutePoint[],
): Promise<boolean> {
  const waitsUntil = Date.now() + WATCH_DELAY_MS;
  const walk = { startsAt: startedAt, endsAt: endedAt, mode, route: lightened(route), waitsUntil };
  return changeKept(walk, [walk]);
}

/** Tries again with the walks that the store doesn't have yet. Answers whether it has got one. */
export function saveKeptWalks(): Promise<boolean> {
  const owner = session.get();
  return withStore(async () => {
    let hasNews = false;
    if (await early.read()) await rewriteKept((walks) => walks);
    for (const walk of await readKept()) {
      if (session.get() !== owner) break;
      if ((walk.waitsUntil ?? 0) > Date.now()) continue;
      hasNews = (await saveKept(walk)).saved === 'saved' || hasNews;
    }
    return hasNews;
  });
}
