import { openInAppBrowser } from '@/platform/browser';
import { PUBLIC_SITE_ORIGIN } from './buildSettings';

export const PUBLIC_LINKS = {
  terms: `${PUBLIC_SITE_ORIGIN}/terms`,
  privacy: `${PUBLIC_SITE_ORIGIN}/policy`,
  support: `${PUBLIC_SITE_ORIGIN}/support`,
} as const;

/** Opens a web page over the app; false when it couldn't be shown. Links in messages come this way too. */
export async function openPublicLink(url: string): Promise<boolean> {
  try {
    if (!/^https?:\/\//i.test(url)) throw new Error(`not the address of a web page: ${url}`);
    await openInAppBrowser(url);
    return true;
  } catch (error) {
    console.error('[public-links] the in-app browser could not present a page', error);
    return false;
  }
}
