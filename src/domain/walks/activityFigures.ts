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
}

/** Slower than that, somebody mostly stood. */
const SLOWEST_PACE = 5400;

/** Seconds for a kilometre on foot; rides are told by their speed. */
export function paceSecondsPerKm({ distanceKm, minutes }: Covered, mode: ActivityMode): number | null {
  if (mode === 'cycle' || distanceKm === null || distanceKm <= 0) return null;
  const pace = (minutes * 60) / distanceKm;
  return pace > 0 && pace < SLOWEST_PACE ? pace : null;
}

export const speedKph = ({ distanceKm, minutes }: Covered, mode: ActivityMode): number | null =>
  mode !== 'cycle' || distanceKm === null || minutes <= 0 ? null : (distanceKm / minutes) * 60;
