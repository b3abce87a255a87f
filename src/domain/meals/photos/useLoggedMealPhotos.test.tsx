/*
 * Renders the hook against a scripted service answer, and checks which photo address wins: the
 * device's own copy over a late answer, and a fresh service address over an earlier one.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { folder } from '@/platform/files';
import { pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { rememberLoggedMealPhoto } from './keptPlates';
import { useLoggedMealPhotos } from './useLoggedMealPhotos';

jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));

/**
 * It has to pass isMealId, or remoteMealPhotos would drop it and ask for nothing.
 */
const MEAL = 'd4af7000-0000-4000-8000-000000000001';
const answerWith = (url: string) =>
  spoil({
    procedure: 'nutrition.mealPhotoUrls',
    effect: { kind: 'answer', value: { photos: [{ mealId: MEAL, images: [{ url, blurhash: null }] }] } },
    times: 1,
  });

async function openPhotos() {
  const { wrapper } = await openApp(traineeWith('joined'));
  const look = () => renderHook(() => useLoggedMealPhotos(MEAL)[MEAL]?.[0]?.uri, { wrapper });
  return look;
}

test("a photo that this phone keeps stands, whatever the service's answer brings after it", async () => {
  URL.createObjectURL = () => 'blob:own';
  const look = await openPhotos();
  answerWith('https://photos.test/late');
  spoil({ procedure: 'nutrition.mealPhotoUrls', effect: { kind: 'delay', ms: 100 }, times: 1 });
  const { result } = await look();
  const uri = folder('cache', 'Camera').write('shot.jpg', btoa('shot'));
  await act(async () => {
    await rememberLoggedMealPhoto(MEAL, [{ uri, temporaryFile: true }]);
  });
  expect(result.current).toBe('blob:own');
  // Twice the delay of 100 ms given to the answer above, so the service's address has had its
  // chance to replace the kept one.
  await pass(200);
  expect(result.current).toBe('blob:own');
});

test('the address of a photo is asked for again, since it expires', async () => {
  const look = await openPhotos();
  answerWith('https://photos.test/old');
  const first = await look();
  await waitFor(() => expect(first.result.current).toBe('https://photos.test/old'));
  // A new mount runs the hook's effect again. The old address came from the service and isn't the
  // device's own, so the meal still counts as missing and is asked for once more.
  await first.unmount();
  answerWith('https://photos.test/new');
  const second = await look();
  await waitFor(() => expect(second.result.current).toBe('https://photos.test/new'));
});
