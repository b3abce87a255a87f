/*
 * Turns the gallery switch on twice with access granted, once while storage refuses the write and
 * once while it works.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { gallery } from '@/platform/gallery';
import { openApp, traineeWith } from '@/testing/trainee';
import { useMealGallerySetting } from './mealGallery';

test('a choice that the phone cannot keep shows as it is: off', async () => {
  jest.spyOn(gallery, 'requestAddOnlyAccess').mockResolvedValue(true);
  const { wrapper } = await openApp(traineeWith('joined'));
  const { result } = await renderHook(useMealGallerySetting, { wrapper });
  await waitFor(() => expect(result.current.loading).toBe(false));
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  // Set up only after loading has ended, so that no earlier write uses up the single failure.
  jest.spyOn(AsyncStorage, 'setItem').mockRejectedValueOnce(new Error('the disk is full'));
  await act(() => result.current.setEnabled(true));
  // The right was given, so a full disk mustn't look like a refusal.
  expect(result.current).toMatchObject({ enabled: false, denied: false });
  await act(() => result.current.setEnabled(true));
  expect(result.current.enabled).toBe(true);
});
