import { useEffect, useLayoutEffect, useState } from 'react';
import { createHoldRepeat } from './holdRepeat';

/** A hold's repeat that always runs the latest action, so that each step starts from the value of the last. */
export function useHoldRepeat(action: () => void, enabled: boolean) {
  const [{ repeat, follow }] = useState(() => {
    let latest = { action, enabled };
    return {
      repeat: createHoldRepeat(
        () => latest.action(),
        () => latest.enabled,
      ),
      follow(next: typeof latest) {
        latest = next;
      },
    };
  });
  useLayoutEffect(() => follow({ action, enabled }));
  useEffect(() => repeat.stop, [repeat]);
  return repeat;
}
