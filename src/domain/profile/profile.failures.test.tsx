/*
 * Runs five writes of the profile through `testEveryFailure`, one call for each. A case hands over
 * the hook, the press that starts the write, the place where its outcome is held and the value
 * expected there in the end. The presses give promises. Those of `useIdentitySave` have to go
 * through `settled`, since its `mutate` functions return nothing.
 */
import { EMPTY_GOAL_SET } from '@/contracts/intake/goals';
import { testEveryFailure } from '@/testing/everyFailure';
import { useEndPregnancyCap } from './pregnancyCap';
import { useIdentitySave } from './useIdentitySave';
import { useReopenIntake } from './useReopenIntake';
import { useTrainingAnswerSave } from './useTrainingAnswerSave';

/** A press whose outcome only its page learns. */
const settled = (press: (options: { onSettled: (_: unknown, error: unknown) => void }) => void) =>
  new Promise<boolean>((tell) => press({ onSettled: (_, error) => tell(!error) }));

/**
 * Spread first in each case, so that what a case names below it, such as `seeds` or `isForgotten`,
 * wins.
 */
const row = { seeds: ['joined' as const], isForgotten: true };

testEveryFailure('a name', {
  ...row,
  procedure: 'profile.save',
  useHands: useIdentitySave,
  press: ({ saveProfile }) => settled((options) => saveProfile({ displayName: 'ליאור', sex: 'f' }, options)),
  held: ({ account }) => account.displayName,
  done: 'ליאור',
  isForgotten: false,
});

const goals = { ...EMPTY_GOAL_SET, strength: true };
testEveryFailure('goals', {
  ...row,
  procedure: 'kyc.answers.save',
  useHands: useIdentitySave,
  press: ({ saveGoals }) => settled((options) => saveGoals({ goals, rebuildRequested: false }, options)),
  held: ({ answers }) => answers.b01,
  done: { goals },
  isForgotten: false,
});

const before = {
  equipment: ['gym' as const],
  trainingLevel: 'beginner' as const,
  trainingBackground: 'none' as const,
  sessionLength: '45',
};
testEveryFailure('the length of a session', {
  ...row,
  useHands: useTrainingAnswerSave,
  // Only `sessionLength` differs from `before`, 60 against 45, so the other three answers count as
  // left alone.
  press: ({ mutateAsync }) =>
    mutateAsync({ step: 't01', before, answers: { ...before, sessionLength: '60' } }),
  held: ({ answers }) => answers.t01?.sessionLength,
  done: '60',
});

testEveryFailure('the end of a pregnancy', {
  ...row,
  seeds: ['joined', 'pregnant'],
  useHands: useEndPregnancyCap,
  press: ({ mutateAsync }) => mutateAsync(),
  held: ({ pregnancyCap }) => pregnancyCap,
  done: null,
});

testEveryFailure('the questions, begun anew', {
  ...row,
  useHands: useReopenIntake,
  press: (reopen) => reopen(),
  held: ({ account }) => account.kycStep,
  done: 'b01',
});
