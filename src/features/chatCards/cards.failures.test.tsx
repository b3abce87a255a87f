/*
 * Puts the chat cards' answers through testEveryFailure: approving or declining a workout
 * proposal, correcting or forgetting a memory, and confirming a weekly review choice. Each
 * scenario first gets a coach's message through useAnswerTo, then runs the card's own hook on an
 * id found in that message. isReady stays false until that id, or the choice that depends on it,
 * is there; press then calls the hook's action. held reads the outcome from the service's Trainee
 * record rather than from the screen, and done is the value expected there.
 */
import { skipToken, useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { ConversationMessage } from '@/contracts/chat/messages';
import { randomUUID } from '@/platform/crypto';
import { useSession } from '@/session/useSession';
import { testEveryFailure } from '@/testing/everyFailure';
import type { Trainee } from '../../../service/trainee';
import { useProposal } from './changeCard';
import { useMemory } from './memoryCard';
import { useReviewChoice } from './weeklyReviewCard';

/** The coach's answer to these words, which are said once. */
function useAnswerTo(text: string): ConversationMessage | undefined {
  const { api, state } = useSession();
  async function ask() {
    const { id: conversationId } = await api.chat.daily();
    const read = async () => (await api.chat.history({ conversationId })).messages.at(-1);
    const known = await read();
    // History is read before anything is sent, so when the query runs again it finds the earlier
    // answer and does not say the words twice under a new sendId.
    if (known) return known;
    await api.chat.send({ conversationId, text, sendId: randomUUID() });
    return read();
  }
  const isSignedIn = state.status === 'authenticated';
  // The key leaves out the text, so two sentences asked under one query client would share an
  // answer; each scenario here asks only one. Before sign-in, skipToken keeps the query from
  // running and data stays undefined.
  return useQuery({ queryKey: ['answer'], queryFn: isSignedIn ? ask : skipToken }).data;
}

const cardOf = ({ chat }: Trainee) => chat.conversations.flatMap(({ messages }) => messages).at(-1);

const LIGHTER = {
  seeds: ['trainsToday'],
  useHands() {
    const message = useAnswerTo('אני עייפה');
    // Hooks may not be called conditionally, so useProposal also runs before the answer has come.
    // isReady is what tells that phase from the usable one.
    return { isReady: message !== undefined, ...useProposal(message?.id ?? '') };
  },
  isReady: ({ isReady }: { isReady: boolean }) => isReady,
} as const;

testEveryFailure('a proposal that is approved', {
  ...LIGHTER,
  seeds: [...LIGHTER.seeds],
  procedure: 'chat.applyWorkoutProposal',
  press: ({ apply }) => apply(),
  // Both halves matter: approving must give 'applied' and a prepared workout, while declining must
  // give 'kept' and leave none prepared.
  held: (trainee) => [cardOf(trainee)?.workoutProposal?.status, trainee.training.prepared !== null],
  done: ['applied', true],
  isForgotten: true,
});

testEveryFailure('a proposal that is declined', {
  ...LIGHTER,
  seeds: [...LIGHTER.seeds],
  procedure: 'chat.keepWorkoutProposal',
  press: ({ keep }) => keep(),
  held: (trainee) => [cardOf(trainee)?.workoutProposal?.status, trainee.training.prepared !== null],
  done: ['kept', false],
});

const MEMORY = {
  useHands() {
    const memoryId = useAnswerTo('תזכור שאני לא אוכלת דגים')?.attachedMemory?.memoryId;
    return { isReady: memoryId !== undefined, ...useMemory(memoryId ?? '') };
  },
  isReady: ({ isReady }: { isReady: boolean }) => isReady,
  // A correction keeps the old memory as 'corrected' and adds the new words as 'active', so it
  // yields two pairs; forgetting yields one pair, marked 'forgotten'.
  held: ({ chat }: Trainee) => chat.memories.map(({ content, status }) => [content, status]),
};

testEveryFailure('a memory that is put right', {
  ...MEMORY,
  seeds: ['joined'],
  procedure: 'chat.correctMemory',
  press: ({ correct }) => correct('רק סלמון'),
  done: [
    ['אני לא אוכלת דגים', 'corrected'],
    ['רק סלמון', 'active'],
  ],
});

testEveryFailure('a memory that is forgotten', {
  ...MEMORY,
  seeds: ['joined'],
  procedure: 'chat.forgetMemory',
  press: ({ forget }) => forget(),
  done: [['אני לא אוכלת דגים', 'forgotten']],
});

testEveryFailure('a choice in the weekly review', {
  seeds: ['trainsToday'],
  procedure: 'chat.chooseWeeklyReviewOption',
  useHands() {
    const { id = '', weeklyReview } = useAnswerTo('איך היה השבוע?') ?? {};
    // The empty options come first in the spread, so the review's own options replace them once
    // the answer is there.
    const choice = useReviewChoice({ options: [], ...weeklyReview } as never, id);
    const { select } = choice;
    // Selecting has to wait for the message id, hence the effect. isReady watches selected, so
    // confirm is pressed only after this selection has taken hold.
    useEffect(() => select(id ? 'no_change' : null), [id, select]);
    return choice;
  },
  isReady: ({ selected }) => selected !== null,
  press: ({ confirm }) => confirm(),
  held: (trainee) => cardOf(trainee)?.weeklyReview?.choice?.optionId,
  done: 'no_change',
});
