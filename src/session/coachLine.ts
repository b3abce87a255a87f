import { openExternalLink } from '@/platform/browser';
import { COACH_LINE_DEVELOPMENT_NUMBER, COACH_LINE_NUMBER } from '@/session/buildSettings';
import { isDevEnvironment } from '@/session/isDevEnvironment';

/** The coach's chat on WhatsApp, with a text waiting to be sent when one is given. */
function umoWhatsAppUrl(text = ''): string {
  const number = isDevEnvironment() ? COACH_LINE_DEVELOPMENT_NUMBER : COACH_LINE_NUMBER;
  const message = text.trim();
  return `https://wa.me/${number}${message && `?text=${encodeURIComponent(message)}`}`;
}

/** False when the chat couldn't be opened. */
export async function openUmoWhatsApp(text?: string): Promise<boolean> {
  try {
    await openExternalLink(umoWhatsAppUrl(text));
    return true;
  } catch (error) {
    console.error('[whatsapp] the handoff link could not be opened', error);
    return false;
  }
}
