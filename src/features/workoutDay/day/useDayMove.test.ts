/*
 * Checks the move of a session to another weekday by what the screen shows, what is stored for the
 * trainee and what the toast says. openDays renders the hook beside the training it changes and
 * hands out helpers once the days are there. Each test then sets up its disturbance, a lost
 * answer, a delay or days changed elsewhere, before the move that has to cope with it.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useTraining } from '@/domain/program/useTraining';
import { t } from '@/session/i18n/t';
import { shell } from '@/session/shell/shellState';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useDayMove } from './useDayMove';

/** Trains on Sundays, Tuesdays and Thursdays. */
async function openDays() {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(
    () => ({ move: useDayMove(), days: useTraining().data?.preferredTrainingDays ?? [] }),
    { wrapper: app.wrapper },
  );
  // Until the training has loaded the list is empty, and a move would start from no days.
  await waitFor(() => expect(result.current.days).toHaveLength(3));
  return {
    trainee,
    // A function, since each render replaces result.current and a plain value would go stale.
    days: () => result.current.days,
    // Index 1 is the second session, so wed turns sun, tue, thu into sun, wed, thu.
    move: (day: 'mon' | 'wed') =>
      act(() => result.current.move({ days: result.current.days, sessionIndex: 1, day })),
  };
}

test('a session moves at once and once, also when the answer is lost', async () => {
  const { trainee, days, move } = await openDays();
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'loseAnswer' }, times: 1 });
  await move('wed');
  // Read without waiting, because the days are painted before the save is answered.
  expect(days()).toEqual(['sun', 'wed', 'thu']);
  await waitFor(() => expect(shell.get().toast).toBe(t('training:dayMove.moved', { day: 'רביעי' })), {
    timeout: 5000,
  });
  expect(trainee.answers.t02).toEqual({ sessionsPerWeek: 3, preferredDays: ['sun', 'wed', 'thu'] });
});

test('a session that is moved again before the first move has arrived ends on the last day', async () => {
  const { trainee, days, move } = await openDays();
  // Holds the first save back, so that the second move is made while it is still under way.
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'delay', ms: 300 }, times: 1 });
  await move('wed');
  await waitFor(() => expect(days()).toEqual(['sun', 'wed', 'thu']));
  await move('mon');
  await waitFor(() => expect(trainee.answers.t02?.preferredDays).toEqual(['sun', 'mon', 'thu']));
  expect(shell.get().toastTone).toBe('receipt');
});

test('days that were changed elsewhere are not overwritten', async () => {
  const { trainee, days, move } = await openDays();
  // The screen still has sun, tue, thu. The stored days lack sun and thu, so they are neither the
  // old days nor the moved ones, and the move is refused.
  trainee.answers.t02 = { sessionsPerWeek: 3, preferredDays: ['mon', 'tue', 'fri'] };
  await move('wed');
  await waitFor(() => expect(shell.get().toast).toBe(t('training:dayMove.restaled')));
  // The painted move has to give way to the days that are stored.
  await waitFor(() => expect(days()).toEqual(['mon', 'tue', 'fri']));
});
