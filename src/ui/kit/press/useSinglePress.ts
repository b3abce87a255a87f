import { useEffect, useRef } from 'react';

const QUIET_MS = 400;

/**
 * Pages follow each other under one button, so the second tap of a double tap would answer a page that nobody has seen
 * yet. What is wrapped in the returned function doesn't happen that soon after a page has come, nor that soon after a
 * tap that was ignored for it.
 */
export function useSinglePress(pageId: string | null) {
  const quietSince = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies(pageId): every page begins with a quiet moment.
  useEffect(() => {
    quietSince.current = Date.now();
  }, [pageId]);
  return (act: () => void) => () => {
    const now = Date.now();
    if (now - quietSince.current >= QUIET_MS) act();
    else quietSince.current = now;
  };
}
