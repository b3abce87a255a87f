/*
 * Mounts the preference list and the add hook together, and checks that a stored dislike reaches
 * the list although the reply to the write was dropped.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useAddFoodPreference, useFoodPreferences } from './useFoodPreferences';

test('a food that is never eaten shows as such, though the answer to storing it got lost', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  const { result } = await renderHook(() => ({ list: useFoodPreferences(), add: useAddFoodPreference() }), {
    wrapper,
  });
  await waitFor(() => expect(result.current.list.data?.items).toEqual([]));
  spoil({ procedure: 'profile.foodPreferenceAdd', effect: { kind: 'loseAnswer' } });
  // mutate hands back no promise of the write, so the waitFor below is what waits for the list to
  // be read anew.
  await act(() => result.current.add.mutate({ kind: 'dislike', labelHe: 'דגים', strength: 'hate' }));
  await waitFor(() => expect(result.current.list.data?.items).toMatchObject([{ labelHe: 'דגים' }]));
});
