import { useLayoutEffect, useRef, useState } from 'react';

type Presses = Record<string, (...values: never[]) => unknown>;

/** The same functions for good, so that what holds them isn't drawn anew. Each does what the newest one would. */
export function useSteadyPresses<Named extends Presses>(presses: Named): Named {
  const latest = useRef(presses);
  useLayoutEffect(() => {
    latest.current = presses;
  });
  const [steady] = useState(
    () =>
      Object.fromEntries(
        Object.keys(presses).map((name) => [name, (...values: never[]) => latest.current[name]?.(...values)]),
      ) as Named,
  );
  return steady;
}
