import type { WorkoutSessionEditExercisesInput } from '@/contracts/workoutSession/inputs';
import type { SessionRow } from './sessionRow';

type SlotEdit = WorkoutSessionEditExercisesInput['slots'][number];

/** The repetitions that each row aims at; null unless every row has some. */
export function repsBySetOf(rows: readonly Pick<SessionRow, 'hold' | 'targetRepsCount'>[]): number[] | null {
  const reps = rows.flatMap(({ hold, targetRepsCount }) => (hold ? [] : (targetRepsCount ?? [])));
  return rows.length > 0 && reps.length === rows.length ? reps : null;
}

export const areMixed = (reps: readonly number[] | null): reps is readonly number[] => new Set(reps).size > 1;

/** The edit that gives an exercise these repetitions: one number when all sets share it. */
export const repsShape = (sessionExerciseId: string, reps: readonly number[]): SlotEdit =>
  reps.length > 0 && !areMixed(reps)
    ? { sessionExerciseId, targetReps: reps[0], targetRepsBySet: null }
    : { sessionExerciseId, targetRepsBySet: [...reps] };

/** All that sets an exercise's repetitions goes by this name, so that the latest word counts. */
export const repsEditName = (sessionExerciseId: string): string => `reps ${sessionExerciseId}`;

/** Sets are counted from 1. */
export const withRepsAt = (reps: readonly number[], ordinal: number, count: number): number[] =>
  reps.map((old, at) => (at === ordinal - 1 ? count : old));

export const withoutRepsAt = (reps: readonly number[], ordinal: number): number[] =>
  reps.filter((_, at) => at !== ordinal - 1);
