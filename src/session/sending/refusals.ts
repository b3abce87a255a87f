import { createSharedState } from '@/platform/sharedState';
import type { ToastAction } from '@/session/shell/reducer';

/** Something that the trainee did a while ago and that has been taken back since, with the words that tell it. */
export interface Refusal {
  error: unknown;
  text: string;
  /** What the trainee can do about it. */
  action?: ToastAction;
}

const untold = createSharedState<readonly Refusal[]>([]);

/**
 * Held by what sent it, for the screen that asked may be gone. Whoever hears of the same error and tells it takes the
 * refusal away (`heedFailure` does); the app tells those that are left.
 */
export const holdRefusal = (refusal: Refusal): void => untold.set([...untold.get(), refusal]);

export function takeRefusal(error: unknown): void {
  const left = untold.get().filter((refusal) => refusal.error !== error);
  if (left.length < untold.get().length) untold.set(left);
}

/** Hands over each refusal that no screen has told. Answers the function that ends it; what is left then is dropped. */
export function followUntold(tell: (refusal: Refusal) => void): () => void {
  const look = () => {
    if (untold.get().length === 0) return;
    // Whoever waits for the answer hears of it in the same turn.
    setTimeout(() => {
      const left = untold.get();
      untold.set([]);
      left.forEach(tell);
    }, 0);
  };
  look();
  const stop = untold.subscribe(look);
  return () => {
    stop();
    untold.set([]);
  };
}
