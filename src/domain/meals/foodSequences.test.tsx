/*
 * Plays random sequences of deeds on a phone against the service's own code, over a line that is
 * spoiled and mended on the way, and keeps its own tally of what should have come of them. Each
 * deed acts through the app's hooks and enters its outcome in the tally by meal name. In the end
 * the line is mended, time passes until nothing is under way, and service, tally and the day shown
 * on the phone must agree. The deeds share the app, its hooks and the tally, so they run strictly
 * one after another.
 */
import { act, renderHook } from '@testing-library/react-native';
import { randomUUID } from '@/platform/crypto';
import { folder } from '@/platform/files';
import { foodDayNow } from '@/session/days/foodDayNow';
import { queryKeys } from '@/session/query/queryKeys';
import { useSessionObject } from '@/session/sessionObject';
import { moment, pass, until } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { settleJobs } from '../../../service/areas/nutrition/background';
import { mealsOfDay, replaceMeal } from '../../../service/areas/nutrition/ledger';
import type { LoggedMeal } from '../../../service/areas/nutrition/records';
import type { Effect } from '../../../service/switches';
import { useAddMealAgain } from './favourites/useAddMealAgain';
import { closeMealPhotoFlow, getMealPhotoFlow, startMealPhotoRead } from './flow/mealPhotoFlow';
import { stageCapturedMealPhotos } from './photos/stagedPhotos';
import { mealPhotoReader } from './reading/mealPhotoReader';
import { useConsumeRecipe } from './recipes/useConsumeRecipe';
import { useTodaySuggestions } from './recipes/useMealDiscovery';
import { mealSender } from './underWay/mealSender';
import { mealsUnderWay } from './underWay/mealsUnderWay';
import { useMealTextSend } from './underWay/useMealTextSend';
import { useLoggedMealWrites } from './useLoggedMealWrites';
import { useNutritionDay } from './useNutritionDay';

jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/blurhash', () => ({ blurhashOf: async () => null }));
jest.mock('@/platform/imageEditor', () => jest.requireActual('@/testing/samePictures'));

/**
 * Each sequence is a test of its own, with its number as the seed.
 */
const SEQUENCES = 8;
const STEPS = 12;
/** By then the phone has sent whatever it would. */
const SETTLED_MS = 200_000;

/**
 * After a lost answer the phone can't tell whether its deed was done, so a repeat must not do it
 * twice.
 */
const LINES: (Partial<Parameters<typeof spoil>[0]> & { effect: Effect })[] = [
  { effect: { kind: 'loseAnswer' }, every: 2 },
  { effect: { kind: 'drop' } },
  { effect: { kind: 'drop' }, every: 3 },
  { effect: { kind: 'fail', status: 503, code: 'HTTP_503' }, times: 3 },
  { effect: { kind: 'delay', ms: 12_000 }, times: 3 },
];

beforeAll(() => {
  let files = 0;
  // Numbered, so that two files never get the same address.
  URL.createObjectURL = () => `blob:${++files}`;
  URL.revokeObjectURL = () => {};
});

beforeEach(() => {
  // What goes wrong on the way is told there.
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
});

async function inHand(app: OpenedApp) {
  const { result } = await renderHook(
    () => {
      // Mounted for its work alone; the result isn't needed.
      useSessionObject(mealSender);
      return {
        reader: useSessionObject(mealPhotoReader),
        composer: useMealTextSend(),
        day: useNutritionDay().data,
        ideas: useTodaySuggestions().data?.recipes,
        ...useConsumeRecipe(),
        ...useAddMealAgain(),
        ...useLoggedMealWrites(),
      };
    },
    { wrapper: app.wrapper },
  );
  return result;
}

test.each(Array.from({ length: SEQUENCES }, (_, seed) => seed + 1))(
  'whatever is told of food, phone and service agree in the end (%i)',
  async (seed) => {
    // The same seed draws the same numbers again, which makes a failing sequence repeatable.
    const random = seeded(seed * 7919);
    // An empty list gives undefined in spite of the cast, hence the checks after each pick.
    const pick = <One,>(list: readonly One[]) => list[Math.floor(random() * list.length)] as One;
    const trainee = traineeWith('joined', 'mealsToday');
    let app = await openApp(trainee);
    let hands = await inHand(app);
    await until(() => hands.current.day !== undefined && hands.current.ideas !== undefined);

    /** By name, how many of a meal there are. */
    const told = new Map(trainee.meals.map(({ meal }) => [meal.name, 1]));
    const add = (name: string, by: number) => told.set(name, by + (told.get(name) ?? 0));
    // Both a rejection and an answer of false count as not done.
    const answered = (write: Promise<unknown>) =>
      write.then(
        (answer) => answer !== false,
        () => false,
      );
    /** Presses until the phone says that it was done, once there is a line. */
    async function insist(press: () => Promise<unknown>) {
      // Presses at most twice, the second time over a mended line. The first press may have
      // reached the service even though it seemed to fail, but the tally counts the deed once, so
      // a repeat that logs a second meal fails the test.
      let isDone = false;
      await act(async () => {
        isDone = await answered(press());
      });
      if (isDone) return;
      mend();
      await act(async () => {
        isDone = await answered(press());
      });
      expect(isDone).toBe(true);
    }
    // Stands on both sides of the comparisons at the end, so that a failure prints the deeds that
    // led to it.
    const log: string[] = [];
    // Holds the service's records rather than ids, so the end looks at whatever meal each record
    // has by then.
    const corrected = new Set<LoggedMeal>();
    // Meals with an optimistic id are left out, since the deeds look a meal up at the service by
    // its id.
    const shown = () => (hands.current.day?.meals ?? []).filter(({ id }) => !id.startsWith('optimistic'));

    const deeds: Record<string, (step: number) => Promise<void>> = {
      async sentence(step) {
        await act(() => hands.current.composer.type(`מנה ${step}`));
        // The sending isn't awaited: the next deed may begin while the sentence is still under
        // way, and the tally counts it already.
        await act(() => void hands.current.composer.send());
        add(`מנה ${step}`, 1);
      },
      /** Whoever has no patience leaves the camera. */
      async photo(step) {
        // Seed and step make the content of each picture different.
        const uri = folder('cache', 'Camera').write(`${step}.jpg`, btoa(`${seed} ${step}`));
        const shots = [{ uri, temporaryFile: true, mimeType: 'image/jpeg' }];
        await act(() => startMealPhotoRead(stageCapturedMealPhotos(shots)));
        const phase = () => getMealPhotoFlow().phase;
        while (phase() === 'reading') await pass(Math.ceil(2000 * random()));
        // About half the time a save is waited out; otherwise the flow is closed over it, and the
        // save goes on without it.
        if (random() < 0.5) while (phase() === 'saving') await pass(500);
        await act(() => {
          if (phase() === 'failed' || phase() === 'review') hands.current.reader.sendLater();
          else closeMealPhotoFlow();
        });
        // Handed over for later or closed during its save, the photo has to end as exactly one
        // meal.
        add('עוף, אורז וסלט', 1);
      },
      async recipe() {
        const idea = pick(hands.current.ideas ?? []);
        if (!idea) return;
        const { recipeId, recipeVersionId, nameHe: name, nutrition } = idea;
        // An answer other than 'logged' still counts as done for insist, but then there is no meal
        // to tally.
        let isLoggable = true;
        await insist(async () => {
          const meal = { recipeId, recipeVersionId, optimistic: { name, nutrition } };
          isLoggable = (await hands.current.consume(meal)).status === 'logged';
        });
        if (isLoggable) add(name, 1);
      },
      async again() {
        const meal = pick(shown());
        // The phone may still show a meal that the service has since replaced or deleted; such a
        // one is passed over.
        if (!meal || !trainee.meals.some((one) => one.meal.id === meal.id)) return;
        await insist(() => hands.current.add({ kind: 'meal', mealId: meal.id }));
        add(meal.name, 1);
      },
      /** The app is closed over it at once, wherever it got to. */
      async closedOver() {
        const { ideas, consume, add: eatAgain, correctMeal, deleteMeal } = hands.current;
        const idea = pick(ideas ?? []);
        const meal = pick(shown().filter(({ items }) => items.length > 0));
        const logged = trainee.meals.find((one) => one.meal.id === meal?.id);
        if (!idea || !meal || !logged) return;
        const { recipeId, recipeVersionId, nameHe } = idea;
        const { id: mealId, name } = meal;
        const presses: [() => Promise<unknown>, () => void][] = [
          [() => consume({ recipeId, recipeVersionId }), () => add(nameHe, 1)],
          [() => eatAgain({ kind: 'meal', mealId }), () => add(name, 1)],
          [() => deleteMeal(mealId), () => add(name, -1)],
        ];
        // A record is corrected once at most, because the end expects exactly one banana in it.
        if (!corrected.has(logged)) {
          const said = { mealId, requestId: randomUUID(), sentence: 'ועוד 70 גרם בננה' };
          // Else it would be called after its foods.
          presses.push([
            () => correctMeal(said),
            () => corrected.add(Object.assign(logged, { isNamed: true })),
          ]);
        }
        const [press, tell] = pick(presses);
        // Tallied before the press, as the app may close before any answer comes: the deed has to
        // be carried through all the same.
        tell();
        // Neither awaited nor allowed to reject loudly, since the restart cuts it off within about
        // a second.
        await act(() => void press().catch(() => {}));
        await pass(Math.ceil(1000 * random()));
        await deeds.restart?.(0);
        // There is a line again.
        await pass(5000);
      },
      async amount() {
        const meal = pick(shown().filter(({ items }) => items.length > 0));
        const logged = trainee.meals.find((one) => one.meal.id === meal?.id);
        const itemId = meal?.items[0]?.id;
        if (!meal || !logged || !itemId) return;
        // From 20 to 319 grams.
        const grams = 20 + Math.floor(random() * 300);
        await insist(() => hands.current.updateMeal({ mealId: meal.id, items: [{ itemId, grams }] }));
        // Read from the service's record, so this checks what was stored and not what the phone
        // shows.
        expect(logged.meal.items[0]?.grams).toBe(grams);
      },
      async deletion() {
        const meal = pick(shown());
        if (!meal || !trainee.meals.some((one) => one.meal.id === meal.id)) return;
        await insist(() => hands.current.deleteMeal(meal.id));
        add(meal.name, -1);
      },
      async anotherPhone() {
        const logged = pick(trainee.meals);
        // Nothing goes into the tally, because the meal must still be there once under its name.
        if (logged) replaceMeal(trainee, logged.meal.id, {});
      },
      async restart() {
        await moment();
        app = await app.restart();
        mend();
        await app.arrive();
        // The old hooks belong to the app that was closed; later deeds need those of the new one.
        hands = await inHand(app);
      },
      // Thirteen hours can carry the sequence into another day, so the last check asks for the day
      // it is by then.
      night: () => pass(13 * 3_600_000),
      wait: () => pass(Math.ceil(random() * 40_000)),
      mend: async () => mend(),
      async line() {
        mend();
        spoil(pick(LINES));
      },
    };
    const names = Object.keys(deeds);
    for (let step = 0; step < STEPS; step += 1) {
      // With thirteen deeds and three extra entries, a spoiled line comes up in 3 of 16 draws and
      // a sentence in 2 of 16.
      const name = pick([...names, 'sentence', 'line', 'line']);
      log.push(name);
      await deeds[name]?.(step);
    }
    // Whatever is still waiting can get through from here on.
    mend();
    await pass(SETTLED_MS);
    await until(() => mealsUnderWay.all().length === 0);
    await pass(2000);
    // The service's background jobs finish before the refetch, else the phone could show a day
    // that they change afterwards.
    settleJobs(trainee);
    await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.nutritionRoot }));

    const at = (name: string) => trainee.meals.filter(({ meal }) => meal.name === name).length;
    // A name whose meals were all deleted stays in the tally with 0, so a meal that comes back is
    // noticed.
    expect([log, [...told.keys()].map((name) => [name, at(name)])]).toEqual([log, [...told]]);
    for (const { meal } of corrected) {
      expect([log, meal.items.filter(({ name }) => name === 'בננה').length]).toEqual([log, 1]);
    }
    // Sorted, because which meals are shown matters here and not their order.
    const held = mealsOfDay(trainee, foodDayNow(app.queryClient));
    expect(hands.current.day?.meals.map(({ id }) => id).sort()).toEqual(held.map(({ id }) => id).sort());
  },
);
