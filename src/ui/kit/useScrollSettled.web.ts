/*
 * Reports where a scroll element came to rest by listening on its DOM node, and adds no properties
 * to the scroll view.
 */
import { useEffect, useRef } from 'react';
import type { ScrollViewInstance, ScrollViewProps } from 'react-native';
import type { AnimatedRef } from 'react-native-reanimated';
import { onScrollEnd } from './scrollEnd';

/** Browsers have no momentum events. */
export function useScrollSettled(
  scroll: AnimatedRef<ScrollViewInstance>,
  onSettled: (offset: number) => void,
  axis: 'x' | 'y' = 'x',
): ScrollViewProps {
  const latest = useRef(onSettled);
  useEffect(() => {
    // Runs after each render, so a new callback is used without listening afresh.
    latest.current = onSettled;
  });
  useEffect(() => {
    const element: unknown = scroll.current?.getScrollableNode();
    // Nothing is listened to without a DOM element.
    if (!(element instanceof HTMLElement)) return;
    const ending = new AbortController();
    const ended = () => latest.current(axis === 'x' ? element.scrollLeft : element.scrollTop);
    onScrollEnd(element, ended, ending.signal);
    return () => ending.abort();
  }, [scroll, axis]);
  return {};
}
