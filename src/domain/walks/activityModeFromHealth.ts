import type { ActivityMode } from './activityModes';

/** By the health store's numbers. */
const MODES: Readonly<Record<number, ActivityMode>> = {
  52: 'walk',
  24: 'walk',
  37: 'run',
  13: 'cycle',
  74: 'cycle',
};

/** Null for what isn't a way to get about. */
export const activityModeFromHealth = (activityType: number | undefined): ActivityMode | null =>
  MODES[activityType ?? -1] ?? null;
