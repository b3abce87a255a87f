import { useEffect, useState } from 'react';

const PATIENCE_MS = 3000;

/** Whether the page has been open for so long that it goes on without an answer that still hangs. */
export function useIsLate(): boolean {
  const [late, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  return late;
}
