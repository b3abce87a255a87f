/*
 * Sends meals from the app to the service over faulty connections and checks that each ends up in
 * the trainee's records as often as it was told. A test opens an app for a trainee, sets a fault
 * with `spoil`, tells a meal by sentence or photo, and lifts the fault with `mend` or lets it run
 * out. `mealsUnderWay` is what the app still has to bring to the service, so waiting for it to
 * empty comes before `trainee.meals` is judged. The photo flow and the working folder are shared
 * by the whole module and are read directly, not through a hook.
 */
import { onlineManager } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { randomUUID } from '@/platform/crypto';
import { folder } from '@/platform/files';
import { dayClock } from '@/session/days/dayClock';
import { foodDayNow } from '@/session/days/foodDayNow';
import { queryKeys } from '@/session/query/queryKeys';
import { useSessionObject } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { pass, until } from '@/testing/pass';
import { sampleMeal } from '@/testing/sampleMeals';
import { seeded } from '@/testing/seeded';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { settleJobs } from '../../../service/areas/nutrition/background';
import { commitDraft } from '../../../service/areas/nutrition/drafts';
import { logMeal, mealsOfDay } from '../../../service/areas/nutrition/ledger';
import { draftOfPhotos } from '../../../service/areas/nutrition/photoReading';
import { answerPhoto } from '../../../service/areas/nutrition/photos';
import type { LoggedMeal } from '../../../service/areas/nutrition/records';
import { clock } from '../../../service/clock';
import type { Effect } from '../../../service/switches';
import type { Trainee } from '../../../service/trainee';
import {
  closeMealPhotoFlow,
  getMealPhotoFlow,
  retryMealPhotoRead,
  settleMealPhotoClarify,
  startMealPhotoRead,
  updateMealPhotoCorrections,
} from './flow/mealPhotoFlow';
import { stageCapturedMealPhotos } from './photos/stagedPhotos';
import { mealPhotoReader } from './reading/mealPhotoReader';
import { mealSender } from './underWay/mealSender';
import { mealsUnderWay } from './underWay/mealsUnderWay';
import { useBackgroundMeals } from './underWay/useBackgroundMeals';
import { useMealTextSend } from './underWay/useMealTextSend';
import { useLoggedMealWrites } from './useLoggedMealWrites';
import { useNutritionDay } from './useNutritionDay';

// The web variants take the place of the native modules, so `folder` can be written to and listed
// here.
jest.mock('@/platform/files', () => jest.requireActual('@/platform/files.web'));
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));
jest.mock('@/platform/blurhash', () => ({ blurhashOf: async () => null }));
jest.mock('@/platform/imageEditor', () => jest.requireActual('@/testing/samePictures'));

const DAY_MS = 86_400_000;
const MEALS = 200;
/**
 * Every third meal, from 0 on, is a photo and the rest are sentences: 0, 3, 6 up to 198 make 67
 * photos, which leaves 133 sentences.
 */
const isSentence = (meal: number) => meal % 3 > 0;

beforeEach(() => {
  // What goes wrong on the way is told there.
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
});

beforeAll(() => {
  // Counting up gives every blob an address of its own, `blob:1`, `blob:2`, so two pictures can't
  // be taken for one another. Nothing is held behind them, so revoking has nothing to free.
  let files = 0;
  URL.createObjectURL = () => `blob:${++files}`;
  URL.revokeObjectURL = () => {};
});

/** By then the app has sent a meal as often as it does by itself. */
const GIVEN_UP_MS = 20_000;

/** What the trainee has eaten, once the service has read all that it was told. */
async function mealsOf(trainee: Trainee) {
  // Calls that are still on their way get time to arrive first, as `settleJobs` can only work
  // through what the service has been told. The result is the service's own list, not a copy.
  await pass(2000);
  settleJobs(trainee);
  return trainee.meals;
}

/**
 * Mounts the photo reader, the meal sender and the composer in one session. It returns the live
 * `result`, so `current` has to be read anew after each step, and it must be called again after a
 * restart, because the old hook belongs to the old app.
 */
async function inHand(app: OpenedApp) {
  // A restart on a bad line can leave the session unrestored. A fault that hits every call would
  // keep this loop going, so such a fault is mended before this is called, or confined to one
  // procedure.
  while (app.session().state.status !== 'authenticated') await act(() => app.session().retryRestore());
  const { result } = await renderHook(
    () => {
      useSessionObject(mealPhotoReader);
      useSessionObject(mealSender);
      return useMealTextSend();
    },
    { wrapper: app.wrapper },
  );
  return result;
}

/**
 * The picture's content is its own name, which lets a test recognise it at the service later.
 * `btoa` takes Latin-1 only, so a Hebrew name would throw here.
 */
const photograph = (picture: string, note?: string) => {
  const uri = folder('cache', 'Camera').write(`${picture}.jpg`, btoa(picture));
  startMealPhotoRead(stageCapturedMealPhotos([{ uri, temporaryFile: true, mimeType: 'image/jpeg' }]), {
    note,
  });
};

test('200 meals over a connection that loses every third answer, in an app that is killed now and then', async () => {
  // A fixed seed repeats the same run each time. One more or one fewer draw shifts every draw
  // after it.
  const random = seeded(7);
  const trainee = traineeWith('joined');
  let app = await openApp(trainee);
  spoil({ effect: { kind: 'delay', ms: 500 } });
  // With a lost answer the service has acted and the app can't know it. Sending again is then
  // right only if the service recognises the repeat.
  spoil({ effect: { kind: 'loseAnswer' }, every: 3 });
  let composer = await inHand(app);

  // Judges by what the trainee sees, not by the service's records: a sentence is through once the
  // composer is empty and idle, a photo once its flow has landed.
  const isLogged = (meal: number) =>
    isSentence(meal)
      ? composer.current.sentence === '' && !composer.current.sending
      : getMealPhotoFlow().phase === 'landed';

  for (let meal = 0; meal < MEALS; meal += 1) {
    if (isSentence(meal)) {
      await act(() => composer.current.type(`מנה ${meal}`));
      await act(() => void composer.current.send());
    } else await act(() => photograph(`picture ${meal}`));

    // Four in ten apps are killed, after 1 to 15 rounds of waiting. Draws of 0.2 and 0.5 give
    // `ceil(7.5)`, so the restart comes in round 8 unless the meal gets through before; a first
    // draw of 0.7 gives no restart.
    const lifetime = random() < 0.4 ? Math.ceil(random() * 15) : Number.POSITIVE_INFINITY;
    for (let age = 0; !isLogged(meal); age += 1) {
      if (age >= lifetime) {
        app = await app.restart();
        composer = await inHand(app);
        // The meal isn't waited for or sent again by hand after a restart. The new app has to
        // finish it from what was kept, while the next meals are already being told.
        break;
      }
      await pass(Math.ceil(2000 * random()));
      // These two lines are the trainee's part: trying a failed photo again and sending a sentence
      // that has come back to the composer.
      if (getMealPhotoFlow().phase === 'failed') await act(() => retryMealPhotoRead());
      if (composer.current.sentence) await act(() => void composer.current.send());
    }
    // Closes the page also when a restart cut the wait short, so the next photo starts from a
    // closed flow.
    await act(closeMealPhotoFlow);
  }
  // Whatever restarts left behind can only be counted on to arrive once answers stop getting lost.
  mend();
  await until(() => mealsUnderWay.all().length === 0);

  const photos = await Promise.all(
    (await mealsOf(trainee)).map(async ({ meal, pictures }) => {
      // A meal with a picture is told by the picture's text, such as `picture 3`, since its name
      // comes from the reading. A sentence is told by its name.
      const [picture] = pictures ?? [];
      if (!picture) return meal.name;
      const photo = await answerPhoto(new Request(`https://photos.test/photos/${picture.read}`));
      return photo.text();
    }),
  );
  const expected = Array.from({ length: MEALS }, (_, meal) =>
    isSentence(meal) ? `מנה ${meal}` : `picture ${meal}`,
  );
  // Meals may arrive in any order, so both sides are sorted. Comparing whole lists finds a lost
  // meal as well as a doubled one: a second `picture 3` would make 201 entries.
  expect(photos.sort()).toEqual(expected.sort());
  // The working copies of the photos must go once their meals are logged, or they would pile up
  // over the runs.
  expect(folder('cache', 'meal-photo-working-v2').files()).toEqual([]);
});

test('meals that are changed and deleted over a bad line are what the trainee was told', async () => {
  const random = seeded(11);
  // Gives undefined for an empty list, which is why the callers have a fallback or throw.
  const pick = <One,>(list: readonly One[]) => list[Math.floor(random() * list.length)];
  const trainee = traineeWith('trained', 'mealsToday');
  const app = await openApp(trainee);
  const today = foodDayNow(app.queryClient);
  // Dates are written year first, so comparing them as text compares them as days. The last
  // earlier meal in the service's list decides which past day is watched beside today.
  const past = trainee.meals.findLast(({ localDate }) => localDate < today)?.localDate ?? '';
  const { result } = await renderHook(
    () => ({ writes: useLoggedMealWrites(), days: [useNutritionDay(), useNutritionDay(past)] as const }),
    { wrapper: app.wrapper },
  );
  const shown = () => result.current.days.map(({ data }) => data?.meals ?? []);
  // Both days must be loaded before the first round, or it would pick from half of the meals.
  await until(() => shown().every((meals) => meals.length > 0));

  /** By meal: whether it is there, and how much of its first food. Null where a failure leaves that open. */
  const told = new Map<LoggedMeal, { isThere: boolean | null; grams: number | null }>();
  for (let round = 0; round < 30; round += 1) {
    // Told for a day that is over, each stands at its noon.
    if (round % 3 === 0) logMeal(trainee, past, { ...sampleMeal(), id: randomUUID(), name: `מנה ${round}` });
    // Two calls of `updateMeal` are spoiled in each round, either before the service hears them or
    // after. Deletions aren't touched by this fault.
    spoil({
      procedure: 'nutrition.updateMeal',
      effect: { kind: pick(['loseAnswer', 'drop']) ?? 'drop' },
      times: 2,
    });
    const here = shown().flat();
    const under = (id: string) => trainee.meals.find(({ meal }) => meal.id === id);
    // The meal must be shown in the app and still stand at the service, and it needs a food whose
    // grams can be changed.
    const meal = pick(here.filter(({ id, items }) => items.length > 0 && under(id)));
    const logged = meal && under(meal.id);
    const itemId = meal?.items[0]?.id ?? '';
    if (!meal || !logged) throw new Error('no meal is left');
    await act(async () => {
      const { updateMeal, deleteMeal } = result.current.writes;
      // Both edits start without waiting for each other, with 54 and then 154 grams in round 4.
      // The entry that is written last stays in `told`, so this relies on the edits settling in
      // the order in which they were made.
      const edits = [50 + round, 150 + round].map((grams) =>
        updateMeal({ mealId: meal.id, items: [{ itemId, grams }] }).then(
          ({ status }) => told.set(logged, { isThere: true, grams: status === 'updated' ? grams : null }),
          () => told.set(logged, { isThere: true, grams: null }),
        ),
      );
      // About one round in five also deletes the meal while its edits are under way. Otherwise
      // this is `false`, which `Promise.all` takes as it is. A deletion that fails proves nothing
      // about the meal, hence the null.
      const deletion =
        random() < 0.2 &&
        deleteMeal(meal.id).then(
          () => told.set(logged, { isThere: false, grams: null }),
          () => told.set(logged, { isThere: null, grams: null }),
        );
      await Promise.all([...edits, deletion]);
    });
    // The line has to be mended before the refetch, so that the next round picks from lists that
    // match the service.
    mend();
    await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.nutritionRoot }));
  }
  // The key is the service's own record, so `includes` looks for that very object and `grams` is
  // read from it as it stands now. A null leaves its question out.
  for (const [logged, { isThere, grams }] of told) {
    if (isThere !== null) expect(trainee.meals.includes(logged)).toBe(isThere);
    if (grams !== null) expect(logged.meal.items[0]?.grams).toBe(grams);
  }
  const atService = (day: string) => mealsOfDay(trainee, day).map(({ id }) => id);
  // Both sides go today first, then the past day. Ids are sorted within a day because only
  // membership counts.
  expect(shown().map((meals) => meals.map(({ id }) => id).sort())).toEqual(
    [today, past].map((day) => atService(day).sort()),
  );
});

describe('a photo whose page was left while its meal was saved', () => {
  // The fault lies on the save alone, so the photo is still read. Closing only once the phase is
  // `saving` matters: any earlier, the test would be about leaving a read. Without `times` the
  // fault stays until the caller mends it.
  async function leftWhileSaving(effect: Effect, times?: number) {
    const trainee = traineeWith('joined');
    const app = await openApp(trainee);
    await inHand(app);
    spoil({ procedure: 'nutrition.reportMealPhoto', effect, times });
    await act(() => photograph('left'));
    await until(() => getMealPhotoFlow().phase === 'saving');
    await act(closeMealPhotoFlow);
    return { trainee, app };
  }

  test('is logged although the save never got through', async () => {
    // Four calls are dropped and the next one gets through, so no `mend` is needed. With the page
    // closed, the app has to go on sending by itself.
    const { trainee } = await leftWhileSaving({ kind: 'drop' }, 4);
    await until(() => mealsUnderWay.all().length === 0);
    expect(await mealsOf(trainee)).toHaveLength(1);
    expect(folder('cache', 'meal-photo-working-v2').files()).toEqual([]);
  });

  test('is logged by the next start when the app was closed meanwhile', async () => {
    // With silence the call gets no outcome at all, so the restart comes while the save is still
    // open.
    const { trainee, app } = await leftWhileSaving({ kind: 'silence' });
    mend();
    await inHand(await app.restart());
    await until(() => mealsUnderWay.all().length === 0);
    expect(await mealsOf(trainee)).toHaveLength(1);
  });
});

describe('a photo whose foods the trainee has corrected', () => {
  // What the corrections in `correct` must lead to, each food written as name and grams: two with
  // new amounts, one left as it was read, and no rice.
  const CORRECTED = { name: 'הצהריים שלי', foods: ['חזה עוף 75', 'סלט ירקות 100', 'עגבנייה 60'] };
  async function correct() {
    const trainee = traineeWith('joined');
    const app = await openApp(trainee);
    await inHand(app);
    // `inHand` gives out only the composer, so the reader is fetched by a hook of its own under
    // the same wrapper.
    const { result } = await renderHook(() => useSessionObject(mealPhotoReader), { wrapper: app.wrapper });
    // The photos without a note in these tests go on to `saving`. This one has a note and stops at
    // `review`, where its foods can be corrected.
    await act(() => photograph('corrected', 'בלי כמות'));
    await until(() => getMealPhotoFlow().phase === 'review');
    const grams = { chicken: 75, salad: 100 };
    const states = Object.entries(grams).map(([id, now]) => [id, { grams: now, removed: false }]);
    // The callback ignores the states that stood there before and gives the full set: chicken at
    // 75 g, salad at 100 g and rice taken out.
    await act(() =>
      updateMealPhotoCorrections(getMealPhotoFlow(), 'states', () => ({
        ...Object.fromEntries(states),
        rice: { grams: null, removed: true },
      })),
    );
    return { trainee, app, reader: result.current };
  }
  // Brings the service's meals into the shape of `CORRECTED`. As it returns all of them, a
  // comparison with a list of one also rules out a second meal.
  async function logged(trainee: Trainee) {
    await until(() => mealsUnderWay.all().length === 0);
    return (await mealsOf(trainee)).map(({ meal: { name, items } }) => ({
      name,
      foods: items.map((item) => `${item.name} ${item.grams}`),
    }));
  }

  test.each<[string, Effect]>([
    ['never got through', { kind: 'drop' }],
    ['was heard, but not answered', { kind: 'loseAnswer' }],
  ])('is logged like that though its page was left while a save %s', async (_, effect) => {
    const { trainee, reader } = await correct();
    spoil({ procedure: 'nutrition.reportMealPhoto', effect, times: 5 });
    // Not awaited, because the page is to be closed while the save is still struggling.
    await act(() => void reader.save(CORRECTED.name));
    await act(closeMealPhotoFlow);
    expect(await logged(trainee)).toEqual([CORRECTED]);
  });

  test('is logged like that by the next start when the app was closed over its save', async () => {
    const { trainee, app, reader } = await correct();
    spoil({ effect: { kind: 'drop' } });
    await act(() => void reader.save(CORRECTED.name));
    // Gives the save time to be tried and dropped before the app is closed. The fault is lifted
    // only after the restart, so nothing the old app sends can get through.
    await pass(1000);
    const again = await app.restart();
    mend();
    await inHand(again);
    expect(await logged(trainee)).toEqual([CORRECTED]);
  });

  test('is logged as it was read when the service refuses what was corrected', async () => {
    const { trainee, reader } = await correct();
    const effect = { kind: 'fail', status: 422, code: 'HTTP_422' } as const;
    // This fault is never lifted, so every `reportMealPhoto` is refused and the one meal has to
    // come about without it.
    spoil({ procedure: 'nutrition.reportMealPhoto', effect });
    await act(() => void reader.sendLater());
    expect(await logged(trainee)).toHaveLength(1);
  });

  test('is logged like that though nobody saved it', async () => {
    const { trainee, reader } = await correct();
    await act(() => void reader.sendLater());
    // The foods are the corrected ones, but the name isn't the trainee's, since `save` was never
    // called with it.
    expect(await logged(trainee)).toEqual([{ ...CORRECTED, name: 'חזה עוף, סלט ירקות ועגבניות שרי' }]);
  });
});

test.each([
  ['while questions about it are asked', 'clarifying'],
  ['while the answers to them are read', 'review'],
])(
  'a photo whose meal the service has logged already is no meal when it is discarded %s',
  async (_, phase) => {
    const trainee = traineeWith('joined');
    const app = await openApp(trainee);
    const { result } = await renderHook(() => useSessionObject(mealPhotoReader), { wrapper: app.wrapper });
    // Holds the app's own read back for four seconds, which leaves time to log the meal at the
    // service behind its back.
    spoil({ procedure: 'nutrition.analyzeMealPhoto', effect: { kind: 'delay', ms: 4000 } });
    const captureKey = randomUUID();
    const uri = folder('cache', 'Camera').write('asked.jpg', btoa('asked'));
    const shots = stageCapturedMealPhotos([{ uri, temporaryFile: true, mimeType: 'image/jpeg' }]);
    await act(() => startMealPhotoRead(shots, { captureKey, note: 'שאלה' }));
    // Carries the same `captureKey` and note as the app's read, so both mean the same photo.
    // Committing the draft logs its meal before the app knows of any.
    const draft = draftOfPhotos(trainee, { images: [], captureKey, note: 'שאלה' });
    commitDraft(trainee, draft);
    await until(() => getMealPhotoFlow().phase === 'clarifying');
    expect(trainee.meals).toHaveLength(1);
    if (phase === 'review') {
      // Keeps the reading of the answers open, so that the discard falls into it. The answers have
      // to be set before the questions are settled.
      spoil({ procedure: 'nutrition.reviseMealPhotoDraft', effect: { kind: 'delay', ms: 4000 } });
      await act(() => {
        updateMealPhotoCorrections(getMealPhotoFlow(), 'answers', () => ({ which: 'פסטה' }));
        settleMealPhotoClarify(true);
      });
    }
    // Makes sure that the discard happens in the phase the title names, and not after the flow has
    // moved on.
    expect(getMealPhotoFlow().phase).toBe(phase);
    await act(() => result.current.discard());
    await until(() => trainee.meals.length === 0);
    // Whatever was still under way has arrived.
    await pass(6000);
    // The wait is longer than the 4000 ms delays, so a late answer that brought the meal back
    // would show here.
    expect(trainee.meals).toEqual([]);
  },
);

test('a photo that could not be read for want of a connection is sent by the next start', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  await inHand(app);
  // Every call is dropped, so the photo itself never reaches the service and must survive the
  // restart on the phone.
  spoil({ effect: { kind: 'drop' } });
  await act(() => photograph('offline'));
  await until(() => getMealPhotoFlow().phase === 'failed');
  mend();
  await inHand(await app.restart());
  await until(() => mealsUnderWay.all().length === 0);
  expect(await mealsOf(trainee)).toHaveLength(1);
  expect(folder('cache', 'meal-photo-working-v2').files()).toEqual([]);
});

test('a photo that is read a day late is logged into the day of its meal', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  await inHand(app);
  spoil({ effect: { kind: 'drop' } });
  await act(() => photograph('yesterday'));
  await until(() => getMealPhotoFlow().phase === 'failed');
  mend();
  const [told] = mealsUnderWay.all();
  // Puts the kept entry back under another date, as if the photo had waited since that day. If
  // nothing had been kept, no meal would be logged and the last check would fail.
  if (told) mealsUnderWay.begin({ ...told, localDate: '2026-01-01' });
  await act(() => {
    // Listeners hear only of a change, so the app has to go offline first for the return to count
    // as one.
    onlineManager.setOnline(false);
    onlineManager.setOnline(true);
  });
  await until(() => mealsUnderWay.all().length === 0);
  expect((await mealsOf(trainee)).map(({ localDate }) => localDate)).toEqual(['2026-01-01']);
});

test('a photo whose day ends before its meal is saved stands in that day alone', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result } = await renderHook(
    () => {
      useSessionObject(mealPhotoReader);
      return useNutritionDay();
    },
    { wrapper: app.wrapper },
  );
  // Today's list has to be in the cache before the photo lands, or there would be none for the
  // meal to get into by mistake.
  await until(() => result.current.data !== undefined);
  spoil({ procedure: 'nutrition.reportMealPhoto', effect: { kind: 'delay', ms: 10_000 } });
  await act(() => photograph('late'));
  await until(() => getMealPhotoFlow().phase === 'saving');
  // Moves the draft to another day at the service during the ten seconds the save takes. The app
  // began it today and learns of the other day only from the service.
  for (const draft of trainee.nutrition.drafts) draft.localDate = '2026-01-01';
  await until(() => getMealPhotoFlow().phase === 'landed');
  await pass(1000);
  expect(result.current.data?.meals).toEqual([]);
});

test('a sentence that never got through is still seen, and sent by the next start', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const composer = await inHand(app);
  const { result } = await renderHook(() => useBackgroundMeals(true, () => {}), { wrapper: app.wrapper });
  spoil({ effect: { kind: 'drop' }, procedure: 'nutrition.enqueueMeal' });
  await act(() => composer.current.type('ביצה'));
  await act(() => void composer.current.send());
  await pass(GIVEN_UP_MS);
  // The service never heard of this sentence, so the entry can only come from what the phone
  // keeps.
  expect(result.current.jobs).toMatchObject([{ status: 'queued', localDate: foodDayNow(app.queryClient) }]);
  mend();
  await inHand(await app.restart());
  await until(() => mealsUnderWay.all().length === 0);
  expect(await mealsOf(trainee)).toHaveLength(1);
});

test('a sentence that was heard, but not answered, stands in its own day when that has ended', async () => {
  const trainee = traineeWith('joined');
  const composer = await inHand(await openApp(trainee));
  spoil({ effect: { kind: 'loseAnswer' }, procedure: 'nutrition.enqueueMeal' });
  await act(() => composer.current.type('ביצה'));
  await act(() => void composer.current.send());
  await pass(GIVEN_UP_MS);
  // Given back, it would be another meal once it is changed.
  expect(composer.current.sentence).toBe('');
  mend();
  turnClock(DAY_MS);
  try {
    await act(() => dayClock.watch(0, 0)());
    await until(() => mealsUnderWay.all().length === 0);
  } finally {
    // Turned back even when the wait fails, or the tests after this one would run a day ahead.
    turnClock(-DAY_MS);
  }
  expect(await mealsOf(trainee)).toHaveLength(1);
});

test('a sentence that was lost while the next one was written is sent by itself', async () => {
  const trainee = traineeWith('joined');
  const composer = await inHand(await openApp(trainee));
  spoil({ effect: { kind: 'drop' }, procedure: 'nutrition.enqueueMeal' });
  await act(() => composer.current.type('ביצה'));
  await act(() => void composer.current.send());
  // The composer is taken by the next sentence before the first is given up, so the first can't be
  // put back there without overwriting it.
  await act(() => composer.current.type('לחם'));
  await pass(GIVEN_UP_MS);
  mend();
  await act(() => void composer.current.send());
  await until(() => mealsUnderWay.all().length === 0);
  const names = (await mealsOf(trainee)).map(({ meal }) => meal.name);
  expect(names.sort()).toEqual(['ביצה', 'לחם']);
});

test('a sentence that the service refuses stands in the composer again', async () => {
  const trainee = traineeWith('joined');
  const composer = await inHand(await openApp(trainee));
  const effect = { kind: 'fail', status: 422, code: 'HTTP_422' } as const;
  spoil({ effect, procedure: 'nutrition.enqueueMeal' });
  await act(() => composer.current.type('ביצה'));
  await act(() => void composer.current.send());
  await until(() => composer.current.sentence === 'ביצה');
  // A refused meal must not stay under way as well: it would be sent again beside the text that
  // the trainee can now change and send.
  expect(mealsUnderWay.all()).toEqual([]);
});

test('a photo that follows while the one before is still saved leaves that one its way', async () => {
  const trainee = traineeWith('joined');
  await inHand(await openApp(trainee));
  spoil({ procedure: 'nutrition.reportMealPhoto', effect: { kind: 'drop' }, times: 4 });
  await act(() => photograph('first'));
  await until(() => getMealPhotoFlow().phase === 'saving');
  // The second photo takes 20 seconds to read, so the first has to get past its four dropped saves
  // while the flow already belongs to another photo.
  spoil({ procedure: 'nutrition.analyzeMealPhoto', effect: { kind: 'delay', ms: 20_000 } });
  await act(() => photograph('second'));
  await until(() => mealsUnderWay.all().length === 0);
  expect(await mealsOf(trainee)).toHaveLength(2);
});

test('what is told while the line hangs comes as often as it was told, into its own day', async () => {
  const trainee = traineeWith('joined');
  const { queryClient, ...app } = await openApp(trainee);
  const composer = await inHand({ queryClient, ...app });
  const today = foodDayNow(queryClient);
  // One silent call for each of the two sentences. Their texts are the same, so only the separate
  // sends show that two meals are meant.
  spoil({ procedure: 'nutrition.enqueueMeal', effect: { kind: 'silence' }, times: 2 });
  for (let told = 0; told < 2; told += 1) {
    await act(() => composer.current.type('ביצה'));
    await act(() => void composer.current.send());
  }
  expect(composer.current.sentence).toBe('');

  // The night passes, here and there.
  clock.set(new Date(Date.now() + 24 * 60 * 60_000));
  // The two zones are 25 hours apart, so they are never on the same date and at least one of them
  // isn't on `today`. The search also has an effect: the zone it stops at stays in the cached
  // bootstrap, and with it the app's new day.
  const elsewhere = ['Pacific/Midway', 'Pacific/Kiritimati'].find((timezone) => {
    queryClient.setQueryData<TraineeBootstrap>(
      queryKeys.bootstrap,
      (known) => known && { ...known, timezone },
    );
    return foodDayNow(queryClient) !== today;
  });
  expect(elsewhere).toBeDefined();
  // Until the calls that hang are given up.
  await pass(130_000);
  await until(() => mealsUnderWay.all().length === 0);
  const meals = await mealsOf(trainee);
  // Set back ahead of the check, so that a failing one doesn't leave the service's clock a day on.
  clock.set(new Date());
  expect(meals.map(({ localDate }) => localDate)).toEqual([today, today]);
});

test.each([
  ['refuses', 422, null],
  ['stumbles over for days', 503, '2026-01-01'],
])(
  'a meal that the service can’t take now waits; one that it %s is told to the trainee',
  async (_, status, day) => {
    const trainee = traineeWith('joined');
    const app = await openApp(trainee);
    const composer = await inHand(app);
    spoil({ effect: { kind: 'drop' }, procedure: 'nutrition.enqueueMeal' });
    await act(() => composer.current.type('ביצה'));
    await act(() => void composer.current.send());
    await pass(GIVEN_UP_MS);
    // Lifts the earlier fault first, so that only the new answer applies.
    const answerWith = (code: number) => {
      mend();
      const effect = { kind: 'fail', status: code, code: `HTTP_${code}` } as const;
      spoil({ effect, procedure: 'nutrition.enqueueMeal' });
    };

    // A 503 is no final answer: after the restart and all its tries the meal must still be under
    // way, or the test stops at the throw below.
    answerWith(503);
    await inHand(await app.restart());
    await pass(GIVEN_UP_MS);
    const [told] = mealsUnderWay.all();
    if (!told) throw new Error('the meal is gone');
    answerWith(status);
    await act(() => {
      // With 422 the date stays, and the refusal alone ends the meal. With 503 the meal is dated
      // back to 2026-01-01, and the same answer that was waited out before now ends it.
      mealsUnderWay.begin({ ...told, localDate: day ?? told.localDate });
      mealsUnderWay.leave(told.requestId);
    });
    await until(() => mealsUnderWay.all().length === 0);
    expect(shell.get().toastTone).toBe('failure');
  },
);
