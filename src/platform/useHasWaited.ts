import { useEffect, useState } from 'react';
import { afterWaiting } from './afterWaiting';

/** Whether somebody has looked at this for so long that it goes on without an answer that still hangs. */
export function useHasWaited(ms: number): boolean {
  const [hasWaited, setHasWaited] = useState(false);
  useEffect(() => afterWaiting(ms, () => setHasWaited(true)), [ms]);
  return hasWaited;
}
