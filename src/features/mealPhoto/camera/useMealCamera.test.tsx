/*
 * Runs the meal camera hook against a simulated trainee and checks what becomes of a meal when the
 * camera is unmounted in the middle of its reading. Both tests share one helper and differ in what
 * they prepare: the first makes saves fail, the second sends a note along.
 */
import { act, renderHook } from '@testing-library/react-native';
import { getMealPhotoFlow, startMealPhotoRead } from '@/domain/meals/flow/mealPhotoFlow';
import { stageCapturedMealPhotos } from '@/domain/meals/photos/stagedPhotos';
import { mealPhotoReader } from '@/domain/meals/reading/mealPhotoReader';
import { mealSender } from '@/domain/meals/underWay/mealSender';
import { folder } from '@/platform/files';
import { useSessionObject } from '@/session/sessionObject';
import { pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useMealCamera } from './useMealCamera';

jest.mock('expo-router', () => ({
  useIsFocused: () => true,
  useRouter: () => ({}),
  usePathname: () => '/meal-camera',
}));
// The web version of the file store stands in, so the tests can write a shot into a cache folder
// and list what is left in one.
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/imageEditor', () => jest.requireActual('@/testing/samePictures'));

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(console, 'warn').mockImplementation();
  URL.createObjectURL = () => 'blob:shot';
  URL.revokeObjectURL = () => {};
});

/** Sends a shot, leaves the camera while it is read, and stays away for a minute. */
async function leaveWhileRead(note?: string) {
  const trainee = traineeWith('joined');
  const { wrapper, session } = await openApp(trainee);
  // Reader and sender get a hook of their own, which stays mounted when the camera goes; otherwise
  // nothing would be left to carry the meal on.
  await renderHook(() => [useSessionObject(mealPhotoReader), useSessionObject(mealSender)], {
    wrapper,
  });
  const camera = await renderHook(useMealCamera, { wrapper });
  // One second of delay keeps the flow in its reading phase until the camera has been unmounted,
  // which the expectation below confirms.
  spoil({ procedure: 'nutrition.analyzeMealPhoto', effect: { kind: 'delay', ms: 1000 } });
  const uri = folder('cache', 'Camera').write('shot.jpg', btoa('shot'));
  await act(() => startMealPhotoRead(stageCapturedMealPhotos([{ uri, temporaryFile: true }]), { note }));
  expect(getMealPhotoFlow().phase).toBe('reading');
  await camera.unmount();
  // By then the app has tried whatever it can.
  await pass(60_000);
  const { meals } = await session().api.nutrition.daily({});
  return { meals, drafts: trainee.nutrition.drafts };
}

test('a meal whose camera was left while it was read is logged although the save never got through', async () => {
  // Has to be set up before the helper runs, since the save happens inside it.
  spoil({ procedure: 'nutrition.reportMealPhoto', effect: { kind: 'drop' }, times: 4 });
  const { meals } = await leaveWhileRead();
  expect(meals).toHaveLength(1);
});

test('one about which something is asked then waits in its day', async () => {
  const { drafts } = await leaveWhileRead('שאלה');
  expect(drafts).toEqual([expect.objectContaining({ waits: true })]);
  expect(getMealPhotoFlow().phase).toBe('idle');
  // The working folder has to be empty too once the meal waits as a draft.
  expect(folder('cache', 'meal-photo-working-v2').files()).toEqual([]);
});
