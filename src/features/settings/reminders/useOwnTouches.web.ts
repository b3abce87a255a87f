import { useEffect } from 'react';
import type { ScrollViewInstance } from 'react-native';
import type { AnimatedRef } from 'react-native-reanimated';

/** In a browser a sheet listens to all touches in its body, and would hold what turns there by itself. */
export function useOwnTouches(scroll: AnimatedRef<ScrollViewInstance>): void {
  useEffect(() => {
    const element: unknown = scroll.current?.getScrollableNode();
    if (!(element instanceof HTMLElement)) return;
    const ending = new AbortController();
    const keep = (event: TouchEvent) => event.stopPropagation();
    for (const name of ['touchstart', 'touchmove'] as const) {
      element.addEventListener(name, keep, { passive: true, signal: ending.signal });
    }
    return () => ending.abort();
  }, [scroll]);
}
