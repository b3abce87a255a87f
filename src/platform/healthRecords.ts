/** What the phone's health store keeps, as far as the app reads and writes it. */

/** Times are ISO texts. */
type Span = { startTime: string; endTime: string };

export type HealthAccess = {
  accessType: 'read' | 'write';
  recordType:
    | 'Steps'
    | 'ExerciseSession'
    | 'Weight'
    | 'Distance'
    | 'ActiveCaloriesBurned'
    | 'TotalCaloriesBurned'
    | 'ExerciseRoute';
};

/** Accuracy in metres, where it is known. */
export type HealthRoutePoint = { time: string; latitude: number; longitude: number; accuracy?: number };
/** `exerciseType` is one of `EXERCISE_TYPES`, or another kind of exercise. */
export type HealthSession = Span & { id?: string; exerciseType: number };
/** Without a route, the list is empty. */
export type NewHealthSession = Omit<HealthSession, 'id'> & { route: HealthRoutePoint[] };
export type HealthWeight = { id?: string; time: string; kg: number; origin: string };

/** Records between two times, or all from one on. */
export type HealthFilter = { startTime: string; endTime?: string };

export type HealthTotal = 'Steps' | 'Distance' | 'ActiveCaloriesBurned' | 'TotalCaloriesBurned';

export const EXERCISE_TYPES = {
  WALKING: 79,
  HIKING: 37,
  RUNNING: 56,
  RUNNING_TREADMILL: 57,
  BIKING: 8,
  BIKING_STATIONARY: 9,
} as const;
