import { type Patience, sendAgain } from '@/session/sending/sendAgain';
import { isServiceInTrouble, isTransportFailure } from '@/session/sending/wasLost';

const LONGEST_WAIT_MS = 15_000;

type Call<Answer> = (signal: AbortSignal) => Promise<Answer>;

/** A trainee waits for this call, so it is given up sooner than others. */
export const promptly = <Answer>(call: Call<Answer>): Promise<Answer> =>
  sendAgain(call, { tries: 1, deadline: LONGEST_WAIT_MS });

/**
 * For what may be saved twice without harm: it is sent again at once when the connection breaks or the service stumbles,
 * but not when nothing came for so long.
 */
export const SAVED_PROMPTLY = {
  tries: 2,
  deadline: LONGEST_WAIT_MS,
  pause: () => 0,
  isWorthMore: (error) => isTransportFailure(error) || isServiceInTrouble(error),
} satisfies Patience<unknown>;

/** `whatHappened` is that of `sendAgain`. */
export const save = <Answer>(
  call: Call<Answer>,
  whatHappened?: (error: unknown) => Promise<Answer | undefined>,
): Promise<Answer> => sendAgain(call, { ...SAVED_PROMPTLY, whatHappened });
