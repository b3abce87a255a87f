/*
 * Checks how a type is found from an address, and that a failing gallery gives plain answers
 * instead of errors.
 */
import { gallery } from '@/platform/gallery';
import { currentPhotoAccess, imageMimeFromUri, readRecentPhotos } from './photoLibrary';

// Only these two functions exist here; requestPhotoAccess would need isAvailable and requestAccess
// as well.
jest.mock('@/platform/gallery', () => ({ gallery: { newest: jest.fn(), readAccess: jest.fn() } }));

// Query and fragment are cut off and case doesn't matter. A dot in a folder's name is no ending.
test.each([
  ['file:///a.b/IMG_1.JPG?size=2#top', 'image/jpeg'],
  ['file:///shot.heif', 'image/heif'],
  ['file:///moves.gif', undefined],
  ['file:///a.png/shot', undefined],
])('%s is of the type %s', (uri, type) => {
  expect(imageMimeFromUri(uri)).toBe(type);
});

test('a library that fails has no photos to show', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.mocked(gallery.newest).mockResolvedValueOnce([{ id: '1', uri: 'file:///1.webp' }]);
  expect(await readRecentPhotos()).toEqual([{ id: '1', uri: 'file:///1.webp', mimeType: 'image/webp' }]);
  jest.mocked(gallery.newest).mockRejectedValueOnce(new Error('gone'));
  expect(await readRecentPhotos()).toEqual([]);
  jest.mocked(gallery.readAccess).mockRejectedValueOnce(new Error('gone'));
  expect(await currentPhotoAccess()).toBe('unavailable');
});
