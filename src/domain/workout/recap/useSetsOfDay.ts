import type { Training } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { setsSince } from '@/contracts/workoutSession/slotsByExercise';
import { useTraining } from '@/domain/program/useTraining';
import { localDateInTimezone } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';

const isSwapped = ({ exercises }: WorkoutSessionView): boolean =>
  exercises.some(({ sets, swappedAt }) => setsSince(sets, swappedAt).length < sets.length);

/** Those of the workout's day. Only they tell what was done before an exercise was swapped, so else nobody asks. */
export function useSetsOfDay(
  session: WorkoutSessionView | undefined,
  timeZone: string,
): Training['completedSets'] | undefined {
  const { movement } = useToday();
  const day = session ? localDateInTimezone(timeZone, 0, new Date(session.startedAt)) : movement;
  const isAsked = session ? isSwapped(session) : false;
  return useTraining(day === movement ? undefined : day, isAsked).data?.completedSets;
}
