import { randomUUID } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { sessionScope } from '@/session/sessionScope';

/** A press that follows a lost answer within this time means the same meal, not another one. */
const SAME_MEAL_MS = 15 * 60_000;

interface Unanswered {
  requestId: string;
  at: number;
  /** No answer comes any more, though it may have been logged. */
  isLost: boolean;
}

/** The requests that wait for an answer or have lost it, by whose they are and what they log. */
const unanswered = createSharedState<ReadonlyMap<string, Unanswered>>(new Map());

const forget = (isForgotten: (key: string, one: Unanswered) => boolean) =>
  unanswered.set(new Map([...unanswered.get()].filter(([key, one]) => !isForgotten(key, one))));

/**
 * Sends a request to log a meal. Until one is answered, every request for `what` carries the same id: that of one that an
 * earlier run of the app `left`, if there is any.
 */
export async function logOnce<Answer>(
  what: string,
  send: (requestId: string) => Promise<Answer>,
  left: string = randomUUID(),
): Promise<Answer> {
  const key = `${sessionScope.get()} ${what}`;
  const before = unanswered.get().get(key);
  const requestId = before && Date.now() - before.at < SAME_MEAL_MS ? before.requestId : left;
  const hold = (isLost: boolean) =>
    unanswered.set(new Map(unanswered.get()).set(key, { requestId, at: Date.now(), isLost }));
  /** Another press for the same meal may have been answered. */
  const isOpen = () => unanswered.get().get(key)?.requestId === requestId;
  const end = () => forget((other) => other === key);
  hold(false);
  try {
    const answer = await send(requestId);
    if (isOpen()) end();
    return answer;
  } catch (error) {
    if (isOpen() && mayStillGoThrough(error)) hold(true);
    else if (isOpen()) end();
    throw error;
  }
}

/** Whoever takes a meal back has seen what was logged: from then on a press means another one. */
export const forgetLostLogs = (): void => forget((_, { isLost }) => isLost);
