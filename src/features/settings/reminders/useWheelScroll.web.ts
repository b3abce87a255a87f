/*
 * Tells a browser's wheel where it came to rest, and keeps touches on it from reaching the
 * elements around it.
 */
import { useEffect, useRef } from 'react';
import type { ScrollViewInstance, ScrollViewProps } from 'react-native';
import type { AnimatedRef } from 'react-native-reanimated';
import { onScrollEnd } from '@/ui/kit/scrollEnd';

/** Browsers have no momentum events, and a sheet would hold the wheel: it listens to all touches in its body. */
export function useWheelScroll(
  scroll: AnimatedRef<ScrollViewInstance>,
  onRest: (offset: number) => void,
): ScrollViewProps {
  // The listener stays for as long as the scroll ref does, while onRest may be new on each render;
  // through this it calls the newest.
  const latest = useRef(onRest);
  useEffect(() => {
    latest.current = onRest;
  });
  useEffect(() => {
    const element: unknown = scroll.current?.getScrollableNode();
    if (!(element instanceof HTMLElement)) return;
    const ending = new AbortController();
    const { signal } = ending;
    onScrollEnd(element, () => latest.current(element.scrollTop), signal);
    const keep = (event: TouchEvent) => event.stopPropagation();
    for (const name of ['touchstart', 'touchmove'] as const) {
      element.addEventListener(name, keep, { passive: true, signal });
    }
    // One signal is shared by the scroll end and both touch listeners.
    return () => ending.abort();
  }, [scroll]);
  return {};
}
