import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { askToManageHealthPermissions } from './healthLink';
import { useAppleHealth } from './useAppleHealth';

/** What the trainee can do about the connection to the phone's health store. */
export function useHealthConnectionActions(onStopped: () => void) {
  const health = useAppleHealth({ autoRefresh: false });

  async function stopSync(): Promise<void> {
    const isMeant = await askToConfirm({
      title: t('app:profile.healthConnection.stopTitle'),
      body: t('app:profile.healthConnection.stopBody'),
      confirm: t('app:profile.healthConnection.stopConfirm'),
    });
    if (!isMeant) return;
    if (await health.setEnabled(false)) return onStopped();
    await showDialog({
      title: t('app:profile.healthConnection.stopFailed'),
      body: t('app:profile.healthConnection.stopFailedBody'),
      buttons: [{ id: 'ok', label: t('common:actions.gotIt') }],
    });
  }
  return { health, managePermissions: askToManageHealthPermissions, stopSync };
}
