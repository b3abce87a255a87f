import { onAppReturn } from '@/platform/appState';
import { randomUUID } from '@/platform/crypto';
import { createSharedState } from '@/platform/sharedState';
import { happened } from '@/session/query/events';
import { onReconnect } from '@/session/sending/onReconnect';
import { workoutTold } from '@/session/sending/workoutTold';
import { type SessionTools, sessionObject, useSessionObject } from '@/session/sessionObject';
import type { ComingAnswer } from './askCoach';
import { type Draft, isWritten, keptDrafts, putBefore } from './drafts';
import { createMessageDeletions } from './messageDeletions';
import { createMessageLine, type MessageLine, type OutgoingThread } from './messageLine';
import { type OutgoingMessage, outgoing } from './outgoing';

type ByConversation<Value> = Readonly<Record<string, Value>>;

/** It has no conversation yet. */
interface HeldMessage extends Omit<OutgoingMessage, 'conversationId'> {
  /** The open chat in which it was written: several may lie over each other. */
  chat: string;
}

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
  /** What the trainee has begun to write: the first stands in the composer, and each other after the one before it. */
  const drafts = createSharedState<readonly Draft[]>([]);
  /** What they have sent before any conversation was open. */
  const held = createSharedState<readonly HeldMessage[]>([]);
  const lines = new Map<string, MessageLine>();
  const deleteMessage = createMessageDeletions(session);
  const ours = new Set<string>();

  function lineOf(id: string): MessageLine {
    const known = lines.get(id);
    if (known) return known;
    const line = createMessageLine(session, id, {
      // The coach may be asked to correct the set that was done just now.
      prepare: () => workoutTold(session.api),
      change: (changes) =>
        threads.set({ ...threads.get(), [id]: { ...(threads.get()[id] ?? NOTHING_OUTGOING), ...changes } }),
      hear: (answer) => answers.set({ ...answers.get(), [id]: answer }),
      answered: () => void happened(queryClient, 'coachAnswer'),
      settled(message, returned) {
        outgoing.update((kept) => kept.filter(({ sendId }) => sendId !== message.sendId));
        if (returned) giveBack([message]);
      },
    });
    lines.set(id, line);
    return line;
  }

  /** Puts words before what is being written: they are the trainee's again. */
  const giveBack = (words: readonly Draft[]) => drafts.set(putBefore(words, drafts.get()));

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
  takeUp(keptDrafts, (left) => {
    const keep = () => {
      if (isCurrent()) keptDrafts.update(() => putBefore(held.get(), drafts.get()).filter(isWritten));
    };
    for (const part of [drafts, held]) part.subscribe(keep);
    drafts.set([...drafts.get(), ...left]);
  });

  /** Lets go of a conversation's messages, or of one; answers what brings them back. */
  function close(conversationId: string, sendId?: string): () => void {
    const left = lines.get(conversationId)?.close(sendId) ?? [];
    return () => {
      if (!isCurrent() || left.length === 0) return;
      outgoing.update((kept) => [...kept, ...left]);
      lineOf(conversationId).restore(left);
    };
  }

  session.listen(onAppReturn, () => {
    for (const line of lines.values()) line.wakeUp();
  });
  session.listen(onReconnect, () => {
    for (const line of lines.values()) line.goOn();
  });

  return {
    threads,
    answers,
    drafts,
    held,
    giveBack,
    /** Settles once it was answered, with whether a check-in took it as its answer; fails when it is taken back. */
    send(message: Omit<OutgoingMessage, 'sendId' | 'writtenAt'>): Promise<boolean> {
      const named = { ...message, sendId: randomUUID(), writtenAt: new Date().toISOString() };
      ours.add(named.sendId);
      outgoing.update((kept) => [...kept, named]);
      return lineOf(message.conversationId).add(named);
    },
    /** Sends once more what has failed. */
    retry: (conversationId: string) => lines.get(conversationId)?.goOn(),
    takeBack(conversationId: string) {
      const returned = lines.get(conversationId)?.takeBack();
      // It may be on its way still, and would stand there beside what the trainee makes of its words.
      if (returned) deleteMessage(conversationId, [returned.sendId], () => {});
    },
    /** For a conversation that is removed. Answers what brings its messages back, should it stay. */
    close: (conversationId: string) => close(conversationId),
    /** Deletes a message that is under way or has arrived. It is there again should the service refuse that. */
    deleteMessage(conversationId: string, sendId: string, messageId = sendId) {
      // What waits for its answer would be sent once more.
      const putBack = close(conversationId, sendId);
      deleteMessage(conversationId, [messageId, sendId], putBack);
    },
  };
}

export const NOTHING_OUTGOING: OutgoingThread = { messages: [], failure: null, reply: null };

export type ChatOutbox = ReturnType<typeof createChatOutbox>;

export const chatOutbox = sessionObject(createChatOutbox);

export const useChatOutbox = (): ChatOutbox => useSessionObject(chatOutbox);
