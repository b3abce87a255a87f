import type { Training, TrainingHistoryEntry } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { slotsByExercise } from '@/domain/program/slotsByExercise';
import { type LocalDate, localDateOf } from '@/session/days/dates';

type SetOfDay = Training['completedSets'][number];

type Told = Pick<Training, 'completedSets' | 'trainingHistory'>;
type Stretch = Pick<TrainingHistoryEntry, 'id' | 'startedAt' | 'finalizedAt'>;

const startOf = ({ startedAt }: Stretch): number => (startedAt ? Date.parse(startedAt) : Infinity);

const isWithin = ({ completedAt }: SetOfDay, workout: Stretch): boolean => {
  const at = Date.parse(completedAt);
  return at >= startOf(workout) && (!workout.finalizedAt || at <= Date.parse(workout.finalizedAt));
};

/**
 * The day's sets without those of one workout. They don't name theirs, but only one runs at a time: where a workout was gone
 * on with later, what was done in between belongs to those that began after it.
 */
export function withoutSetsOf({ completedSets, trainingHistory }: Told, workout: Stretch): SetOfDay[] {
  const between = (trainingHistory?.entries ?? []).filter(
    (other) => other.id !== workout.id && other.finalizedAt && startOf(other) > startOf(workout),
  );
  return completedSets.filter(
    (set) => !isWithin(set, workout) || between.some((other) => isWithin(set, other)),
  );
}

/** The day's sets with those of a workout as the phone has them: the service may have been asked before they were done. */
export function withSetsOf(told: Told, workout: WorkoutSessionView): SetOfDay[] {
  const ofWorkout = slotsByExercise(workout.exercises, told.completedSets).flatMap(
    ({ performedName, sets }) =>
      sets.map(
        ({ id, loggedAt, reps, durationSeconds, loadKg }): SetOfDay => ({
          id,
          exerciseName: performedName,
          completedAt: loggedAt,
          reps: durationSeconds ? null : reps,
          durationSeconds,
          loadKg,
          ...(workout.kind === 'cardio' && { cardio: true }),
        }),
      ),
  );
  return [...withoutSetsOf(told, workout), ...ofWorkout];
}

/** What was done today, whichever workout it belongs to. The one that runs may have begun on an earlier day. */
export const setsOfDay = (
  training: Told & Pick<Training, 'localDate'>,
  running: WorkoutSessionView | null,
  dayOf: (at: Date) => LocalDate = localDateOf,
): SetOfDay[] =>
  running
    ? withSetsOf(training, running).filter(
        ({ completedAt }) => dayOf(new Date(completedAt)) === training.localDate,
      )
    : training.completedSets;
