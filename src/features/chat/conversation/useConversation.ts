import { type UseQueryResult, useQuery, useQueryClient } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import {
  conversationRemovals,
  conversationsQuery,
  createConversation,
  dailyConversationQuery,
  openingConversationId,
  removedConversations,
} from '@/domain/chat/conversations';
import { threadQuery } from '@/domain/chat/thread';
import { useToday } from '@/session/days/useToday';
import { errorCode } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { useKeptState } from '@/session/keptState';
import { heedFailure } from '@/session/sending/tellFailure';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import { useLastConversation } from './useLastConversation';

/** Nothing to show, and the failure is news since the trainee put the last one away. */
const leftNothing = ({ data, isError, errorUpdatedAt }: UseQueryResult, since: number): boolean =>
  isError && data === undefined && errorUpdatedAt > since;

/** The conversation that is open, all others, and how one gives way to another. */
export function useConversation(asked: string | null) {
  const { api } = useSession();
  const client = useQueryClient();
  const [openId, setOpenId] = useState(asked);
  const [removed, setRemoved] = useState<readonly string[]>([]);
  /** Among them those that an earlier run of the app has left. */
  const [left] = useKeptState(removedConversations);
  const removeConversation = useSessionObject(conversationRemovals);
  /** Whether a new one is being made, which is shown already unless the trainee has opened another one since. */
  const [making, setMaking] = useState<'shown' | 'behind' | null>(null);
  const made = useRef<Promise<string | null>>(null);
  const opensMade = useRef(false);
  const starting = making === 'shown';
  const [startFailed, setStartFailed] = useState(false);
  const [dismissedAt, setDismissedAt] = useState(0);

  const list = useQuery(conversationsQuery(api));
  const daily = useQuery({
    ...dailyConversationQuery(api, useToday().movement),
    enabled: openId === null,
  });
  const thread = useQuery({ ...threadQuery(api, openId ?? ''), enabled: openId !== null });

  const isThere = ({ id }: { id: string }) => !removed.includes(id) && !left.some((one) => one.id === id);
  const conversations = list.data?.filter(isThere);
  const remembered = useLastConversation(openId);
  const chosen = openingConversationId({
    remembered,
    conversations: conversations ?? (list.isError ? [] : undefined),
    dailyId: daily.data && isThere(daily.data) ? daily.data.id : undefined,
  });
  // It was removed on another device.
  const isGone = openId !== null && errorCode(thread.error) === 'NOT_FOUND';
  if (isGone) {
    setRemoved([...removed, openId]);
    setOpenId(null);
  }

  /** Makes a new conversation, one at a time, and opens it; null when there is none. */
  function start(onMade: (id: string | null) => void): Promise<string | null> {
    opensMade.current = true;
    setMaking('shown');
    setStartFailed(false);
    const making = made.current ?? make(onMade);
    made.current = making;
    return making;
  }

  async function make(onMade: (id: string | null) => void): Promise<string | null> {
    const id = await createConversation(client, api).then(
      (conversation) => conversation.id,
      (error: unknown) => {
        setStartFailed(heedFailure('chat', 'chat.create', error) && opensMade.current);
        return null;
      },
    );
    onMade(id);
    if (id && opensMade.current) setOpenId(id);
    made.current = null;
    setMaking(null);
    return id;
  }

  function open(id: string) {
    opensMade.current = false;
    setMaking(made.current && 'behind');
    setStartFailed(false);
    setOpenId(id);
  }

  function remove(id: string, onKept: () => void) {
    setRemoved((ids) => [...ids, id]);
    if (id === openId) setOpenId(null);
    removeConversation(id).catch(() => {
      setRemoved((ids) => ids.filter((other) => other !== id));
      onKept();
    });
  }

  const listed = openId === null ? daily.data : list.data?.find(({ id }) => id === openId);
  const isKnown = openId === null ? !daily.isPending : !list.isPending;
  const refresh = () => (openId === null ? Promise.all([list.refetch(), daily.refetch()]) : thread.refetch());
  return {
    /** Null while none is open, and while a new one is being made. */
    id: starting ? null : openId,
    /** That which opens, unless something else says which. */
    next: openId === null && !starting ? chosen : undefined,
    title: starting ? t('app:chat.newConversation') : (thread.data?.conversation.title ?? listed?.title),
    thread: starting ? undefined : thread.data,
    loading: !starting && thread.data === undefined && !thread.isError && !daily.isError,
    /** Whether it has messages, which are still on their way; undefined while nobody knows. */
    threadWaiting: starting ? false : isKnown ? (listed?.hasMessages ?? false) : undefined,
    loadFailed: startFailed || leftNothing(thread, dismissedAt) || leftNothing(daily, dismissedAt),
    dismissFailure() {
      setStartFailed(false);
      setDismissedAt(Date.now());
      refresh();
    },
    refresh,

    all: conversations ?? [],
    listStatus: conversations ? ('success' as const) : list.status,
    refreshList: list.refetch,

    starting,
    /** What was written for the new one waits. */
    making: making !== null,
    start,
    open,
    /** Without a word of the trainee: what has failed before still shows. */
    openNext: setOpenId,
    remove,
  };
}
