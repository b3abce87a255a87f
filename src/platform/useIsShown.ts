import { useCallback, useEffect, useRef } from 'react';

/** Answers whether the screen is still there: what comes too late for it is told by others. */
export function useIsShown(): () => boolean {
  const isShown = useRef(true);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return useCallback(() => isShown.current, []);
}
