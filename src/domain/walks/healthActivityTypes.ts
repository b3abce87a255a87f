import { EXERCISE_TYPES } from '@/platform/healthRecords';
import type { ActivityMode } from './activityModes';

/** The numbers that name a kind of exercise throughout the app, by those of the phone's store. */
const AS_HEALTHKIT_TYPE: ReadonlyMap<number, number> = new Map([
  [EXERCISE_TYPES.WALKING, 52],
  [EXERCISE_TYPES.HIKING, 24],
  [EXERCISE_TYPES.RUNNING, 37],
  [EXERCISE_TYPES.RUNNING_TREADMILL, 37],
  [EXERCISE_TYPES.BIKING, 13],
  [EXERCISE_TYPES.BIKING_STATIONARY, 13],
]);

/** 0 for what isn't a way to get about. */
export const asHealthKitType = (exerciseType: number): number => AS_HEALTHKIT_TYPE.get(exerciseType) ?? 0;

export const EXERCISE_TYPE_OF: Record<ActivityMode, number> = {
  walk: EXERCISE_TYPES.WALKING,
  run: EXERCISE_TYPES.RUNNING,
  cycle: EXERCISE_TYPES.BIKING,
};

export const workoutKind = (activityType: number): 'walk' | 'session' =>
  activityType === 52 || activityType === 24 ? 'walk' : 'session';
