import { hashKey, type QueryClient } from '@tanstack/react-query';
import { foodDayNow } from '@/session/days/foodDayNow';
import { logOnce } from '../ledger/logOnce';
import { type AgainUnderWay, type MealUnderWay, mealsUnderWay, type RecipeUnderWay } from './mealsUnderWay';

type Ready = Omit<RecipeUnderWay, 'requestId'> | Omit<AgainUnderWay, 'requestId'>;

/** What two presses for the same meal have in common. */
const whatIs = (meal: Ready): string =>
  meal.kind === 'recipe' ? meal.recipe.recipeVersionId : hashKey([meal.from]);

/**
 * Logs a meal that is ready as it is, once, however often it is pressed until an answer comes. Should the app be closed
 * over it, the next start logs it.
 */
export function logKept<Answer>(
  client: QueryClient,
  meal: Ready,
  send: (requestId: string) => Promise<Answer>,
): Promise<Answer> {
  const { localDate } = meal;
  const isSame = (one: MealUnderWay) =>
    (one.kind === 'recipe' || one.kind === 'again') &&
    one.localDate === localDate &&
    whatIs(one) === whatIs(meal);
  // Today's has no day: pressed again after midnight, it is still the same.
  const day = localDate === foodDayNow(client) ? '' : localDate;
  return logOnce(
    `${day} ${whatIs(meal)}`,
    (requestId) => {
      mealsUnderWay.begin({ ...meal, requestId });
      return send(requestId).finally(() => mealsUnderWay.end(requestId));
    },
    mealsUnderWay.all().find(isSame)?.requestId,
  );
}
