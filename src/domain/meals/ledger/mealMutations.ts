import type { QueryClient } from '@tanstack/react-query';
import { queryKeys } from '@/session/query/queryKeys';

// What is on its way is read from the records of these mutations.

export const REPORT_MEAL_PHOTO_KEY = ['trainee', 'nutrition', 'report-meal-photo'] as const;
export const DELETE_MEAL_KEY = ['trainee', 'nutrition', 'delete-meal'] as const;
export const CONSUME_RECIPE_KEY = ['trainee', 'meal-discovery', 'consume'] as const;
export const FAVORITE_MEAL_WRITE_KEY = ['trainee', 'nutrition', 'favorite-meals', 'write'] as const;

/** After every write of a meal. Settles when the day and all else about meals has been read anew. */
export function invalidateMealLedger(client: QueryClient): Promise<void> {
  client.invalidateQueries({ queryKey: queryKeys.progressRoot });
  client.invalidateQueries({ queryKey: queryKeys.mealRecommendations });
  return client.invalidateQueries({ queryKey: queryKeys.nutritionRoot });
}
