import { startTransition, useEffect, useState } from 'react';

/** About as many rows as a phone shows of a list at once. */
const AT_ONCE = 8;

/**
 * How many rows of a list, or parts of a page, to draw by now. What lies further down follows by and by, so that the page
 * opens at once.
 */
export function useDrawnSoFar(length: number, atOnce = AT_ONCE): number {
  const [drawn, setDrawn] = useState(atOnce);
  useEffect(() => {
    if (drawn >= length) return;
    const timer = setTimeout(() => startTransition(() => setDrawn(2 * drawn)));
    return () => clearTimeout(timer);
  }, [drawn, length]);
  return Math.min(drawn, length);
}
