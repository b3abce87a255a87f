/*
 * Opens a dialog and carries out the button that was pressed: wipe the interview and sign out, go
 * to the nutrition page, or nothing. The reset request is sent only in an authenticated session,
 * and a failed one ends the whole thing before the logout.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useRouter } from 'expo-router';
import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { useSession } from '@/session/useSession';
import { jumpToDevRoute } from './jumps';
import { tellDevFailure } from './tellDevFailure';

/** Asks first, then has the service forget the trainee's interview and starts the app anew. */
export function useDevOnboardingReset(): () => Promise<void> {
  const router = useRouter();
  const queryClient = useQueryClient();
  const { api, state, logout } = useSession();

  async function reset(): Promise<void> {
    if (state.status === 'authenticated') {
      try {
        await api.dev.resetOnboarding({});
      } catch (error) {
        await tellDevFailure(t('dev:reset.failedTitle'), error);
        // Nothing was forgotten, so the trainee stays signed in and where they were.
        return;
      }
      await happened(queryClient, 'answer');
    }
    // A logout that fails is ignored, so that the jump to the start happens in any case.
    await logout().catch(() => {});
    jumpToDevRoute('/', router);
  }

  return async () => {
    const chosen = await showDialog({
      title: t('dev:reset.title'),
      body: t('dev:reset.body'),
      buttons: [
        { id: 'delete', label: t('dev:reset.deleteAll'), kind: 'destructive' },
        { id: 'home', label: t('dev:reset.backHome') },
        { id: 'cancel', label: t('common:actions.cancel'), kind: 'cancel' },
      ],
    });
    if (chosen === 'delete') await reset();
    if (chosen === 'home') jumpToDevRoute('/nutrition', router);
  };
}
