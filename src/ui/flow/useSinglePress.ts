import { useEffect, useRef } from 'react';

const DOUBLE_TAP_MS = 300;

/**
 * Pages follow each other under one button, so the second tap of a double tap would answer a page that nobody has seen
 * yet. What is wrapped in the returned function doesn't happen that soon after a page has come.
 */
export function useSinglePress(pageId: string | null) {
  const shown = useRef({ pageId, at: 0 });
  useEffect(() => {
    if (shown.current.pageId !== pageId) shown.current = { pageId, at: Date.now() };
  }, [pageId]);
  return (act: () => void) => () => {
    if (Date.now() - shown.current.at >= DOUBLE_TAP_MS) act();
  };
}
