/*
 * Shows the workout day and gives useLoadedAhead a loader for the session and summary routes.
 */
import { WorkoutDayScreen } from '@/features/workoutDay/day/workoutDayScreen';
import { useLoadedAhead } from '@/platform/useLoadedAhead';

const loadWorkout = () => Promise.all([import('../session'), import('./summary')]);

export default function WorkoutDayRoute() {
  useLoadedAhead(loadWorkout);
  return <WorkoutDayScreen />;
}
