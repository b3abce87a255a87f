import { useEffect, useRef, useState } from 'react';
import type { ConversationMessage } from '@/contracts/chat/messages';
import { NOTHING_OUTGOING, useChatOutbox } from '@/domain/chat/chatOutbox';
import type { ChatReference } from '@/domain/chat/chatReference';
import { isWritten, NOTHING_WRITTEN } from '@/domain/chat/drafts';
import { messageDeletions, undeleted } from '@/domain/chat/messageDeletions';
import { replyTo, todayQuote } from '@/domain/chat/quotes';
import { standingOf } from '@/domain/chat/thread';
import { isFromToday } from '@/domain/chat/todayMessage';
import { useDinnerFlow } from '@/domain/dinner/useDinnerFlow';
import { todayTitle } from '@/domain/today/greeting';
import { useSharedState } from '@/platform/sharedState';
import { analytics } from '@/session/analytics/tracker';
import { useKeptState } from '@/session/keptState';
import { useBootstrap } from '@/session/query/useBootstrap';
import { type ChatParams, readChatParams } from './chatParams';
import { useCheckInStart } from './conversation/useCheckInStart';
import { useComposer } from './conversation/useComposer';
import { useConversation } from './conversation/useConversation';
import { useHeldWords } from './conversation/useHeldWords';
import { useReplyOptions } from './conversation/useReplyOptions';
import { useTodayMessageStart } from './conversation/useTodayMessageStart';
import { visibleMessages, waitingMessage } from './thread/visibleMessages';

export type ChatFailure = 'kept' | 'unsent' | 'load';

/** The chat as its screen shows it, from the moment it was opened with these parameters. */
export function useChat(params: ChatParams) {
  const { data: bootstrap } = useBootstrap();
  const outbox = useChatOutbox();
  const [opened] = useState(() => readChatParams(params));
  const [greeting] = useState(() => todayTitle(new Date(), bootstrap?.displayName, bootstrap?.timezone));
  // A link from outside could put any words there: those aren't sent before the trainee has seen them.
  const [isToday] = useState(() => isFromToday(opened.todayMessage));
  const foreign = opened.todayMessage && !isToday ? todayQuote(opened.todayMessage) : '';
  const composer = useComposer(outbox, {
    text: opened.draft || foreign,
    reference: opened.reference,
  });
  /** Another object at each request. */
  const [focusRequest, setFocusRequest] = useState(opened.draft ? {} : null);
  const [showsAll, setShowsAll] = useState(false);
  useEffect(() => {
    analytics.track('chat_opened');
  }, []);

  const conversation = useConversation(opened.conversationId);
  const { id, starting } = conversation;
  const words = useHeldWords(outbox);
  // What is written meanwhile is meant for the new conversation, and for no other.
  const startNew = (firstWords?: string) =>
    conversation.start((made) => {
      if (made === null) return words.giveBack();
      if (firstWords) outbox.send({ conversationId: made, text: firstWords, reference: null });
      words.sendTo(made);
    });
  const holds = words.held.length > 0 && !conversation.making;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once there is a conversation for them.
  useEffect(() => {
    if (id !== null && holds) words.sendTo(id);
  }, [id, holds]);
  const bringsToday = useTodayMessageStart(isToday ? opened.todayMessage : null, startNew);
  const checksIn = useCheckInStart(opened.checkIn, conversation.open);
  const dinner = useDinnerFlow({
    requested: opened.wantsDinner,
    conversationId: id,
    starting,
    start: startNew,
    greeting,
  });
  if (conversation.next && !(bringsToday || checksIn || dinner.holding))
    conversation.openNext(conversation.next);

  const [deletions] = useKeptState(messageDeletions);
  const messages = undeleted(conversation.thread?.messages ?? [], deletions);
  const outgoing = useSharedState(outbox.threads)[id ?? ''] ?? NOTHING_OUTGOING;
  const sending = outgoing.messages.length > 0 && outgoing.failure === null;

  function hand(text: string, reference: ChatReference | null) {
    if (id !== null) {
      outbox.send({ conversationId: id, text, reference });
      return;
    }
    words.hold(text, reference);
    // Whoever writes doesn't wait for a conversation that nobody asks for any more.
    if (conversation.loadFailed) conversation.dismissFailure();
  }
  const replies = useReplyOptions({
    last: messages.at(-1),
    reply: outgoing.reply,
    answer: (text, answers) => outbox.send({ conversationId: id ?? '', text, reference: null, answers }),
  });

  function send(text: string, isDraft: boolean) {
    const said = text.trim();
    if (!said) return;
    // While something is on its way, the question may have been answered by that.
    const isFree = outgoing.messages.length === 0;
    const isTaken = (isFree && replies.choose(said)) || dinner.consume(said);
    const draft = composer.get();
    // What the trainee is writing stays, with all that it is about.
    const leavesDraft = !isDraft && (isTaken || isWritten(draft));
    if (!isTaken) {
      const { answered, reference } = leavesDraft ? NOTHING_WRITTEN : draft;
      hand(answered?.conversationId === id ? replyTo(answered.content, said) : said, reference);
    }
    if (!leavesDraft) composer.clear();
  }

  const waiting = outgoing.messages.filter((message) => standingOf(messages, message) === 'unsent');
  const unheard = [...waiting, ...(id === null ? words.held : [])].map(waitingMessage);
  const opener = useOpener(id, conversation.thread?.opener ?? '');
  const notLoaded = id === null && words.held.length > 0 ? 'unsent' : 'load';
  const failure: ChatFailure | null = outgoing.failure ?? (conversation.loadFailed ? notLoaded : null);
  const retry = id === null ? conversation.dismissFailure : () => void outbox.retry(id);

  return {
    outbox,
    conversation: { ...conversation, start: startNew },
    messages: visibleMessages(messages, dinner.shown ? '' : opener),
    /** Words of the trainee that the conversation doesn't show yet; with `sending`, the first is being answered. */
    unheard,
    sending,
    /** The message whose answer is on its way. */
    asked: sending ? outgoing.messages[0] : undefined,
    /** Not under words that answer already, although they haven't arrived. */
    options: sending || unheard.length > 0 ? null : replies.options,
    dinner,

    failure,
    retry: failure === 'load' ? undefined : retry,
    dismissFailure() {
      if (id) outbox.takeBack(id);
      conversation.dismissFailure();
    },

    send,
    /** For what is drawn many times: it stays the same function. */
    say: useLatest((text: string) => send(text, false)),
    removeMessage: useLatest((messageId: string) => {
      if (id === null) return words.drop(messageId);
      // One that the conversation doesn't show yet goes by the id under which it was sent.
      const known = messages.find((message) => message.id === messageId);
      outbox.deleteMessage(id, known?.sendId ?? messageId, messageId);
    }),
    remove(conversationId: string) {
      conversation.remove(conversationId, outbox.close(conversationId));
    },
    select(conversationId: string) {
      if (sending) return;
      conversation.open(conversationId);
      setShowsAll(false);
    },

    composer,
    focusRequest,
    answer: useLatest(({ content }: ConversationMessage) => {
      if (id !== null) composer.change({ answered: { content, conversationId: id } });
      setFocusRequest({});
    }),
    showsAll,
    setShowsAll,
  };
}

export type Chat = ReturnType<typeof useChat>;

/** Once the trainee has answered, the service leaves the opener out: it stays where they read it. */
function useOpener(conversationId: string | null, told: string): string {
  const [read, setRead] = useState({ conversationId, opener: '' });
  const isSame = read.conversationId === conversationId;
  if (!isSame || (told && told !== read.opener)) setRead({ conversationId, opener: told });
  return isSame ? read.opener : '';
}

/** Calls the latest of the functions that it was given. */
function useLatest<Argument>(act: (argument: Argument) => void): (argument: Argument) => void {
  const latest = useRef(act);
  useEffect(() => {
    latest.current = act;
  });
  const [call] = useState(() => (argument: Argument) => latest.current(argument));
  return call;
}
