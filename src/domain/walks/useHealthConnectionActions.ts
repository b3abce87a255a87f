/*
 * Lets the trainee end the link to the health store: first a question, then the disconnecting,
 * then either `onStopped` or a dialog that says it failed.
 */
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { askToManageHealthPermissions } from './healthLink';
import { useAppleHealth } from './useAppleHealth';

/** What the trainee can do about the connection to the phone's health store. */
export function useHealthConnectionActions(onStopped: () => void) {
  // `probePermissions` follows `autoRefresh` by default, so this use neither sends steps each
  // minute nor looks up what may be read.
  const health = useAppleHealth({ autoRefresh: false });

  async function stopSync(): Promise<void> {
    const isMeant = await askToConfirm({
      title: t('app:profile.healthConnection.stopTitle'),
      body: t('app:profile.healthConnection.stopBody'),
      confirm: t('app:profile.healthConnection.stopConfirm'),
    });
    if (!isMeant) return;
    // Hands on the answer of `link.disconnect`; `onStopped` runs only when that is truthy.
    if (await health.setEnabled(false)) return onStopped();
    await tellByDialog({
      title: t('app:profile.healthConnection.stopFailed'),
      body: t('app:profile.healthConnection.stopFailedBody'),
    });
  }
  return { health, managePermissions: askToManageHealthPermissions, stopSync };
}
