import { act, renderHook, waitFor } from '@testing-library/react-native';
import { sampleQuestion, sampleReading, sampleReadingItem } from '@/contracts/nutrition/sampleMeals';
import {
  closeMealPhotoFlow,
  getMealPhotoFlow,
  resumeMealPhotoReview,
  settleMealPhotoClarify,
  startMealPhotoRead,
} from '@/domain/meals/flow/mealPhotoFlow';
import { stageCapturedMealPhotos } from '@/domain/meals/photos/stagedPhotos';
import { mealsUnderWay } from '@/domain/meals/underWay/mealsUnderWay';
import { folder } from '@/platform/files';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useMealPhotoReview } from './useMealPhotoReview';

jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/imageEditor', () => ({
  openPicture: async () => ({
    width: 800,
    height: 600,
    toWebp: async () => ({ uri: 'made' }),
    close: () => {},
  }),
}));

afterEach(() => act(closeMealPhotoFlow));

async function openReview() {
  const { wrapper } = await openApp(traineeWith('joined'));
  const { result } = await renderHook(useMealPhotoReview, { wrapper });
  return result;
}

beforeEach(() => {
  // What goes wrong on the way is told there.
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
});

test('a photo that could not be read is gone once the trainee closes it', async () => {
  URL.createObjectURL = () => 'blob:shot';
  URL.revokeObjectURL = () => {};
  const result = await openReview();
  spoil({ procedure: 'nutrition.analyzeMealPhoto', effect: { kind: 'fail', status: 500, code: 'INTERNAL' } });
  const uri = folder('cache', 'Camera').write('shot.jpg', btoa('shot'));
  await act(() => startMealPhotoRead(stageCapturedMealPhotos([{ uri, temporaryFile: true }])));
  await waitFor(() => expect(result.current.flow.phase).toBe('failed'));
  expect(mealsUnderWay.all()).toHaveLength(1);
  await act(() => result.current.requestClose());
  expect(getMealPhotoFlow().phase).toBe('idle');
  expect(mealsUnderWay.all()).toEqual([]);
});

test('a food that was none of the meal does not keep it from being saved', async () => {
  const result = await openReview();
  spoil({
    procedure: 'nutrition.reviseMealPhotoDraft',
    effect: { kind: 'fail', status: 500, code: 'INTERNAL' },
  });
  const unknown = sampleReadingItem({ id: 'stew', grams: null, kcal: null, per100g: null });
  const questions = [
    sampleQuestion({ targetItemId: 'stew', amountScope: 'item', amountFactors: { כלום: 0 } }),
  ];
  const reading = sampleReading({ items: [sampleReadingItem(), unknown], questions });
  await act(() => void resumeMealPhotoReview(reading));
  await act(() => settleMealPhotoClarify(false));
  await waitFor(() => expect(result.current).toMatchObject({ canSave: false, incomplete: { id: 'stew' } }));
  await act(() => result.current.onAnswer('portion', 'כלום'));
  expect(result.current).toMatchObject({ canSave: true, incomplete: undefined });
});
