import { deviceToday } from '@/session/days/dates';
import { phoneTimeZone } from '@/session/days/phoneTimeZone';
import { usePhoneDay } from '@/session/days/useToday';
import { type HealthWorkoutRow, readTodayWorkouts } from './healthStore';
import { minutesCovered } from './minutesCovered';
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

const MINUTE_MS = 60_000;

/** Two apps may have followed the same outing. */
const minutesOf = (rows: readonly HealthWorkoutRow[]): number =>
  Math.round(
    minutesCovered(
      rows.map(({ startedAt, minutes }) => {
        const start = Date.parse(startedAt);
        return { start, end: start + minutes * MINUTE_MS };
      }),
    ),
  );

/** Of equals, the one that began first. */
const longest = (rows: readonly HealthWorkoutRow[]): HealthWorkoutRow | null =>
  rows.reduce<HealthWorkoutRow | null>(
    (known, row) => (known && known.minutes >= row.minutes ? known : row),
    null,
  );

async function readHealthDay(date: Date): Promise<HealthDay> {
  const rows = await readTodayWorkouts(date);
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

async function readNow() {
  const now = new Date();
  return { date: deviceToday(phoneTimeZone(), now), day: await readHealthDay(now) };
}

export function useHealthDay(): HealthDay {
  const today = usePhoneDay();
  const reading = useHealthReading(useAppleHealth(), readNow);
  // What was read before midnight is yesterday's.
  return reading?.date === today ? reading.day : NO_HEALTH_DAY;
}
