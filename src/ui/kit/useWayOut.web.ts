import { type RefObject, useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';

/** Takes the keyboard's focus while open and gives it back after; Escape closes. */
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
    const onKeyDown = ({ key }: KeyboardEvent) => {
      if (key === 'Escape') latest.current?.();
    };
    element.addEventListener('keydown', onKeyDown);
    return () => {
      element.removeEventListener('keydown', onKeyDown);
      if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  }, [surface, open]);
}
