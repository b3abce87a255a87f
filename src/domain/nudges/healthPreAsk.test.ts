import { act, renderHook } from '@testing-library/react-native';
import {
  answerHealthPreAsk,
  forgetHealthPreAskDecline,
  healthPreAskBusy,
  healthPreAskDeclined,
  healthPreAskDrawerGone,
  requestHealthPreAsk,
  useHealthPreAsk,
} from './healthPreAsk';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const openPlace = (nested: boolean) => {
  const place = { nested };
  return renderHook(() => useHealthPreAsk(place));
};

test('with nowhere to show it, the system is asked at once', async () => {
  expect(await requestHealthPreAsk('walk')).toBe(true);
});

test('who goes on does so once the drawer has gone, and nobody asks in between', async () => {
  await openPlace(false);
  const heard = jest.fn();
  const ask = () => act(() => void requestHealthPreAsk('walk').then(heard));
  await ask();
  await ask();
  expect(heard.mock.calls).toEqual([[false]]);
  await act(() => answerHealthPreAsk(true));
  healthPreAskDrawerGone();
  await act(() => jest.advanceTimersByTimeAsync(149));
  expect([healthPreAskBusy(), heard.mock.calls.length]).toEqual([true, 1]);
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(heard).toHaveBeenLastCalledWith(true);

  await ask();
  await act(() => answerHealthPreAsk(true));
  await act(() => jest.advanceTimersByTimeAsync(1500));
  expect(heard).toHaveBeenCalledTimes(3);
});

test('the uppermost screen shows it, and the question outlives that one', async () => {
  const tabs = await openPlace(false);
  const walk = await openPlace(true);
  const heard = jest.fn();
  await act(() => void requestHealthPreAsk('history').then(heard));
  expect([tabs.result.current.open, walk.result.current.open]).toEqual([false, true]);
  await walk.unmount();
  expect(tabs.result.current).toEqual({ open: true, feature: 'history' });
  await tabs.unmount();
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(heard).toHaveBeenCalledWith(false);
  expect(healthPreAskDeclined('history')).toBe(true);
  forgetHealthPreAskDecline('history');
  expect(healthPreAskDeclined('history')).toBe(false);
});
