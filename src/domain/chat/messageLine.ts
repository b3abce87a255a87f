import type { TraineeChatHistory } from '@/contracts/chat/chat';
import type { BrowserOutgoingMessage, ReplyOption } from '@/contracts/chat/messages';
import { errorCode } from '@/session/failures';
import { readAnew } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { createPause } from '@/session/sending/pause';
import { createSendQueue } from '@/session/sending/sendQueue';
import { heedFailure } from '@/session/sending/tellFailure';
import { isTransportFailure, wasLost } from '@/session/sending/wasLost';
import type { SessionTools } from '@/session/sessionObject';
import { answerCheckIn, askCoach, type ComingAnswer, NOTHING_YET } from './askCoach';
import { referencePayload } from './chatReference';
import type { OutgoingMessage } from './outgoing';
import { readThread, type Standing, standingOf } from './thread';

/** Before a message is sent again by itself, when the connection broke. */
const RETRY_DELAYS_MS = [1000, 3000];
const READ_AGAIN_MS = 3000;

/** What goes on in one conversation. */
export interface OutgoingThread {
  /** In the order in which they were written: the first is being sent, or waits for the trainee. */
  messages: readonly OutgoingMessage[];
  /** Where the first has got to, once it isn't sent any further by itself. */
  failure: Exclude<Standing, 'answered'> | null;
  /** What the last answer offers, which the conversation may not know. */
  reply: { sendId: string; options: ReplyOption[] } | null;
}

interface Listener {
  /** Settles when the service knows all that the coach must know by now. */
  prepare: () => Promise<unknown>;
  change: (changes: Partial<OutgoingThread>) => void;
  hear: (answer: ComingAnswer) => void;
  /** The coach may have done something. */
  answered: () => void;
  /** The message needs no sending any more; `returned` when its words are the trainee's again. */
  settled: (message: OutgoingMessage, returned: boolean) => void;
}

/** The trainee's messages of one conversation on their way to the coach, one after the other. */
export function createMessageLine(
  { api, queryClient, isCurrent }: SessionTools,
  conversationId: string,
  listener: Listener,
) {
  const pause = createPause();
  const queue = createSendQueue<OutgoingMessage, boolean>({ isCurrent, carryOut });
  /** Those that may have arrived. */
  const tried = new Set<string>();
  /** The answer that is on its way. */
  let turn: AbortController | null = null;
  let failure: OutgoingThread['failure'] = null;
  let asked = 0;
  let heard = 0;

  /** The latest reading counts, whichever arrives last. */
  async function read(): Promise<TraineeChatHistory> {
    asked += 1;
    const order = asked;
    const thread = await readThread(api, conversationId);
    if (isCurrent() && order > heard) {
      heard = order;
      const queryKey = queryKeys.chat(conversationId);
      queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, thread);
    }
    return thread;
  }

  async function carryOut(message: OutgoingMessage): Promise<void> {
    // It may be taken back, or deleted, at any moment.
    const isWanted = () => isCurrent() && queue.jobs().includes(message);
    fail(null);
    if (tried.has(message.sendId) && (await lookUp(message)) === 'answered') return settle(message);
    for (const delay of [...RETRY_DELAYS_MS, undefined]) {
      await listener.prepare();
      if (!isWanted()) return;
      const { reply, error, isTaken } = await ask(message);
      if (!isWanted()) return;
      const standing = reply === undefined ? await lookUp(message) : await awaitThread();
      if (!isWanted()) return;
      if (standing === 'answered') return settle(message, reply, isTaken);
      if (delay === undefined || !isTransportFailure(error)) {
        heedFailure('chat', 'chat.sendStream', error);
        // The conversation was removed on another device, which whoever looks at it hears now.
        if (errorCode(error) === 'NOT_FOUND') {
          readAnew(queryClient, queryKeys.chat(conversationId));
          return drop(queue.jobs(), true);
        }
        fail(standing);
        return pause.wait();
      }
      await pause.wait(delay);
    }
  }

  interface Asked {
    reply?: BrowserOutgoingMessage | null;
    error?: unknown;
    /** A check-in has it as its answer. */
    isTaken?: boolean;
  }

  async function ask({ text, reference, sendId, answers }: OutgoingMessage): Promise<Asked> {
    const call = new AbortController();
    turn = call;
    const isAgain = tried.has(sendId);
    tried.add(sendId);
    listener.hear(NOTHING_YET);
    try {
      const stale = answers ? await answerCheckIn(api, answers, call.signal) : 'closed';
      // "Answered" by the try before, whose own answer got lost.
      if (stale !== 'closed') return { reply: null, isTaken: stale === null || isAgain };
      const message = { conversationId, sendId, text, ...referencePayload(reference) };
      return { reply: await askCoach(api, message, listener.hear, call.signal), isTaken: false };
    } catch (error) {
      return { error };
    } finally {
      turn = null;
    }
  }

  /** A lost answer may stand in the conversation all the same. */
  async function lookUp(message: OutgoingMessage): Promise<Standing> {
    const known = () => queryClient.getQueryData<TraineeChatHistory>(queryKeys.chat(conversationId));
    const thread = await read().catch(known);
    return standingOf(thread?.messages, message);
  }

  /** What was said stays in sight until the conversation itself shows it. */
  async function awaitThread(): Promise<Standing> {
    const isLost = () =>
      read().then(
        () => false,
        (error: unknown) => wasLost(error),
      );
    while (isCurrent() && (await isLost())) await pause.wait(READ_AGAIN_MS);
    return 'answered';
  }

  function settle(
    message: OutgoingMessage,
    reply?: BrowserOutgoingMessage | null,
    isTaken = Boolean(message.answers),
  ) {
    queue.land(message, isTaken);
    listener.settled(message, false);
    const { sendId } = message;
    listener.change({
      messages: queue.jobs(),
      reply: reply?.options ? { sendId, options: reply.options } : null,
    });
    listener.answered();
  }

  function drop(messages: readonly OutgoingMessage[], returned: boolean) {
    // Words that are given back go before those that are there.
    for (const message of messages.toReversed()) {
      queue.refuse(message, new Error('taken back'));
      listener.settled(message, returned);
    }
    listener.change({ messages: queue.jobs() });
    fail(null);
    pause.end();
  }

  function fail(standing: OutgoingThread['failure']) {
    failure = standing;
    listener.change({ failure });
  }

  function work() {
    listener.change({ messages: queue.jobs() });
    queue.work();
  }

  /** Ends every wait, also that for the trainee, and takes up a line that a fault has stopped. */
  function goOn() {
    pause.end();
    queue.work();
  }

  return {
    goOn,
    add(message: OutgoingMessage): Promise<boolean> {
      const answered = queue.add(message);
      // One that has failed goes first, once more.
      pause.end();
      work();
      return answered;
    },
    /** Those that an earlier run of the app has left. */
    restore(messages: readonly OutgoingMessage[]) {
      for (const { sendId } of messages) tried.add(sendId);
      queue.addFirst(messages);
      work();
    },
    /** The phone may have cut the connection while the app was away, without a word. */
    async wakeUp() {
      const [message] = queue.jobs();
      if (!turn || !message) goOn();
      else if ((await lookUp(message)) === 'answered') turn?.abort();
    },
    /** Lets go of what has failed. Words that the coach never saw stay the trainee's; answers the message that held them. */
    takeBack(): OutgoingMessage | undefined {
      if (!failure) return undefined;
      const [message] = queue.jobs();
      const isUnsent = failure === 'unsent';
      drop(queue.jobs().slice(0, 1), isUnsent);
      return isUnsent ? message : undefined;
    },
    /** Lets go of everything, or of one message; answers what that was. */
    close(sendId?: string): readonly OutgoingMessage[] {
      const jobs = queue.jobs();
      const left = sendId ? jobs.filter((one) => one.sendId === sendId) : jobs;
      if (left.length === 0) return left;
      drop(left, false);
      if (left[0] === jobs[0]) turn?.abort();
      return left;
    },
  };
}

export type MessageLine = ReturnType<typeof createMessageLine>;
