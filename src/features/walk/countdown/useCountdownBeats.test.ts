import { act, renderHook } from '@testing-library/react-native';
import { useCountdownBeats } from './useCountdownBeats';

let mockTellState = (_state: string) => {};
jest.mock('@/platform/appState', () => ({
  onAppStateChange(listener: typeof mockTellState) {
    mockTellState = listener;
    return () => {};
  },
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function count() {
  const told: string[] = [];
  const { result } = await renderHook(() =>
    useCountdownBeats({ onCovered: () => told.push('covered'), onStart: () => told.push('start') }),
  );
  const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
  return { told, wait, beat: () => result.current.beat, skip: () => act(async () => result.current.skip()) };
}

test('three, two, one, go', async () => {
  const { told, wait, beat } = await count();
  const beats: number[] = [];
  for (const ms of [259, 1, 700, 700, 700, 799, 1]) {
    await wait(ms);
    beats.push(beat());
  }
  expect(beats).toEqual([-1, 0, 1, 2, 3, 3, 4]);
  expect(told).toEqual(['covered', 'start']);
});

test('who can’t wait goes at once', async () => {
  const { told, wait, beat, skip } = await count();
  await skip();
  expect(beat()).toBe(-1);
  await wait(260);
  await skip();
  expect(beat()).toBe(3);
  await wait(450);
  expect(beat()).toBe(4);
  await skip();
  expect([beat(), told]).toEqual([4, ['covered', 'start']]);
});

test('who puts the phone away is on the way', async () => {
  const { told, wait, beat } = await count();
  await wait(300);
  await act(async () => mockTellState('inactive'));
  expect(beat()).toBe(0);
  await act(async () => mockTellState('background'));
  expect([beat(), told]).toEqual([4, ['covered', 'start']]);
});
