/*
 * Takes the handler for reduceMotionChanged from the recorded calls and fires it by hand to see
 * the hook follow. It is looked up before the hook renders, so it must have been registered while
 * the module loaded.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { useReducedMotionPref } from './motion';

test('the motion preference follows the device while the app runs', async () => {
  const [, change] =
    jest
      .mocked(AccessibilityInfo.addEventListener)
      .mock.calls.find(([name]) => name === 'reduceMotionChanged') ?? [];
  const { result } = await renderHook(useReducedMotionPref);
  expect(result.current).toBe(false);
  await act(() => change?.(true));
  expect(result.current).toBe(true);
  await act(() => change?.(false));
  expect(result.current).toBe(false);
});
