import type { QueryClient } from '@tanstack/react-query';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { Training } from '@/contracts/training/records';
import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { withWorkoutOver } from '@/domain/program/changes/sessionPatches';
import { deviceToday } from '@/session/days/dates';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import type { WorkoutAnswer } from './sendWrite';

/** Hands a workout that has ended to the screens that look back on it, and to those that tell of the day. */
export function storeFinishedSession(queryClient: QueryClient, answer: WorkoutAnswer): void {
  const queryKey = queryKeys.workoutSessionById(answer.session.id);
  // A reading under way began before this answer.
  queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData(queryKey, answer);
  paintWorkoutOver(queryClient, answer.session);
}

function paintWorkoutOver(queryClient: QueryClient, session: WorkoutSessionView): void {
  // Whoever travels has another date on the phone.
  const timeZone = queryClient.getQueryData<TraineeBootstrap>(queryKeys.bootstrap)?.timezone;
  const dayOf = timeZone ? (at: Date) => deviceToday(timeZone, at) : undefined;
  queryClient.setQueriesData<Training>(
    { queryKey: queryKeys.training() },
    (training) => training && withWorkoutOver(training, session, dayOf),
  );
}

/** It has ended on another device: the day doesn't offer it again, also where nothing can be read anew. */
export function paintEndedElsewhere(queryClient: QueryClient, session: WorkoutSessionView): void {
  paintWorkoutOver(queryClient, { ...session, status: statusAtEnd(session) });
  happened(queryClient, 'workout');
}

export const hasWorked = ({ sets }: WorkoutSessionExercise): boolean =>
  sets.some(({ setKind }) => setKind === 'working');

/** As the service will tell it. */
export const statusAtEnd = ({ exercises }: WorkoutSessionView) =>
  exercises.every((slot) => slot.skippedAt !== null || hasWorked(slot))
    ? ('completed' as const)
    : ('completed_partial' as const);
