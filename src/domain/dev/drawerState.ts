/*
 * Holds one shared flag for the development tools. Raising it takes a development environment,
 * while lowering it works anywhere, and components follow it through the hook.
 */
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { isDevEnvironment } from '@/session/isDevEnvironment';

/** Whether the development tools lie over the app. */
const open = createSharedState(false);

export function openDevDebugDrawer(): void {
  if (isDevEnvironment()) open.set(true);
}

export const closeDevDebugDrawer = (): void => open.set(false);
export const useDevDebugDrawerOpen = (): boolean => useSharedState(open);
