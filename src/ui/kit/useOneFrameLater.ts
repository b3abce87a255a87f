import { useLayoutEffect, useState } from 'react';

/**
 * The value as it stood a frame ago, for whatever needn't be drawn in the very frame that answers a press. Unlike a
 * deferred value it doesn't wait for what is drawn under the page.
 */
export function useOneFrameLater<Value>(value: Value): Value {
  const [drawn, setDrawn] = useState(() => value);
  useLayoutEffect(() => {
    const frame = requestAnimationFrame(() => setDrawn(() => value));
    return () => cancelAnimationFrame(frame);
  }, [value]);
  return drawn;
}
