import { queryOptions } from '@tanstack/react-query';
import type { ConversationMessage } from '@/contracts/chat/messages';
import type { TraineeApiClient } from '@/contracts/client';
import { withRequestDeadline } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';

const POLL_MS = 240_000;
const DEADLINE_MS = 15_000;
/** So many signs tell one answer from another. */
const LEAD_LENGTH = 24;

export const readThread = ({ chat }: TraineeApiClient, conversationId: string) =>
  withRequestDeadline(
    new AbortController().signal,
    (signal) => chat.history({ conversationId }, { signal }),
    DEADLINE_MS,
  );

/** All that was said in a conversation. */
export const threadQuery = (api: TraineeApiClient, conversationId: string) =>
  queryOptions({
    queryKey: queryKeys.chat(conversationId),
    queryFn: () => readThread(api, conversationId),
    staleTime: POLL_MS,
    refetchInterval: POLL_MS,
    gcTime: 3_600_000,
  });

/** What has become of a message: it was answered, the service keeps it without an answer, or it hasn't arrived. */
export type Standing = 'answered' | 'kept' | 'unsent';

export function standingOf(messages: readonly ConversationMessage[] | undefined, wanted: string): Standing {
  const known = messages?.filter(({ sendId }) => sendId === wanted) ?? [];
  if (known.some(({ direction }) => direction === 'out')) return 'answered';
  return known.length > 0 ? 'kept' : 'unsent';
}

/** Whether a message says what the trainee has seen arriving. */
export const isStreamed = (message: ConversationMessage | undefined, streamed: string): boolean =>
  message?.direction === 'out' && message.content.startsWith(streamed.slice(0, LEAD_LENGTH));
