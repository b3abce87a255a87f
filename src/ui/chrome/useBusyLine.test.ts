/*
 * Checks on fake timers when the busy line comes and goes, by sampling the hook every 50 ms for
 * work of a given length.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useBusyLine } from './useBusyLine';

/** From when to when the line shows, for work that takes so many milliseconds. */
async function shownFor(busyMs: number): Promise<[from: number, to: number] | null> {
  jest.useFakeTimers();
  const { result, rerender } = await renderHook<boolean, { busy: boolean }>(({ busy }) => useBusyLine(busy), {
    initialProps: { busy: true },
  });
  const shown: number[] = [];
  for (let at = 0; at <= 2500; at += 50) {
    if (at === busyMs) await rerender({ busy: false });
    // Lets a timer of 0 ms run before the sample, or the line would seem to outlast work of 1000
    // ms.
    await act(() => jest.advanceTimersByTime(0));
    if (result.current) shown.push(at);
    await act(() => jest.advanceTimersByTime(50));
  }
  const [from, to] = [shown[0], shown.at(-1)];
  return from === undefined || to === undefined ? null : [from, to + 50];
}

// Work of 300 ms shows at 250 and must stay for 600, hence until 850.
test.each([
  [200, null],
  [300, [250, 850]],
  [1000, [250, 1000]],
])('work of %s ms shows the line during %s', async (busyMs, shown) => {
  expect(await shownFor(busyMs)).toEqual(shown);
});
