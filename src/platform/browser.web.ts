async function openTab(url: string): Promise<void> {
  window.open(url, '_blank', 'noopener');
}

export const openInAppBrowser = openTab;
export const openExternalLink = openTab;

/** A browser keeps its settings to itself. */
export const openAppSettings = async (): Promise<void> => {};

export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
}

export async function shareText(message: string): Promise<void> {
  // Closing the browser's own panel rejects; on a phone it doesn't.
  if (navigator.share) await navigator.share({ text: message }).catch(() => {});
  else await copyText(message);
}
