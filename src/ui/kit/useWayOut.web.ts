import { type RefObject, useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { takeSystemBack } from '@/platform/systemBack';

/** Those that are open, the topmost last. */
const surfaces: HTMLElement[] = [];

/** Takes the keyboard's focus while open and gives it back after; Escape and the phone's back close. */
export function useWayOut(
  surface: RefObject<ViewInstance | null>,
  open: boolean,
  onLeave: (() => void) | undefined,
): void {
  const latest = useRef(onLeave);
  useEffect(() => {
    latest.current = onLeave;
  });
  useEffect(() => {
    const element = surface.current;
    if (!open || !(element instanceof HTMLElement)) return;
    const before = document.activeElement;
    if (!element.contains(before)) element.focus({ preventScroll: true });
    surfaces.push(element);
    const onKeyDown = ({ key, target }: KeyboardEvent) => {
      // Where the focused control has gone, keys go to the page.
      const isForIt =
        target === document.body ? surfaces.at(-1) === element : element.contains(target as Node);
      if (key === 'Escape' && isForIt) latest.current?.();
    };
    document.addEventListener('keydown', onKeyDown);
    return () => {
      document.removeEventListener('keydown', onKeyDown);
      surfaces.splice(surfaces.indexOf(element), 1);
      if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  }, [surface, open]);
  const takesBack = open && onLeave !== undefined;
  useEffect(() => {
    if (takesBack) return takeSystemBack(() => latest.current?.());
  }, [takesBack]);
}
