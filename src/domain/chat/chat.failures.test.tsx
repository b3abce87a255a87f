/*
 * Hands `testEveryFailure` one chat action after another. A case gives the hook to work with, the
 * `press` that does the action, and what the service's records must hold in the end. The presses
 * look at those records or at the outbox first, so that pressing again after a failure finishes
 * the action instead of doing it twice.
 */
import { skipToken, useQuery, useQueryClient } from '@tanstack/react-query';
import { deviceToday } from '@/session/days/dates';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import { testEveryFailure } from '@/testing/everyFailure';
import { answerOf } from '../../../service/areas/chat/coach/coach';
import { conversationOfToday, newMessage } from '../../../service/areas/chat/conversations';
import type { Trainee } from '../../../service/trainee';
import { type ChatOutbox, useChatOutbox } from './chatOutbox';
import { conversationRemovals, createConversation } from './conversations';

/** Sends a message, or the one that has failed once more. Answers whether the coach has answered. */
function say(outbox: ChatOutbox, message: Parameters<ChatOutbox['send']>[0]): Promise<boolean> {
  const { conversationId: id } = message;
  return new Promise((resolve) => {
    // Subscribed before anything is sent, so that no change is missed.
    const stop = outbox.threads.subscribe(() => {
      const thread = outbox.threads.get()[id];
      // Messages without a failure are still on their way. A failure resolves to false, an emptied
      // thread to true.
      if (!thread || (thread.messages.length > 0 && !thread.failure)) return;
      stop();
      resolve(!thread.failure);
    });
    // A message that failed is still in the outbox; sending it anew would leave two of them.
    if (outbox.threads.get()[id]?.failure) outbox.retry(id);
    else outbox.send(message).catch(() => {});
  });
}
const talkOf = (trainee: Trainee) => conversationOfToday(trainee).messages.map(({ direction }) => direction);

/** The coach has offered to write down a glass of water. */
function offered(trainee: Trainee) {
  const { id, messages } = conversationOfToday(trainee);
  // Only an empty conversation gets the offer, so a second press finds the same label to answer
  // with.
  if (messages.length === 0) messages.push(answerOf({ trainee, origin: '', text: 'שתיתי כוס מים' }, ''));
  return { conversationId: id, text: messages[0]?.replyOptions?.[0]?.label ?? '', reference: null };
}

testEveryFailure('a message', {
  procedure: 'chat.sendStream',
  seeds: ['joined'],
  useHands: useChatOutbox,
  press: (outbox, trainee) => say(outbox, offered(trainee)),
  // The offer that `offered` put there is cut off. What remains is the trainee's message, the
  // coach's answer and one entry of water.
  held: (trainee) => [talkOf(trainee).slice(1), trainee.water.length],
  done: [['in', 'out'], 1],
});

const useTools = () => ({ client: useQueryClient(), api: useSession().api });

testEveryFailure('a new conversation', {
  procedure: 'chat.create',
  seeds: ['joined'],
  useHands: useTools,
  press: ({ client, api }) => createConversation(client, api),
  held: ({ chat }) => chat.conversations.length,
  done: 1,
  isForgotten: true,
});

/** What was said there before. */
function talk(trainee: Trainee) {
  const conversation = conversationOfToday(trainee);
  const message = () => newMessage({ direction: 'in', content: 'טעות' });
  // Two messages are added only where there are none. After one deletion the conversation isn't
  // empty, so the count stays at 1.
  if (conversation.messages.length === 0) conversation.messages.push(message(), message());
  return conversation;
}

testEveryFailure('a message that is deleted', {
  procedure: 'chat.removeMessage',
  seeds: ['joined'],
  useHands: useChatOutbox,
  press(outbox, trainee) {
    const { id, messages } = talk(trainee);
    // Deletes only while both are there; a press after a deletion that did get through would take
    // the second one too.
    if (messages.length > 1) outbox.deleteMessage(id, messages[0]?.id ?? '');
  },
  held: (trainee) => talk(trainee).messages.length,
  done: 1,
});

testEveryFailure('a message that is deleted while it is on its way', {
  seeds: ['joined'],
  useHands: useChatOutbox,
  async press(outbox, trainee) {
    const { id } = conversationOfToday(trainee);
    outbox.send({ conversationId: id, text: 'טעות', reference: null }).catch(() => {});
    // Until it arrives, the message is known by its `sendId` alone, which the thread must hold
    // right after `send`.
    const [message] = outbox.threads.get()[id]?.messages ?? [];
    await new Promise((later) => setTimeout(later, 20));
    outbox.deleteMessage(id, message?.sendId ?? '');
  },
  // An answer from the coach may stand there without failing the case: just the trainee's own
  // messages are looked at.
  held: (trainee) => talkOf(trainee).filter((direction) => direction === 'in'),
  done: [],
});

testEveryFailure('a conversation that is removed', {
  procedure: 'chat.remove',
  seeds: ['talked'],
  useHands: () => useSessionObject(conversationRemovals),
  async press(remove, { chat }) {
    const [first, ...others] = chat.conversations;
    // The last conversation is left alone, so pressing again after a removal that got through
    // keeps the count at 1.
    if (first && others.length > 0) await remove(first.id);
  },
  held: ({ chat }) => chat.conversations.length,
  done: 1,
});

testEveryFailure('an answer to a check-in', {
  procedure: 'chat.answerCheckIn',
  seeds: ['trainsToday'],
  useHands() {
    const { api, state } = useSession();
    const begin = () => api.chat.startCheckIn({ kind: 'short_night', localDate: deviceToday() });
    const isSignedIn = state.status === 'authenticated';
    // `skipToken` holds the check-in back until the trainee is signed in.
    const begun = useQuery({ queryKey: ['check-in'], queryFn: isSignedIn ? begin : skipToken }).data;
    return { outbox: useChatOutbox(), conversationId: begun?.conversationId };
  },
  isReady: ({ conversationId }) => Boolean(conversationId),
  press({ outbox, conversationId: id }, { chat }) {
    // The question is the first message of the check-in's conversation, and its id ties the answer
    // to it.
    const [question] = chat.conversations.find((conversation) => conversation.id === id)?.messages ?? [];
    const answers = { messageId: question?.id ?? '', optionId: 'light' };
    return say(outbox, { conversationId: id ?? '', text: 'אימון קל יותר', reference: null, answers });
  },
  // The question, the trainee's choice and the coach's reply, in this order, and a training that
  // has been prepared.
  held: ({ chat, training }) => [
    chat.conversations.flatMap(({ messages }) => messages.map(({ direction }) => direction)),
    training.prepared !== null,
  ],
  done: [['out', 'in', 'out'], true],
});
