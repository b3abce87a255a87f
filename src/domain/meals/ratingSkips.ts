import { keptState } from '@/session/keptState';

const MOST_KEPT = 200;

/** Meals that the trainee didn't want to rate, the last one first. They aren't asked about again. */
export const ratingSkips = keptState<readonly string[]>('mealRatingSkips', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.filter((id) => typeof id === 'string') : null),
});

export const skipRating = (mealId: string): void =>
  ratingSkips.update((skipped) => [mealId, ...skipped.filter((id) => id !== mealId)].slice(0, MOST_KEPT));
