import { type Query, type QueryClient, queryOptions } from '@tanstack/react-query';
import type { TraineeChatHistory, TraineeConversation } from '@/contracts/chat/chat';
import type { TraineeApiClient } from '@/contracts/client';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { createKeptWrites, shownIn } from '@/session/sending/keptWrites';
import { sendAgain } from '@/session/sending/sendAgain';
import { sessionObject } from '@/session/sessionObject';

const FAILED_POLL_MS = 15_000;

/** A phone in a cellar may count as connected all the time: no occasion would have a failed first read tried again. */
export const whileMissing = ({ state }: Pick<Query, 'state'>): number | false =>
  state.status === 'error' && state.data === undefined && FAILED_POLL_MS;

const TIMES = { staleTime: 1_800_000, gcTime: 3_600_000, refetchInterval: whileMissing };

export const conversationsQuery = ({ chat }: TraineeApiClient) =>
  queryOptions({ queryKey: queryKeys.chatList, queryFn: () => chat.list(), ...TIMES });

export const dailyConversationQuery = ({ chat }: TraineeApiClient, day: string) =>
  queryOptions({ queryKey: queryKeys.chatDaily(day), queryFn: () => chat.daily(), ...TIMES });

/**
 * The conversation to begin with: that which was open last, else that with the latest word, else the day's. Undefined
 * while something that decides isn't known yet.
 */
export function openingConversationId({
  remembered,
  conversations,
  dailyId,
}: {
  /** Null when there is none. */
  remembered: string | null | undefined;
  conversations: readonly TraineeConversation[] | undefined;
  dailyId: string | undefined;
}): string | undefined {
  if (remembered === undefined || !conversations) return undefined;
  if (conversations.some(({ id }) => id === remembered)) return remembered ?? undefined;
  const [first, ...others] = conversations;
  if (!first) return dailyId;
  return others.reduce((latest, one) => (one.lastMessageAt > latest.lastMessageAt ? one : latest), first).id;
}

/** Whoever writes already waits for nothing. One that was given up too soon would stand among the others, empty. */
const CREATE_DEADLINE_MS = 30_000;

/** Opens a new conversation, one for each call: when the answer gets lost, it is the empty one that wasn't there before. */
export async function createConversation(
  client: QueryClient,
  { chat }: TraineeApiClient,
): Promise<TraineeConversation> {
  const list = () => sendAgain((signal) => chat.list(undefined, { signal }));
  const before = client.getQueryData<TraineeConversation[]>(queryKeys.chatList) ?? (await list());
  const findNew = async () =>
    (await list()).find(
      ({ id, kind, hasMessages }) =>
        kind === 'manual' && !hasMessages && !before.some((known) => known.id === id),
    );
  const created = await sendAgain((signal) => chat.create(undefined, { signal }), {
    tries: 1,
    deadline: CREATE_DEADLINE_MS,
    whatHappened: findNew,
  });
  client.setQueryData<TraineeConversation[]>(
    queryKeys.chatList,
    (all) => all && [...all.filter(({ id }) => id !== created.id), created],
  );
  happened(client, 'conversation');
  return created;
}

export const removedConversations = keptList<{ id: string }>('removedConversations', { id: '' });

export const conversationRemovals = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const remove = createKeptWrites(tools, {
    record: removedConversations,
    eventOf: () => 'conversation',
    places: [
      shownIn(queryKeys.chatList, (all: TraineeConversation[], removed: { id: string }) =>
        all.filter(({ id }) => id !== removed.id),
      ),
    ],
    async send({ id: conversationId }) {
      await sendAgain((signal) => api.chat.remove({ conversationId }, { signal }));
      queryClient.removeQueries({ queryKey: queryKeys.chat(conversationId) });
    },
    failed: () => t('app:chat.removeConversationFailed'),
  });
  return (id: string) => remove({ id });
});

export const removeMessage = (
  client: QueryClient,
  { chat }: TraineeApiClient,
  message: { conversationId: string; messageId: string },
): Promise<unknown> => {
  const thread = queryKeys.chat(message.conversationId);
  return writeOptimistically(client, {
    event: 'message',
    paint: () =>
      client.setQueryData<TraineeChatHistory>(
        thread,
        (known) =>
          known && { ...known, messages: known.messages.filter(({ id }) => id !== message.messageId) },
      ),
    send: () => sendAgain((signal) => chat.removeMessage(message, { signal })),
  });
};
