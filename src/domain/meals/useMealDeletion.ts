/*
 * Runs a deletion from the question to the request, in an order that lets the screen close before
 * the service has answered.
 */
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { showToast } from '@/session/shell/toasts';
import { isMealId } from './ledger/isMealId';
import { committedMealId } from './ledger/mealCommits';
import { useLoggedMealWrites } from './useLoggedMealWrites';

/** Asks, leaves, and deletes the meal behind the trainee's back. It returns to its day when that fails. */
export function useMealDeletion(leave?: () => void) {
  const { deleteMeal } = useLoggedMealWrites();
  return async (mealId: string, title: string): Promise<void> => {
    // While the id doesn't lead to a meal id yet, a notice is shown and nothing is asked or
    // deleted.
    if (!isMealId(committedMealId(mealId))) {
      showToast(t('app:nutrition.relog.saving'), { tone: 'notice' });
      return;
    }
    const isSure = await askToConfirm({
      title: t('app:loggedMeal.deleteTitle'),
      body: `${title}\n${t('app:loggedMeal.deleteBody')}`,
      confirm: t('app:loggedMeal.delete'),
    });
    if (!isSure) return;
    showToast(t('app:loggedMeal.deleted'));
    leave?.();
    // A failure ends here, so the returned promise resolves either way.
    await deleteMeal(mealId).catch(() => {});
  };
}
