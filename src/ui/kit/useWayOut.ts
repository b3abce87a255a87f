import { type RefObject, useEffect, useRef } from 'react';
import { BackHandler, type ViewInstance } from 'react-native';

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
    if (!open) return;
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      latest.current?.();
      return true;
    });
    return () => back.remove();
  }, [open]);
}
