import { type RefObject, useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { takeSystemBack } from '@/platform/systemBack';
import { useReadingPlace } from './useReadingPlace';

/**
 * The system's back goes to the topmost open surface, or on to what lies beneath one without `onLeave`. Screen readers go
 * there too.
 */
export function useWayOut(
  surface: RefObject<ViewInstance | null>,
  open: boolean,
  onLeave: (() => void) | undefined,
): void {
  useReadingPlace(surface, open);
  const latest = useRef(onLeave);
  useEffect(() => {
    latest.current = onLeave;
  });
  const takesBack = open && onLeave !== undefined;
  useEffect(() => {
    if (takesBack) return takeSystemBack(() => latest.current?.());
  }, [takesBack]);
}
