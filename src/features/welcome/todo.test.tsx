/*
 * Runs the to-do hook on a fake clock and moves its position by hand across the landing mark of
 * 2.98. Each test starts 20 ms after landing, with three rows still open, and checks the ticks,
 * completions or haptics that follow. The rows are due 240, 460 and 680 ms after landing.
 */
import { act, renderHook } from '@testing-library/react-native';
import { makeMutable } from 'react-native-reanimated';
import { useTodoList } from './todo';

const mockHaptics: string[] = [];
jest.mock('@/ui/kit/press/haptics', () => ({
  impactLight: () => mockHaptics.push('light'),
  notifySuccess: () => mockHaptics.push('success'),
}));

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

async function landedList() {
  jest.useFakeTimers();
  mockHaptics.length = 0;
  // Just short of the mark: a full second here must tick nothing.
  const progress = makeMutable(2.97);
  const { result, unmount } = await renderHook(() => useTodoList(3, progress));
  await pass(1000);
  expect(result.current.done).toEqual([false, false, false]);
  progress.set(3);
  await pass(20);
  return {
    unmount,
    toggle: (row: number) => act(() => result.current.toggle(row)),
    list: () => ({ done: result.current.done, completions: result.current.completions }),
    leaveAndLand: async () => {
      progress.set(2);
      await pass(50);
      progress.set(3);
      await pass(1000);
    },
  };
}

test('landing ticks the rows one after the other, once', async () => {
  const { list, toggle, leaveAndLand } = await landedList();
  await pass(300);
  expect(list().done).toEqual([true, false, false]);
  await pass(500);
  expect(list()).toEqual({ done: [true, true, true], completions: 1 });
  expect(mockHaptics).toEqual(['light', 'light', 'success']);
  await toggle(0);
  await leaveAndLand();
  expect(list().done).toEqual([false, true, true]);
  await toggle(0);
  expect(list().completions).toBe(2);
});

test('a row that was ticked by hand meanwhile is left alone', async () => {
  const { list, toggle } = await landedList();
  // At about 300 ms only row 0 is ticked. The hand takes row 2, so row 1 completes the list at 460
  // ms, and the timer of row 2 finds nothing to change at 680.
  await pass(280);
  await toggle(2);
  await pass(1000);
  expect(list()).toEqual({ done: [true, true, true], completions: 1 });
  expect(mockHaptics).toEqual(['light', 'light', 'success']);
});

test('nothing ticks once the list is gone', async () => {
  const { unmount } = await landedList();
  await unmount();
  await pass(1000);
  expect(mockHaptics).toEqual([]);
});
