import { act, renderHook } from '@testing-library/react-native';
import { useWaitPreview } from './useWaitPreview';
import { waitPreviewCase } from './waitPreviewCases';

test('a play that is begun anew hears nothing more of the one before', async () => {
  jest.useFakeTimers();
  const slow = waitPreviewCase('slow');
  const { result, rerender } = await renderHook(({ run }: { run: number }) => useWaitPreview(slow, run), {
    initialProps: { run: 0 },
  });
  const after = async (ms: number) => {
    await act(async () => jest.advanceTimersByTime(ms));
    return result.current.state.kind;
  };
  expect(await after(4900)).toBe('loading');
  await rerender({ run: 1 });
  expect(await after(4900)).toBe('loading');
  expect(await after(100)).toBe('ready');
  jest.useRealTimers();
});
