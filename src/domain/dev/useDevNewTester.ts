import { useRouter } from 'expo-router';
import { useWhenIdle } from '@/platform/useWhenIdle';
import { developmentLoginConfig } from '@/session/developmentLogin';
import { t } from '@/session/i18n/t';
import { useSession } from '@/session/useSession';
import { jumpToDevRoute, jumpToTesterStart } from './jumps';
import { disableDevPreview } from './previewMode';
import { tellDevFailure } from './tellDevFailure';

/** Signs in as somebody new, at the start of the interview. Null in a build without development login. */
export function useDevNewTester(): (() => Promise<void>) | null {
  const router = useRouter();
  const { createDevelopmentTester, logout, loginForDevelopment } = useSession();
  const proof = developmentLoginConfig()?.proof;

  const begin = useWhenIdle(async () => {
    if (proof === undefined) return;
    let phone: string;
    try {
      phone = await createDevelopmentTester(proof);
    } catch (error) {
      console.warn('[dev-new-tester] creating a tester failed', error);
      tellDevFailure(t('dev:debug.newTesterFailed'), error);
      return;
    }
    // No screen of the interview stays open with the answers of somebody else.
    disableDevPreview();
    try {
      await logout();
      await loginForDevelopment(phone, proof);
    } catch (error) {
      console.warn('[dev-new-tester] signing in to the new tester failed', phone, error);
      tellDevFailure(t('dev:debug.newTesterSignInFailed', { phone }), error);
      jumpToDevRoute('/', router);
      return;
    }
    jumpToTesterStart(router);
  });
  return proof === undefined ? null : begin;
}
