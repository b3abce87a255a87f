/*
 * Feeds heights into the hook by hand, without a layout, and reads the resting height that comes
 * out. The cases cover when a height exists, how floor and rounding shape it, and when it may fall
 * again.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useSheetContentHeight } from './sheetHeights';

const measure = (options: Partial<Parameters<typeof useSheetContentHeight>[0]> = {}) =>
  renderHook(() => useSheetContentHeight({ on: true, chrome: ['header', 'footer'], ...options }));

test('a sheet has no height before all its parts are measured', async () => {
  const { result } = await measure();
  // A footer of 0 doesn't count as measured, so header and body alone give no height.
  await act(() => {
    result.current.report?.(300);
    result.current.reportChrome('header', 120);
    result.current.reportChrome('footer', 0);
  });
  expect(result.current.restingHeight).toBeUndefined();
  await act(() => result.current.reportChrome('footer', 90));
  expect(result.current.restingHeight).toBe(510);
});

// 100 + 280.2 is 380.2: the default floor lifts it to 440, a floor of 0 leaves it to be rounded up
// to 381.
test.each([
  [undefined, 440],
  [0, 381],
])('over a floor of %s it takes whole points', async (floor, height) => {
  const { result } = await measure({ chrome: ['header'], floor });
  await act(() => {
    result.current.reportChrome('header', 100);
    result.current.report?.(280.2);
  });
  expect(result.current.restingHeight).toBe(height);
});

test('what has grown comes down when it starts anew', async () => {
  const { result } = await measure({ chrome: ['header'], floor: 0 });
  for (const [header, body] of [
    [100, 400],
    [80, 300],
  ] as const) {
    await act(() => {
      result.current.reportChrome('header', header);
      result.current.report?.(body);
    });
    // The second round is smaller in both parts, yet 100 + 400 is held.
    expect(result.current.restingHeight).toBe(500);
  }
  // Takes the last reports, 80 + 300, which were kept although they didn't show.
  await act(() => result.current.reset());
  expect(result.current.restingHeight).toBe(380);
});

test.each([
  [false, [500, 500, 501]],
  [true, [500, 480, 501]],
])('when its content shrinks it follows: %s', async (shrinks, heights) => {
  const { result } = await measure({ chrome: ['header'], floor: 0, shrinks });
  await act(() => result.current.reportChrome('header', 100));
  const seen = [];
  // 401 is more than the tolerance of 0.5 above the held 400, so it counts either way.
  for (const body of [400, 380, 401]) {
    await act(() => result.current.report?.(body));
    seen.push(result.current.restingHeight);
  }
  expect(seen).toEqual(heights);
});
