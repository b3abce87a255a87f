/*
 * Follows the scrolling element of the pages in the browser and works out from touches, mouse and
 * scroll events whether the trainee or the code moves them. `goal` carries that distinction: while
 * it holds an offset, scrolling is our own, and without one it counts as the trainee's and sets
 * `moving` and `led`. When scrolling ends with nothing held, the goal is dropped, and a swipe of
 * the trainee's is passed to `onSettled`. A move asked for while the element is hidden waits in
 * `goal` until the element has a width again.
 */
import { useEffect, useLayoutEffect, useRef } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { useAnimatedRef } from 'react-native-reanimated';
import { type CarouselTrack, progressAt } from '@/ui/kit/carouselTrack';
import { onScrollEnd } from '@/ui/kit/scrollEnd';
import { dragByMouse } from './dragByMouse';
import type { PagerMotion } from './pagerMotion';
import type { PagerTrack } from './usePagerTrack';

/** Browsers tell neither drags nor whose doing a scroll is. */
export function usePagerTrack(
  { position, moving, led }: PagerMotion,
  track: CarouselTrack,
  onSettled: (offset: number) => void,
): PagerTrack {
  const scroll = useAnimatedRef<ScrollViewInstance>();
  /** Where we are moving the pages ourselves, until they rest there. */
  const goal = useRef<number | null>(null);
  const move = (x: number, animated: boolean) => {
    const element = elementOf(scroll.current);
    const isSeen = element !== null && !isHidden(element);
    // A hidden element scrolls nowhere, so the position waits until the move is made up for.
    if (!animated && isSeen) position.set(progressAt(x, track));
    // Already there, no scroll would start, and none would end to clear the goal: the trainee's
    // next swipe would pass for ours.
    if (!element || (isSeen && Math.abs(element.scrollLeft - x) < 1)) return;
    goal.current = x;
    element.scroll({ left: x, behavior: animated ? 'smooth' : 'instant' });
  };
  const latest = useRef({ track, onSettled, move });
  // Before anything moves the pages: the browser tells of it at once.
  useLayoutEffect(() => {
    latest.current = { track, onSettled, move };
  });

  // The listeners stay on across renders, and read the current track and callbacks from `latest`.
  useEffect(() => {
    const element = elementOf(scroll.current);
    if (!element) return;
    let isHeld = false;
    const hold = (next: boolean) => {
      isHeld = next;
    };
    const rest = () => {
      // A finger resting in the middle of a swipe also ends the scrolling, but settles nothing.
      if (isHeld || isHidden(element)) return;
      goal.current = null;
      // Still false after a move of our own, which the owner must not hear of as a swipe.
      if (!moving.get()) return;
      moving.set(false);
      latest.current.onSettled(element.scrollLeft);
    };
    const onScroll = () => {
      const { count, interval } = latest.current.track;
      if (interval > 0) position.set(progressAt(element.scrollLeft, { count, interval }));
      if (goal.current === null) {
        moving.set(true);
        led.set(true);
      }
    };
    const onTouch = ({ touches }: TouchEvent) => {
      hold(touches.length > 0);
      // A touch takes over from a glide of ours: what scrolls from here on is the trainee's.
      if (touches.length > 0) goal.current = null;
    };
    const ending = new AbortController();
    const options = { passive: true, signal: ending.signal };
    element.addEventListener('scroll', onScroll, options);
    onScrollEnd(element, rest, ending.signal);
    element.addEventListener('touchstart', onTouch, options);
    element.addEventListener('touchend', onTouch, options);
    element.addEventListener('touchcancel', onTouch, options);
    dragByMouse(element, hold, ending.signal);
    // Under another page the browser hides this one, and scrolls nothing.
    let wasHidden = isHidden(element);
    const layout = new ResizeObserver(() => {
      const missed = wasHidden && !isHidden(element) ? goal.current : null;
      wasHidden = isHidden(element);
      if (missed === null) return;
      // Cleared first, as `move` may return early and would leave it standing.
      goal.current = null;
      latest.current.move(missed, false);
    });
    layout.observe(element);
    return () => {
      ending.abort();
      layout.disconnect();
    };
  }, [scroll, position, moving, led]);

  // One page at a swipe, however fast. The pages stand in boxes of the scroll view's own.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page has a box.
  useEffect(() => {
    for (const box of elementOf(scroll.current)?.firstElementChild?.children ?? []) {
      (box as HTMLElement).style.scrollSnapStop = 'always';
    }
  }, [scroll, track.count]);

  return { scroll, move };
}

/**
 * An element without a layout box, as under `display: none`, has a client width of 0.
 */
const isHidden = (element: HTMLElement): boolean => element.clientWidth === 0;

function elementOf(scroll: ScrollViewInstance | null): HTMLElement | null {
  const node: unknown = scroll?.getScrollableNode();
  return node instanceof HTMLElement ? node : null;
}
