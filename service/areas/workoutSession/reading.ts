import type {
  PriorPerformance,
  WorkoutSessionAlternatives,
  WorkoutSessionExercise,
  WorkoutSessionView,
} from '@/contracts/workoutSession/records';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { substitutesFor } from '../exercises/circumstances';
import { exerciseOfId, idOf } from '../exercises/exerciseRecords';
import { exercisesDone } from './doneAs';
import type { Workout } from './records';
import { finishedWorkouts, liveWorkout, slotOf, workoutOf, workoutToChange } from './workouts';

const { workoutSession: procedures } = signedIn;

const active = procedures.active.handler(({ context: { trainee } }) => ({
  session: liveWorkout(trainee)?.session ?? null,
}));

const get = procedures.get.handler(({ input, context: { trainee }, errors }) => ({
  session: workoutOf(trainee, input.sessionId, errors).session,
}));

/** Working sets of an exercise before this workout, the latest first. */
export const performancesBefore = (trainee: Trainee, { session }: Workout, exerciseId: string) =>
  finishedWorkouts(trainee)
    .filter((one) => one.session.startedAt < session.startedAt)
    .toReversed()
    .flatMap(exercisesDone)
    .filter((slot) => slot.performedExerciseId === exerciseId)
    .map(({ sets }) => sets.filter(({ setKind }) => setKind === 'working'))
    .filter((sets) => sets.length > 0);

const priorSets = procedures.priorSets.handler(({ input, context: { trainee }, errors }) => {
  const workout = workoutOf(trainee, input.sessionId, errors);
  const entries = workout.session.exercises.flatMap(({ id, performedExerciseId }): PriorPerformance[] => {
    const [sets] = performedExerciseId ? performancesBefore(trainee, workout, performedExerciseId) : [];
    const [first] = sets ?? [];
    if (!performedExerciseId || !sets || !first) return [];
    return [
      {
        sessionExerciseId: id,
        exerciseId: performedExerciseId,
        performedAt: first.loggedAt,
        sets: sets.map(({ reps, durationSeconds, loadKg }, place) => ({
          ordinal: place + 1,
          reps,
          durationSeconds,
          loadKg,
        })),
      },
    ];
  });
  return { entries };
});

const MOST_ALTERNATIVES = 8;

export function alternativesTo(
  trainee: Trainee,
  session: WorkoutSessionView,
  { performedExerciseId }: WorkoutSessionExercise,
): WorkoutSessionAlternatives {
  const exercise = performedExerciseId && exerciseOfId(performedExerciseId);
  if (!exercise) return { kind: 'none', reason: 'slot_has_no_catalogue_exercise' };
  const taken = session.exercises.map((slot) => slot.performedExerciseId);
  const others = substitutesFor(exercise, trainee).filter((one) => !taken.includes(idOf(one.exercise)));
  const fitting = others.filter(({ objection }) => !objection).slice(0, MOST_ALTERNATIVES);
  if (fitting.length)
    return { kind: 'available', alternatives: fitting.map((one) => alternative(one.exercise)) };

  const objections = new Set(others.map(({ objection }) => objection));
  const [objection] = objections;
  if (!objection) return { kind: 'none', reason: 'substitution_group_has_no_siblings' };
  if (objections.size > 1) return { kind: 'none', reason: 'every_alternative_screened_out' };
  if (objection === 'equipment_missing')
    return { kind: 'none', reason: 'every_alternative_needs_other_equipment' };
  if (objection === 'experience_too_advanced')
    return { kind: 'none', reason: 'every_alternative_too_advanced' };
  return { kind: 'none', reason: 'every_alternative_excluded_for_you' };
}

const alternatives = procedures.alternatives.handler(({ input, context: { trainee }, errors }) => {
  const { session } = workoutToChange(trainee, input.sessionId, errors);
  return alternativesTo(trainee, session, slotOf(session, input.sessionExerciseId, errors));
});

const alternative = (exercise: NonNullable<ReturnType<typeof exerciseOfId>>) => ({
  exerciseId: idOf(exercise),
  nameHe: exercise.nameHe,
  nameEn: exercise.nameEn,
  equipment: [...exercise.equipment],
});

export const reading = { active, get, priorSets, alternatives };
