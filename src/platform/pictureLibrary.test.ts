/*
 * Checks that `pickPictures` takes the type from the ending of the copy's address, not from the
 * `mimeType` that the picker reports.
 */
import { launchImageLibraryAsync } from 'expo-image-picker';
import { pickPictures } from './pictureLibrary';

jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }));

test.each([
  ['file:///cache/ImagePicker/1.jpeg', 'image/heic', 'image/jpeg'],
  ['file:///cache/ImagePicker/1.webp', 'image/webp', 'image/jpeg'],
  ['file:///cache/ImagePicker/1.png', 'image/png', 'image/png'],
])('the copy %s of a picture of type %s is of type %s', async (uri, mimeType, type) => {
  jest
    .mocked(launchImageLibraryAsync)
    .mockResolvedValue({ canceled: false, assets: [{ uri, mimeType, width: 1, height: 1 }] });
  expect(await pickPictures(1)).toMatchObject([{ uri, mimeType: type }]);
});
