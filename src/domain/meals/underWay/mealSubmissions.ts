import { type MutationStatus, useMutationState } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { LocalDate } from '@/session/days/dates';
import { errorCode, failure, SESSION_CHANGED } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';

/** A meal that the service reads in the background. One from a photo has no sentence. */
export type MealSubmission = { requestId: string; sentence: string; localDate?: LocalDate };
type Enqueue = TraineeApiClient['nutrition']['enqueueMeal'];
type Accepted = Awaited<ReturnType<Enqueue>>;

const MOST_RETRIES = 3;

/** Its record tells the day which jobs to follow. Every attempt carries the same request id. */
export const submission = (enqueue: (meal: MealSubmission) => ReturnType<Enqueue>) => ({
  mutationKey: queryKeys.backgroundMealSubmission,
  async mutationFn(meal: MealSubmission): Promise<Accepted> {
    const answer = await enqueue(meal);
    if (answer.status === 'failed') throw failure('background meal was not accepted', 'MEAL_NOT_ACCEPTED');
    return answer;
  },
  retry: (failures: number, error: Error) => failures < MOST_RETRIES && errorCode(error) !== SESSION_CHANGED,
});

export const enqueueSentence =
  (api: TraineeApiClient) =>
  ({ requestId, sentence, localDate }: MealSubmission) =>
    api.nutrition.enqueueMeal({ kind: 'text', requestId, sentence, ...(localDate && { localDate }) });

type SubmissionRecord = {
  status: MutationStatus;
  submittedAt: number;
  meal: MealSubmission;
  jobId: string | undefined;
};

/** This session's submissions, oldest first. */
export const useMealSubmissions = (): SubmissionRecord[] =>
  useMutationState({
    filters: { mutationKey: queryKeys.backgroundMealSubmission },
    select: ({ state: { status, submittedAt, variables, data } }) => ({
      status,
      submittedAt,
      meal: variables as MealSubmission,
      jobId: (data as Accepted | undefined)?.jobId,
    }),
  });
