/*
 * Checks the preloading of pictures against a spied prefetch and one shared fake asset, so no
 * picture is really fetched. The first test runs overlapping calls and then a retry, and the
 * second turns the same asset into one that is already on the device. What was seen lives in the
 * module and carries over between tests, so each test relies on ids that are not yet marked.
 */
import { Image } from 'expo-image';
import { imageSeenSharp, preloadImages } from './imagePreload';

const mockAsset = { uri: 'https://app/picture', downloaded: false };
jest.mock('expo-asset', () => ({ Asset: { fromModule: () => mockAsset } }));

const prefetch = jest.spyOn(Image, 'prefetch');

test('a picture is warmed once, and a failure neither stops the others nor counts as seen', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const failure = new Error('no space');
  // The first fetch started is the one for today-hero.webp, the first id in the list, so the
  // single rejection falls on it.
  prefetch.mockRejectedValueOnce(failure).mockResolvedValue(true);

  await Promise.all([
    preloadImages(['today-hero.webp', 'today-hero-dark.webp', 'no-such-picture.webp']),
    preloadImages(['today-hero-dark.webp']),
  ]);
  // Four ids are asked for, but the unknown one is skipped and the second request for the dark
  // picture joins the one under way.
  expect(prefetch).toHaveBeenCalledTimes(2);
  expect(warn).toHaveBeenCalledWith('[image-preload] warming a picture failed', 'today-hero.webp', failure);
  expect(['today-hero.webp', 'today-hero-dark.webp'].map(imageSeenSharp)).toEqual([false, true]);

  await preloadImages(['today-hero.webp', 'today-hero-dark.webp']);
  // Only the failed picture is fetched again: 2 + 1 = 3.
  expect(prefetch).toHaveBeenCalledTimes(3);
});

test('a picture that lies in the phone’s package is there without being fetched', async () => {
  // The mock hands out this very object, so it is changed in place rather than replaced.
  Object.assign(mockAsset, { uri: 'assets_images_umo', downloaded: true });
  prefetch.mockClear();
  await preloadImages(['umo/umo-cutout-portrait.webp']);
  expect(imageSeenSharp('umo/umo-cutout-portrait.webp')).toBe(true);
  expect(prefetch).not.toHaveBeenCalled();
});
