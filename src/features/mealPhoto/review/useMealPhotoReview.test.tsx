/*
 * Runs the review hook against the test app, with failures put in by spoil, and checks what
 * becomes of the flow and of the trainee's meals. openReview gives the hook without a reading, so
 * the test starts a read or hands in a sample itself. openDraft has a draft wait at the service
 * and resumes it, which the saving tests build on. The flow outlives the rendered hook and is
 * therefore closed after each test.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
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
import { sampleQuestion, sampleReading, sampleReadingItem } from '@/testing/sampleMeals';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { draftOfSentence } from '../../../../service/areas/nutrition/background';
import { useMealPhotoReview } from './useMealPhotoReview';

// Jest's Babel plugin lifts these calls above the imports, so the modules imported at the top
// already get the replacements.
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/imageEditor', () => jest.requireActual('@/testing/samePictures'));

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
  // Assigned directly and not restored, so both stay in place for the tests that follow.
  URL.createObjectURL = () => 'blob:shot';
  URL.revokeObjectURL = () => {};
  const result = await openReview();
  // Has to come before the read is started, so that its call meets the failure.
  spoil({ procedure: 'nutrition.analyzeMealPhoto', effect: { kind: 'fail', status: 500, code: 'INTERNAL' } });
  const uri = folder('cache', 'Camera').write('shot.jpg', btoa('shot'));
  await act(() => startMealPhotoRead(stageCapturedMealPhotos([{ uri, temporaryFile: true }])));
  await waitFor(() => expect(result.current.flow.phase).toBe('failed'));
  // A failed read still counts as a meal under way; it is the closing that must empty the list.
  expect(mealsUnderWay.all()).toHaveLength(1);
  // No confirmation has to be answered here, since a failed phase holds no work and is discarded
  // at once.
  await act(() => result.current.requestClose());
  expect(getMealPhotoFlow().phase).toBe('idle');
  expect(mealsUnderWay.all()).toEqual([]);
});

test('a food that was none of the meal does not keep it from being saved', async () => {
  const result = await openReview();
  // With revisions made to fail, the result has to come from the corrections held in the flow.
  spoil({
    procedure: 'nutrition.reviseMealPhotoDraft',
    effect: { kind: 'fail', status: 500, code: 'INTERNAL' },
  });
  const unknown = sampleReadingItem({ id: 'stew', grams: null, kcal: null, per100g: null });
  // The only option carries a factor of 0, which means that none of the stew was eaten.
  const questions = [
    sampleQuestion({ targetItemId: 'stew', amountScope: 'item', amountFactors: { כלום: 0 } }),
  ];
  const reading = sampleReading({ items: [sampleReadingItem(), unknown], questions });
  await act(() => void resumeMealPhotoReview(reading));
  await act(() => settleMealPhotoClarify(false));
  // The stew has neither an amount nor values, so its energy is null: that withholds the total and
  // makes it the incomplete food.
  await waitFor(() => expect(result.current).toMatchObject({ canSave: false, incomplete: { id: 'stew' } }));
  // The factor of 0 takes the stew out of the foods eaten, so its unknown energy no longer matters
  // and the other food alone makes up the total.
  await act(() => result.current.onAnswer('portion', 'כלום'));
  expect(result.current).toMatchObject({ canSave: true, incomplete: undefined });
});

test('of a food without values another one is asked for', async () => {
  const result = await openReview();
  // The amount is known and the values are not, which is the case that lacksValues tells apart
  // from a missing amount.
  const unknown = sampleReadingItem({ id: 'stew', grams: 200, kcal: null, per100g: null });
  await act(() => void resumeMealPhotoReview(sampleReading({ items: [unknown], questions: [] })));
  expect(result.current.incomplete && result.current.lacksValues(result.current.incomplete)).toBe(true);
  const { per100g } = sampleReadingItem();
  if (!per100g) throw new Error('the sample has no values');
  // The pin brings values per 100 g, and the 200 g of the reading still stand, so the energy can
  // now be worked out.
  await act(() => result.current.onPin('stew', { foodId: 'goulash', label: 'גולש', per100g }));
  expect(result.current).toMatchObject({ canSave: true, incomplete: undefined });
});

/**
 * The draft is marked as waiting before it is fetched through the API, and the reading resumed is
 * the one that the service returned. A later save therefore concerns a draft that the service
 * knows.
 */
async function openDraft() {
  const trainee = traineeWith('joined');
  const { wrapper, session } = await openApp(trainee);
  const { result } = await renderHook(useMealPhotoReview, { wrapper });
  const { nutrition } = session().api;
  const draft = draftOfSentence(trainee, 'ביצה');
  draft.waits = true;
  const pending = await nutrition.pendingMeal({ draftId: draft.id });
  if (!pending) throw new Error('nothing waits');
  await act(() => void resumeMealPhotoReview(pending.reading));
  return { trainee, result };
}

test('what is changed after a save that was heard, but not answered, is saved as well', async () => {
  const { trainee, result } = await openDraft();
  // The report gets through and only its answer is lost, so the app sees a failed save of a meal
  // that the service has already taken.
  spoil({ procedure: 'nutrition.reportMealPhoto', effect: { kind: 'loseAnswer' }, times: 4 });
  await act(() => result.current.save());
  expect(getMealPhotoFlow()).toMatchObject({ phase: 'review', saveFailed: true });
  await act(() => result.current.onGrams(result.current.items[0]?.id ?? '', 90));
  await act(() => result.current.save());
  // Expects exactly one meal with one food: the second save has to bring the 90 g into the meal
  // already taken, not add another beside it.
  expect(trainee.meals.map(({ meal }) => meal.items)).toEqual([[expect.objectContaining({ grams: 90 })]]);
});

test('a name that is too long is cut, and the meal saved', async () => {
  const { trainee, result } = await openDraft();
  // Six characters, the blank included, forty times over make a name of 240.
  await act(() => result.current.onName('תבשיל '.repeat(40)));
  await act(() => result.current.save());
  // The name must end on the word's last letter, so a cut that left a blank at the end would fail.
  // The pattern says nothing about the length.
  expect(trainee.meals.map(({ meal }) => meal.name)).toEqual([expect.stringMatching(/^תבשיל.*ל$/)]);
});
