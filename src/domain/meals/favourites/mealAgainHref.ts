import type { LocalDate } from '@/session/days/dates';
import type { MealSource } from './useAddMealAgain';

/** The page on which a meal is looked at before it is logged again. */
export const mealAgainHref = (source: MealSource, day?: LocalDate) => ({
  pathname: '/meal-again' as const,
  params: {
    kind: source.kind,
    id: source.kind === 'favorite' ? source.favoriteMealId : source.mealId,
    ...(day && { day }),
  },
});
