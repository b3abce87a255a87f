import { openUmoWhatsApp } from '@/session/coachLine';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';

/** Asks before the app is left for the coach's chat, with a text waiting there to be sent when one is given. */
export async function confirmOpenUmoWhatsApp(text?: string): Promise<void> {
  const isMeant = await askToConfirm({
    title: t('app:profile.whatsappLeaveTitle'),
    body: t('app:profile.whatsappLeaveBody'),
    confirm: t('onboarding:handoffActions.openWhatsapp'),
    harmless: true,
  });
  if (isMeant) await openUmoWhatsApp(text);
}
