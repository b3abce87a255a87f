const STEPS = 20;
/** Android calls a timer only at its next frame, and a browser when it comes to it: so much of that is waiting, too. */
const LATE_MS = 50;

/**
 * Calls back once so much time was waited; answers the function that calls it off. Counted in steps: a phone that was
 * busy with itself for seconds, or asleep, has not waited, and what it waits for may lie there, unread.
 */
export function afterWaiting(ms: number, then: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = (left: number) => {
    const step = Math.min(left, Math.ceil(ms / STEPS));
    const beganAt = Date.now();
    timer = setTimeout(() => {
      // Somebody may have set the clock meanwhile.
      const late = Math.min(Math.max(0, Date.now() - beganAt - step), LATE_MS);
      if (left > step + late) wait(left - step - late);
      else then();
    }, step);
  };
  wait(ms);
  return () => clearTimeout(timer);
}
