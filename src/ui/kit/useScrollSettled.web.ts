import { useEffect, useRef } from 'react';
import type { ScrollViewInstance, ScrollViewProps } from 'react-native';
import type { AnimatedRef } from 'react-native-reanimated';

const QUIET_MS = 120;

/** Browsers have no momentum events: a scroll has settled when nothing moved for a moment and no finger is down. */
export function useScrollSettled(
  scroll: AnimatedRef<ScrollViewInstance>,
  onSettled: (offset: number) => void,
): ScrollViewProps {
  const latest = useRef(onSettled);
  useEffect(() => {
    latest.current = onSettled;
  });
  useEffect(() => {
    const element: unknown = scroll.current?.getScrollableNode();
    if (!(element instanceof HTMLElement)) return;
    let touched = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(() => touched || latest.current(element.scrollLeft), QUIET_MS);
    };
    const onTouch = ({ touches }: TouchEvent) => {
      touched = touches.length > 0;
      wait();
    };
    element.addEventListener('scroll', wait);
    element.addEventListener('touchstart', onTouch, { passive: true });
    element.addEventListener('touchend', onTouch);
    element.addEventListener('touchcancel', onTouch);
    return () => {
      clearTimeout(timer);
      element.removeEventListener('scroll', wait);
      element.removeEventListener('touchstart', onTouch);
      element.removeEventListener('touchend', onTouch);
      element.removeEventListener('touchcancel', onTouch);
    };
  }, [scroll]);
  return {};
}
