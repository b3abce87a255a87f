import { openUmoWhatsApp } from '@/features/onboarding/ending/coachLine';
import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';

/** Asks before the app is left for the coach's chat, with a text waiting there to be sent when one is given. */
export async function confirmOpenUmoWhatsApp(text?: string): Promise<void> {
  const chosen = await showDialog({
    title: t('app:profile.whatsappLeaveTitle'),
    body: t('app:profile.whatsappLeaveBody'),
    buttons: [
      { id: 'cancel', label: t('common:actions.cancel'), kind: 'cancel' },
      { id: 'open', label: t('onboarding:handoffActions.openWhatsapp') },
    ],
  });
  if (chosen === 'open') await openUmoWhatsApp(text);
}
