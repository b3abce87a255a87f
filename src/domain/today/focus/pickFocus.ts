import { hourInTimeZone } from '../daylight';
import type { TodayWorkoutRow } from '../todayWorkouts';

/** What matters most at this hour. */
export type TodayFocusKey = 'water' | 'nutrition' | 'training' | 'steps' | 'done';

const FOCUS_DAY_START_HOUR = 7;
const FOCUS_DAY_SPAN_HOURS = 14;
/** Who lags behind the day by less than that is in time. */
const FOCUS_SHORTFALL_THRESHOLD = 0.15;

export interface TodayFocusPickInput {
  /** Null while the day's training isn't known. */
  workouts: readonly Pick<TodayWorkoutRow, 'state'>[] | null;
  /** What was done, as a share of the goal; null where either isn't known. */
  water: number | null;
  nutrition: number | null;
  steps: number | null;
  timeZone: string | null | undefined;
}

/** How much of the day's goals is due by an hour. */
export const expectedShare = (hour: number): number =>
  Math.min(1, Math.max(0, (hour - FOCUS_DAY_START_HOUR) / FOCUS_DAY_SPAN_HOURS));

export const trainingOwed = (workouts: TodayFocusPickInput['workouts']): boolean =>
  workouts?.some(({ state }) => state === 'planned' || state === 'in_progress') ?? false;

/** A workout that waits, or else what the trainee lags behind with most. */
export function pickTodayFocus(input: TodayFocusPickInput, now: Date): TodayFocusKey {
  const { workouts, timeZone } = input;
  if (trainingOwed(workouts)) return 'training';
  const due = expectedShare(hourInTimeZone(now, timeZone));
  const known = (['water', 'nutrition', 'steps'] as const).flatMap((key) => {
    const ratio = input[key];
    return ratio === null ? [] : [{ key, ratio, gap: due - Math.min(1, ratio) }];
  });
  const [widest] = known
    .filter(({ gap }) => gap > FOCUS_SHORTFALL_THRESHOLD)
    .sort((one, other) => other.gap - one.gap);
  if (widest) return widest.key;
  if (workouts && known.length > 0 && known.every(({ ratio }) => ratio >= 1)) return 'done';
  return input.water === null ? 'nutrition' : 'water';
}
