import { type RefObject, useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { takeSystemBack } from '@/platform/systemBack';

/** The system's back goes to the topmost open surface: it closes it, or does nothing where that may not be closed. */
export function useWayOut(
  _surface: RefObject<ViewInstance | null>,
  open: boolean,
  onLeave: (() => void) | undefined,
): void {
  const latest = useRef(onLeave);
  useEffect(() => {
    latest.current = onLeave;
  });
  useEffect(() => {
    if (open) return takeSystemBack(() => latest.current?.());
  }, [open]);
}
