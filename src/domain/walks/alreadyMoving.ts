import type { MotionStretch } from '@/platform/walkSession';
import { ACTIVITY_MODES, type ActivityMode } from './activityModes';
import { subscribeWalkFlow } from './walkFlow';
import { WALK_ASK_AFTER_MINUTES } from './walkTotals';

// Who opens the app on the way has forgotten to say so when they set out. The phone's motion tells since when.

const MINUTE_MS = 60_000;
export const LOOK_BACK_MS = 120 * MINUTE_MS;
/** Whoever has stood for so long has arrived, */
const LONGEST_STOP_MS = MINUTE_MS;
/** and what lies before so long a rest was another outing. */
const LONGEST_REST_MS = 1.5 * MINUTE_MS;
/** Steps about the house don't begin an outing. */
const SETTLED_MS = 2 * MINUTE_MS;
const SHORTEST_MS = 3 * MINUTE_MS;
/** A walk that begins earlier would at once be asked whether it was forgotten. */
const LONGEST_MS = (WALK_ASK_AFTER_MINUTES - 5) * MINUTE_MS;

export interface AlreadyMoving {
  since: Date;
  mode: ActivityMode;
}

interface Stretch {
  start: number;
  end: number;
  /** Null for rest. */
  mode: ActivityMode | null;
}

function modeOf({ confidence, cycling, running, walking }: MotionStretch): ActivityMode | null {
  if (confidence < 1) return null;
  if (cycling) return 'cycle';
  if (running) return 'run';
  return walking ? 'walk' : null;
}

/** Newest first; each lasts until the next one begins. */
function stretchesOf(motion: readonly MotionStretch[], now: number): Stretch[] {
  const newestFirst = [...motion].sort((one, other) => other.startMs - one.startMs);
  return newestFirst
    .map((stretch, place) => ({
      start: stretch.startMs,
      end: Math.min(now, newestFirst[place - 1]?.startMs ?? now),
      mode: modeOf(stretch),
    }))
    .filter(({ start, end }) => end > start);
}

/** The pieces of the last outing without a rest in them, newest first, and whether it may have begun before the first. */
function lastOuting(stretches: readonly Stretch[]) {
  const bouts: Stretch[][] = [];
  let rested = 0;
  for (const stretch of stretches) {
    if (stretch.mode === null) {
      rested += stretch.end - stretch.start;
      if (bouts.length > 0 && rested > LONGEST_REST_MS) return { bouts, isCutOff: false };
      continue;
    }
    const bout = bouts.at(-1);
    if (bout && rested === 0) bout.push(stretch);
    else bouts.push([stretch]);
    rested = 0;
  }
  return { bouts, isCutOff: true };
}

const startOf = (bout: readonly Stretch[]): number => bout.at(-1)?.start ?? 0;
const lengthOf = (bout: readonly Stretch[]): number => (bout[0]?.end ?? 0) - startOf(bout);

export const isWithinBackdateLimit = (since: Date, now: number): boolean =>
  now - since.getTime() <= LONGEST_MS;

/** Since when somebody has been on the way, and how; null for those who aren't. */
export function alreadyMoving(motion: readonly MotionStretch[], now: number): AlreadyMoving | null {
  const stretches = stretchesOf(motion, now);
  const tail = stretches.findIndex(({ mode }) => mode !== null);
  if (tail < 0 || stretches.slice(0, tail).some(({ start }) => now - start > LONGEST_STOP_MS)) return null;

  const { bouts, isCutOff } = lastOuting(stretches.slice(tail));
  const oldest = bouts.at(-1);
  if (!oldest || (isCutOff && startOf(oldest) <= now - LOOK_BACK_MS + MINUTE_MS)) return null;
  const settled = bouts.findLastIndex((bout) => lengthOf(bout) >= SETTLED_MS);
  const counted = bouts.slice(0, Math.max(0, settled) + 1);
  const since = new Date(startOf(counted.at(-1) ?? []));
  if (now - since.getTime() < SHORTEST_MS || !isWithinBackdateLimit(since, now)) return null;

  const moved = counted.flat();
  const timeOf = (wanted: ActivityMode) =>
    moved.reduce((sum, { mode, start, end }) => sum + (mode === wanted ? end - start : 0), 0);
  const mode = ACTIVITY_MODES.reduce((most, next) => (timeOf(next) > timeOf(most) ? next : most));
  return { since, mode };
}

/** An outing found again begins at nearly the same time. */
const SAME_MS = MINUTE_MS;
let answeredAt = Number.NEGATIVE_INFINITY;
let recordedUntil = 0;
subscribeWalkFlow(() => {
  recordedUntil = Date.now();
});

export const answerAlreadyMoving = ({ since }: AlreadyMoving): void => {
  answeredAt = since.getTime();
};

/** Nobody is asked twice about an outing, nor about one that the app has followed. */
export const isAlreadyMovingOpen = ({ since }: AlreadyMoving): boolean =>
  Math.abs(since.getTime() - answeredAt) >= SAME_MS && since.getTime() >= recordedUntil;
