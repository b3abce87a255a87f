/*
 * Holds what differs between the kinds of activity: their name in the health store, symbol,
 * figures and texts. Callers pass a mode or a tile and get the matching piece out of a table, with
 * text keys translated at the moment of asking. Values from outside become a mode through
 * `activityModeFrom`.
 */
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

/** What the phone can track, in the order in which it is chosen. */
export const ACTIVITY_MODES = ['walk', 'run', 'cycle'] as const;
/**
 * Taken from the list, so a mode added there doesn't compile until `MODES` describes it. The
 * list's order also settles ties in `alreadyMoving`: of equal times, the earlier mode wins.
 */
export type ActivityMode = (typeof ACTIVITY_MODES)[number];
export type ActivityTile = 'distance' | 'speed' | 'steps' | 'calories' | 'heartRate';

interface Mode {
  /** The health store's word. */
  healthType: 'walking' | 'running' | 'cycling';
  symbol: string;
  tiles: readonly ActivityTile[];
  label: TextKey;
  startLabel: TextKey;
  /** Leads back to it. */
  resumeLabel: TextKey;
}

/**
 * Without speed, as `speedKph` answers null for whatever isn't a ride.
 */
const ON_FOOT: readonly ActivityTile[] = ['distance', 'steps', 'calories', 'heartRate'];

const MODES: Record<ActivityMode, Mode> = {
  walk: {
    healthType: 'walking',
    symbol: 'figure.walk',
    tiles: ON_FOOT,
    label: 'app:walk.title',
    startLabel: 'app:walk.start',
    resumeLabel: 'app:walk.resumeLabel',
  },
  run: {
    healthType: 'running',
    symbol: 'figure.run',
    tiles: ON_FOOT,
    label: 'app:activity.mode.run',
    startLabel: 'app:activity.start.run',
    resumeLabel: 'app:activity.live.run.back',
  },
  cycle: {
    healthType: 'cycling',
    symbol: 'figure.outdoor.cycle',
    tiles: ['distance', 'speed', 'calories', 'heartRate'],
    label: 'app:activity.mode.cycle',
    startLabel: 'app:activity.start.cycle',
    resumeLabel: 'app:activity.live.cycle.back',
  },
};

const TILE_LABELS: Record<ActivityTile, TextKey> = {
  distance: 'app:walk.km',
  speed: 'app:walk.kph',
  steps: 'today:dashboard.stepsChip',
  calories: 'common:nutrients.calories',
  heartRate: 'app:walk.heartRate',
};

/**
 * Comparing with the list's own members gives null for anything else, also for names such as
 * "toString" that a lookup in an object would find.
 */
export const activityModeFrom = (value: unknown): ActivityMode | null =>
  ACTIVITY_MODES.find((mode) => mode === value) ?? null;

export const tilesFor = (mode: ActivityMode): readonly ActivityTile[] => MODES[mode].tiles;
export const healthActivityType = (mode: ActivityMode) => MODES[mode].healthType;
export const modeSymbol = (mode: ActivityMode): string => MODES[mode].symbol;
export const modeLabel = (mode: ActivityMode): string => t(MODES[mode].label);
export const modeStartLabel = (mode: ActivityMode): string => t(MODES[mode].startLabel);
export const modeResumeLabel = (mode: ActivityMode): string => t(MODES[mode].resumeLabel);
export const tileLabel = (tile: ActivityTile): string => t(TILE_LABELS[tile]);
