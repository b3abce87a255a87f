/*
 * Checks the clock of a set through its hook: whether it comes back after a restart of the app,
 * and what presses do before it has begun and after its time is up. The clock is shared beyond a
 * single hook, so each test has to leave it empty, by a drop or by ending the set.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { type OpenedApp, openApp, traineeWith } from '@/testing/trainee';
import { useSetTimer, useTimedRow } from './useSetTimer';

const onDone = jest.fn();
const openTimer = () =>
  renderHook(() => ({
    ...useSetTimer({ rowKey: 'row', targetSeconds: 90, onDone }),
    timed: useTimedRow(),
  }));

test.each([
  [true, 'running'],
  [undefined, 'idle'],
])('whether a clock outlives the app (%s): %s', async (isKept, phase) => {
  const open = ({ wrapper }: Pick<OpenedApp, 'wrapper'>) =>
    renderHook(
      () => {
        useLiveWorkout();
        return useSetTimer({ rowKey: 'run', targetSeconds: 2400, isKept, onDone });
      },
      { wrapper },
    );
  const app = await openApp(traineeWith('joined'));
  const { result } = await open(app);
  await act(() => result.current.toggle());
  // The same row key is opened again, so the hook takes up a clock that was kept; otherwise it
  // shows a new, idle one.
  const { result: later } = await open(await app.restart());
  await waitFor(() => expect(later.current.phase).toBe(phase));
  await act(() => later.current.drop());
});

describe('over time', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('a clock that was only set holds up no other set', async () => {
    const { result } = await openTimer();
    await act(() => result.current.byMinute(1));
    // 90 seconds and a minute make 150. The clock exists now, but useTimedRow passes over idle
    // ones.
    expect(result.current).toMatchObject({ phase: 'idle', secondsLeft: 150, timed: null });
    await act(() => result.current.toggle());
    expect(result.current).toMatchObject({ phase: 'running', timed: 'row' });
    await act(() => result.current.drop());
  });

  test('a touch that comes when the time is over ends the set', async () => {
    const { result } = await openTimer();
    await act(() => result.current.toggle());
    // Moves the time without firing the 250 ms sampling, so it is the touch that finds the time
    // over.
    jest.setSystemTime(Date.now() + 90_100);
    await act(() => result.current.toggle());
    // 90.1 seconds have passed, and 90 are reported, once.
    expect(onDone.mock.calls).toEqual([[90]]);
  });
});
