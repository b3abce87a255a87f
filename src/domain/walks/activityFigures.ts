import type { ActivityMode, ActivityTile } from './activityModes';
import type { WalkTotals } from './walkTotals';

/** What is shown of an activity, under way or over; null where it isn't known. */
export interface ActivityFigures extends WalkTotals {
  speedKph: number | null;
}

export const activityFiguresFrom = (totals: WalkTotals): ActivityFigures => ({ ...totals, speedKph: null });

const FIGURES: Record<ActivityTile, keyof ActivityFigures> = {
  distance: 'distanceKm',
  speed: 'speedKph',
  steps: 'steps',
  calories: 'energyKcal',
  heartRate: 'heartRateBpm',
};

export const valueFor = (tile: ActivityTile, figures: ActivityFigures): number | null =>
  figures[FIGURES[tile]];

interface Covered {
  distanceKm: number | null;
  minutes: number;
  /** Known, they tell it more exactly. */
  seconds?: number;
}

const secondsOf = ({ minutes, seconds = minutes * 60 }: Covered): number => seconds;

/** Slower than that, somebody mostly stood. */
const SLOWEST_PACE = 5400;

/** Seconds for a kilometre on foot; rides are told by their speed. */
export function paceSecondsPerKm(covered: Covered, mode: ActivityMode): number | null {
  const { distanceKm } = covered;
  if (mode === 'cycle' || distanceKm === null || distanceKm <= 0) return null;
  const pace = secondsOf(covered) / distanceKm;
  return pace > 0 && pace < SLOWEST_PACE ? pace : null;
}

export function speedKph(covered: Covered, mode: ActivityMode): number | null {
  const { distanceKm } = covered;
  const seconds = secondsOf(covered);
  return mode !== 'cycle' || distanceKm === null || seconds <= 0 ? null : (distanceKm / seconds) * 3600;
}
