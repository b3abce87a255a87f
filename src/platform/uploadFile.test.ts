/*
 * Runs uploadFile with React Native's own Blob and File classes as the globals and a fetch that
 * answers an empty blob.
 */
import { uploadFile } from './uploadFile';

const { default: PhoneBlob } = jest.requireActual('react-native/Libraries/Blob/Blob');
const { default: PhoneFile } = jest.requireActual('react-native/Libraries/Blob/File');

test("a phone's form can name the file", async () => {
  const answer = { blob: async () => new PhoneBlob([]) };
  Object.assign(globalThis, { File: PhoneFile, fetch: async () => answer });
  const file = await uploadFile('file:///photo', { name: 'program.jpg', type: 'image/jpeg' });
  expect(file.name).toBe('program.jpg');
  // Object.assign throws on a read-only property, so this also proves that the name stays
  // writable.
  expect(Object.assign(file, { name: 'photo.jpg' }).name).toBe('photo.jpg');
});
