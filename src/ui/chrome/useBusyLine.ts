import { useEffect, useRef, useState } from 'react';

const SHOW_AFTER_MS = 250;
const SHOW_AT_LEAST_MS = 600;

/** Whether to show that a screen is busy: not for a moment's work, and never as a flash. */
export function useBusyLine(busy: boolean): boolean {
  const [shown, setShown] = useState(false);
  const shownAt = useRef(0);

  useEffect(() => {
    const show = () => {
      shownAt.current = Date.now();
      setShown(true);
    };
    const hideAfter = Math.max(0, shownAt.current + SHOW_AT_LEAST_MS - Date.now());
    const timer = busy ? setTimeout(show, SHOW_AFTER_MS) : setTimeout(() => setShown(false), hideAfter);
    return () => clearTimeout(timer);
  }, [busy]);

  return shown;
}
