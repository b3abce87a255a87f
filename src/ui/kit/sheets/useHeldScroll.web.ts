/*
 * Decides on the web, once per touch, whether a drag belongs to the sheet or to the list. The
 * start of a touch is remembered, the first move settles the matter through the sheet's motion,
 * and later moves follow that answer.
 */
import { useEffect } from 'react';
import type { ScrollViewInstance } from 'react-native';
import type { AnimatedRef } from 'react-native-reanimated';
import type { SheetMotion } from './sheetMotion';

/** A browser that has begun to scroll keeps the touch, so its first move decides whether the sheet gets it. */
export function useHeldScroll(scroll: AnimatedRef<ScrollViewInstance>, motion: SheetMotion | null): void {
  useEffect(() => {
    const element: unknown = scroll.current?.getScrollableNode();
    if (!motion || !(element instanceof HTMLElement)) return;
    let start: Touch | undefined;
    let taken: boolean | undefined;
    const onStart = ({ touches }: TouchEvent) => {
      start = touches[0];
      taken = undefined;
    };
    const onMove = (event: TouchEvent) => {
      const touch = event.touches[0];
      // Asked once only, with true for downwards. A move at least as far sideways as up or down is
      // never taken.
      if (taken === undefined && start && touch) {
        const down = touch.clientY - start.clientY;
        taken = Math.abs(down) > Math.abs(touch.clientX - start.clientX) && motion.takesDrag(down > 0);
      }
      // Keeps the browser from scrolling the list while the sheet has the touch.
      if (taken && event.cancelable) event.preventDefault();
    };
    element.addEventListener('touchstart', onStart, { passive: true });
    // Must not be passive, or preventDefault would have no effect.
    element.addEventListener('touchmove', onMove, { passive: false });
    return () => {
      element.removeEventListener('touchstart', onStart);
      element.removeEventListener('touchmove', onMove);
    };
  }, [scroll, motion]);
}
