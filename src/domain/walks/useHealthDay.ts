import { useRef, useState } from 'react';
import { readTodayWorkouts } from './healthStore';
import { useAppleHealth, useWhenSeen } from './useAppleHealth';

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

function healthDayOf(rows: readonly HealthWorkoutRow[]): HealthDay {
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

export function useHealthDay(): HealthDay {
  const { available, enabled, captureReadGuard } = useAppleHealth();
  const [day, setDay] = useState(NO_HEALTH_DAY);
  const latest = useRef(0);

  async function read(): Promise<void> {
    latest.current += 1;
    const mine = latest.current;
    const isWanted = captureReadGuard();
    const rows = await readTodayWorkouts(new Date()).catch((error: unknown) => {
      console.error("[health-connect] could not read today's workouts", error);
      return [];
    });
    if (latest.current === mine && isWanted()) setDay(rows.length > 0 ? healthDayOf(rows) : NO_HEALTH_DAY);
  }
  useWhenSeen(available && enabled, read);
  return available && enabled ? day : NO_HEALTH_DAY;
}
