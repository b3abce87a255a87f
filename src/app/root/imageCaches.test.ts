/*
 * Plays a series of app starts against one stored update time, so the order of the expectations
 * matters: each start builds on what the one before it saved.
 */
import { Image } from 'expo-image';
import { lastUpdateTime } from '@/platform/device';
import { clearImagesAfterUpdate } from './imageCaches';

jest.mock('expo-image', () => ({ Image: { clearMemoryCache: jest.fn(), clearDiskCache: jest.fn() } }));
jest.mock('@/platform/device', () => ({ lastUpdateTime: jest.fn() }));

test('pictures are cleared once after each update, and again after a reset that failed', async () => {
  const clear = jest.mocked(Image.clearDiskCache);
  const start = async (updatedAt: number | null) => {
    clear.mockClear();
    jest.mocked(lastUpdateTime).mockResolvedValue(updatedAt);
    await clearImagesAfterUpdate();
    return clear.mock.calls.length > 0;
  };
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  // mockClear in `start` empties the recorded calls but keeps this queued rejection, so the first
  // start meets it.
  clear.mockRejectedValueOnce(new Error('busy'));
  expect(await start(1000)).toBe(true);
  expect(warn).toHaveBeenCalledTimes(1);

  // The failed start saved nothing, so 1000 clears again and is then stored. The next 1000
  // matches, 2000 differs, and null returns before any clearing.
  expect(await start(1000)).toBe(true);
  expect(await start(1000)).toBe(false);
  expect(await start(2000)).toBe(true);
  expect(await start(null)).toBe(false);
});
