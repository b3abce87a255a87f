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

/** Nothing reads the health store yet. */
export const useHealthDay = (): HealthDay => NO_HEALTH_DAY;
