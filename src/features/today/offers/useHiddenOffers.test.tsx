/*
 * Checks through the rendered hook that an offer put away on one date is still hidden after an app
 * restart, and shows again on the next date.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { openApp, traineeWith } from '@/testing/trainee';
import { useHiddenOffers } from './useHiddenOffers';

test('what is put away stays so for the day, also after a restart', async () => {
  const app = await openApp(traineeWith('joined'));
  // Waits for ready, because until then isHidden answers true whatever was stored and the checks
  // would mean nothing.
  const seen = async (day: string, { wrapper } = app) => {
    const { result } = await renderHook(() => useHiddenOffers(day), { wrapper });
    await waitFor(() => expect(result.current.ready).toBe(true));
    return result;
  };
  const today = await seen('2026-03-03');
  await act(() => today.current.hide('weighIn'));
  expect([today.current.isHidden('weighIn'), today.current.isHidden('review')]).toEqual([true, false]);

  const restarted = await app.restart();
  expect((await seen('2026-03-03', restarted)).current.isHidden('weighIn')).toBe(true);
  expect((await seen('2026-03-04', restarted)).current.isHidden('weighIn')).toBe(false);
});
