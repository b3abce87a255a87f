const STEPS = 20;

/**
 * Calls back once so much time was waited; answers the function that calls it off. Counted in steps: a phone that was
 * busy with itself for seconds, or asleep, has not waited, and what it waits for may lie there, unread.
 */
export function afterWaiting(ms: number, then: () => void): () => void {
  const step = Math.ceil(ms / STEPS);
  let timer: ReturnType<typeof setTimeout>;
  const wait = (left: number) => {
    timer = setTimeout(() => (left > step ? wait(left - step) : then()), Math.min(left, step));
  };
  wait(ms);
  return () => clearTimeout(timer);
}
