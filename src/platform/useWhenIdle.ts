import { useRef } from 'react';

/** The work, but for calls that come while it is under way, such as the second tap of a double tap. */
export function useWhenIdle<Args extends unknown[]>(
  work: (...args: Args) => Promise<void>,
): (...args: Args) => Promise<void> {
  const isUnderWay = useRef(false);
  const begin = async (...args: Args) => work(...args);
  return async (...args) => {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    await begin(...args).finally(() => {
      isUnderWay.current = false;
    });
  };
}
