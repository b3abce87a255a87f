/*
 * Gives a component a function that saves the preferred training days: the mutation writes them
 * into the cached training data and sends them with their count as the answers of step t02, with
 * writeOptimistically joining the two.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { WorkoutSession } from '@/contracts/training/records';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';

/** Makes these the days on which the trainee likes to train. The first days of a programme take them at once. */
export function useSaveTrainingDays(): (days: readonly TraineeWeekday[]) => Promise<unknown> {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const current = queryKeys.training();
  // The caller gets mutateAsync, whose promise rejects when mutationFn does, so a failure that
  // comes through has to be handled there.
  return useMutation({
    mutationFn: (days: readonly TraineeWeekday[]) =>
      writeOptimistically(queryClient, {
        reads: [current, queryKeys.kycAnswers],
        // Only entries that already hold training data change; for the others the updater returns
        // undefined, which leaves the cache as it was.
        paint: () =>
          queryClient.setQueriesData<WorkoutSession>(
            { queryKey: current },
            (training) => training && { ...training, preferredTrainingDays: [...days] },
          ),
        send: () =>
          sendAgain((signal) =>
            api.kyc.answers.save(
              { step: 't02', answers: { sessionsPerWeek: days.length, preferredDays: [...days] } },
              { signal },
            ),
          ),
      }),
  }).mutateAsync;
}
