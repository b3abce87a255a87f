import { showDialog } from '@/platform/dialogs';
import { addressSuffix, type CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';

/**
 * Signs out and goes on with `onDone`. The device is signed out in any case: when the rest of it fails, the trainee
 * is told, and goes on from there.
 */
export async function completeSettingsLogout(
  logout: () => Promise<boolean>,
  onDone: () => void,
  address?: CopyAddress | null,
): Promise<void> {
  try {
    if (await logout()) onDone();
  } catch (error) {
    console.error('[settings] logout did not complete securely', error);
    showDialog({
      title: t('app:settings.logoutFailureTitle'),
      body: t(`app:settings.logoutFailureBody${addressSuffix(address)}`),
      buttons: [{ id: 'done', label: t('app:settings.logoutFailureAction') }],
    }).then(onDone);
  }
}
