import { useState } from 'react';

/** Where the talk about dinner stands among the conversations of the chat. */
export type DinnerArrival =
  | { phase: 'off' }
  /** It goes on, and belongs to no conversation. */
  | { phase: 'local' }
  /** The trainee wrote something for the coach; the conversation for it is being made. */
  | { phase: 'handing' }
  /** It stands at the top of that conversation. */
  | { phase: 'owned'; ownerId: string };

interface OpenConversation {
  conversationId: string | null;
  /** A new one is being made. */
  starting: boolean;
}

const OFF: DinnerArrival = { phase: 'off' };

export function arrivalNext(
  arrival: DinnerArrival,
  { conversationId, starting }: OpenConversation,
): DinnerArrival {
  return arrival.phase === 'local' && (starting || conversationId) ? OFF : arrival;
}

interface ArrivalOptions extends OpenConversation {
  /** The chat was opened for it; only the first value counts. */
  requested: boolean;
  /** Makes a new conversation; answers null when there is none. */
  start: () => Promise<string | null>;
}

export function useDinnerArrival({ requested, start, ...conversation }: ArrivalOptions) {
  const [before, setArrival] = useState<DinnerArrival>(requested ? { phase: 'local' } : OFF);
  const arrival = arrivalNext(before, conversation);
  if (arrival !== before) setArrival(arrival);
  return {
    arrival,
    handOver() {
      setArrival({ phase: 'handing' });
      start().then((ownerId) => setArrival(ownerId ? { phase: 'owned', ownerId } : OFF));
    },
  };
}
