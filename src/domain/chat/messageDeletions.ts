import type { ConversationMessage } from '@/contracts/chat/messages';
import { onAppReturn } from '@/platform/appState';
import { isLike } from '@/session/isLike';
import { keptState } from '@/session/keptState';
import { LATEST_MS } from '@/session/sending/lateArrivals';
import { onReconnect } from '@/session/sending/onReconnect';
import { createPause } from '@/session/sending/pause';
import { heedFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough, wasLost } from '@/session/sending/wasLost';
import type { SessionTools } from '@/session/sessionObject';
import { removeMessage } from './conversations';
import { readThread } from './thread';

/** A message that the trainee has deleted. Its conversation may hold it still, or get it yet. */
interface Deletion {
  conversationId: string;
  /** Its own, where the conversation has shown it, and that under which it was sent. */
  ids: readonly string[];
  /** Epoch milliseconds. */
  deletedAt: number;
}

const isDeletion = (stored: unknown): stored is Deletion =>
  isLike<Deletion>({ conversationId: '', ids: [''], deletedAt: 0 }, stored);

/** They outlive an app that is closed before the service has heard of them. */
export const messageDeletions = keptState<readonly Deletion[]>('deletedMessages', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.filter(isDeletion) : null),
});

const isMeant =
  ({ ids }: Deletion) =>
  ({ id, sendId, direction }: ConversationMessage): boolean =>
    direction === 'in' && (ids.includes(id) || (sendId !== null && ids.includes(sendId)));

/** What the trainee sees of a conversation: they have deleted a message before the service has. */
export const undeleted = (
  messages: readonly ConversationMessage[],
  deletions: readonly Deletion[],
): readonly ConversationMessage[] =>
  deletions.length === 0
    ? messages
    : messages.filter((message) => !deletions.some((deletion) => isMeant(deletion)(message)));

/** Deletes messages at the service, once there is a line. Answers the function that asks for one. */
export function createMessageDeletions({ api, queryClient, isCurrent, listen }: SessionTools) {
  const pauses = new Map<Deletion, ReturnType<typeof createPause>>();
  const putBacks = new WeakMap<Deletion, () => void>();
  const isLeft = (deletion: Deletion) => isCurrent() && messageDeletions.get().value.includes(deletion);
  const forget = (deletion: Deletion) =>
    messageDeletions.update((all) => all.filter((other) => other !== deletion));

  /** Looks for the message; forgets the deletion when nothing of it can come any more. */
  async function carryOut(deletion: Deletion): Promise<void> {
    const { conversationId, deletedAt } = deletion;
    const isLastLook = Date.now() - deletedAt >= LATEST_MS;
    const thread = await readThread(api, conversationId).catch((error: unknown) => {
      // The conversation has gone, and the message with it.
      if (!mayStillGoThrough(error) && isCurrent()) forget(deletion);
      return null;
    });
    if (!thread || !isCurrent()) return;
    try {
      for (const { id: messageId } of thread.messages.filter(isMeant(deletion))) {
        await removeMessage(queryClient, api, { conversationId, messageId });
      }
      if (isLastLook && isCurrent()) forget(deletion);
    } catch (error) {
      const isWorthMore = wasLost(error) || (mayStillGoThrough(error) && !isLastLook);
      if (isWorthMore || !heedFailure('chat', 'chat.removeMessage', error)) return;
      forget(deletion);
      putBacks.get(deletion)?.();
    }
  }

  async function follow(deletion: Deletion): Promise<void> {
    if (pauses.has(deletion)) return;
    const pause = createPause();
    pauses.set(deletion, pause);
    while (isLeft(deletion)) {
      await carryOut(deletion);
      if (isLeft(deletion)) await pause.wait(LATEST_MS);
    }
    pauses.delete(deletion);
  }
  const followAll = () => messageDeletions.get().value.forEach(follow);
  listen(messageDeletions.subscribe, followAll);
  followAll();
  const lookAgain = () => {
    for (const pause of pauses.values()) pause.end();
  };
  for (const moment of [onAppReturn, onReconnect]) listen(moment, lookAgain);

  /** `putBack` is called should the service refuse: then the message is there again. */
  return (conversationId: string, ids: readonly string[], putBack: () => void): void => {
    const deletion = { conversationId, ids, deletedAt: Date.now() };
    putBacks.set(deletion, putBack);
    messageDeletions.update((all) => [...all, deletion]);
  };
}
