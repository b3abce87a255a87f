import { useIsFocused, usePreventRemove } from 'expo-router';
import { useEffect } from 'react';

const dontAsk = (event: Event) => event.stopImmediatePropagation();

/** The browser's own back does what the screen's does, instead of closing the screen. */
export function useSystemBack(onBack: (() => void) | undefined): void {
  // Ahead of the router, which would ask whoever closes the page whether to give up unsaved changes.
  useEffect(() => {
    window.addEventListener('beforeunload', dontAsk);
    return () => window.removeEventListener('beforeunload', dontAsk);
  }, []);
  usePreventRemove(useIsFocused() && onBack !== undefined, ({ data, repeat }) => {
    // The browser's way back comes as a reset; what the app itself does goes through.
    if (data.action.type === 'RESET') onBack?.();
    else repeat();
  });
}
