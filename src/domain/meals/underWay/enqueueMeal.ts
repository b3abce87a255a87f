import { type MutationStatus, useMutationState } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { LocalDate } from '@/session/days/dates';
import { errorCode, failure, SESSION_CHANGED } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';

/**
 * A meal that the service reads in the background. One from a photo has no sentence. It names its day, for it may arrive
 * when that is over.
 */
export type EnqueuedMeal = { requestId: string; sentence: string; localDate: LocalDate };
type Enqueue = TraineeApiClient['nutrition']['enqueueMeal'];
type Accepted = Awaited<ReturnType<Enqueue>>;

const MOST_RETRIES = 3;

/** Its record tells the day which jobs to follow. Every attempt carries the same request id. */
export const enqueueing = (enqueue: (meal: EnqueuedMeal) => ReturnType<Enqueue>) => ({
  mutationKey: queryKeys.backgroundMealSubmission,
  async mutationFn(meal: EnqueuedMeal): Promise<Accepted> {
    const answer = await enqueue(meal);
    if (answer.status === 'failed') throw failure('background meal was not accepted', 'MEAL_NOT_ACCEPTED');
    return answer;
  },
  retry: (failures: number, error: Error) => failures < MOST_RETRIES && errorCode(error) !== SESSION_CHANGED,
});

export const enqueueSentence = (api: TraineeApiClient) => (meal: EnqueuedMeal) =>
  api.nutrition.enqueueMeal({ kind: 'text', ...meal });

type EnqueuedRecord = {
  status: MutationStatus;
  submittedAt: number;
  meal: EnqueuedMeal;
  jobId: string | undefined;
};

/** What this session has handed in, oldest first. */
export const useEnqueuedMeals = (): EnqueuedRecord[] =>
  useMutationState({
    filters: { mutationKey: queryKeys.backgroundMealSubmission },
    select: ({ state: { status, submittedAt, variables, data } }) => ({
      status,
      submittedAt,
      meal: variables as EnqueuedMeal,
      jobId: (data as Accepted | undefined)?.jobId,
    }),
  });
