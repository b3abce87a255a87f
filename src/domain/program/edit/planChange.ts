import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import type { Exercise } from '@/contracts/exercises/prescription';
import { withExerciseAdded } from '@/contracts/exercises/withExerciseAdded';
import type { PlanEdit } from '@/contracts/training/planEdit';
import { WORKOUT_SESSION_ADDED_SLOT_DEFAULTS } from '@/contracts/workoutSession/limits';
import { metadataOf } from '@/domain/exercises/exercisePalette';
import {
  isPreparation,
  type PlanSession,
  type PrepKind,
  planSlots,
  prepKindOf,
  workingRows,
} from '../planSession';
import { aimInstead, type WorkoutPlanRow } from '../workoutPlan';

/** A line of a session, in words that outlast a change of the session's order. */
interface PlanLine {
  name: string;
  prepKind: PrepKind | null;
  /** Where it stood when it was last seen; tells apart lines of one name. */
  index: number;
}

/** What the trainee wants of a session from now on. */
export type PlanChange =
  | { kind: 'add'; exercise: ExercisePickCandidate }
  | { kind: 'swap'; line: PlanLine; exercise: ExercisePickCandidate }
  | { kind: 'remove'; line: PlanLine }
  /** All exercises but those that prepare. */
  | { kind: 'reorder'; lines: readonly PlanLine[] };

export const planLineOf = ({ planned, prepKind, prescriptionIndex }: WorkoutPlanRow): PlanLine => ({
  name: planned,
  prepKind,
  index: prescriptionIndex,
});

/** A session among those of the programme, as the trainee saw them. */
export interface SeenSession {
  sessions: readonly PlanSession[];
  sessionIndex: number;
}

/** Where that session stands now: others may have been added or removed elsewhere since. −1 when it is gone. */
export function placeOfSession(now: readonly PlanSession[], { sessions, sessionIndex }: SeenSession): number {
  if (now.length !== sessions.length) {
    return now.findIndex((session, place) => placeBefore(sessions, session, place) === sessionIndex);
  }
  return now[sessionIndex]?.title === sessions[sessionIndex]?.title ? sessionIndex : -1;
}

/** Sessions often share a title: their exercises tell them apart, and where those are the same, their order. */
function placeBefore(sessions: readonly PlanSession[], { title, exercises }: PlanSession, place: number) {
  const likeness = (index: number) => {
    const before = sessions[index];
    const isIn = ({ name }: Exercise) => exercises.some((exercise) => exercise.name === name);
    return before?.title === title ? before.exercises.filter(isIn).length : 0;
  };
  const places = sessions.map((_, index) => (place + index) % sessions.length);
  return places.reduce((best, index) => (likeness(index) > likeness(best) ? index : best), -1);
}

const isLine =
  ({ name, prepKind }: Pick<PlanLine, 'name' | 'prepKind'>) =>
  (exercise: Exercise | undefined): boolean =>
    exercise !== undefined && exercise.name === name && prepKindOf(exercise) === prepKind;

/** −1 when the session doesn't hold it any more. An exercise may stand there twice: `taken` are other lines. */
function indexOfLine({ exercises }: PlanSession, line: PlanLine, taken: readonly number[] = []): number {
  const isIt = (exercise: Exercise | undefined, index: number) =>
    isLine(line)(exercise) && !taken.includes(index);
  return isIt(exercises[line.index], line.index) ? line.index : exercises.findIndex(isIt);
}

/** The places of several lines; each place is one line's. */
function indicesOf(session: PlanSession, lines: readonly PlanLine[]): number[] {
  const indices: number[] = [];
  for (const line of lines) indices.push(indexOfLine(session, line, indices));
  return indices;
}

/** Where a line of a session stands in another version of it; −1 when it is gone. */
export function indexIn(to: PlanSession, from: PlanSession, index: number): number {
  const exercise = from.exercises[index];
  if (!exercise) return -1;
  const kept = to.exercises.indexOf(exercise);
  if (kept >= 0) return kept;
  // One that stood elsewhere in the session before is another line, though it may be the same exercise.
  const others = to.exercises.flatMap((one, place) => (from.exercises.includes(one) ? place : []));
  return indexOfLine(to, { name: exercise.name, prepKind: prepKindOf(exercise), index }, others);
}

const holds = ({ exercises }: PlanSession, { nameEn }: ExercisePickCandidate): boolean =>
  exercises.some((exercise) => !isPreparation(exercise) && exercise.prescribed?.exerciseKey === nameEn);

/** The edit as the service takes it, which counts a session's lines; null when the session holds no such line. */
export function planEditOf(session: PlanSession, sessionIndex: number, change: PlanChange): PlanEdit | null {
  if (change.kind === 'add') {
    return { kind: 'add_exercise', sessionIndex, exerciseKey: change.exercise.nameEn };
  }
  if (change.kind === 'reorder') {
    const order = indicesOf(session, change.lines);
    return order.includes(-1) ? null : { kind: 'reorder_exercises', sessionIndex, order };
  }
  const exerciseIndex = indexOfLine(session, change.line);
  if (exerciseIndex < 0) return null;
  return change.kind === 'remove'
    ? { kind: 'remove_exercise', sessionIndex, exerciseIndex }
    : { kind: 'swap_exercise', sessionIndex, exerciseIndex, exerciseKey: change.exercise.nameEn };
}

/**
 * Whether the session already is as the change wants it: the answer to an earlier try may have been lost. `before` is how
 * it stood when the trainee made the change, since an exercise may stand there twice.
 */
export function isPlanChangeMade(session: PlanSession, change: PlanChange, before: PlanSession): boolean {
  const isGone = (line: PlanLine) =>
    session.exercises.filter(isLine(line)).length < before.exercises.filter(isLine(line)).length;
  switch (change.kind) {
    case 'add':
      return holds(session, change.exercise);
    case 'swap':
      return isGone(change.line) && holds(session, change.exercise);
    case 'remove':
      return isGone(change.line);
    case 'reorder':
      return orderOf(session) === orderOf(changedPlanSession(before, change));
  }
}

/** Two lines of one exercise are told apart by their numbers. */
const orderOf = (session: PlanSession): string =>
  JSON.stringify(planSlots(session).map(({ exercise }) => [exercise.name, exercise.prescriptionText]));

/** The session as the change will leave it, shown until the service tells the exact numbers. */
export function changedPlanSession(session: PlanSession, change: PlanChange): PlanSession {
  const { exercises } = session;
  switch (change.kind) {
    case 'add':
      return { ...session, exercises: withLineAdded(exercises, newLine(change.exercise)) };
    case 'swap': {
      const old = exercises[indexOfLine(session, change.line)];
      return {
        ...session,
        exercises: exercises
          .filter((one) => !leadsUpTo(old, one))
          .map((one) => (one === old ? inPlaceOf(one, change.exercise) : one)),
      };
    }
    case 'remove': {
      const gone = exercises[indexOfLine(session, change.line)];
      return withoutBrokenPairs(
        session,
        exercises.filter((one) => one !== gone && !leadsUpTo(gone, one)),
      );
    }
    case 'reorder':
      return reordered(session, change.lines);
  }
}

/** A walk takes along what prepares for it. */
const isOfWalk = (exercise: Exercise): boolean =>
  isPreparation(exercise) || exercise.prescribed?.primaryMuscles.length === 0;

export const withLineAdded = (exercises: readonly Exercise[], added: Exercise): Exercise[] =>
  withExerciseAdded(exercises, added, isOfWalk);

/** Sets that lead up to an exercise go with it. */
const leadsUpTo = (exercise: Exercise | undefined, one: Exercise): boolean =>
  exercise !== undefined &&
  !isPreparation(exercise) &&
  prepKindOf(one) === 'ramp_up' &&
  one.prescribed?.exerciseKey === exercise.prescribed?.exerciseKey;

/** A superset ends when its two exercises have come apart. */
function withoutBrokenPairs(session: PlanSession, exercises: Exercise[]): PlanSession {
  const after = { ...session, exercises };
  const nextIn = (one: PlanSession, exercise: Exercise) =>
    workingRows(one)[workingRows(one).indexOf(exercise) + 1];
  const isBroken = (exercise: Exercise) => nextIn(session, exercise) !== nextIn(after, exercise);
  return {
    ...after,
    exercises: exercises.map((exercise) =>
      exercise.prescribed?.supersetWithNext && isBroken(exercise)
        ? { ...exercise, prescribed: { ...exercise.prescribed, supersetWithNext: null } }
        : exercise,
    ),
  };
}

function newLine(exercise: ExercisePickCandidate): Exercise {
  const { targetSets, targetReps, restSeconds } = WORKOUT_SESSION_ADDED_SLOT_DEFAULTS;
  const blank: Exercise = {
    name: '',
    prescriptionText: '',
    prescriptionBase: null,
    effortNote: null,
    sets: null,
    reps: null,
    loadKg: null,
    restSeconds: null,
    metadata: null,
    prescribed: {
      exerciseKey: '',
      setKind: 'working',
      sets: targetSets,
      repRange: { min: targetReps, max: targetReps },
      holdSeconds: null,
      restSeconds,
      loadKg: null,
      substitutionGroup: '',
      primaryMuscles: [],
      supersetWithNext: null,
      suggestedStartKg: null,
      loadStepKg: null,
    },
  };
  return inPlaceOf(blank, exercise);
}

function inPlaceOf(line: Exercise, exercise: ExercisePickCandidate): Exercise {
  return {
    ...line,
    name: exercise.nameHe,
    // The load was another exercise's.
    loadKg: null,
    prescribed: line.prescribed && {
      ...line.prescribed,
      ...aimInstead(line.prescribed, exercise.holdSeconds),
      exerciseKey: exercise.nameEn,
      substitutionGroup: exercise.nameEn,
      primaryMuscles: [...exercise.muscles],
      loadKg: null,
      suggestedStartKg: null,
    },
    metadata: metadataOf(exercise),
  };
}

/** What leads up to an exercise moves with it; the warm-up stays first. */
function reordered(session: PlanSession, lines: readonly PlanLine[]): PlanSession {
  const isWarmup = (exercise: Exercise) => prepKindOf(exercise) === 'warmup';
  const slots = planSlots(session);
  const moved = indicesOf(session, lines).flatMap((index) => {
    const exercise = session.exercises[index];
    return slots.find((slot) => slot.exercise === exercise) ?? [];
  });
  if (moved.length !== slots.length) return session;
  return withoutBrokenPairs(session, [
    ...session.exercises.filter(isWarmup),
    ...moved.flatMap(({ preparation, exercise }) => [
      ...preparation.filter((one) => !isWarmup(one)),
      exercise,
    ]),
  ]);
}
