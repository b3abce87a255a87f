import type { TraineeApiClient } from '@/contracts/client';
import { randomUUID } from '@/platform/crypto';
import { keptList } from '@/session/keptState';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { createUnderWay } from '@/session/sending/underWay';
import { sessionObject } from '@/session/sessionObject';

type Chat = TraineeApiClient['chat'];
type Procedure = 'keepWorkoutProposal' | 'chooseWeeklyReviewOption' | 'correctMemory' | 'forgetMemory';

interface CardCall {
  id: string;
  procedure: Procedure;
  input: object;
}

const keptCalls = keptList<CardCall>('cardCalls', { id: '', procedure: '' });

/** Sends what a card shows as done once it is pressed, so that it arrives though the app is closed over it. */
export const cardCalls = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const call = ({ procedure, input }: CardCall) =>
    sendAgain<unknown>((signal) => api.chat[procedure](input as never, { signal }));

  const underWay = createUnderWay(tools, {
    record: keptCalls,
    idOf: ({ id }) => id,
    // Whatever comes of it, the card tells.
    takeUp: (left) =>
      void underWay
        .send(left, () => call(left))
        .catch((error: unknown) => heedFailure('chat', left.procedure, error))
        .then(() => happened(queryClient, 'coachAnswer')),
  });
  underWay.takeUpAll();

  return <Name extends Procedure>(procedure: Name, input: Parameters<Chat[Name]>[0] & object) => {
    const made = { id: randomUUID(), procedure, input };
    return underWay.send(made, () => call(made)) as ReturnType<Chat[Name]>;
  };
});
