/*
 * Puts the move of a session to Wednesday through the shared failure cases of the call that saves
 * answers. The tone of the toast tells whether the move went through.
 */
import { useTraining } from '@/domain/program/useTraining';
import { shell } from '@/session/shell/shellState';
import { clearToast } from '@/session/shell/toasts';
import { testEveryFailure } from '@/testing/everyFailure';
import { useDayMove } from './useDayMove';

testEveryFailure('a session moved for good', {
  procedure: 'kyc.answers.save',
  seeds: ['joined'],
  useHands: () => ({ move: useDayMove(), training: useTraining().data }),
  isReady: ({ training }) => training !== undefined,
  async press({ move, training }) {
    // A toast from before would end the wait below at once.
    clearToast();
    const days = training?.preferredTrainingDays ?? [];
    const localDate = training?.localDate ?? '';
    move({ days, sessionIndex: 1, day: 'wed', localDate, isMovedThisWeek: false });
    // move returns nothing to wait for, so the toast is the sign that it has ended.
    while (shell.get().toast === null) await new Promise((later) => setTimeout(later, 1000));
    return shell.get().toastTone !== 'failure';
  },
  // The same days read from the answer and from the plan, hence the pair in done.
  held: ({ answers, training }) => [
    answers.t02?.preferredDays,
    training.plan?.days.map(({ weekday }) => weekday),
  ],
  done: Array(2).fill(['sun', 'wed', 'thu']),
  isForgotten: true,
});
