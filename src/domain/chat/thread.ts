import { queryOptions } from '@tanstack/react-query';
import type { ConversationMessage } from '@/contracts/chat/messages';
import type { TraineeApiClient } from '@/contracts/client';
import { errorCode, REQUEST_UNANSWERED, withRequestDeadline } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { whileMissing } from './conversations';
import type { OutgoingMessage } from './outgoing';

const POLL_MS = 240_000;
/** In a cellar a request rather hangs than fails ... */
const DEADLINE_MS = 15_000;
/** ... but a long conversation takes its time on a slow line, and is never there if it is cut off each time. */
const LONGEST_MS = 60_000;
/** So many signs tell one answer from another. */
const LEAD_LENGTH = 24;

let patience = DEADLINE_MS;

/** Each reading that took too long gives the next one twice the time. */
export async function readThread({ chat }: TraineeApiClient, conversationId: string) {
  const began = Date.now();
  const given = patience;
  try {
    const thread = await withRequestDeadline(
      new AbortController().signal,
      (signal) => chat.history({ conversationId }, { signal }),
      given,
    );
    patience = Math.max(DEADLINE_MS, Math.min(LONGEST_MS, 2 * (Date.now() - began)));
    return thread;
  } catch (error) {
    if (errorCode(error) === REQUEST_UNANSWERED) patience = Math.min(LONGEST_MS, 2 * given);
    throw error;
  }
}

/** All that was said in a conversation. */
export const threadQuery = (api: TraineeApiClient, conversationId: string) =>
  queryOptions({
    queryKey: queryKeys.chat(conversationId),
    queryFn: () => readThread(api, conversationId),
    staleTime: POLL_MS,
    refetchInterval: (query) => whileMissing(query) || POLL_MS,
    gcTime: 3_600_000,
  });

/** What has become of a message: it was answered, the service keeps it without an answer, or it hasn't arrived. */
export type Standing = 'answered' | 'kept' | 'unsent';

export function standingOf(
  messages: readonly ConversationMessage[] = [],
  { sendId, answers, text }: Pick<OutgoingMessage, 'sendId' | 'answers' | 'text'>,
): Standing {
  const known = messages.filter((message) => message.sendId === sendId);
  if (known.some(({ direction }) => direction === 'out')) return 'answered';
  if (known.length > 0) return 'kept';
  // A check-in keeps the answer to its question under no id of ours.
  const question = answers ? messages.findIndex(({ id }) => id === answers.messageId) : -1;
  return question >= 0 && messages[question + 1]?.content === text ? 'answered' : 'unsent';
}

/** Whether a message says what the trainee has seen arriving. */
export const isStreamed = (message: ConversationMessage | undefined, streamed: string): boolean =>
  message?.direction === 'out' && message.content.startsWith(streamed.slice(0, LEAD_LENGTH));
