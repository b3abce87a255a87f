import type { TraineeApiClient } from '@/contracts/client';
import type { LocalDate } from '@/session/days/dates';
import { errorCode, failure, SESSION_CHANGED } from '@/session/failures';
import { mealsBeingRead } from './mealsBeingRead';

/**
 * A meal that the service reads in the background. One from a photo has no sentence. It names its day, for it may arrive
 * when that is over.
 */
export type EnqueuedMeal = { requestId: string; sentence: string; localDate: LocalDate };
type Enqueue = TraineeApiClient['nutrition']['enqueueMeal'];

const MOST_RETRIES = 3;

/** Every attempt carries the same request id. */
export const enqueueing = (enqueue: (meal: EnqueuedMeal) => ReturnType<Enqueue>) => ({
  async mutationFn(meal: EnqueuedMeal): Promise<void> {
    const { jobId, status } = await enqueue(meal);
    if (status === 'failed') throw failure('background meal was not accepted', 'MEAL_NOT_ACCEPTED');
    mealsBeingRead.put({ ...meal, jobId, submittedAt: Date.now(), status: 'queued', mealId: null });
  },
  retry: (failures: number, error: Error) => failures < MOST_RETRIES && errorCode(error) !== SESSION_CHANGED,
});

export const enqueueSentence = (api: TraineeApiClient) => (meal: EnqueuedMeal) =>
  api.nutrition.enqueueMeal({ kind: 'text', ...meal });
