/*
 * Mounts one component that claims the rest once for the session and twice for the tab dock, then
 * switches the claims on and off and compares what each hook call answers.
 */
import { renderHook } from '@testing-library/react-native';
import { RestSurfaceOwnerProvider, useOwnsRestSurface } from './restSurfaceOwner';

interface Surfaces {
  session: boolean;
  firstTab: boolean;
  secondTab: boolean;
}

test('the rest shows on the highest surface that wants it, and comes back to the next', async () => {
  const { result, rerender } = await renderHook<object, Surfaces>(
    ({ session, firstTab, secondTab }) => ({
      session: useOwnsRestSurface('session', session),
      tabs: [useOwnsRestSurface('tab-dock', firstTab), useOwnsRestSurface('tab-dock', secondTab)],
    }),
    {
      wrapper: RestSurfaceOwnerProvider,
      initialProps: { session: false, firstTab: true, secondTab: true },
    },
  );
  expect(result.current).toEqual({ session: false, tabs: [true, true] });
  await rerender({ session: true, firstTab: true, secondTab: true });
  expect(result.current).toEqual({ session: true, tabs: [false, false] });
  // The second tab lets go while the session owns the rest: the claims go from two of the tab dock
  // to one, which the next step falls back to.
  await rerender({ session: true, firstTab: true, secondTab: false });
  await rerender({ session: false, firstTab: true, secondTab: false });
  expect(result.current).toEqual({ session: false, tabs: [true, false] });
});
