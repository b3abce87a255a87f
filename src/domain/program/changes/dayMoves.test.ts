import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { useSaveAnswer } from '@/domain/intake/useSaveAnswer';
import { deviceToday, weekStartLocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { moment, pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useTraining } from '../useTraining';
import { sessionWeekdays, weekMoves } from '../week/sessionWeekdays';
import { dayMoves } from './dayMoves';
import { weekChanges } from './weekChanges';

/** Trains on Sundays, Tuesdays and Thursdays. */
async function openDays(movedThisWeek?: 'fri') {
  const trainee = traineeWith('joined');
  if (movedThisWeek) {
    const weekStart = weekStartLocalDate(deviceToday('Asia/Jerusalem'));
    trainee.training.weeks[weekStart] = { skipped: [], moves: { 1: movedThisWeek } };
  }
  const app = await openApp(trainee);
  const { result } = await renderHook(
    () => ({
      move: useSessionObject(dayMoves),
      changeWeek: useSessionObject(weekChanges),
      answer: useSaveAnswer(),
      answers: useKycAnswers().data?.answers,
      training: useTraining().data,
    }),
    {
      wrapper: app.wrapper,
    },
  );
  const days = () => result.current.training?.preferredTrainingDays ?? [];
  await waitFor(() => expect(days()).toHaveLength(3));
  const moves = () => weekMoves(result.current.training?.trainingHistory);
  return {
    trainee,
    app,
    api: app.session().api,
    days,
    /** What the pages tell. */
    told() {
      const { training, answers } = result.current;
      const states = training?.program?.sessions.map(({ completion }) => completion.state);
      return { days: days(), answer: answers?.t02, today: training?.todayTraining, states };
    },
    /** Chooses them in the profile. */
    choose: (preferredDays: TraineeWeekday[]) =>
      act(() => result.current.answer({ step: 't02', answers: { sessionsPerWeek: 3, preferredDays } })),
    /** Those of this week. */
    shown: () => sessionWeekdays(3, days(), moves()),
    moveThisWeek: (toDay: TraineeWeekday) =>
      act(() => result.current.changeWeek({ kind: 'move', sessionIndex: 1, toDay })),
    move: (day: 'mon' | 'tue' | 'wed') =>
      act(() =>
        result.current.move({
          days: days(),
          sessionIndex: 1,
          day,
          localDate: result.current.training?.localDate ?? '',
          isMovedThisWeek: moves().length > 0,
        }),
      ),
  };
}

test('a session moves at once and once, also when the answer is lost', async () => {
  const { trainee, days, move } = await openDays();
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'loseAnswer' }, times: 1 });
  await move('wed');
  expect(days()).toEqual(['sun', 'wed', 'thu']);
  await waitFor(() => expect(shell.get().toast).toBe(t('training:dayMove.moved', { day: 'רביעי' })), {
    timeout: 5000,
  });
  expect(trainee.answers.t02).toEqual({ sessionsPerWeek: 3, preferredDays: ['sun', 'wed', 'thu'] });
});

test.each(['mon', 'wed'] as const)(
  'today’s session is on %s on every page before it has arrived',
  async (day) => {
    const { told, move } = await openDays();
    spoil({ procedure: 'kyc.answers.save', effect: { kind: 'delay', ms: 3000 } });
    await move(day);
    const shown = told();
    expect(shown).toMatchObject({ today: { state: 'rest' }, answer: { preferredDays: ['sun', day, 'thu'] } });
    await pass(20_000);
    expect(told()).toEqual(shown);
  },
);

test('a session that is moved again before the first move has arrived ends on the last day', async () => {
  const { trainee, days, move } = await openDays();
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'delay', ms: 300 }, times: 1 });
  await move('wed');
  await waitFor(() => expect(days()).toEqual(['sun', 'wed', 'thu']));
  await move('mon');
  await waitFor(() => expect(trainee.answers.t02?.preferredDays).toEqual(['sun', 'mon', 'thu']));
  expect(shell.get().toastTone).toBe('receipt');
});

test('a move that the service carries out late doesn’t undo the one after it', async () => {
  const { trainee, days, move } = await openDays();
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'delay', ms: 20_000 }, times: 1 });
  await move('wed');
  await waitFor(() => expect(days()).toEqual(['sun', 'wed', 'thu']));
  await move('mon');
  await pass(90_000);
  expect(trainee.answers.t02?.preferredDays).toEqual(['sun', 'mon', 'thu']);
});

test('a move that the service carries out late doesn’t undo what is chosen in the profile after it', async () => {
  const { trainee, choose, move } = await openDays();
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'delay', ms: 20_000 }, times: 1 });
  await move('wed');
  await pass(10_000);
  await choose(['mon', 'tue', 'fri']);
  await pass(90_000);
  expect(trainee.answers.t02?.preferredDays).toEqual(['mon', 'tue', 'fri']);
});

test.each<[string, number, TraineeWeekday[], TraineeWeekday[]]>([
  ['waits for a programme of more', 4, ['sun', 'tue', 'thu', 'sat'], ['sun', 'mon', 'thu', 'sat']],
  ['could train on more', 3, ['sun', 'mon', 'tue', 'wed', 'thu'], ['sun', 'mon', 'thu']],
])('a session moves, too, for a trainee who %s days', async (_, sessionsPerWeek, preferredDays, left) => {
  const { trainee, api, days, move } = await openDays();
  await api.kyc.answers.save({ step: 't02', answers: { sessionsPerWeek, preferredDays } });
  await move('mon');
  await waitFor(() => expect(shell.get().toast).toBe(t('training:dayMove.moved', { day: 'שני' })));
  await waitFor(() =>
    expect(trainee.training.plan?.days.map(({ weekday }) => weekday)).toEqual(['sun', 'mon', 'thu']),
  );
  expect(days()).toEqual(['sun', 'mon', 'thu']);
  expect(trainee.answers.t02?.preferredDays).toEqual(left);
});

test('days that were changed elsewhere are not overwritten', async () => {
  const { api, days, move } = await openDays();
  const answers = { sessionsPerWeek: 3, preferredDays: ['mon' as const, 'tue' as const, 'fri' as const] };
  await api.kyc.answers.save({ step: 't02', answers });
  await move('wed');
  await waitFor(() => expect(shell.get().toast).toBe(t('training:dayMove.restaled')));
  await waitFor(() => expect(days()).toEqual(['mon', 'tue', 'fri']));
});

test.each([
  ['is taken', { kind: 'answer', value: { status: 'day_taken' } }],
  ['can’t be asked for', { kind: 'fail', status: 500, code: 'BROKEN' }],
] as const)(
  'a move for good says that it waits for next week where the day of this one %s',
  async (_, effect) => {
    const { trainee, shown, move } = await openDays('fri');
    spoil({ procedure: 'training.unmoveSession', effect });
    await move('wed');
    const text = t('training:dayMove.movedFromNextWeek', { day: 'רביעי' });
    await waitFor(() => expect(shell.get().toast).toBe(text), { timeout: 5000 });
    expect(trainee.answers.t02?.preferredDays).toEqual(['sun', 'wed', 'thu']);
    await waitFor(() => expect(shown()).toEqual(['sun', 'fri', 'thu']));
  },
);

test('a move for good shows this week as well, where the session had been moved before', async () => {
  const { trainee, shown, move } = await openDays('fri');
  expect(shown()).toEqual(['sun', 'fri', 'thu']);
  await move('wed');
  expect(shown()).toEqual(['sun', 'wed', 'thu']);
  await waitFor(() => expect(trainee.answers.t02?.preferredDays).toEqual(['sun', 'wed', 'thu']));
  await waitFor(() => expect(Object.values(trainee.training.weeks).map(({ moves }) => moves)).toEqual([{}]));
  await waitFor(() => expect(shown()).toEqual(['sun', 'wed', 'thu']));
});

test('a session that was moved back stays, though the app was closed over both and the first move arrives last', async () => {
  const { trainee, app, move } = await openDays();
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'delay', ms: 6000 }, times: 1 });
  for (const day of ['wed', 'tue'] as const) {
    await move(day);
    await moment();
  }
  const again = await app.restart();
  await again.arrive();
  await renderHook(() => useSessionObject(dayMoves), { wrapper: again.wrapper });
  await pass(120_000);
  expect(trainee.answers.t02?.preferredDays).toEqual(['sun', 'tue', 'thu']);
});

test.each([
  ['slow', 3000],
  ['so slow that it is sent again', 20_000],
])('a move for good holds this week as well after one of the week that is %s', async (_, ms) => {
  const { trainee, move, moveThisWeek } = await openDays();
  spoil({ procedure: 'training.moveSession', effect: { kind: 'delay', ms }, times: 1 });
  await moveThisWeek('fri');
  await move('wed');
  await pass(120_000);
  expect(trainee.answers.t02?.preferredDays).toEqual(['sun', 'wed', 'thu']);
  expect(Object.values(trainee.training.weeks).map(({ moves }) => moves)).toEqual([{}]);
});

test('a session that is moved this week after a slow move for good stands where it was put last', async () => {
  const { trainee, move, moveThisWeek } = await openDays('fri');
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'delay', ms: 3000 }, times: 1 });
  await move('wed');
  await moveThisWeek('sat');
  await pass(60_000);
  expect(Object.values(trainee.training.weeks).map(({ moves }) => moves)).toEqual([{ 1: 'sat' }]);
});
