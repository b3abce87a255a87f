import { withRequestDeadline } from '@/session/failures';
import { isTransportFailure } from '@/session/query/retryPolicy';

const LONGEST_WAIT_MS = 15_000;

type Call<Answer> = (signal: AbortSignal) => Promise<Answer>;

/** A trainee waits for this call, so it is given up sooner than others. */
export const promptly = <Answer>(call: Call<Answer>): Promise<Answer> =>
  withRequestDeadline(new AbortController().signal, call, LONGEST_WAIT_MS);

/** For what may be saved twice without harm: when it is lost on the way, it is sent again at once. */
export async function save<Answer>(call: Call<Answer>): Promise<Answer> {
  try {
    return await promptly(call);
  } catch (error) {
    if (!isTransportFailure(error)) throw error;
    return promptly(call);
  }
}
