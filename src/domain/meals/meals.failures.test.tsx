/*
 * Puts the writes around meals, favourites and food preferences through testEveryFailure, one
 * procedure to a case. A case gives the hook whose result is the hands, a press that uses them,
 * and held, which reads the outcome from the service's trainee to compare with done. The expected
 * values are counts and final amounts, so a write that took effect twice shows as clearly as one
 * that got lost. Since a press may be repeated, several look first at what an earlier one
 * achieved.
 */
import { act } from '@testing-library/react-native';
import { folder } from '@/platform/files';
import { useSessionObject } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { useSession } from '@/session/useSession';
import { testEveryFailure } from '@/testing/everyFailure';
import { settleJobs } from '../../../service/areas/nutrition/background';
import { removeMeal, replaceMeal } from '../../../service/areas/nutrition/ledger';
import type { Trainee } from '../../../service/trainee';
import { useAddMealAgain } from './favourites/useAddMealAgain';
import { useFavoriteMeals, useFavoriteMealWrites } from './favourites/useFavoriteMeals';
import { closeMealPhotoFlow, getMealPhotoFlow, startMealPhotoRead } from './flow/mealPhotoFlow';
import { stageCapturedMealPhotos } from './photos/stagedPhotos';
import { mealPhotoReader } from './reading/mealPhotoReader';
import { useConsumeRecipe } from './recipes/useConsumeRecipe';
import {
  useAddFoodPreference,
  useFoodPreferences,
  useRemoveFoodPreference,
} from './recipes/useFoodPreferences';
import { useTodaySuggestions } from './recipes/useMealDiscovery';
import { mealSender } from './underWay/mealSender';
import { useMealTextSend } from './underWay/useMealTextSend';
import { useLoggedMealWrites } from './useLoggedMealWrites';
import { useNutritionDay } from './useNutritionDay';

jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/blurhash', () => ({ blurhashOf: async () => null }));
jest.mock('@/platform/imageEditor', () => jest.requireActual('@/testing/samePictures'));

beforeAll(() => {
  URL.createObjectURL = () => 'blob:plate';
  URL.revokeObjectURL = () => {};
});
// The flow lives outside the rendered hooks, so it would outlast a test. One left in review would
// make the next photo press save the old flow instead of taking a new shot.
afterEach(() => act(closeMealPhotoFlow));

function useDay() {
  useSessionObject(mealSender);
  return { day: useNutritionDay().data, ...useLoggedMealWrites() };
}
type Day = ReturnType<typeof useDay>;

/** The plate of today, as the phone shows it and as the service holds it. */
function plateOf({ day }: Pick<Day, 'day'>) {
  // Looked up at each press rather than kept, because the service may replace a meal by one with
  // another id.
  const plate = day?.meals.find(({ items }) => items.length > 0);
  if (!plate) throw new Error('no plate was seeded');
  return { mealId: plate.id, itemId: plate.items[0]?.id ?? '' };
}
/**
 * Chooses as plateOf does, the first meal with foods, so that both sides speak of the same one.
 */
const heldPlate = ({ meals }: Trainee) => meals.find(({ meal }) => meal.items.length > 0)?.meal;

const ofToday = {
  seeds: ['joined' as const, 'mealsToday' as const],
  useHands: useDay,
  // Until the day has arrived plateOf would throw, so no press may come before.
  isReady: ({ day }: Pick<Day, 'day'>) => day !== undefined,
};
/** Its page says so once the service has answered. */
const isForgotten = true;

testEveryFailure('the amount of a food', {
  ...ofToday,
  procedure: 'nutrition.updateMeal',
  // The grams are an amount and not a difference: 71 sent twice is still 71.
  press(hands) {
    const { mealId, itemId } = plateOf(hands);
    return hands.updateMeal({ mealId, items: [{ itemId, grams: 71 }] });
  },
  held: (trainee) => heldPlate(trainee)?.items[0]?.grams,
  done: 71,
  isForgotten,
  elsewhere: {
    // Changes only the name, so the amount from the press must still come out as 71.
    act: (trainee) => replaceMeal(trainee, heldPlate(trainee)?.id ?? '', { name: 'אחרת' }),
    done: 71,
  },
});

testEveryFailure('the share of a meal that was eaten', {
  ...ofToday,
  procedure: 'nutrition.updateMeal',
  press: (hands) => hands.updateMeal({ mealId: plateOf(hands).mealId, items: [], portionEaten: 0.5 }),
  // The share shows in the grams of the first food. Halved once they are 75; a second halving
  // would leave 37.5.
  held: (trainee) => heldPlate(trainee)?.items[0]?.grams,
  done: 75,
  isForgotten,
});

testEveryFailure('how a meal was', {
  ...ofToday,
  procedure: 'nutrition.setMealAftermath',
  press: (hands) => hands.setAftermath({ mealId: plateOf(hands).mealId, rating: 'loved' }),
  held: (trainee) => heldPlate(trainee)?.aftermath?.rating,
  done: 'loved',
  isForgotten,
});

testEveryFailure('a sentence that corrects a meal', {
  ...ofToday,
  procedure: 'nutrition.correctMeal',
  press(hands) {
    // The same id goes with each press, so a repeated sentence can be recognised as one request.
    const requestId = '6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c11';
    return hands.correctMeal({ mealId: plateOf(hands).mealId, requestId, sentence: 'ועוד 100 גרם בננה' });
  },
  // Counts instead of asking whether there is one: a sentence applied twice would give 2.
  held: (trainee) => heldPlate(trainee)?.items.filter(({ name }) => name === 'בננה').length,
  done: 1,
});

testEveryFailure('a meal that is deleted', {
  ...ofToday,
  procedure: 'nutrition.deleteMeal',
  // Whoever sees that it has gone doesn't press again.
  press: (hands) => hands.day?.meals.length === 2 || hands.deleteMeal(plateOf(hands).mealId),
  held: ({ meals }) => meals.length,
  done: 2,
});

testEveryFailure('a meal that is eaten again', {
  ...ofToday,
  procedure: 'nutrition.relogMeal',
  useHands: () => ({ ...useDay(), ...useAddMealAgain() }),
  press: (hands) => hands.add({ kind: 'meal', mealId: plateOf(hands).mealId }),
  // Three seeded meals and the new one make 4; a repeat that counted twice would make 5.
  held: ({ meals }) => meals.length,
  done: 4,
  elsewhere: {
    // With the original gone, 3 - 1 + 1 leaves 3. The void drops what removeMeal returns.
    act: (trainee) => void removeMeal(trainee, heldPlate(trainee)?.id ?? ''),
    done: 3,
  },
});

testEveryFailure('a recipe that was eaten', {
  procedure: 'mealDiscovery.consume',
  seeds: ['joined'],
  useHands() {
    useSessionObject(mealSender);
    return { ...useConsumeRecipe(), ideas: useTodaySuggestions().data?.recipes };
  },
  // The recipe's ids come from today's suggestions, so the press waits for them.
  isReady: ({ ideas }) => ideas !== undefined,
  press({ consume, ideas = [] }) {
    const { recipeId = '', recipeVersionId = '' } = ideas[0] ?? {};
    return consume({ recipeId, recipeVersionId });
  },
  // No meals are seeded here, so the eaten recipe is the only one.
  held: ({ meals }) => meals.length,
  done: 1,
});

testEveryFailure('a meal that is told in a sentence', {
  procedure: 'nutrition.enqueueMeal',
  seeds: ['joined'],
  useHands() {
    useSessionObject(mealSender);
    return useMealTextSend();
  },
  // Both functions come from the same render, so send has to find the sentence without waiting for
  // another one.
  press({ type, send }) {
    type('ביצה');
    return send();
  },
  // The sentence is held as a job first, so jobs are counted and not meals.
  held: ({ nutrition }) => nutrition.jobs.length,
  done: 1,
});

testEveryFailure('a meal that is photographed', {
  procedure: 'nutrition.reportMealPhoto',
  seeds: ['joined'],
  useHands() {
    useSessionObject(mealSender);
    return useSessionObject(mealPhotoReader);
  },
  // One press covers the whole way from shot to saved meal. If an earlier one ended in review, the
  // shot is already read and only the saving is tried again; null from save means that it failed.
  async press({ save }) {
    if (getMealPhotoFlow().phase === 'review') return (await save()) !== null;
    // Lies where the camera leaves its files and is marked temporary, so staging treats it like a
    // real shot.
    const uri = folder('cache', 'Camera').write('plate.jpg', btoa('plate'));
    startMealPhotoRead(stageCapturedMealPhotos([{ uri, temporaryFile: true, mimeType: 'image/jpeg' }]));
    // It saves itself.
    while (['reading', 'saving'].includes(getMealPhotoFlow().phase)) {
      // The phase is asked for anew every half second, until it is neither reading nor saving. Any
      // end but landed counts as not done.
      await new Promise((later) => setTimeout(later, 500));
    }
    return getMealPhotoFlow().phase === 'landed';
  },
  held(trainee) {
    // Settles the jobs before counting, so that a meal still waiting in one isn't missed.
    settleJobs(trainee);
    return trainee.meals.length;
  },
  done: 1,
});

/**
 * Adds the plain api to the hooks, for a press that needs the service's present list and not the
 * rendered one.
 */
const useFavourites = () => ({
  ...useDay(),
  ...useFavoriteMealWrites(),
  list: useFavoriteMeals().data,
  api: useSession().api,
});
const favourites = {
  ...ofToday,
  useHands: useFavourites,
  // The list must be there as well: the removal decides by it whether a favourite has to be saved
  // first.
  isReady: ({ day, list }: ReturnType<typeof useFavourites>) => day !== undefined && list !== undefined,
  isForgotten,
};
/** They tell by themselves how it went. */
const isToldDone = () => shell.get().toastTone !== 'failure';

testEveryFailure('a favourite', {
  ...favourites,
  procedure: 'nutrition.saveFavoriteMeal',
  // What save resolves to is ignored; the tone of the toast decides.
  press: (hands) => hands.save(plateOf(hands).mealId).then(isToldDone),
  held: ({ nutrition }) => nutrition.favorites.length,
  done: 1,
  elsewhere: {
    // Replaces the meal without changing anything in it. The favourite must still be kept, and
    // once.
    act: (trainee) => replaceMeal(trainee, heldPlate(trainee)?.id ?? '', {}),
    done: 1,
  },
});

testEveryFailure('a favourite that is one no more', {
  ...favourites,
  procedure: 'nutrition.removeFavoriteMeal',
  async press(hands) {
    // No favourite is seeded, so one is made first. A later press that finds one in the list goes
    // straight to removing it.
    if (hands.list?.saved.length === 0) await hands.save(plateOf(hands).mealId);
    // The rendered list is older than the save above, so the favourite's id is asked of the
    // service.
    const { saved } = await hands.api.nutrition.favoriteMeals({});
    await hands.remove(saved[0]?.id ?? '');
    return isToldDone();
  },
  held: ({ nutrition }) => nutrition.favorites.length,
  done: 0,
});

const usePreferences = () => ({
  list: useFoodPreferences().data,
  add: useAddFoodPreference(),
  remove: useRemoveFoodPreference(),
});
/**
 * The same object adds and removes, so both calls mean the same food. The const assertion keeps
 * its words as literal types.
 */
const FISH = { kind: 'dislike', labelHe: 'דגים', strength: 'hate' } as const;
const preferences = {
  seeds: ['joined' as const],
  useHands: usePreferences,
  isReady: ({ list }: ReturnType<typeof usePreferences>) => list !== undefined,
  // Gives the labels in a list, so a food that was added twice would appear twice.
  held: ({ foodPreferences }: Trainee) => foodPreferences.map(({ labelHe }) => labelHe),
  isForgotten,
};

testEveryFailure('a food that is never eaten', {
  ...preferences,
  procedure: 'profile.foodPreferenceAdd',
  press: ({ add }) => add.mutateAsync(FISH),
  done: [FISH.labelHe],
});

testEveryFailure('a food that is eaten again after all', {
  ...preferences,
  procedure: 'profile.foodPreferenceRemove',
  async press({ add, remove, list }) {
    // Adds the food only if the list is empty, so a repeated press doesn't add it again before
    // removing it.
    if (list?.items.length === 0) await add.mutateAsync(FISH);
    await remove.mutateAsync(FISH);
  },
  done: [],
});
