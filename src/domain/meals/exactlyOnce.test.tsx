import { act, renderHook } from '@testing-library/react-native';
import { folder } from '@/platform/files';
import { useSessionObject } from '@/session/sessionObject';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { pace } from '../../../service/areas/nutrition/pace';
import { answerPhoto } from '../../../service/areas/nutrition/photos';
import {
  closeMealPhotoFlow,
  getMealPhotoFlow,
  retryMealPhotoRead,
  startMealPhotoRead,
} from './flow/mealPhotoFlow';
import { stageCapturedMealPhotos } from './photos/stagedPhotos';
import { mealPhotoReader } from './reading/mealPhotoReader';
import { interruptedMeals } from './underWay/interruptedMeals';
import { mealsUnderWay } from './underWay/mealsUnderWay';
import { useMealTextSend } from './underWay/useMealTextSend';

jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));
jest.mock('@/platform/blurhash', () => ({ blurhashOf: async () => null }));
// Pictures stay as they are: their bytes tell them apart.
jest.mock('@/platform/imageEditor', () => ({
  measurePicture: async () => ({ width: 800, height: 600 }),
  toWebp: async () => ({ uri: 'made' }),
}));

const MEALS = 200;
const isSentence = (meal: number) => meal % 3 > 0;
/** Waiting is no part of the test: a second lasts five milliseconds. */
const HASTE = 200;

/** Numbers from 0 to 1 that are the same in every run. */
function seeded(seed: number) {
  let state = seed;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

beforeAll(() => {
  // What goes wrong on the way is told there.
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
  pace.stepMs = 0;
  let files = 0;
  URL.createObjectURL = () => `blob:${++files}`;
  URL.revokeObjectURL = () => {};
  const start = setTimeout;
  jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation(((run: () => void, ms = 0) => start(run, ms / HASTE)) as typeof setTimeout);
});

const moments = (ms: number) => act(() => new Promise((resolve) => setTimeout(resolve, ms * HASTE)));

async function inHand(app: OpenedApp) {
  while (app.session().state.status !== 'authenticated') await act(() => app.session().retryRestore());
  const { result } = await renderHook(
    () => {
      useSessionObject(mealPhotoReader);
      useSessionObject(interruptedMeals);
      return useMealTextSend();
    },
    { wrapper: app.wrapper },
  );
  return result;
}

test('200 meals over a connection that loses every third answer, in an app that is killed now and then', async () => {
  const random = seeded(7);
  const trainee = traineeWith('joined');
  let app = await openApp(trainee);
  spoil({ effect: { kind: 'loseAnswer' }, every: 3 });
  let composer = await inHand(app);

  const photograph = (picture: string) => {
    const uri = folder('cache', 'Camera').write(`${picture}.jpg`, btoa(picture));
    startMealPhotoRead(stageCapturedMealPhotos([{ uri, temporaryFile: true, mimeType: 'image/jpeg' }]));
  };
  const isLogged = (meal: number) =>
    isSentence(meal)
      ? composer.current.sentence === '' && !composer.current.sending
      : getMealPhotoFlow().phase === 'landed';

  for (let meal = 0; meal < MEALS; meal += 1) {
    if (isSentence(meal)) {
      await act(() => composer.current.type(`מנה ${meal}`));
      await act(() => void composer.current.send());
    } else await act(() => photograph(`picture ${meal}`));

    const lifetime = random() < 0.4 ? Math.ceil(random() * 20) : Number.POSITIVE_INFINITY;
    for (let age = 0; !isLogged(meal); age += 1) {
      if (age >= lifetime) {
        app = await app.restart();
        composer = await inHand(app);
        break;
      }
      await moments(1);
      if (getMealPhotoFlow().phase === 'failed') await act(() => retryMealPhotoRead());
      if (composer.current.sentence) await act(() => void composer.current.send());
    }
    await act(closeMealPhotoFlow);
  }
  mend();
  while (mealsUnderWay.all().length > 0) await moments(5);

  const photos = await Promise.all(
    trainee.meals.map(async ({ meal, pictures }) => {
      const [picture] = pictures ?? [];
      if (!picture) return meal.name;
      const photo = await answerPhoto(new Request(`https://photos.test/photos/${picture.read}`));
      return photo.text();
    }),
  );
  const expected = Array.from({ length: MEALS }, (_, meal) =>
    isSentence(meal) ? `מנה ${meal}` : `picture ${meal}`,
  );
  expect(photos.sort()).toEqual(expected.sort());
  expect(folder('cache', 'meal-photo-working-v2').files()).toEqual([]);
});
