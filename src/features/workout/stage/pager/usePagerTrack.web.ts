import { useEffect, useRef } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { useAnimatedRef } from 'react-native-reanimated';
import { type CarouselTrack, progressAt } from '@/ui/kit/carouselTrack';
import { dragByMouse } from './dragByMouse';
import type { PagerMotion } from './pagerMotion';
import type { PagerTrack } from './usePagerTrack';

/** For browsers that don't tell the end of a scroll. */
const QUIET_MS = 120;
const TELLS_END = 'onscrollend' in window;

/** Browsers tell neither drags nor whose doing a scroll is. */
export function usePagerTrack(
  { position, moving, led }: PagerMotion,
  track: CarouselTrack,
  onSettled: (offset: number) => void,
): PagerTrack {
  const scroll = useAnimatedRef<ScrollViewInstance>();
  const latest = useRef({ track, onSettled });
  /** We have moved the pages ourselves, and they are still on their way. */
  const isOurs = useRef(false);
  useEffect(() => {
    latest.current = { track, onSettled };
  });

  useEffect(() => {
    const element = elementOf(scroll.current);
    if (!element) return;
    let isHeld = false;
    const hold = (next: boolean) => {
      isHeld = next;
    };
    const rest = () => {
      if (isHeld) return;
      isOurs.current = false;
      if (!moving.get()) return;
      moving.set(false);
      latest.current.onSettled(element.scrollLeft);
    };
    let quiet: ReturnType<typeof setTimeout> | undefined;
    const listenForRest = () => {
      clearTimeout(quiet);
      if (!TELLS_END) quiet = setTimeout(rest, QUIET_MS);
    };
    const onScroll = () => {
      const { count, interval } = latest.current.track;
      if (interval > 0) position.set(progressAt(element.scrollLeft, { count, interval }));
      if (!isOurs.current) {
        moving.set(true);
        led.set(true);
      }
      listenForRest();
    };
    const onTouch = ({ touches }: TouchEvent) => {
      hold(touches.length > 0);
      if (touches.length > 0) isOurs.current = false;
      else listenForRest();
    };
    const ending = new AbortController();
    const options = { passive: true, signal: ending.signal };
    element.addEventListener('scroll', onScroll, options);
    element.addEventListener('scrollend', rest, options);
    element.addEventListener('touchstart', onTouch, options);
    element.addEventListener('touchend', onTouch, options);
    element.addEventListener('touchcancel', onTouch, options);
    dragByMouse(element, hold, ending.signal);
    return () => {
      clearTimeout(quiet);
      ending.abort();
    };
  }, [scroll, position, moving, led]);

  // One page at a swipe, however fast. The pages stand in boxes of the scroll view's own.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page has a box.
  useEffect(() => {
    for (const box of elementOf(scroll.current)?.firstElementChild?.children ?? []) {
      (box as HTMLElement).style.scrollSnapStop = 'always';
    }
  }, [scroll, track.count]);

  return {
    scroll,
    move(x, animated) {
      const element = elementOf(scroll.current);
      if (!element || Math.abs(element.scrollLeft - x) < 1) return;
      isOurs.current = true;
      element.scroll({ left: x, behavior: animated ? 'smooth' : 'instant' });
    },
  };
}

function elementOf(scroll: ScrollViewInstance | null): HTMLElement | null {
  const node: unknown = scroll?.getScrollableNode();
  return node instanceof HTMLElement ? node : null;
}
