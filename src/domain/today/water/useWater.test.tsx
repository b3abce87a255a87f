/*
 * Runs the hook against a simulated trainee whose `water.add` is delayed, refused, silenced or
 * robbed of its answer. Each test compares what the screen shows, which counts entries still under
 * way, with what the service holds in `trainee.water`. Restarting the app shows what becomes of
 * entries that an earlier run kept.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { t } from '@/session/i18n/t';
import { shell } from '@/session/shell/shellState';
import { moment, pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useWater } from './useWater';

const DAY_MS = 86_400_000;
const REFUSED = { kind: 'fail', status: 500, code: 'INTERNAL_SERVER_ERROR' } as const;

/**
 * Waits for the day first: entries are added onto loaded data, and without it there is no total to
 * check. `water` is a function because each render replaces the result.
 */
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
  // The promise is kept outside `act` and not awaited, so the total can be read while the calls
  // still run.
  await act(() => {
    const { addWater } = water();
    taken = Promise.all([addWater(250), addWater(250), addWater(500)]);
  });
  expect(water().data?.totalMl).toBe(750);
  // Three answers for two entries: the second 250 finds the first still in `presses` and gets the
  // same promise.
  await act(async () => expect(await taken).toEqual([true, true, true]));
  expect(drunk()).toEqual([250, 500]);
  expect(water()).toMatchObject({ saving: false, data: { totalMl: 750 } });
});

// A given-up entry is still found by its amount while the service's day lacks it, so the first
// 1000 goes out again under its old id. Once taken it leaves the list, and a second 1000 gets a
// new id.
test.each([
  ['the same amount once more is that one', [1000], [1000]],
  ['another amount comes by itself', [250], [250]],
  ['after the same amount the next one is new', [1000, 1000], [1000, 1000]],
])('a litre that failed is given up by who closes its sheet: %s', async (_, next, drunkThen) => {
  const { water, drunk } = await openWater();
  spoil({ procedure: 'water.add', effect: REFUSED });
  await act(async () => expect(await water().addWater(1000)).toBe(false));
  // A failed entry no longer counts, so the total falls back to 0, and `addWater` answers false
  // instead of throwing.
  expect(water()).toMatchObject({ saveError: true, data: { totalMl: 0 } });
  mend();
  await act(() => water().giveUp());
  expect(water().saveError).toBe(false);
  // Awaited one by one, or the second 1000 would pass for a double press.
  for (const amount of next) await act(() => water().addWater(amount));
  expect(drunk()).toEqual(drunkThen);
});

test('what failed is sent by another try, whatever was added since', async () => {
  const { water, drunk } = await openWater();
  spoil({ procedure: 'water.add', effect: REFUSED });
  await act(() => water().addWater(1000));
  mend();
  await act(() => water().addWater(250));
  // 250 doesn't match the failed 1000, so it goes as a new entry and leaves the error standing.
  expect([water().saveError, drunk()]).toEqual([true, [250]]);
  await act(() => water().retry());
  expect([water().saveError, drunk()]).toEqual([false, [250, 1000]]);
});

test('a cup over which the app was closed is sent by the next start, on the same day', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(() => useWater(), { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.data).toBeDefined());
  spoil({ procedure: 'water.add', effect: { kind: 'silence' } });
  // Not awaited, since no answer comes; the cup must be on record before the restart.
  await act(() => void result.current.addWater(250));
  expect(result.current.data?.totalMl).toBe(250);
  mend();
  const { wrapper } = await app.restart();
  const next = await renderHook(() => useWater(), { wrapper });
  await waitFor(() => expect(next.result.current).toMatchObject({ saving: false, data: { totalMl: 250 } }));
  // Until the call of the app that was closed is given up.
  await act(() => new Promise((soon) => setTimeout(soon, 60_000)));
  // Both runs send the same `entryId`, which the service takes once.
  expect(trainee.water.map(({ amountMl }) => amountMl)).toEqual([250]);
});

/**
 * Leaves a refused cup behind in the kept list, for the next start to find.
 */
async function closeOverCup() {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(() => useWater(), { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.data).toBeDefined());
  spoil({ procedure: 'water.add', effect: REFUSED });
  await act(() => void result.current.addWater(250));
  await moment();
  return { trainee, app };
}

test('a cup that the app was closed over counts while the service is in trouble, and holds up no other', async () => {
  const { trainee, app } = await closeOverCup();
  const { wrapper } = await app.restart();
  const { result } = await renderHook(() => useWater(), { wrapper });
  await pass(20_000);
  // Such an entry is placed as `left`: it counts in the total, but is neither saving nor failed.
  expect(result.current).toMatchObject({ saving: false, saveError: false, data: { totalMl: 250 } });
  mend();
  await act(() => result.current.addWater(250));
  await pass(60_000);
  // `add` looks for the same amount only among failed and given-up entries, so this 250 is a
  // second cup beside the one left over.
  expect(trainee.water.map(({ amountMl }) => amountMl)).toEqual([250, 250]);
  expect(result.current.data?.totalMl).toBe(500);
});

test('who opens the app days later hears that a cup may be missing', async () => {
  const { trainee, app } = await closeOverCup();
  await app.kill();
  mend();
  await pass(2 * DAY_MS);
  const { wrapper } = await app.restart();
  await renderHook(() => useWater(), { wrapper });
  await moment();
  // The service works again, yet nothing is sent: the entry's day is no longer the current one, so
  // `tellLate` speaks instead.
  expect([shell.get().toast, trainee.water]).toEqual([t('today:water.late'), []]);
});

test('a cup that was taken although no answer came hasn’t failed', async () => {
  const { water, drunk } = await openWater();
  spoil({ procedure: 'water.add', effect: { kind: 'loseAnswer' }, times: 3 });
  await act(() => water().addWater(250));
  await waitFor(() => expect(water()).toMatchObject({ saveError: false, data: { totalMl: 250 } }));
  await act(() => water().addWater(250));
  // The first cup was settled and left the list, so the same amount now makes a new entry.
  expect(drunk()).toEqual([250, 250]);
});
