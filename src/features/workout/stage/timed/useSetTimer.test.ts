import { act, renderHook } from '@testing-library/react-native';
import { useSetTimer, useTimedRow } from './useSetTimer';

const onDone = jest.fn();
const openTimer = () =>
  renderHook(() => ({
    ...useSetTimer({ rowKey: 'row', targetSeconds: 90, onDone }),
    timed: useTimedRow(),
  }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a clock that was only set holds up no other set', async () => {
  const { result } = await openTimer();
  await act(() => result.current.byMinute(1));
  expect(result.current).toMatchObject({ phase: 'idle', secondsLeft: 150, timed: null });
  await act(() => result.current.toggle());
  expect(result.current).toMatchObject({ phase: 'running', timed: 'row' });
  await act(() => result.current.drop());
});

test('a touch that comes when the time is over ends the set', async () => {
  const { result } = await openTimer();
  await act(() => result.current.toggle());
  jest.setSystemTime(Date.now() + 90_100);
  await act(() => result.current.toggle());
  expect(onDone.mock.calls).toEqual([[90]]);
});
