import { useSyncExternalStore } from 'react';

let open = false;
const listeners = new Set<() => void>();

function publish(next: boolean): void {
  if (next === open) return;
  open = next;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const openTabPlusMenu = (): void => publish(true);
export const closeTabPlusMenu = (): void => publish(false);

/** Whether the sheet of quick actions is open: the tab bar's plus button and the sheet itself share it. */
export const useTabPlusMenuOpen = (): boolean => useSyncExternalStore(subscribe, () => open);
