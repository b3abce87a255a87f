import { useFocusEffect } from 'expo-router';
import { useCallback, useLayoutEffect, useRef } from 'react';

/** For a press that leads away: what follows it is ignored until the trainee is back on the screen. */
export function usePressOnce<Args extends unknown[]>(act: (...args: Args) => void): (...args: Args) => void {
  const pressed = useRef(false);
  const latest = useRef(act);
  useLayoutEffect(() => {
    latest.current = act;
  });
  useFocusEffect(
    useCallback(() => {
      pressed.current = false;
    }, []),
  );
  return useCallback((...args) => {
    if (pressed.current) return;
    pressed.current = true;
    latest.current(...args);
  }, []);
}
