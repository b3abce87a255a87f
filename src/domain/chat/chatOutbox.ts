import { onAppReturn } from '@/platform/appState';
import { randomUUID } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';
import { happened } from '@/session/query/events';
import { onReconnect } from '@/session/sending/onReconnect';
import { type SessionTools, sessionObject, useSessionObject } from '@/session/sessionObject';
import type { ComingAnswer } from './askCoach';
import { createMessageLine, type MessageLine, type OutgoingThread } from './messageLine';
import { keptDraft, type OutgoingMessage, outgoing } from './outgoing';

type ByConversation<Value> = Readonly<Record<string, Value>>;

/** It goes into the conversation that opens next. */
type HeldMessage = Omit<OutgoingMessage, 'conversationId'>;

interface Kept<Value> {
  get: () => { value: Value; ready: boolean };
  subscribe: (listener: () => void) => () => void;
}

/**
 * Brings the trainee's messages to the coach. It goes on when the chat is closed, and after the app was: what has been
 * sent stays until it has been answered, or the trainee takes it back.
 */
function createChatOutbox(session: SessionTools) {
  const { queryClient, isCurrent } = session;
  const threads = createSharedState<ByConversation<OutgoingThread>>({});
  /** The latest answer of each conversation. Apart from the threads, since it changes with every word. */
  const answers = createSharedState<ByConversation<ComingAnswer>>({});
  /** What the trainee has begun to write. */
  const draft = createSharedState('');
  /** What they have sent before any conversation was open. */
  const held = createSharedState<readonly HeldMessage[]>([]);
  const lines = new Map<string, MessageLine>();
  const ours = new Set<string>();

  function lineOf(id: string): MessageLine {
    const known = lines.get(id);
    if (known) return known;
    const line = createMessageLine(session, id, {
      change: (changes) =>
        threads.set({ ...threads.get(), [id]: { ...(threads.get()[id] ?? NOTHING_OUTGOING), ...changes } }),
      hear: (answer) => answers.set({ ...answers.get(), [id]: answer }),
      answered: () => void happened(queryClient, 'coachAnswer'),
      settled({ sendId, text }, returned) {
        outgoing.update((kept) => kept.filter((other) => other.sendId !== sendId));
        if (returned) giveBack([text]);
      },
    });
    lines.set(id, line);
    return line;
  }

  /** Puts words before what is being written: they are the trainee's again. */
  function giveBack(texts: readonly string[]) {
    draft.set([...texts, draft.get()].filter(Boolean).join('\n'));
  }

  /** Takes up what the last run of the app left, once the device has told it. */
  function takeUp<Value>({ get, subscribe }: Kept<Value>, use: (value: Value) => void) {
    const look = () => {
      const { value, ready } = get();
      if (isCurrent() && !ready) return;
      stop();
      if (isCurrent()) use(value);
    };
    const stop = subscribe(look);
    look();
  }
  takeUp(outgoing, (kept) => {
    const left = kept.filter(({ sendId }) => !ours.has(sendId));
    for (const id of new Set(left.map(({ conversationId }) => conversationId))) {
      lineOf(id).restore(left.filter(({ conversationId }) => conversationId === id));
    }
  });
  takeUp(keptDraft, (left) => {
    const keep = () => {
      const texts = [...held.get().map(({ text }) => text), draft.get()];
      if (isCurrent()) keptDraft.update(() => texts.filter(Boolean).join('\n'));
    };
    draft.subscribe(keep);
    held.subscribe(keep);
    // A page that is opened anew may bring the same words along.
    if (left !== draft.get()) giveBack([left]);
  });

  session.listen(onAppReturn, () => {
    for (const line of lines.values()) line.wakeUp();
  });
  session.listen(onReconnect, () => {
    for (const line of lines.values()) line.goOn();
  });

  return {
    threads,
    answers,
    draft,
    held,
    giveBack,
    send(message: Omit<OutgoingMessage, 'sendId' | 'writtenAt'>): void {
      const named = { ...message, sendId: randomUUID(), writtenAt: new Date().toISOString() };
      ours.add(named.sendId);
      outgoing.update((kept) => [...kept, named]);
      lineOf(message.conversationId).add(named);
    },
    /** Sends once more what has failed. */
    retry: (conversationId: string) => lines.get(conversationId)?.goOn(),
    takeBack: (conversationId: string) => lines.get(conversationId)?.takeBack(),
    /** For a conversation that is removed. */
    close: (conversationId: string) => lines.get(conversationId)?.close(),
  };
}

export const NOTHING_OUTGOING: OutgoingThread = { messages: [], failure: null, reply: null };

export type ChatOutbox = ReturnType<typeof createChatOutbox>;

export const chatOutbox = sessionObject(createChatOutbox);

export const useChatOutbox = (): ChatOutbox => useSessionObject(chatOutbox);
