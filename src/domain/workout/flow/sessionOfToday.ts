import type { Training } from '@/contracts/training/records';
import { isWalk } from '@/contracts/workoutSession/aimAfterSwap';
import { WORKOUT_SESSION_ADDED_SLOT_DEFAULTS } from '@/contracts/workoutSession/limits';
import { withLineAdded } from '@/domain/program/edit/planChange';
import {
  type PlanExercise,
  type PlanSession,
  planSlots,
  prepKindOf,
  sessionTitle,
} from '@/domain/program/planSession';
import { aimInstead } from '@/domain/program/workoutPlan';
import { setsByRepsLabel } from '@/domain/words/durations';
import type { StoredTodaysChanges, TodaysChange } from './storedChanges';
import { changedPrep } from './todaysChanges';

/**
 * A session as the trainee will do it today: what is told of its exercises, sets and minutes is told of this one. It keeps
 * its name, whatever was changed, and takes longer or shorter by what its sets take.
 */
export function sessionOfToday(session: PlanSession, changes: readonly TodaysChange[]): PlanSession {
  if (changes.length === 0) return session;
  const left = planSlots(session).flatMap(slotOfToday(session, changes));
  const exercises = changes.flatMap(added).reduce(withLineAdded, left);
  const [planned, todays] = [secondsOf(session.exercises), secondsOf(exercises)];
  const minutes = session.estimatedMinutes;
  return {
    ...session,
    shapeName: sessionTitle(session),
    exercises,
    estimatedMinutes: minutes && planned > 0 ? Math.round((minutes * todays) / planned) || null : minutes,
  };
}

const SECONDS_A_REPETITION = 4;

/** Roughly: a walk takes longer than a set of push-ups. */
const secondsOf = (exercises: readonly PlanExercise[]): number =>
  exercises.reduce((sum, { sets, reps, restSeconds, prescribed }) => {
    const count = prescribed?.repRange?.max ?? reps ?? 0;
    const work = prescribed?.holdSeconds ?? count * SECONDS_A_REPETITION;
    return sum + (prescribed?.sets ?? sets ?? 0) * (work + (prescribed?.restSeconds ?? restSeconds ?? 0));
  }, 0);

const slotOfToday =
  (session: PlanSession, changes: readonly TodaysChange[]) =>
  ({ slotIndex, exercise, preparation }: ReturnType<typeof planSlots>[number]): PlanExercise[] => {
    const change = changes.find((one) => 'slotIndex' in one && one.slotIndex === slotIndex);
    const isLeftOut = change?.kind === 'remove';
    // The first exercise's warm-up is the whole workout's.
    const needed = preparation.filter((line) => !needsNoPrep(change) || isWholeWarmUp(line, slotIndex));
    const prepared = needed.flatMap((line) => {
      const at = session.exercises.indexOf(line);
      return changedPrep(
        line,
        changes.find((one) => 'prescriptionIndex' in one && one.prescriptionIndex === at),
      );
    });
    if (isLeftOut) return prepared;
    return [...prepared, change?.kind === 'swap' ? swapped(exercise, change) : exercise];
  };

/** Nothing prepares for what is left out, and nobody works up to a ride. */
export const needsNoPrep = (change: TodaysChange | undefined): boolean =>
  change?.kind === 'remove' || (change?.kind === 'swap' && isWalk(change.holdSeconds ?? null));

export const isWholeWarmUp = (line: PlanExercise, slotIndex: number): boolean =>
  slotIndex === 1 && prepKindOf(line) === 'warmup';

type TodaysSwap = Extract<TodaysChange, { kind: 'swap' }>;

/** The load of one exercise says nothing of another, nor does its picture. */
function swapped({ prescribed, metadata, ...exercise }: PlanExercise, change: TodaysSwap): PlanExercise {
  const { exerciseId, nameHe, muscleGroup, holdSeconds = null } = change;
  return {
    ...exercise,
    name: nameHe,
    loadKg: null,
    prescribed: prescribed && {
      ...prescribed,
      ...aimInstead(prescribed, holdSeconds),
      substitutionGroup: '',
      primaryMuscles: muscleGroup ? [muscleGroup] : [],
      loadKg: null,
      suggestedStartKg: null,
    },
    metadata: metadata && { ...metadata, id: exerciseId, media: null, instructions: [] },
  };
}

/** An addition as the workout will begin it. */
function added(change: TodaysChange): PlanExercise | [] {
  if (change.kind !== 'add') return [];
  const { targetSets: sets, targetReps: reps, restSeconds } = WORKOUT_SESSION_ADDED_SLOT_DEFAULTS;
  const { exerciseId, nameHe, muscleGroup, holdSeconds = null } = change;
  const numbers = { sets, restSeconds, loadKg: null };
  return {
    ...numbers,
    name: nameHe,
    prescriptionText: setsByRepsLabel({ sets, repMin: reps, repMax: reps, holdSeconds }) ?? '',
    prescriptionBase: null,
    effortNote: null,
    reps: holdSeconds === null ? reps : null,
    prescribed: {
      ...numbers,
      exerciseKey: exerciseId,
      setKind: 'working',
      repRange: holdSeconds === null ? { min: reps, max: reps } : null,
      holdSeconds,
      substitutionGroup: '',
      primaryMuscles: muscleGroup ? [muscleGroup] : [],
      supersetWithNext: null,
      suggestedStartKg: null,
      loadStepKg: null,
    },
    metadata: null,
  };
}

/** The week with the sessions that were changed for today, as all pages but their own tell of them. */
export function withTodaysChanges(training: Training, stored: readonly StoredTodaysChanges[]): Training {
  const { program, localDate } = training;
  const todays = stored.filter((one) => one.planId === program?.id && one.localDate === localDate);
  if (!program || todays.length === 0) return training;
  const sessions = program.sessions.map((session, index) => {
    const own = todays.find(({ sessionIndex, sessionTitle }) =>
      sessionIndex === null ? sessionTitle === session.title : sessionIndex === index,
    );
    return own ? sessionOfToday(session, own.changes) : session;
  });
  return { ...training, program: { ...program, sessions } };
}
