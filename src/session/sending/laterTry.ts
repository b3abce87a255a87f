import type { SessionTools } from '@/session/sessionObject';

const FIRST_PAUSE_MS = 30_000;
const LONGEST_PAUSE_MS = 5 * 60_000;

/**
 * Tries again after a while, and after an ever longer one as long as nothing goes through: a phone that is connected all the
 * time, to a line or a service that takes nothing, tells of no occasion.
 */
export function createLaterTry({ isCurrent }: Pick<SessionTools, 'isCurrent'>, tryAgain: () => void) {
  let pause = FIRST_PAUSE_MS;
  let next: ReturnType<typeof setTimeout> | undefined;
  return {
    /** One try serves all that waits. */
    plan(): void {
      if (next) return;
      next = setTimeout(() => {
        next = undefined;
        if (isCurrent()) tryAgain();
      }, pause);
      pause = Math.min(2 * pause, LONGEST_PAUSE_MS);
    },
    wentThrough(): void {
      pause = FIRST_PAUSE_MS;
    },
  };
}
