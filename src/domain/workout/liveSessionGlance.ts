import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { isWorking, type PlanSession } from '@/domain/program/planSession';

export interface SessionGlance {
  exerciseName: string;
  /** From 1. */
  setOrdinal: number;
  /** null while the number of sets is open. */
  setTotal: number | null;
  /** The share of the planned sets that is done, from 0 to 1. */
  ratio: number;
}

const sumOf = (numbers: number[]): number => numbers.reduce((sum, one) => sum + one, 0);

const doneSets = ({ sets }: WorkoutSessionExercise): number =>
  sets.filter(({ setKind }) => setKind === 'working').length;

/** Where a running workout stands, in a line; null while it has no exercise to show. */
export function liveSessionGlance(
  { kind, exercises }: WorkoutSessionView,
  planSession: PlanSession | undefined,
): SessionGlance | null {
  const planned = kind === 'cardio' ? [] : (planSession?.exercises ?? []).filter(isWorking);
  const setsOf = (slot: WorkoutSessionExercise) =>
    slot.targetSets ?? planned[slot.slotIndex - 1]?.sets ?? null;

  const pending = exercises.filter(({ outcome }) => outcome === 'pending');
  const open = pending.filter(({ skippedAt }) => skippedAt === null);
  const current =
    open.find((slot) => doneSets(slot) < (setsOf(slot) ?? Number.POSITIVE_INFINITY)) ??
    open.at(-1) ??
    pending.at(-1);
  if (!current) return null;

  const setTotal = setsOf(current);
  const done = sumOf(exercises.map(doneSets));
  const skipped = exercises.filter(({ skippedAt }) => skippedAt !== null);
  // What was skipped is no longer wanted.
  const wanted =
    (exercises.every(({ targetSets }) => targetSets)
      ? sumOf(exercises.map(({ targetSets }) => targetSets ?? 0))
      : sumOf(planned.map(({ sets }) => sets ?? 0))) -
    sumOf(skipped.map((slot) => Math.max(0, (setsOf(slot) ?? 0) - doneSets(slot))));
  return {
    exerciseName: current.performedName,
    setOrdinal: Math.min(doneSets(current) + 1, setTotal ?? Number.POSITIVE_INFINITY),
    setTotal,
    ratio: wanted > 0 ? Math.min(1, done / wanted) : Number(done > 0),
  };
}
