/*
 * Puts the new training days into the cached training data through paint and sends them as the
 * answers of step t02 through send, both handed to writeOptimistically.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training } from '@/contracts/training/records';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import type { SessionTools } from '@/session/sessionObject';

/** Makes these the days on which the trainee likes to train. The programme takes them at once. */
export function saveTrainingDays(
  { api, queryClient }: Pick<SessionTools, 'api' | 'queryClient'>,
  days: readonly TraineeWeekday[],
): Promise<unknown> {
  const queryKey = queryKeys.training();
  // The count is taken from the list itself: three days give sessionsPerWeek 3, an empty list 0.
  const answers = { sessionsPerWeek: days.length, preferredDays: [...days] };
  return writeOptimistically(queryClient, {
    event: 'answer',
    // A query that holds no data yet is left alone, since the updater hands back undefined.
    paint: () =>
      queryClient.setQueriesData<Training>(
        { queryKey },
        (training) => training && { ...training, preferredTrainingDays: [...days] },
      ),
    send: () => sendAgain((signal) => api.kyc.answers.save({ step: 't02', answers }, { signal })),
  });
}
