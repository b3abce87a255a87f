import { act, renderHook, waitFor } from '@testing-library/react-native';
import { shiftLocalDate } from '@/session/days/dates';
import { useSessionObject } from '@/session/sessionObject';
import { moment, pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { activateProgram } from '../../../../service/areas/training/programs';
import { useTraining } from '../useTraining';
import { weekChanges } from './weekChanges';

const useHands = () => ({ change: useSessionObject(weekChanges), now: useTraining().data });

test('a session is skipped this week, and stays in those that have gone by', async () => {
  const { wrapper, session } = await openApp(traineeWith('trained'));
  const { localDate } = await session().api.training.current({});
  const { result } = await renderHook(
    () => ({
      change: useSessionObject(weekChanges),
      now: useTraining().data,
      before: useTraining(shiftLocalDate(localDate, -7)).data,
    }),
    { wrapper },
  );
  const states = () =>
    [result.current.now, result.current.before].map(
      (week) => week?.program?.sessions[2]?.completion.state ?? null,
    );
  await waitFor(() => expect(states()).not.toContain(null));
  const [, before] = states();
  spoil({ procedure: 'training.skipSession', effect: { kind: 'delay', ms: 200 } });
  await act(() => result.current.change({ kind: 'skip', sessionIndex: 2 }));
  expect(states()).toEqual(['skipped', before]);
});

test.each([
  ['of the same programme', 3, [{ skipped: [1], moves: {} }]],
  ['of no other programme', 4, []],
])('a skip over which the app was closed skips the session %s', async (_, sessionsPerWeek, weeks) => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(useHands, { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.now).toBeTruthy());
  spoil({ effect: { kind: 'drop' } });
  await act(() => result.current.change({ kind: 'skip', sessionIndex: 1 }));
  const again = await app.restart();
  trainee.answers.t02 = { sessionsPerWeek, preferredDays: ['sun', 'tue', 'thu', 'fri'] };
  activateProgram(trainee);
  mend();
  await again.arrive();
  await renderHook(useHands, { wrapper: again.wrapper });
  await pass(60_000);
  expect(Object.values(trainee.training.weeks)).toEqual(weeks);
});

test('a skip over which the app was closed shows while the service is in trouble, and gives way to a later change', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(useHands, { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.now).toBeTruthy());
  const fail = { kind: 'fail', status: 503, code: 'UNAVAILABLE' } as const;
  spoil({ procedure: 'training.skipSession', effect: fail });
  await act(() => result.current.change({ kind: 'skip', sessionIndex: 2 }));
  await moment();
  const { wrapper } = await app.restart();
  const { result: anew } = await renderHook(useHands, { wrapper });
  await pass(20_000);
  const state = () => anew.current.now?.program?.sessions[2]?.completion.state;
  expect(state()).toBe('skipped');
  await act(() => anew.current.change({ kind: 'unskip', sessionIndex: 2 }));
  await pass(5000);
  mend();
  await pass(300_000);
  expect([state(), Object.values(trainee.training.weeks)]).toEqual([
    'not_started',
    [{ skipped: [], moves: {} }],
  ]);
});

test('a skip that doesn’t come through is taken back, also where the week was read in the meantime', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  const { result } = await renderHook(() => ({ ...useHands(), read: useTraining().refetch }), { wrapper });
  await waitFor(() => expect(result.current.now).toBeTruthy());
  const state = () => result.current.now?.program?.sessions[2]?.completion.state;
  spoil({ procedure: 'training.skipSession', effect: { kind: 'drop' } });
  await act(() => result.current.change({ kind: 'skip', sessionIndex: 2 }));
  await act(() => result.current.read());
  expect(state()).toBe('skipped');
  spoil({ effect: { kind: 'drop' } });
  await pass(60_000);
  expect(state()).toBe('not_started');
});

test.each([
  ['both', ['skip', 'unskip'], []],
  ['the skip', ['skip'], ['unskip']],
] as const)(
  'a session that was skipped and brought back stays, though the app was closed over %s and the skip arrives last',
  async (_, before, after) => {
    const trainee = traineeWith('joined');
    const app = await openApp(trainee);
    const { result } = await renderHook(useHands, { wrapper: app.wrapper });
    await waitFor(() => expect(result.current.now).toBeTruthy());
    spoil({ procedure: 'training.skipSession', effect: { kind: 'delay', ms: 6000 }, times: 1 });
    for (const kind of before) {
      await act(() => result.current.change({ kind, sessionIndex: 2 }));
      await moment();
    }
    const { wrapper, arrive } = await app.restart();
    await arrive();
    const { result: anew } = await renderHook(useHands, { wrapper });
    await pass(1000);
    for (const kind of after) await act(() => anew.current.change({ kind, sessionIndex: 2 }));
    await pass(120_000);
    expect(Object.values(trainee.training.weeks)).toEqual([{ skipped: [], moves: {} }]);
  },
);
