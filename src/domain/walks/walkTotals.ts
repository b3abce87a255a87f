/** What was counted while the trainee was out; null where nothing is known. */
export interface WalkTotals {
  steps: number | null;
  distanceKm: number | null;
  energyKcal: number | null;
  /** Never known from a phone alone. */
  heartRateBpm: number | null;
}

export const NO_WALK_TOTALS: WalkTotals = {
  steps: null,
  distanceKm: null,
  energyKcal: null,
  heartRateBpm: null,
};

const MIN_WALK_MINUTES = 1;
export const WALK_ASK_AFTER_MINUTES = 90;

export const walkSeconds = (start: Date, end: Date): number =>
  Math.max(0, Math.floor((end.getTime() - start.getTime()) / 1000));
export const walkMinutes = (start: Date, end: Date): number => Math.floor(walkSeconds(start, end) / 60);

/** Nothing so short is kept. */
export const isWalkTooShort = (start: Date, end: Date): boolean => walkMinutes(start, end) < MIN_WALK_MINUTES;
/** It may have been forgotten. */
export const walkNeedsConfirming = (start: Date, now: Date): boolean =>
  walkMinutes(start, now) >= WALK_ASK_AFTER_MINUTES;
