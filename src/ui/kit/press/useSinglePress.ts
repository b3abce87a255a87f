import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { DOUBLE_TAP_MS, touchedAt } from './doubleTap';

/** Nobody answers sooner what has just come into sight. */
const NOTICE_MS = 200;

/**
 * For one button that serves several pages after each other: a touch that was made before one could have seen this page
 * was meant for the last one, as is the second half of a double tap. What is wrapped in the returned function doesn't
 * happen then. `expected` while the trainee brings the next page there by hand; `counts` for a press that adds a little
 * more each time.
 */
export function useSinglePress(pageId: string | null, expected = false) {
  const seenAt = useRef(Number.NEGATIVE_INFINITY);
  const pressedAt = useRef(Number.NEGATIVE_INFINITY);
  const isExpected = useEffectEvent(() => expected);
  // biome-ignore lint/correctness/useExhaustiveDependencies(pageId): every page has to be seen first.
  useLayoutEffect(() => {
    if (isExpected()) {
      seenAt.current = Number.NEGATIVE_INFINITY;
      return;
    }
    // A slow phone draws a page long after it was made.
    seenAt.current = Number.POSITIVE_INFINITY;
    const frame = requestAnimationFrame(() => {
      seenAt.current = performance.now();
    });
    return () => cancelAnimationFrame(frame);
  }, [pageId]);
  return (act: () => void, { counts = false } = {}) =>
    () => {
      const at = touchedAt();
      if (at !== null) {
        if (at < seenAt.current + NOTICE_MS || at < pressedAt.current + DOUBLE_TAP_MS) return;
        if (!counts) pressedAt.current = at;
      }
      act();
    };
}
