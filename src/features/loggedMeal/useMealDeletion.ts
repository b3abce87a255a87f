/*
 * Builds a function that takes one deletion from the question to its outcome, with the receipt and
 * the way out placed before the request, so that nobody waits for the network.
 */
import { useLoggedMealWrites } from '@/domain/meals/useLoggedMealWrites';
import { showDialog } from '@/platform/dialogs';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';

/** Asks, leaves, and deletes the meal behind the trainee's back. It returns to its day when that fails. */
export function useMealDeletion(leave?: () => void) {
  const { deleteMeal } = useLoggedMealWrites();
  return async (mealId: string, title: string): Promise<void> => {
    const chosen = await showDialog({
      title: t('app:loggedMeal.deleteTitle'),
      body: `${title}\n${t('app:loggedMeal.deleteBody')}`,
      buttons: [
        { id: 'cancel', label: t('common:actions.cancel'), kind: 'cancel' },
        { id: 'delete', label: t('app:loggedMeal.delete'), kind: 'destructive' },
      ],
    });
    // Anything but the delete button, a dismissed dialog included, ends here with nothing changed.
    if (chosen !== 'delete') return;
    showToast(t('app:loggedMeal.deleted'));
    leave?.();
    try {
      await deleteMeal(mealId);
    } catch (error) {
      // A request that failed because the session changed ends silently, with neither a log entry
      // nor a toast.
      if (errorCode(error) === SESSION_CHANGED) return;
      console.error('[logged-meal] deleteMeal failed', { mealId }, error);
      showToast(t('app:loggedMeal.deleteFailed'), { tone: 'failure' });
    }
  };
}
