/*
 * Asks for the training of the workout's day and for exercise candidates, but only if an exercise
 * has sets from before its swap.
 */
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import { setsSince } from '@/domain/program/slotsByExercise';
import { useTraining } from '@/domain/program/useTraining';
import { localDateInTimezone } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import type { BeforeSwaps } from './recapView';

/**
 * A swap before the first set doesn't count, as setsSince then drops nothing.
 */
const isSwapped = ({ exercises }: WorkoutSessionView): boolean =>
  exercises.some(({ sets, swappedAt }) => setsSince(sets, swappedAt).length < sets.length);

/** Only these tell what was done before an exercise was swapped, so else nobody asks. */
export function useBeforeSwaps(session: WorkoutSessionView | undefined, timeZone: string): BeforeSwaps {
  const { movement } = useToday();
  // The day the workout started on, in the given time zone, so one that runs past midnight keeps
  // its first day.
  const day = session ? localDateInTimezone(timeZone, 0, new Date(session.startedAt)) : movement;
  const isAsked = session ? isSwapped(session) : false;
  const { data } = useTraining(day === movement ? undefined : day, isAsked);
  return { setsOfDay: data?.completedSets, exercises: useExercisePickCandidates(isAsked).candidates };
}
