import { useLayoutEffect, useRef } from 'react';

/** So long a press may still have been meant for what a button said before, or be the second half of a double tap. */
const SETTLE_MS = 400;

/**
 * Tells whether a press is meant for what the button says now. `expected` while the trainee is bringing the words
 * there by hand.
 */
export function usePressMeant(says: string, expected = false): () => boolean {
  const since = useRef({ says, at: Number.NEGATIVE_INFINITY });
  useLayoutEffect(() => {
    if (since.current.says === says) return;
    since.current = { says, at: expected ? since.current.at : Date.now() };
  }, [says, expected]);
  return () => {
    const now = Date.now();
    if (now - since.current.at < SETTLE_MS) return false;
    since.current.at = now;
    return true;
  };
}
