import { useLayoutEffect, useState } from 'react';

/**
 * The value as it stood a frame ago, for whatever needn't be drawn in the very frame that answers a press. Unlike a
 * deferred value it doesn't wait for what is drawn under the page.
 */
export function useOneFrameLater<Value>(value: Value): Value {
  const [drawn, setDrawn] = useState(() => value);
  useLayoutEffect(() => {
    // The frame is painted once its callbacks are over.
    requestAnimationFrame(() => setTimeout(() => setDrawn(() => value)));
  }, [value]);
  return drawn;
}
