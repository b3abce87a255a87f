import { isLike } from '@/session/isLike';
import { keptState } from '@/session/keptState';
import { type BackgroundMealJob, isUnderWay } from './inFlightMealRows';

const MOST_KEPT = 20;

/** A meal that the service has taken on, and the job by which it can be asked for. */
export type MealBeingRead = BackgroundMealJob & { jobId: string; sentence: string };

const SAMPLE = { requestId: '', localDate: '', submittedAt: 0, status: '', jobId: '', sentence: '' } as const;

/** One that has arrived stays only until the app is closed: its day may not have been read anew. */
const isAwaited = (stored: unknown): stored is MealBeingRead =>
  isLike<MealBeingRead>(SAMPLE, stored) && (isUnderWay(stored) || stored.status === 'needs_review');

const kept = keptState<readonly MealBeingRead[]>('mealsBeingRead', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.filter(isAwaited) : null),
});

/** What was handed in and is read by the service, oldest first: the phone knows of it until it has arrived. */
export const mealsBeingRead = {
  ...kept,
  /** Takes the place of what was known of the same meal. */
  put: (meal: MealBeingRead): void =>
    kept.update((meals) =>
      [...meals.filter(({ requestId }) => requestId !== meal.requestId), meal].slice(-MOST_KEPT),
    ),
};
