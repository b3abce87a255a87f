import { useState } from 'react';

/** What a sheet shows: on its way out, still the last it was given. */
export function useLastShown<Shown>(current: Shown | null): Shown | null {
  const [last, setLast] = useState(current);
  if (current !== null && current !== last) setLast(current);
  return current ?? last;
}
