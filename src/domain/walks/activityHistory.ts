import { dd } from '@/session/format';
import { activityModeFromHealth } from './activityModeFromHealth';
import type { ActivityMode } from './activityModes';
import { alreadyRecorded, readWaitingWalks, routeKm } from './finishWalkToHealth';
import { asHealthKitType, EXERCISE_TYPE_OF } from './healthActivityTypes';
import {
  type FinishedWalk,
  type HealthExerciseSession,
  readEffort,
  readExerciseSessions,
  readSessionsBetween,
  readSessionWithRoute,
  readWindowFigures,
  secondsOf,
  type WindowFigures,
  workoutSampleMinutes,
} from './healthStore';
import { mapWithConcurrency } from './mapWithConcurrency';
import type { RoutePoint } from './routeGeometry';

/** A walk, a run or a ride out of the phone's health store, whichever app wrote it, or one that the store is to get. */
export interface ActivityHistoryEntry {
  /** The store's, but for one that waits for it. */
  id: string;
  mode: ActivityMode;
  startedAt: string;
  /** Whole ones, at least 1. */
  minutes: number;
  seconds: number;
  distanceKm: number | null;
  energyKcal: number | null;
}

/** Null for what is neither, and for what was over at once. */
export function activityHistoryEntry(
  session: HealthExerciseSession,
  { distanceKm, energyKcal }: Omit<WindowFigures, 'steps'>,
): ActivityHistoryEntry | null {
  const mode = activityModeFromHealth(asHealthKitType(session.exerciseType));
  const seconds = Math.floor(secondsOf(session));
  const minutes = workoutSampleMinutes(seconds);
  if (!mode || minutes < 1) return null;
  const { id, startedAt } = session;
  return { id, mode, startedAt: startedAt.toISOString(), minutes, seconds, distanceKm, energyKcal };
}

const READS_AT_ONCE = 6;
/** A watch may tell late what it counted. */
const SETTLED_MS = 24 * 3_600_000;

/**
 * Newest first. Each activity takes two questions, of which the store answers only so many: what is `known` of one that
 * had ended long before it was read, `knownAt`, isn't asked for again.
 */
export async function readActivityHistory(
  known: readonly ActivityHistoryEntry[] = [],
  knownAt = 0,
): Promise<ActivityHistoryEntry[]> {
  const settledBefore = knownAt - SETTLED_MS;
  const figuresKnown = new Map(
    known.filter(({ distanceKm }) => distanceKm !== null).map((entry) => [entry.id, entry]),
  );
  const sessions = (await readExerciseSessions()).filter(({ exerciseType }) => asHealthKitType(exerciseType));
  const entries = await mapWithConcurrency(sessions, READS_AT_ONCE, async (session) => {
    const { id, startedAt, endedAt } = session;
    const settled = endedAt.getTime() < settledBefore ? figuresKnown.get(id) : undefined;
    return activityHistoryEntry(session, settled ?? (await readEffort(startedAt, endedAt)));
  });
  return entries.filter((entry) => entry !== null);
}

const WAITING = 'waiting-';
export const isWaiting = ({ id }: Pick<ActivityHistoryEntry, 'id'>): boolean => id.startsWith(WAITING);

const sessionOf = (
  id: string,
  mode: ActivityMode,
  startedAt: Date,
  endedAt: Date,
): HealthExerciseSession => ({
  id,
  exerciseType: EXERCISE_TYPE_OF[mode],
  startedAt,
  endedAt,
});

const waitingEntry = ({ startsAt, endsAt, mode, route }: FinishedWalk): ActivityHistoryEntry | null =>
  activityHistoryEntry(sessionOf(WAITING + startsAt.getTime(), mode, startsAt, endsAt), {
    distanceKm: routeKm(route),
    energyKcal: null,
  });

/** What the store tells, with the walks that it hasn't got yet. */
export async function withWaitingWalks(
  entries: readonly ActivityHistoryEntry[],
): Promise<ActivityHistoryEntry[]> {
  const sessions = entries.map(({ id, mode, startedAt, seconds }) => {
    const start = new Date(startedAt);
    return sessionOf(id, mode, start, new Date(start.getTime() + 1000 * seconds));
  });
  const waiting = (await readWaitingWalks()).filter((walk) => !alreadyRecorded(sessions, walk));
  return [...waiting.flatMap((walk) => waitingEntry(walk) ?? []), ...entries];
}

export interface ActivityDetail {
  entry: ActivityHistoryEntry;
  /** Oldest point first; empty when none was recorded. */
  route: readonly RoutePoint[];
  steps: number | null;
}

/** Null when there is no such activity, or none that may be read. */
export async function readActivityDetail(id: string): Promise<ActivityDetail | null> {
  if (isWaiting({ id })) {
    for (const walk of await readWaitingWalks()) {
      const entry = waitingEntry(walk);
      if (entry?.id === id) return { entry, route: walk.route, steps: null };
    }
    // The store has got it since.
    const startsAt = Number(id.slice(WAITING.length));
    const [saved] = await readSessionsBetween(new Date(startsAt), new Date(startsAt + 1));
    return saved ? readActivityDetail(saved.id) : null;
  }
  const found = await readSessionWithRoute(id);
  if (!found) return null;
  const { session, route } = found;
  const figures = await readWindowFigures(session.startedAt, session.endedAt);
  const entry = activityHistoryEntry(session, figures);
  return entry && { entry, route, steps: figures.steps };
}

export type ActivityFilter = ActivityMode | 'all';
export type ActivityOrder = 'newest' | 'oldest';

export interface ActivityHistorySection {
  /** The month, "2026-03". */
  key: string;
  startedAt: string;
  data: ActivityHistoryEntry[];
}

function monthOf(startedAt: string): string {
  const start = new Date(startedAt);
  return `${start.getFullYear()}-${dd(start.getMonth() + 1)}`;
}

export function activityHistorySections(
  entries: readonly ActivityHistoryEntry[],
  filter: ActivityFilter,
  order: ActivityOrder,
): ActivityHistorySection[] {
  const sign = order === 'newest' ? -1 : 1;
  const inOrder = entries
    .filter(({ mode }) => filter === 'all' || mode === filter)
    .sort(
      (one, other) =>
        sign * (Date.parse(one.startedAt) - Date.parse(other.startedAt)) || (one.id < other.id ? -1 : 1),
    );
  const sections = new Map<string, ActivityHistorySection>();
  for (const entry of inOrder) {
    const key = monthOf(entry.startedAt);
    const section = sections.get(key) ?? { key, startedAt: entry.startedAt, data: [] };
    section.data.push(entry);
    sections.set(key, section);
  }
  return [...sections.values()];
}
