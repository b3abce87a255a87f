import type {
  PriorPerformance,
  WorkoutSessionAlternatives,
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { substitutesFor } from '../exercises/circumstances';
import { exerciseOfId, idOf } from '../exercises/exerciseRecords';
import { timesDone } from './lastTimes';
import type { Workout } from './records';
import { liveWorkout, slotOf, workoutOf, workoutToChange } from './workouts';

const { workoutSession: procedures } = signedIn;

const active = procedures.active.handler(({ context: { trainee } }) => ({
  session: liveWorkout(trainee)?.session ?? null,
}));

const get = procedures.get.handler(({ input, context: { trainee }, errors }) => ({
  session: workoutOf(trainee, input.sessionId, errors).session,
}));

/** The working sets with which an exercise went the last time. One in two places of a workout has its own in each. */
export function setsOfLastTime(
  trainee: Trainee,
  { session }: Workout,
  { id, performedExerciseId }: WorkoutSessionExercise,
): readonly WorkoutSet[] {
  const before = timesDone(trainee, (one) => one.session.startedAt < session.startedAt);
  const times = before.get(performedExerciseId ?? '') ?? [];
  const last = times.filter(({ workout }) => workout === times[0]?.workout);
  const places = session.exercises.filter((slot) => slot.performedExerciseId === performedExerciseId);
  return (last[places.findIndex((slot) => slot.id === id)] ?? last.at(-1))?.sets ?? [];
}

const priorSets = procedures.priorSets.handler(({ input, context: { trainee }, errors }) => {
  const workout = workoutOf(trainee, input.sessionId, errors);
  const entries = workout.session.exercises.flatMap((slot): PriorPerformance[] => {
    const { performedExerciseId } = slot;
    const sets = setsOfLastTime(trainee, workout, slot);
    const [first] = sets;
    if (!performedExerciseId || !first) return [];
    return [
      {
        sessionExerciseId: slot.id,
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
