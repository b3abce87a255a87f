/*
 * Checks how exercise files are named, shared and fetched again, against a device folder that is
 * only a set of names. A mocked download adds its name to the set, and the mocked lookup finds it
 * there afterwards. The set lasts through the whole file, so each test uses hashes of its own.
 */
import { ensureExerciseFile, exerciseFile, prefetchExerciseModels } from './exerciseFiles';

const mockFiles = new Set<string>();
const mockDownload = jest.fn(async ({ name }: { name: string }) => {
  mockFiles.add(name);
  return `file:///${name}`;
});
// Jest lifts this above the imports. The arrow functions touch the set and the mock only when
// called, by which time both exist.
jest.mock('@/platform/downloadedFiles', () => ({
  downloadedFile: ({ name }: { name: string }) => (mockFiles.has(name) ? `file:///${name}` : null),
  downloadFile: (file: { name: string }) => mockDownload(file),
}));

const asset = (hash: string) => ({ hash, url: 'https://files.test/a', bytes: 1 });

test('callers who want the same file share one download, and later ones take the file', async () => {
  const both = await Promise.all([
    ensureExerciseFile(asset('a'), 'webp'),
    ensureExerciseFile(asset('a'), 'webp'),
  ]);
  expect(both).toEqual(['file:///a.webp', 'file:///a.webp']);
  await ensureExerciseFile(asset('a'), 'webp');
  // The second caller joined the running download, and the third found the finished file.
  expect(mockDownload).toHaveBeenCalledTimes(1);
  expect(exerciseFile(asset('a'), 'webp')).toBe('file:///a.webp');
  expect(exerciseFile(asset('a'), 'mp4')).toBeNull();
});

test('a failed download is tried again by the next caller', async () => {
  // Only the first download rejects. The second attempt succeeds because a failed one is also
  // taken off the list of those running.
  mockDownload.mockRejectedValueOnce(new Error('offline'));
  await expect(ensureExerciseFile(asset('b'), 'webp')).rejects.toThrow('offline');
  await expect(ensureExerciseFile(asset('b'), 'webp')).resolves.toBe('file:///b.webp');
});

test('hashes of any spelling name files of their own, and none leads out of the folder', async () => {
  mockDownload.mockClear();
  const hashes = ['sha256:a+b/c==', 'sha256:a-b-c', '../../secrets', '..%2Fsecrets'];
  for (const hash of hashes) await ensureExerciseFile(asset(hash), 'webp');
  const names = mockDownload.mock.calls.map(([{ name }]) => name);
  // Replacing every odd sign by a plain dash would make the first two hashes collide. Spelt out by
  // code, `+` becomes `~2b~` while a real dash stays, so four hashes give four names.
  expect(new Set(names).size).toBe(hashes.length);
  expect(names.filter((name) => !/^[\w~-]+\.webp$/.test(name))).toEqual([]);
});

test('figures that share a room fetch it once, and one that fails leaves the others alone', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  mockDownload.mockClear();
  // The squat is first in the list, so it takes this failure. Six files are asked for, two figures
  // with a room and a floor each, but only four downloads start.
  mockDownload.mockRejectedValueOnce(new Error('offline'));
  const environment = { id: 'gym', characterScale: 2, room: asset('room'), floor: asset('floor') };
  const models = [asset('squat'), asset('press')].map((file) => ({ ...file, environment }));
  await prefetchExerciseModels(models);
  const fetched = mockDownload.mock.calls.map(([{ name }]) => name).sort();
  expect(fetched).toEqual(['floor.glb', 'press.glb', 'room.glb', 'squat.glb']);
  expect([exerciseFile(asset('squat'), 'glb'), exerciseFile(asset('press'), 'glb')]).toEqual([
    null,
    'file:///press.glb',
  ]);
});
