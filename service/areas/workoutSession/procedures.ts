import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { clock } from '../../clock';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import type { Workout } from './records';
import { liveWorkout, workoutOf } from './workouts';

export const { workoutSession: procedures } = signedIn;

type SessionErrors = { SESSION_NOT_FOUND: () => Error; SESSION_NOT_LIVE: () => Error };

/** The running workout that a change names; from here on it counts as active again. */
export function workoutToChange(trainee: Trainee, sessionId: string, errors: SessionErrors): Workout {
  const live = liveWorkout(trainee);
  const workout = workoutOf(trainee, sessionId);
  if (!workout) throw errors.SESSION_NOT_FOUND();
  if (workout !== live) throw errors.SESSION_NOT_LIVE();
  workout.session.lastActivityAt = clock.now().toISOString();
  return workout;
}

export function slotOf(
  { exercises }: WorkoutSessionView,
  slotId: string,
  errors: { SESSION_EXERCISE_NOT_FOUND: () => Error },
): WorkoutSessionExercise {
  const slot = exercises.find(({ id }) => id === slotId);
  if (!slot) throw errors.SESSION_EXERCISE_NOT_FOUND();
  return slot;
}
