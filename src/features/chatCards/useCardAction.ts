import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import type { TraineeChatHistory } from '@/contracts/chat/chat';
import type { ConversationMessage } from '@/contracts/chat/messages';
import { useIsShown } from '@/platform/useIsShown';
import { errorCode, errorData, failure } from '@/session/failures';
import type { TraineeEvent } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { heedFailure, tellFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough } from '@/session/sending/wasLost';

type Change = (message: ConversationMessage) => ConversationMessage;

interface CardAction<Answer> {
  /** Tells it from the card's other actions. */
  name: string;
  send: () => Promise<Answer>;
  /** What becomes of the message, where that is certain before the service has said a word; then it goes by `cardCalls`. */
  expected?: Change;
  /** What the answer makes of the message. */
  answered?: (answer: Answer) => Change;
  /** The service answered that it won't; null when it did. */
  refusal?: (answer: Answer) => string | null;
  /** When the service never answered, or couldn't. */
  failed: string;
  /** What else happens by it. */
  changes?: readonly TraineeEvent[];
}

interface CardProblem {
  /** The action's name. */
  action: string;
  text: string;
  /** Does the same again, where that may help. */
  retry: (() => void) | null;
}

const REFUSED = 'CARD_REFUSED';

/** For one message: the others stay as they are. */
export const inMessage =
  (id: string, change: (message: ConversationMessage) => Partial<ConversationMessage>): Change =>
  (message) =>
    message.id === id ? { ...message, ...change(message) } : message;

const isHistory = (read: unknown): read is TraineeChatHistory =>
  typeof read === 'object' && read !== null && 'messages' in read && 'opener' in read;

function changeMessages(queryClient: QueryClient, change: Change): void {
  queryClient.setQueriesData<unknown>({ queryKey: queryKeys.chatRoot }, (read: unknown) =>
    isHistory(read) ? { ...read, messages: read.messages.map(change) } : read,
  );
}

/** Why the service won't, in its own words, when something about the trainee must be cleared up first. */
function referralOf(error: unknown): string | null {
  if (errorCode(error) !== 'SAFETY_HOLD') return null;
  const { referral } = errorData(error);
  return typeof referral === 'string' ? referral : null;
}

/**
 * What the cards of messages do. The outcome is written into the conversation as it is read, so that it stands there
 * when the card is drawn again. One action at a time.
 */
export function useCardAction() {
  const queryClient = useQueryClient();
  const isShown = useIsShown();
  const isBusy = useRef(false);
  const [running, setRunning] = useState<string | null>(null);
  const [problem, setProblem] = useState<CardProblem | null>(null);

  /** Answers whether it was done. */
  const act = async <Answer>(action: CardAction<Answer>): Promise<boolean> => {
    const { name, send, expected, answered, refusal, failed, changes = [] } = action;
    if (isBusy.current) return false;
    isBusy.current = true;
    setRunning(name);
    setProblem(null);
    let isDone = false;
    try {
      await writeOptimistically(queryClient, {
        event: ['message', ...changes],
        paint: () => expected && changeMessages(queryClient, expected),
        async send() {
          const answer = await send();
          const refused = refusal?.(answer);
          if (refused) throw failure(refused, REFUSED);
          return answer;
        },
        accept: (answer) => answered && changeMessages(queryClient, answered(answer)),
      });
      isDone = true;
    } catch (error) {
      const refused = errorCode(error) === REFUSED ? (error as Error).message : referralOf(error);
      const text = refused ?? failed;
      if (!isShown()) tellFailure('chat', name, error, text);
      else if (heedFailure('chat', name, error)) {
        const mayHelp = !refused && mayStillGoThrough(error);
        setProblem({ action: name, text, retry: mayHelp ? () => act(action) : null });
      }
    }
    isBusy.current = false;
    setRunning(null);
    return isDone;
  };

  return { act, running, problem };
}
