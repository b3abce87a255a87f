import { act, renderHook, waitFor } from '@testing-library/react-native';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useWater } from './useWater';

const REFUSED = { kind: 'fail', status: 500, code: 'INTERNAL_SERVER_ERROR' } as const;

async function openWater() {
  const trainee = traineeWith('joined');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(() => useWater(), { wrapper });
  await waitFor(() => expect(result.current.data).toBeDefined());
  const drunk = () => trainee.water.map(({ amountMl }) => amountMl);
  return { water: () => result.current, drunk };
}

test('two amounts are two entries, also while the first is on its way; a double press is one', async () => {
  const { water, drunk } = await openWater();
  spoil({ procedure: 'water.add', effect: { kind: 'delay', ms: 50 } });
  let taken: Promise<boolean[]> | undefined;
  await act(() => {
    const { addWater } = water();
    taken = Promise.all([addWater(250), addWater(250), addWater(500)]);
  });
  expect(water().data?.totalMl).toBe(750);
  await act(async () => expect(await taken).toEqual([true, true, true]));
  expect(drunk()).toEqual([250, 500]);
  expect(water()).toMatchObject({ saving: false, data: { totalMl: 750 } });
});

test.each([
  ['the same amount once more is the failed one', [250], [250]],
  ['another amount goes out beside the failed one', [500], [250, 500]],
  ['after the failed one the next cup is a new one', [250, 250], [250, 250]],
])('%s', async (_, next, drunkThen) => {
  const { water, drunk } = await openWater();
  spoil({ procedure: 'water.add', effect: REFUSED });
  await act(async () => expect(await water().addWater(250)).toBe(false));
  expect(water()).toMatchObject({ saveError: true, data: { totalMl: 0 } });
  mend();
  for (const amount of next) await act(() => water().addWater(amount));
  expect(water().saveError).toBe(false);
  expect(drunk()).toEqual(drunkThen);
});

test('a cup over which the app was closed is sent by the next start, on the same day', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(() => useWater(), { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.data).toBeDefined());
  spoil({ procedure: 'water.add', effect: { kind: 'silence' } });
  await act(() => void result.current.addWater(250));
  expect(result.current.data?.totalMl).toBe(250);
  mend();
  const { wrapper } = await app.restart();
  const next = await renderHook(() => useWater(), { wrapper });
  await waitFor(() => expect(next.result.current).toMatchObject({ saving: false, data: { totalMl: 250 } }));
  // Until the call of the app that was closed is given up.
  await act(() => new Promise((soon) => setTimeout(soon, 60_000)));
  expect(trainee.water.map(({ amountMl }) => amountMl)).toEqual([250]);
});

test('a cup that was taken although no answer came hasn’t failed', async () => {
  const { water, drunk } = await openWater();
  spoil({ procedure: 'water.add', effect: { kind: 'loseAnswer' }, times: 3 });
  await act(() => water().addWater(250));
  await waitFor(() => expect(water()).toMatchObject({ saveError: false, data: { totalMl: 250 } }));
  await act(() => water().addWater(250));
  expect(drunk()).toEqual([250, 250]);
});
