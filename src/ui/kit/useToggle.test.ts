/*
 * Toggles twice, with and without an owner, and compares what was reported with what is shown.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useToggle } from './useToggle';

const onChange = jest.fn();

beforeEach(() => {
  onChange.mockClear();
});

async function toggleTwice(value: boolean | undefined) {
  const { result } = await renderHook(() => useToggle({ value, onChange }));
  await act(() => result.current.toggle());
  // Reads `result.current` again: the first `toggle` still holds the old value.
  await act(() => result.current.toggle());
  return { reported: onChange.mock.calls.flat(), shown: result.current.value };
}

test('without an owner it turns on and off by itself', async () => {
  expect(await toggleTwice(undefined)).toEqual({ reported: [true, false], shown: false });
});

test('with an owner it reports the wish and waits', async () => {
  // The owner's `false` never changes, so both presses ask for `true`.
  expect(await toggleTwice(false)).toEqual({ reported: [true, true], shown: false });
});
