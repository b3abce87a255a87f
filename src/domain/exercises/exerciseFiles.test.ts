import { ensureExerciseFile, exerciseFile, prefetchExerciseModels } from './exerciseFiles';

const mockFiles = new Set<string>();
const mockDownload = jest.fn(async ({ name }: { name: string }) => {
  mockFiles.add(name);
  return `file:///${name}`;
});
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
  expect(mockDownload).toHaveBeenCalledTimes(1);
  expect(exerciseFile(asset('a'), 'webp')).toBe('file:///a.webp');
  expect(exerciseFile(asset('a'), 'mp4')).toBeNull();
});

test('a failed download is tried again by the next caller', async () => {
  mockDownload.mockRejectedValueOnce(new Error('offline'));
  await expect(ensureExerciseFile(asset('b'), 'webp')).rejects.toThrow('offline');
  await expect(ensureExerciseFile(asset('b'), 'webp')).resolves.toBe('file:///b.webp');
});

test('a hash that leads out of the folder is a failed download', async () => {
  mockDownload.mockClear();
  await expect(ensureExerciseFile(asset('../../secrets'), 'webp')).rejects.toThrow();
  expect([exerciseFile(asset('../a'), 'webp'), mockDownload.mock.calls.length]).toEqual([null, 0]);
});

test('figures that share a room fetch it once, and one that fails leaves the others alone', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  mockDownload.mockClear();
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
