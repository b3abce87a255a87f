import { useCallback, useEffect, useState } from 'react';

const FIRST_MS = 500;
const AGAIN_MS = 2000;

/** Keeps the press that paused an activity from ending it as well, and a second press from ending it twice. */
export function useFinishArmed(active: boolean): { armed: boolean; disarm: () => void } {
  const [armed, setArmed] = useState(false);
  const [presses, setPresses] = useState(0);
  const [wasActive, setWasActive] = useState(active);
  if (active !== wasActive) {
    setWasActive(active);
    setArmed(false);
    setPresses(0);
  }
  useEffect(() => {
    if (!active) return;
    const timer = setTimeout(() => setArmed(true), presses > 0 ? AGAIN_MS : FIRST_MS);
    return () => clearTimeout(timer);
  }, [active, presses]);
  const disarm = useCallback(() => {
    setArmed(false);
    setPresses((count) => count + 1);
  }, []);
  return { armed, disarm };
}
