import { createSharedState, useSharedState } from '@/platform/sharedState';

/** Whether the sheet of quick actions is open: the tab bar's plus button and the sheet itself share it. */
const isOpen = createSharedState(false);

export const openTabPlusMenu = (): void => isOpen.set(true);
export const closeTabPlusMenu = (): void => isOpen.set(false);
export const useTabPlusMenuOpen = (): boolean => useSharedState(isOpen);
