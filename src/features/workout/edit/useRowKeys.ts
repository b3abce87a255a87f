import { useState } from 'react';

const keysFrom = (first: number, count: number): number[] =>
  Array.from({ length: count }, (_, at) => first + at);

/** Keys for rows that are only told by their number, so that each keeps its own when one before it goes. */
export function useRowKeys(count: number) {
  const [first] = useState(count);
  const [{ keys, next }, setRows] = useState(() => ({ keys: keysFrom(0, count), next: count }));
  if (keys.length !== count) {
    const missing = Math.max(0, count - keys.length);
    setRows({ keys: [...keys, ...keysFrom(next, missing)].slice(0, count), next: next + missing });
  }
  return {
    keys,
    /** Whether the row came after the list was first shown. */
    isNew: (key: number) => key >= first,
    /** Called as the row at this place goes. */
    drop: (place: number) => setRows({ keys: keys.filter((_, at) => at !== place), next }),
  };
}
