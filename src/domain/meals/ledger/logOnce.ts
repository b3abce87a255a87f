import { randomUUID } from '@/platform/crypto';
import { wasLost } from '@/session/sending/wasLost';
import { sessionScope } from '@/session/sessionScope';

/** A press that follows a lost answer within this time means the same meal, not another one. */
const SAME_MEAL_MS = 15 * 60_000;

/** The requests that wait for an answer or have lost it, by whose they are and what they log. */
const unanswered = new Map<string, { requestId: string; at: number }>();

/** Sends a request to log a meal. Until one is answered, every request for `what` carries the same id. */
export async function logOnce<Answer>(
  what: string,
  send: (requestId: string) => Promise<Answer>,
): Promise<Answer> {
  const key = `${sessionScope.get()} ${what}`;
  const before = unanswered.get(key);
  const requestId = before && Date.now() - before.at < SAME_MEAL_MS ? before.requestId : randomUUID();
  const hold = () => unanswered.set(key, { requestId, at: Date.now() });
  hold();
  try {
    const answer = await send(requestId);
    unanswered.delete(key);
    return answer;
  } catch (error) {
    if (wasLost(error)) hold();
    else unanswered.delete(key);
    throw error;
  }
}
