import { useLayoutEffect, useRef } from 'react';

/** So long a press may still have been meant for what a button said before, or be the second half of a double tap. */
const SETTLE_MS = 400;

/**
 * Tells whether a press is meant for what the button says now. `expected` while the trainee is bringing the words
 * there by hand.
 */
export function usePressMeant(says: string, expected = false): () => boolean {
  const seen = useRef({ says, since: Number.NEGATIVE_INFINITY });
  useLayoutEffect(() => {
    if (seen.current.says === says) return;
    seen.current.says = says;
    if (!expected) waitForFrame(seen.current);
  }, [says, expected]);
  return () => {
    if (Date.now() - seen.current.since < SETTLE_MS) return false;
    waitForFrame(seen.current);
    return true;
  };
}

/** A slow phone draws a change long after it was made, and presses that came meanwhile are told before that. */
function waitForFrame(seen: { since: number }): void {
  seen.since = Number.POSITIVE_INFINITY;
  requestAnimationFrame(() => {
    seen.since = Date.now();
  });
}
