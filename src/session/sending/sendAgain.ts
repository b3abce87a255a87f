import { errorCode, SESSION_CHANGED, withRequestDeadline } from '@/session/failures';
import { isServiceInTrouble, mayStillGoThrough, wasLost } from './wasLost';

const DEADLINE_MS = 8000;
/** For a try that first looks how things stand. */
export const LOOK_AND_SEND_MS = 2 * DEADLINE_MS;

export interface Patience<Answer> {
  /** How often it is sent at most. */
  tries?: number;
  /** After so many milliseconds a try counts as lost: in a cellar a request rather hangs than fails. */
  deadline?: number;
  /** Milliseconds to wait after so many tries. */
  pause?: (sent: number) => number;
  /** Which failures are worth another try; all but refusals, unless somebody has waited long enough by then. */
  isWorthMore?: (error: unknown) => boolean;
  /**
   * For what can't be done twice: looks whether it has happened after all, and answers undefined when it hasn't. Asked
   * once the last answer is lost, and at every refusal, the first one too: browsers and phones resend a broken request by
   * themselves, and only the copy is answered, with "done already".
   */
  whatHappened?: (error: unknown) => Promise<Answer | undefined>;
}

/**
 * Sends once more what got lost, there or back, or what met a service in trouble. Meant for what does no harm twice, or can
 * be asked about. It fails as lost when any try went without an answer and none was refused: that one may have happened.
 */
export async function sendAgain<Answer>(
  call: (signal: AbortSignal) => Promise<Answer>,
  {
    tries = 3,
    deadline = DEADLINE_MS,
    pause = (sent) => 1000 * sent,
    isWorthMore = mayStillGoThrough,
    whatHappened,
  }: Patience<Answer> = {},
): Promise<Answer> {
  let lost: unknown;
  for (let sent = 1; ; sent += 1) {
    try {
      return await withRequestDeadline(new AbortController().signal, call, deadline);
    } catch (latest) {
      if (wasLost(latest)) lost = latest;
      const error = lost && isServiceInTrouble(latest) ? lost : latest;
      if (!isWorthMore(error) || sent === tries) {
        if (!whatHappened || errorCode(error) === SESSION_CHANGED) throw error;
        const answer = await whatHappened(error).catch(() => undefined);
        if (answer === undefined) throw error;
        return answer;
      }
      const ms = pause(sent);
      if (ms > 0) await new Promise((goOn) => setTimeout(goOn, ms));
    }
  }
}
