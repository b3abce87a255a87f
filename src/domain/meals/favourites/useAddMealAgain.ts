/*
 * Logs a chosen meal once more under a request id that `logKept` supplies, and tells the trainee
 * how it went. On success the answered day goes into the cache first, then the change is
 * announced, and a toast offers to delete the new meal. A failed call gives `false` and a message
 * rather than a rejection.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { RelogMealInput } from '@/contracts/nutrition/favourites';
import type { LocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { tellFailure } from '@/session/sending/tellFailure';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { seedDay } from '../ledger/committedDay';
import { relogMeal } from '../relogMeal';
import { logKept } from '../underWay/logKept';
import { useLoggedMealWrites } from '../useLoggedMealWrites';

export type MealSource = RelogMealInput['from'];

/** Logs a favourite or an earlier meal once more. Answers whether it was logged. */
export function useAddMealAgain() {
  const { api } = useSession();
  const client = useQueryClient();
  const { deleteMeal } = useLoggedMealWrites();
  const relog = useMutation({
    mutationFn: (input: RelogMealInput) => relogMeal(api, client, input),
  });

  async function add(from: MealSource, localDate?: LocalDate): Promise<boolean> {
    const meal = { kind: 'again', from, localDate: localDate ?? foodDayNow(client) } as const;
    try {
      // The id comes from `logKept` and not from here, so that a repeated press can be sent as the
      // same request. The service gets a date only if the caller named one, while the kept meal
      // always carries one.
      const answer = await logKept(client, meal, (requestId) =>
        relog.mutateAsync({ from, requestId, ...(localDate && { localDate }) }),
      );
      // This is an answer and not an error: the source is gone, so the lists that still show it
      // are refreshed.
      if (answer.status === 'not_found') {
        happened(client, 'meal');
        showToast(t('app:nutrition.myMeals.gone'), { tone: 'notice' });
        return false;
      }
      seedDay(client, answer.day);
      happened(client, 'meal');
      showToast(t('app:nutrition.myMeals.added'), {
        action: {
          label: t('common:actions.cancel'),
          run: () => void deleteMeal(answer.mealId).catch(() => {}),
        },
      });
      return true;
    } catch (error) {
      // It may have been added all the same.
      happened(client, 'meal');
      tellFailure('my-meals', 'adding a meal again', error, t('app:nutrition.myMeals.addFailed'));
      return false;
    }
  }
  return { add, adding: relog.isPending };
}
