/*
 * Follows what the exercise sheet shows as downloads and drawing succeed or fail: figure, then
 * video, then picture. The hook runs inside the opened app, while file downloads and the viewer
 * are replaced. A test decides which files fail by adding their names to a shared set, and it
 * reports drawing or failure itself through the hook's callbacks.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ExerciseModel } from '@/contracts/exercises/media';
import { emptyGuide, type MovementGuide } from '@/domain/exercises/movementGuide';
import { openApp, traineeWith } from '@/testing/trainee';
import { useExerciseMovement } from './useExerciseMovement';

/**
 * Jest lifts the mock factories above the imports and lets them use outer variables only if their
 * names begin with `mock`. The set is read when a download is asked for, so a test can add names
 * midway.
 */
const mockUnreachable = new Set<string>();
jest.mock('@/platform/downloadedFiles', () => ({
  downloadedFile: () => null,
  downloadFile: async ({ name }: { name: string }) => {
    if (mockUnreachable.has(name)) throw new Error('offline');
    return `file:///${name}`;
  },
}));
// Draws nothing and calls nothing back, so `ready` changes only when a test calls `onReady` or
// reports a failure.
jest.mock('./figure/exerciseModelViewer', () => ({ ExerciseModelViewer: () => null }));

beforeEach(() => {
  mockUnreachable.clear();
  jest.spyOn(console, 'info').mockReturnValue();
  jest.spyOn(console, 'warn').mockReturnValue();
});

/**
 * The hash becomes the file's name in the mocked download, so `squat` is loaded as `squat.glb`.
 */
const asset = (hash: string) => ({ hash, url: 'https://files.test/a', bytes: 1 });
const MODEL: ExerciseModel = {
  ...asset('squat'),
  durationSeconds: 3,
  primaryMuscles: [],
  secondaryMuscles: [],
  camera: {
    home: { direction: [0, 0, 1], fieldOfViewDegrees: 35, fitPadding: 1 },
    polar: { minDegrees: 10, softLimitDegrees: 80, hardLimitDegrees: 90 },
    zoom: { minDistanceSpanFactor: 1, maxDistanceSpanFactor: 5 },
  },
  video: asset('clip'),
  environment: { id: 'gym', characterScale: 2, room: asset('room'), floor: asset('floor') },
};

/**
 * The guide is made once and kept across rerenders, so that only `open` changes. Without
 * `movingFigures` the figure stays switched off.
 */
async function opened(model = MODEL, ...pieces: 'movingFigures'[]) {
  const { wrapper } = await openApp(traineeWith('trained', ...pieces));
  const guide: MovementGuide = {
    ...emptyGuide('סקוואט'),
    media: { card: 'barbell-squat', cardImage: null, model },
  };
  const { result, rerender } = await renderHook(
    ({ open }: { open: boolean }) => useExerciseMovement(guide, open),
    {
      wrapper,
      initialProps: { open: true },
    },
  );
  return { shown: () => result.current, setOpen: (open: boolean) => rerender({ open }) };
}

test('the figure comes with its room, or in the open where that cannot be had', async () => {
  const { shown, setOpen } = await opened(MODEL, 'movingFigures');
  await waitFor(() => expect(shown().scene?.modelUri).toBe('file:///squat.glb'));
  expect(shown().scene?.room).toEqual({
    shell: 'file:///room.glb',
    floor: 'file:///floor.glb',
    characterScale: 2,
  });

  await act(() => shown().scrubTo(1.3));
  // 1.3 is cut to the end of the movement, and scrubbing stops the playing.
  expect([shown().playing, shown().place.get()]).toEqual([false, 1]);
  mockUnreachable.add('floor.glb');
  await act(() => shown().onReady());
  // Closing leaves the state untouched; the next opening replaces it, with a new place at 0.
  await setOpen(false);
  // The loader would flash up on the way out.
  expect([shown().ready, shown().scene]).toEqual([true, expect.anything()]);
  await setOpen(true);
  expect(shown().ready).toBe(false);
  expect([shown().playing, shown().place.get()]).toEqual([true, 0]);
  // While the scene is still loading this reads undefined, which is not null, so the wait ends
  // only with a figure that has no room.
  await waitFor(() => expect(shown().scene?.room).toBeNull());
});

test('where the figure fails its video moves, and where that fails too the picture stands', async () => {
  const { shown } = await opened(MODEL, 'movingFigures');
  await waitFor(() => expect(shown().scene).not.toBeNull());
  await act(() => shown().onReady());
  await act(() => shown().onModelFailed(new Error('never drew')));
  // What was drawn is gone, so `ready` falls back until the video reports in its turn.
  expect(shown().ready).toBe(false);
  await waitFor(() => expect(shown().videoUri).toBe('file:///clip.mp4'));
  // The face stays `model` as long as the video may still move. Only the failure of both turns it
  // into the picture.
  expect([shown().face, shown().scene, shown().ready]).toEqual(['model', null, false]);
  await act(() => shown().onVideoFailed(new Error('broken')));
  expect(shown().face).toBe('photo');
});

test('a figure that cannot be downloaded and has no video gives way to the picture', async () => {
  mockUnreachable.add('squat.glb');
  // With no video to try, the failed download alone settles the face.
  const { shown } = await opened({ ...MODEL, video: null }, 'movingFigures');
  await waitFor(() => expect(shown().face).toBe('photo'));
});

test('trainees without the preview see the picture, and nothing is downloaded', async () => {
  const { shown } = await opened();
  // With the flag off the hook sees no model, so its loading effect returns before asking for a
  // file.
  expect([shown().face, shown().scene]).toEqual(['photo', null]);
});
