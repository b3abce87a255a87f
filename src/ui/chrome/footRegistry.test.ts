/*
 * Withdraws feet one by one and expects the highest remaining height, or 0 without any.
 */
import { act, renderHook } from '@testing-library/react-native';
import { publishFoot, useFocusedFoot } from './footRegistry';

test('toasts stand above the highest foot that is left', async () => {
  const { result } = await renderHook(useFocusedFoot);
  const withdraw: (() => void)[] = [];
  for (const height of [80, 120, 120]) await act(() => withdraw.push(publishFoot(height)));
  expect(result.current).toBe(120);
  // Equal heights are separate entries, so the other 120 still counts.
  await act(() => withdraw[1]?.());
  expect(result.current).toBe(120);
  await act(() => withdraw[2]?.());
  expect(result.current).toBe(80);
  await act(() => withdraw[0]?.());
  expect(result.current).toBe(0);
});
