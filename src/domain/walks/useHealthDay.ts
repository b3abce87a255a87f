import { type HealthWorkoutRow, readTodayWorkouts } from './healthStore';
import { useAppleHealth } from './useAppleHealth';
import { useHealthReading } from './useHealthReading';

/** What the phone's health store tells of today. */
export interface HealthDay {
  /** The longest of its kind. */
  session: HealthWorkoutRow | null;
  walk: HealthWorkoutRow | null;
  walkMinutes: number;
  /** Of everything, walks as well. */
  exerciseMinutes: number;
  /** Workouts of other apps that count as training. */
  extras: readonly HealthWorkoutRow[];
}

export const NO_HEALTH_DAY: HealthDay = {
  session: null,
  walk: null,
  walkMinutes: 0,
  exerciseMinutes: 0,
  extras: [],
};

const minutesOf = (rows: readonly HealthWorkoutRow[]): number =>
  rows.reduce((sum, { minutes }) => sum + minutes, 0);

/** Of equals, the one that began first. */
const longest = (rows: readonly HealthWorkoutRow[]): HealthWorkoutRow | null =>
  rows.reduce<HealthWorkoutRow | null>(
    (known, row) => (known && known.minutes >= row.minutes ? known : row),
    null,
  );

async function readHealthDay(): Promise<HealthDay> {
  const rows = await readTodayWorkouts(new Date());
  if (rows.length === 0) return NO_HEALTH_DAY;
  const walks = rows.filter(({ kind }) => kind === 'walk');
  return {
    session: longest(rows.filter(({ kind }) => kind === 'session')),
    walk: longest(walks),
    walkMinutes: minutesOf(walks),
    exerciseMinutes: minutesOf(rows),
    // The store doesn't tell which app a workout is from, and without that nobody knows what comes on top.
    extras: [],
  };
}

export const useHealthDay = (): HealthDay =>
  useHealthReading(useAppleHealth(), readHealthDay) ?? NO_HEALTH_DAY;
