import { useSyncExternalStore } from 'react';
import { useLiveWorkout } from './liveWorkout';
import type { WorkoutSessionWrites } from './workoutSessionWrites';
import type { WorkoutWrite } from './writeRecords';

export const useWorkoutSessionWrites = (): WorkoutSessionWrites => useLiveWorkout().writes;

/** Whether the service still has to hear of a write of this kind. */
export function useIsWriting(kind: WorkoutWrite['kind']): boolean {
  const { waiting } = useLiveWorkout();
  return useSyncExternalStore(waiting.subscribe, () => waiting.get().some((write) => write.kind === kind));
}
