import type { ConversationMessage } from '@/contracts/chat/messages';
import type { TraineeApiClient } from '@/contracts/client';
import { randomUUID } from '@/platform/crypto';
import { keptList } from '@/session/keptState';
import { happened, readAnew } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { createUnderWay } from '@/session/sending/underWay';
import { sessionObject } from '@/session/sessionObject';

type Chat = TraineeApiClient['chat'];
type Procedure = 'keepWorkoutProposal' | 'chooseWeeklyReviewOption' | 'correctMemory' | 'forgetMemory';
type Input<Name extends Procedure> = Parameters<Chat[Name]>[0] & object;

interface CardCall {
  id: string;
  procedure: Procedure;
  input: Partial<Input<'chooseWeeklyReviewOption'> & Input<'correctMemory'>>;
}

export const keptCalls = keptList<CardCall>('cardCalls', { id: '', procedure: '', input: {} });

/** A message as a call leaves it, also one that the service tells as it was before. */
export function withCall(message: ConversationMessage, { procedure, input }: CardCall): ConversationMessage {
  const { attachedMemory: memory, workoutProposal: proposal, weeklyReview: review } = message;
  // Several messages may tell of one fact.
  if (memory?.status === 'active' && memory.memoryId === input.memoryId) {
    const { words: correctedTo = null } = input;
    const status = correctedTo === null ? 'forgotten' : 'corrected';
    return { ...message, attachedMemory: { ...memory, status, correctedTo } };
  }
  if (message.id !== input.messageId) return message;
  if (procedure === 'keepWorkoutProposal' && proposal?.status === 'pending') {
    return { ...message, workoutProposal: { ...proposal, status: 'kept' } };
  }
  const { optionId, toWeekday = null } = input;
  if (!optionId || review?.status !== 'pending') return message;
  return { ...message, weeklyReview: { ...review, status: 'chosen', choice: { optionId, toWeekday } } };
}

/** Sends what a card shows as done once it is pressed, so that it arrives though the app is closed over it. */
export const cardCalls = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const call = ({ procedure, input }: CardCall) =>
    sendAgain<unknown>((signal) => api.chat[procedure](input as never, { signal }));

  /** Whatever came of it, the card tells. Settles when that has been read. */
  function tell(): Promise<void> {
    happened(queryClient, 'coachAnswer');
    return readAnew(queryClient, queryKeys.chatRoot);
  }

  const underWay = createUnderWay(tools, {
    record: keptCalls,
    idOf: ({ id }) => id,
    async takeUp(left) {
      try {
        // Until then the card stays as it was left.
        await underWay.send(left, () => call(left).then(tell));
      } catch (error) {
        if (heedFailure('chat', left.procedure, error)) tell();
      }
    },
  });
  underWay.takeUpAll();

  return <Name extends Procedure>(procedure: Name, input: Input<Name>) => {
    const made: CardCall = { id: randomUUID(), procedure, input };
    return {
      expected: (message: ConversationMessage) => withCall(message, made),
      send: () => underWay.send(made, () => call(made)) as ReturnType<Chat[Name]>,
    };
  };
});
