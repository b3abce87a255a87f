/*
 * Runs the water panel against a test trainee whose service can be made to fail. Both tests start
 * from putOff, which leaves a failed 500 ml behind a closed panel, and then look at what becomes
 * of it: the same day it is offered again, the next day it is not.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useWater } from '@/domain/today/water/useWater';
import { dayClock } from '@/session/days/dayClock';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { useWaterPanel } from './waterPanel';

const DAY_MS = 24 * 3_600_000;

/** The trainee adds 500 ml, hears that it failed, and says "not now". */
async function putOff() {
  const trainee = traineeWith('joined');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(
    () => {
      // Both hooks run in one render, so the panel and a direct addWater work on the same water.
      const water = useWater({ receipt: false });
      return { water, panel: useWaterPanel(water) };
    },
    { wrapper },
  );
  // The panel takes its day from this hook, so the water must be loaded before anything is
  // pressed.
  await waitFor(() => expect(result.current.water.data).toBeDefined());
  spoil({
    procedure: 'water.add',
    effect: { kind: 'fail', status: 500, code: 'INTERNAL_SERVER_ERROR' },
    times: 3,
  });
  await act(() => result.current.panel.open());
  await act(() => result.current.panel.choose(500));
  await act(() => result.current.panel.save());
  expect(result.current.panel.state).toBe('failed');
  // The service works again from here, so whatever is missing later was not sent, rather than
  // refused.
  mend();
  await act(() => result.current.panel.close());
  // card is a function because each render replaces result.current; a value taken once would go
  // stale.
  return { trainee, card: () => result.current };
}

test('an amount that was put off goes with nothing else, and is offered again', async () => {
  const { trainee, card } = await putOff();
  // Goes past the panel, to show that another entry doesn't take the waiting 500 along.
  await act(() => card().water.addWater(250));
  expect(trainee.water.map(({ amountMl }) => amountMl)).toEqual([250]);
  await act(() => card().panel.open());
  expect(card().panel).toMatchObject({ state: 'failed', chosenMl: 500 });
  // No amount is chosen again: the retry sends the entry that was kept.
  await act(() => card().panel.save());
  expect(trainee.water.map(({ amountMl }) => amountMl)).toEqual([250, 500]);
  expect(card().panel).toMatchObject({ state: 'closed', loggedMl: 500 });
});

test('what was put off yesterday isn’t offered as today’s', async () => {
  const { trainee, card } = await putOff();
  turnClock(DAY_MS);
  try {
    await act(() => dayClock.watch(0, 0)());
    await act(() => card().panel.open());
    expect(card().panel).toMatchObject({ state: 'open', chosenMl: null });
    expect(trainee.water).toEqual([]);
  } finally {
    // Set back in finally, so that a failed expectation doesn't leave later tests a day ahead.
    turnClock(-DAY_MS);
  }
});
