import { dd } from '@/session/format';
import { activityModeFromHealth } from './activityModeFromHealth';
import type { ActivityMode } from './activityModes';
import { asHealthKitType } from './healthActivityTypes';
import {
  type HealthExerciseSession,
  readEffort,
  readExerciseSessions,
  readSessionWithRoute,
  readWindowFigures,
  secondsOf,
  type WindowFigures,
  workoutSampleMinutes,
} from './healthStore';
import { mapWithConcurrency } from './mapWithConcurrency';
import type { RoutePoint } from './routeGeometry';

/** A walk, a run or a ride out of the phone's health store, whichever app wrote it. */
export interface ActivityHistoryEntry {
  /** The store's. */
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
 * ended long ago isn't asked for again.
 */
export async function readActivityHistory(
  known: readonly ActivityHistoryEntry[] = [],
): Promise<ActivityHistoryEntry[]> {
  const settledBefore = Date.now() - SETTLED_MS;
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

export interface ActivityDetail {
  entry: ActivityHistoryEntry;
  /** Oldest point first; empty when none was recorded. */
  route: readonly RoutePoint[];
  steps: number | null;
}

/** Null when there is no such activity, or none that may be read. */
export async function readActivityDetail(id: string): Promise<ActivityDetail | null> {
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
