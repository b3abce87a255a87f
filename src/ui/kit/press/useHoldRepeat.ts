import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { createHoldRepeat } from './holdRepeat';

/** A hold's repeat that always runs the latest action, so that each step starts from the value of the last. */
export function useHoldRepeat(action: () => void, enabled: boolean) {
  const latest = useRef({ action, enabled });
  useLayoutEffect(() => {
    latest.current = { action, enabled };
  });
  const [repeat] = useState(() =>
    createHoldRepeat(
      () => latest.current.action(),
      () => latest.current.enabled,
    ),
  );
  useEffect(() => repeat.stop, [repeat]);
  return repeat;
}
