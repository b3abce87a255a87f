import { act, renderHook } from '@testing-library/react-native';
import { makeMutable } from 'react-native-reanimated';
import { useKeyboardClock } from './useKeyboardClock';

/**
 * The factory below is hoisted by Jest, which lets it refer to outer variables only if their names
 * start with `mock`.
 */
const mockProgress = makeMutable(0);
jest.mock('@/platform/keyboard', () => ({ useKeyboardMotion: () => ({ progress: mockProgress }) }));

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

async function clock(open: boolean) {
  jest.useFakeTimers();
  // The value is shared by the tests, so it goes back to 0 before the hook mounts.
  mockProgress.set(0);
  await pass(50);
  const { result, rerender } = await renderHook<{ get: () => number }, { open: boolean }>(
    (props) => useKeyboardClock(props.open, { openMs: 250, closeMs: 230 }),
    { initialProps: { open } },
  );
  const keyboard = async (progress: number) => {
    mockProgress.set(progress);
    await pass(20);
  };
  return { at: () => result.current.get(), keyboard, setOpen: (next: boolean) => rerender({ open: next }) };
}

test('without a keyboard the clock runs by itself', async () => {
  const { at, setOpen } = await clock(true);
  await pass(300);
  expect(at()).toBe(1);
  await setOpen(false);
  await pass(300);
  expect(at()).toBe(0);
});

test('it stays with a keyboard that stays, and falls once that goes down', async () => {
  const { at, keyboard, setOpen } = await clock(true);
  await keyboard(0.5);
  await keyboard(1);
  await setOpen(false);
  await pass(300);
  expect(at()).toBe(1);
  // One small step down is enough: the clock then falls in its own 230 ms, though the keyboard
  // still stands at 0.9.
  await keyboard(0.9);
  await pass(300);
  expect(at()).toBe(0);
  await keyboard(0);
  expect(at()).toBe(0);
});
