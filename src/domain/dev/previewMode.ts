import { createSharedState, useSharedState } from '@/platform/sharedState';
import { isDevEnvironment } from '@/session/isDevEnvironment';

/** Opens both halves of the app at once, whoever is signed in. It ends with the app. */
const preview = createSharedState(false);

export function enableDevPreview(): void {
  if (isDevEnvironment()) preview.set(true);
}

export const disableDevPreview = (): void => preview.set(false);
export const isDevPreviewEnabled = preview.get;
export const useDevPreviewEnabled = (): boolean => useSharedState(preview);
