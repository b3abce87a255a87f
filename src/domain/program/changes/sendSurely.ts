import { withRequestDeadline } from '@/session/failures';
import { wasLost } from '@/session/query/retryPolicy';

const TRIES = 3;
/** In a cellar a request rather hangs than fails. */
const DEADLINE_MS = 8000;
const PAUSE_MS = 1000;

/** For requests that do no harm twice: what got lost, there or back, is sent again. */
export async function sendSurely<Answer>(call: (signal: AbortSignal) => Promise<Answer>): Promise<Answer> {
  for (let tries = 1; ; tries += 1) {
    try {
      return await withRequestDeadline(new AbortController().signal, call, DEADLINE_MS);
    } catch (error) {
      if (tries === TRIES || !wasLost(error)) throw error;
      await new Promise((goOn) => setTimeout(goOn, PAUSE_MS * tries));
    }
  }
}
