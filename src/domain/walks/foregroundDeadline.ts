import { currentAppState, onAppStateChange } from '@/platform/appState';

/** What is under way when the trainee comes back gets at least that long. */
const SHORTEST_REST_MS = 1000;

/** Fails when the work takes longer than that with the app on the screen. The work itself goes on. */
export function withForegroundDeadline<Result>(
  work: Promise<Result>,
  budgetMs: number,
  tooLong: () => Error,
): Promise<Result> {
  return new Promise((resolve, reject) => {
    let left = budgetMs;
    let running: { timer: ReturnType<typeof setTimeout>; since: number } | null = null;

    function follow(state: string) {
      if (state === 'active') {
        running ??= { timer: setTimeout(() => end(() => reject(tooLong())), left), since: Date.now() };
      } else if (running) {
        clearTimeout(running.timer);
        left = Math.max(SHORTEST_REST_MS, left - (Date.now() - running.since));
        running = null;
      }
    }
    const stopFollowing = onAppStateChange(follow);
    function end(settle: () => void) {
      if (running) clearTimeout(running.timer);
      stopFollowing();
      settle();
    }
    follow(currentAppState());
    work.then(
      (result) => end(() => resolve(result)),
      (error) => end(() => reject(error)),
    );
  });
}
