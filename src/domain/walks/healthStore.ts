import { health } from '@/platform/health';
import type {
  HealthAccess,
  HealthFilter,
  HealthRoutePoint,
  HealthTotal,
  HealthWeight,
} from '@/platform/healthRecords';
import { createSharedState } from '@/platform/sharedState';
import type { ActivityMode } from './activityModes';
import { asHealthKitType, EXERCISE_TYPE_OF, workoutKind } from './healthActivityTypes';
import type { RoutePoint } from './routeGeometry';

// The only road to the phone's health store.

const OLDEST_API_LEVEL = 28;

type RecordType = HealthAccess['recordType'];

/** Asked for in one question. */
const HEALTH_CONNECT_ACCESS: readonly HealthAccess[] = [
  { accessType: 'read', recordType: 'Steps' },
  { accessType: 'read', recordType: 'ExerciseSession' },
  { accessType: 'read', recordType: 'Weight' },
  { accessType: 'read', recordType: 'Distance' },
  { accessType: 'read', recordType: 'ActiveCaloriesBurned' },
  { accessType: 'read', recordType: 'TotalCaloriesBurned' },
  { accessType: 'write', recordType: 'ExerciseSession' },
  { accessType: 'write', recordType: 'Distance' },
  { accessType: 'write', recordType: 'ExerciseRoute' },
];

/** Whether this phone can have a health store at all, installed or not. */
export const isAppleHealthAvailable = (): boolean => (health.apiLevel() ?? 0) >= OLDEST_API_LEVEL;

/** Looked up once; whatever is installed later counts after the next start. */
const readiness = createSharedState<Promise<boolean> | null>(null);

async function prepare(): Promise<boolean> {
  try {
    return await health.prepare();
  } catch (error) {
    console.warn('[health-connect] unavailable', error);
    return false;
  }
}

export function healthConnectReady(): Promise<boolean> {
  const known = readiness.get() ?? prepare();
  readiness.set(known);
  return known;
}

const typesOf = (granted: readonly HealthAccess[], wanted: HealthAccess['accessType']): Set<RecordType> =>
  new Set(granted.filter(({ accessType }) => accessType === wanted).map(({ recordType }) => recordType));

const granted = async (): Promise<HealthAccess[]> => ((await healthConnectReady()) ? health.granted() : []);

export const grantedHealthConnectReads = async () => typesOf(await granted(), 'read');
export const grantedHealthConnectWrites = async () => typesOf(await granted(), 'write');

/** Asks the trainee, and answers what may be read from now on. */
export async function requestHealthConnectReads(): Promise<Set<RecordType>> {
  if (await healthConnectReady()) await health.request(HEALTH_CONNECT_ACCESS);
  return grantedHealthConnectReads();
}

/** Null when the steps may not be read. */
export async function readStepTotal(start: Date, end: Date): Promise<number | null> {
  if (!(await grantedHealthConnectReads()).has('Steps')) return null;
  const steps = await health.total('Steps', start.toISOString(), end.toISOString());
  return Number.isFinite(steps) ? steps : null;
}

export interface HealthWeightReading extends Pick<HealthWeight, 'kg' | 'origin'> {
  id: string;
  at: Date;
}

/** The newest ones, newest first. */
export async function readWeights(start: Date, end: Date, pageSize: number): Promise<HealthWeightReading[]> {
  if (!(await grantedHealthConnectReads()).has('Weight')) return [];
  const filter = { startTime: start.toISOString(), endTime: end.toISOString() };
  const weights = await health.weights(filter, pageSize);
  return weights.map(({ id, time, kg, origin }) => ({ id: id ?? time, kg, origin, at: new Date(time) }));
}

export interface HealthExerciseSession {
  id: string;
  exerciseType: number;
  startedAt: Date;
  endedAt: Date;
}

const EVER: HealthFilter = { startTime: new Date(0).toISOString() };

/** Newest first, whichever app wrote them. */
export async function readExerciseSessions(filter = EVER): Promise<HealthExerciseSession[]> {
  if (!(await grantedHealthConnectReads()).has('ExerciseSession')) return [];
  const sessions: HealthExerciseSession[] = [];
  let pageToken: string | undefined;
  do {
    const page = await health.sessions(filter, pageToken);
    for (const { id, exerciseType, startTime, endTime } of page.records) {
      const times = { startedAt: new Date(startTime), endedAt: new Date(endTime) };
      sessions.push({ id: id ?? startTime, exerciseType, ...times });
    }
    pageToken = page.pageToken;
  } while (pageToken);
  return sessions;
}

export const readSessionsBetween = (start: Date, end: Date): Promise<HealthExerciseSession[]> =>
  readExerciseSessions({ startTime: start.toISOString(), endTime: end.toISOString() });

/** What was counted between two times; null where nothing was. */
export interface WindowFigures {
  steps: number | null;
  distanceKm: number | null;
  energyKcal: number | null;
}

/** Kilometres with two decimals. */
export const asKilometres = (metres: number): number => Math.round(metres / 10) / 100;

async function totalBetween(start: Date, end: Date, what: HealthTotal): Promise<number | null> {
  if (!(await grantedHealthConnectReads()).has(what)) return null;
  try {
    const amount = await health.total(what, start.toISOString(), end.toISOString());
    return amount > 0 ? amount : null;
  } catch (error) {
    console.warn(`[health-connect] could not aggregate ${what}`, error);
    return null;
  }
}

/** For whoever asks about many activities: the store answers only so many questions. */
export async function readEffort(start: Date, end: Date): Promise<Omit<WindowFigures, 'steps'>> {
  const total = (what: HealthTotal) => totalBetween(start, end, what);
  const [metres, active] = await Promise.all([total('Distance'), total('ActiveCaloriesBurned')]);
  const burned = active ?? (await total('TotalCaloriesBurned'));
  return { distanceKm: metres && asKilometres(metres), energyKcal: burned && Math.round(burned) };
}

export async function readWindowFigures(start: Date, end: Date): Promise<WindowFigures> {
  const [steps, effort] = await Promise.all([totalBetween(start, end, 'Steps'), readEffort(start, end)]);
  return { ...effort, steps: steps && Math.round(steps) };
}

export async function readSessionWithRoute(
  id: string,
): Promise<{ session: HealthExerciseSession; route: RoutePoint[] } | null> {
  if (!(await grantedHealthConnectReads()).has('ExerciseSession')) return null;
  try {
    const { exerciseType, startTime, endTime, route } = await health.session(id);
    return {
      session: { id, exerciseType, startedAt: new Date(startTime), endedAt: new Date(endTime) },
      route: route
        .map(({ time, latitude, longitude }) => ({ at: Date.parse(time), latitude, longitude }))
        .sort((one, other) => one.at - other.at),
    };
  } catch (error) {
    console.error('[health-connect] could not read the session', error);
    return null;
  }
}

export interface FinishedWalk {
  startsAt: Date;
  endsAt: Date;
  mode: ActivityMode;
  route: readonly RoutePoint[];
}

/**
 * The way as the store takes it. It refuses a whole way for one point outside of the walk's time, or for two of the same
 * moment: the first fix is often older than the walk.
 */
export function toLocationsForSaving({
  startsAt,
  endsAt,
  route,
}: Omit<FinishedWalk, 'mode'>): HealthRoutePoint[] {
  const [start, end] = [startsAt.getTime(), endsAt.getTime()];
  const spread = Math.max(0, end - start) / (route.length - 1);
  const inOrder = route
    .map(({ at, ...place }, index) => ({ ...place, at: at ?? start + index * spread }))
    .filter(({ at }) => at >= start && at < end)
    .sort((one, other) => one.at - other.at);
  const points = inOrder.filter(({ at }, index) => at !== inOrder[index - 1]?.at);
  return points.length < 2
    ? []
    : points.map(({ at, ...place }) => ({ ...place, time: new Date(at).toISOString() }));
}

/** How many this run of the app has written: whoever shows what the store tells reads it anew. */
export const walksWritten = createSharedState(0);

/** Answers whether it was allowed to. */
export async function writeWalkSession(walk: FinishedWalk): Promise<boolean> {
  const writable = await grantedHealthConnectWrites();
  if (!writable.has('ExerciseSession')) return false;
  const startTime = walk.startsAt.toISOString();
  const endTime = walk.endsAt.toISOString();
  const session = { exerciseType: EXERCISE_TYPE_OF[walk.mode], startTime, endTime };
  const route = writable.has('ExerciseRoute') ? toLocationsForSaving(walk) : [];
  try {
    await health.addSession({ ...session, route });
  } catch (error) {
    if (route.length === 0) throw error;
    console.error('[health-connect] the route was refused, saving the walk without it', error);
    await health.addSession({ ...session, route: [] });
  }
  walksWritten.set(walksWritten.get() + 1);
  return true;
}

export async function writeWalkDistance(
  { startsAt, endsAt }: Pick<FinishedWalk, 'startsAt' | 'endsAt'>,
  distanceKm: number,
): Promise<void> {
  try {
    if (!(await grantedHealthConnectWrites()).has('Distance')) return;
    await health.addDistance(startsAt.toISOString(), endsAt.toISOString(), distanceKm);
  } catch (error) {
    console.error('[health-connect] the walk saved but its distance did not', error);
  }
}

export const workoutSampleMinutes = (seconds: number): number => Math.round(seconds / 60);

export const secondsOf = ({ startedAt, endedAt }: Pick<HealthExerciseSession, 'startedAt' | 'endedAt'>) =>
  (endedAt.getTime() - startedAt.getTime()) / 1000;

/** From midnight to midnight, as the phone's clock has it. */
export function movementDayWindow(date: Date): { startsAt: Date; endsAt: Date } {
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  return { startsAt: new Date(year, month, day), endsAt: new Date(year, month, day + 1) };
}

/** A walk or a workout out of the phone's health store. */
export interface HealthWorkoutRow {
  id: string;
  kind: 'walk' | 'session';
  /** Never 0. */
  minutes: number;
  energyKcal: number | null;
  /** ISO times. */
  startedAt: string;
  /** Absent, `minutes` tell it. */
  endedAt?: string;
  /** The store's number for the kind of exercise. */
  activityType?: number;
  /** The app that wrote it. */
  sourceBundleId?: string;
  /** The walk of this app that it tells of. */
  umoWalkId?: string;
  recordedByUmo?: boolean;
}

/** Oldest first. */
export async function readTodayWorkouts(date: Date): Promise<HealthWorkoutRow[]> {
  const { startsAt, endsAt } = movementDayWindow(date);
  const sessions = (await readSessionsBetween(startsAt, endsAt)).reverse();
  const rows = await Promise.all(
    sessions.map(async (session) => ({
      id: session.id,
      kind: workoutKind(asHealthKitType(session.exerciseType)),
      minutes: workoutSampleMinutes(secondsOf(session)),
      energyKcal: (await readEffort(session.startedAt, session.endedAt)).energyKcal,
      startedAt: session.startedAt.toISOString(),
    })),
  );
  return rows.filter(({ minutes }) => minutes > 0);
}
