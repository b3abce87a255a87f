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

export async function shareText(message: string): Promise<'shared' | 'copied'> {
  if (!navigator.share) {
    if (!(await copyText(message))) throw new Error('nothing to share with');
    return 'copied';
  }
  // Closing the browser's own panel rejects; on a phone it doesn't.
  await navigator.share({ text: message }).catch(() => {});
  return 'shared';
}
