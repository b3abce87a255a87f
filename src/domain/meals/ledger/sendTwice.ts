import { isTransportFailure } from '@/session/query/retryPolicy';

const PAUSE_MS = 1_500;

/** A write whose answer got lost is sent once more, or `again` finds out what became of it. */
export async function sendTwice<Answer>(
  send: () => Promise<Answer>,
  again: () => Promise<Answer> = send,
): Promise<Answer> {
  try {
    return await send();
  } catch (error) {
    if (!isTransportFailure(error)) throw error;
  }
  await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
  return again();
}
