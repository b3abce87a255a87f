/*
 * Sends sentences through the signed-in API and checks what they make of the trainee's logged
 * meals. A meal comes from the `mealsToday` state, from `logMeal` or from `enqueueMeal`; after the
 * last, a test has to see it in `daily` before it can be corrected. `correctMeal` and `updateMeal`
 * then change the records that `trainee` holds, and `plateOf` reads the result from there. The
 * last tests look at the hour, the day and the totals under which a told meal stands.
 */
import { randomUUID } from 'node:crypto';
import { waitFor } from '@testing-library/react-native';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { seeded } from '@/testing/seeded';
import { signedInWith } from '../../clientForTests';
import { clock } from '../../clock';
import { dayOf, todayOf } from '../../days';
import { FOODS } from './foods';
import { logMeal } from './ledger';

/**
 * The meal logged last, as the record itself and not a copy, so writing to it changes the
 * trainee's data. It is asked for anew after each request instead of being kept.
 */
const plateOf = ({ meals }: ReturnType<typeof signedInWith>['trainee']) => {
  const meal = meals.at(-1)?.meal;
  if (!meal) throw new Error('nothing was logged');
  return meal;
};

/** A plate of chicken 150, rice 180, three tomatoes of 36 and a salad whose amount nobody knows. */
test.each([
  ['זה לא אורז לבן, זה קוסקוס', ['חזה עוף 150', 'קוסקוס 180', 'עגבנייה 36', 'סלט ירקות null']],
  [
    'האורז הוא קוסקוס, והייתה גם ביצה ואכלתי חצי',
    ['חזה עוף 75', 'קוסקוס 90', 'עגבנייה 18', 'סלט ירקות null', 'ביצה 30'],
  ],
  ['בלי אורז, 200 גרם עוף', ['חזה עוף 200', 'עגבנייה 36', 'סלט ירקות null']],
  ['לא היה סלט', ['חזה עוף 150', 'אורז לבן 180', 'עגבנייה 36']],
  // The app's own example.
  ['אורז לבן, 150 גרם', ['חזה עוף 150', 'אורז לבן 150', 'עגבנייה 36', 'סלט ירקות null']],
  ['אכלתי חצי מהאורז', ['חזה עוף 150', 'אורז לבן 90', 'עגבנייה 36', 'סלט ירקות null']],
  ['עוד 100 גרם עוף', ['חזה עוף 250', 'אורז לבן 180', 'עגבנייה 36', 'סלט ירקות null']],
  ['תחליף את האורז בבטטה', ['חזה עוף 150', 'בטטה 150', 'עגבנייה 36', 'סלט ירקות null']],
  ['תוריד את העוף, ורק עגבנייה אחת', ['אורז לבן 180', 'עגבנייה 12', 'סלט ירקות null']],
  ['קינואה במקום אורז', ['חזה עוף 150', 'קינואה 180', 'עגבנייה 36', 'סלט ירקות null']],
  ['השארתי חצי מהאורז', ['חזה עוף 150', 'אורז לבן 90', 'עגבנייה 36', 'סלט ירקות null']],
  ['העוף היה 200 גרם והאורז 100', ['חזה עוף 200', 'אורז לבן 100', 'עגבנייה 36', 'סלט ירקות null']],
  ['האורז היה קוסקוס עם עדשים', ['חזה עוף 150', 'קוסקוס 180', 'עגבנייה 36', 'סלט ירקות null', 'עדשים 150']],
  ['עוד חצי מנה', ['חזה עוף 225', 'אורז לבן 270', 'עגבנייה 54', 'סלט ירקות null']],
  ['עוד חצי מהאורז', ['חזה עוף 150', 'אורז לבן 270', 'עגבנייה 36', 'סלט ירקות null']],
  ['אכלתי חצי > עוד חצי מהאורז', ['חזה עוף 75', 'אורז לבן 180', 'עגבנייה 18', 'סלט ירקות null']],
  [
    'אכלתי חצי > היה גם בננה > עוד חצי מהבננה',
    ['חזה עוף 75', 'אורז לבן 90', 'עגבנייה 18', 'סלט ירקות null', 'בננה 165'],
  ],
])('"%s" corrects a logged meal', async (sentences, foods) => {
  const { api, trainee } = signedInWith('joined', 'mealsToday');
  // " > " parts corrections that are sent one after the other, each to the meal as the last one
  // left it. Rice goes 180, 90 and back to 180 with "אכלתי חצי > עוד חצי מהאורז", as the second
  // half is one of what was served; told alone, "עוד חצי מהאורז" makes 270.
  for (const sentence of sentences.split(' > ')) {
    const { id: mealId } = plateOf(trainee);
    const answer = await api.nutrition.correctMeal({ mealId, requestId: randomUUID(), sentence });
    expect(answer.status).toBe('updated');
  }
  // The order counts too: a replacement takes the place of the old food, and an added one goes
  // last. Couscous takes over the rice's 180, but a sweet potato comes with its own 150. One
  // tomato is 36 / 3 = 12, by the weight of those on the plate. The salad stays null through every
  // share.
  expect(plateOf(trainee).items.map(({ name, grams }) => `${name} ${grams}`)).toEqual(foods);
});

test('a correction keeps the name that the trainee gave, and one that says nothing changes nothing', async () => {
  const { api, trainee } = signedInWith('joined', 'mealsToday');
  const correct = (requestId: string, sentence: string) =>
    api.nutrition.correctMeal({ mealId: plateOf(trainee).id, requestId, sentence });
  await api.nutrition.updateMeal({ mealId: plateOf(trainee).id, items: [], name: 'אצל אמא' });
  await correct('6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c12', 'בלי אורז');
  expect(plateOf(trainee).name).toBe('אצל אמא');
  // The sentence starts like one that tells all there was, yet it names no food, so the meal must
  // not be emptied by it.
  const answer = await correct('6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c13', 'היה טעים');
  expect(answer.status).toBe('unread');
  // Taking out a food that isn't on the plate leaves the items as they are, and that is answered
  // as unread, not as updated.
  const absent = await correct('6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c16', 'תוריד את הפיתה');
  expect(absent.status).toBe('unread');
});

// "זה היה" tells all that there was, so its foods replace the dish. With "גם" the sentence only
// adds, and the unknown dish stays first.
test.each([
  ['זה היה קפה וכריך', ['קפה עם חלב', 'כריך']],
  ['היה גם קפה', ['ממולאים של סבתא', 'קפה עם חלב']],
])('"%s" corrects a meal of which nothing was known', async (sentence, foods) => {
  const { api, trainee } = signedInWith('joined');
  const requestId = '6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c18';
  await api.nutrition.enqueueMeal({ kind: 'text', requestId, sentence: 'ממולאים של סבתא' });
  // The meal has to be logged before it is corrected, or `plateOf` throws.
  await waitFor(async () => expect((await api.nutrition.daily({})).meals).toHaveLength(1));
  await api.nutrition.correctMeal({ mealId: plateOf(trainee).id, requestId, sentence });
  expect(plateOf(trainee).items.map(({ name }) => name)).toEqual(foods);
});

test('a meal called by its foods follows them when one is taken out or counted anew; another name stays', async () => {
  const { api, trainee } = signedInWith('joined');
  const requestId = '6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c19';
  await api.nutrition.enqueueMeal({ kind: 'text', requestId, sentence: 'שתי ביצים וסלט' });
  await waitFor(async () => expect((await api.nutrition.daily({})).meals).toHaveLength(1));
  // Two eggs take the plural, as it starts with the same two letters as the label; with a count of
  // 1 the name goes back to the singular.
  expect(plateOf(trainee).name).toBe('ביצים וסלט ירקות');
  const edit = (place: number, change: { count?: number; removed?: true }) => {
    const { id: mealId, items } = plateOf(trainee);
    return api.nutrition.updateMeal({ mealId, items: [{ itemId: items[place]?.id ?? '', ...change }] });
  };
  await edit(0, { count: 1 });
  expect(plateOf(trainee).name).toBe('ביצה וסלט ירקות');
  // Written straight into the record, so `isNamed` isn't set. The name has to stay only because it
  // is not the one that the foods would give.
  plateOf(trainee).name = 'בוקר קליל';
  await edit(1, { removed: true });
  // The list must match in length as well, so this also proves that the salad is gone.
  expect(plateOf(trainee)).toMatchObject({ name: 'בוקר קליל', items: [{ name: 'ביצה' }] });
});

test('what is left of counted food is counted too, and one piece of it is a whole one', async () => {
  const { api, trainee } = signedInWith('joined');
  const requestId = '6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c20';
  await api.nutrition.enqueueMeal({ kind: 'text', requestId, sentence: 'שתי ביצים' });
  await waitFor(async () => expect((await api.nutrition.daily({})).meals).toHaveLength(1));
  // Name, count, grams and calories together, since all four have to follow when the part that was
  // eaten changes.
  const shown = () => {
    const { name, items, totals } = plateOf(trainee);
    return [name, items[0]?.count, items[0]?.grams, Math.round(totals.kcal ?? 0)];
  };
  const whole = shown();
  const [, , , kcal = 0] = whole;
  // One egg of the two: 120 g / 2 = 60. The calories shown are rounded, so this holds only while
  // the whole plate's rounded number is even.
  const half = ['ביצה', 1, 60, Number(kcal) / 2];
  const eat = (portionEaten: 0.25 | 0.5 | 1) =>
    api.nutrition.updateMeal({ mealId: plateOf(trainee).id, items: [], portionEaten });
  await eat(0.5);
  expect(shown()).toEqual(half);
  await eat(0.25);
  // A quarter of the 120 g served, not of the 60 left before: 30 g. That is half an egg, no whole
  // piece, so there is no count and the name is singular.
  expect(shown()).toEqual(['ביצה', undefined, 30, Math.round(Number(kcal) / 4)]);
  // With the count gone, the weight of one egg can't come from dividing by it; the food's own
  // piece has to bring back the 2.
  await eat(1);
  expect(shown()).toEqual(whole);
  await api.nutrition.correctMeal({ mealId: plateOf(trainee).id, requestId, sentence: 'אכלתי חצי' });
  expect(shown()).toEqual(half);
  // Half was already told in words. Telling it again by `portionEaten` must not halve the half.
  await eat(0.5);
  expect(shown()).toEqual(half);
  const { id: mealId, items } = plateOf(trainee);
  // A count set by hand is the new amount served. Eating all of it then gives 2 eggs, not the 4
  // that doubling an old half would make.
  await api.nutrition.updateMeal({ mealId, items: [{ itemId: items[0]?.id ?? '', count: 2 }] });
  await eat(1);
  expect(shown()).toEqual(whole);
});

test('a part is one of what was served, whatever part was told before', async () => {
  const { api, trainee } = signedInWith('joined');
  const requestId = randomUUID();
  await api.nutrition.enqueueMeal({ kind: 'text', requestId, sentence: '450 גרם מרק ירקות' });
  await waitFor(async () => expect((await api.nutrition.daily({})).meals).toHaveLength(1));
  // All rows run on one meal, so their order matters where "עוד" counts from the row before: 225 +
  // 450 / 4 = 337.5. Another half would make 562.5, but no more than the 450 served is left
  // standing. The other rows start from 450 again: leaving a third is 300, whatever was told
  // earlier.
  for (const [sentence, grams] of [
    ['אכלתי חצי', 225],
    ['אכלתי שליש מהמרק', 150],
    ['השארתי שליש', 300],
    ['אכלתי הכול', 450],
    ['לא אכלתי עוד חצי', 225],
    ['אכלתי חצי ועוד רבע', 225],
    ['אכלתי עוד רבע', 337.5],
    ['עוד חצי', 450],
  ] as const) {
    const mealId = plateOf(trainee).id;
    await api.nutrition.correctMeal({ mealId, requestId: randomUUID(), sentence });
    expect(plateOf(trainee).items[0]?.grams).toBeCloseTo(grams);
  }
});

test('no words, however mixed, break a day', async () => {
  const { api, trainee } = signedInWith('joined', 'mealsToday');
  // A fixed seed gives the same sentences on each run, so a failure can be repeated.
  const random = seeded(7);
  const pick = (among: readonly string[]) => among[Math.floor(random() * among.length)] ?? '';
  const words =
    'חצי וחצי שתי 0 0.5 150 10000 גרם כוס פרוסות , בלי עם ולא תוריד תוסיף עוד במקום היה רק גדול כפול השארתי תחליף'.split(
      ' ',
    );
  const foods = FOODS.flatMap(({ names }) => names);
  // Sentences of one to nine words, about half of them foods. Every fifth round tells a new meal
  // and the others correct the last one. Nothing is expected of the results: the test fails when a
  // call throws.
  for (let round = 0; round < 150; round++) {
    const sentence = Array.from({ length: 1 + (round % 9) }, () => pick(random() < 0.5 ? words : foods)).join(
      ' ',
    );
    const requestId = randomUUID();
    if (round % 5 === 0) await api.nutrition.enqueueMeal({ kind: 'text', requestId, sentence });
    else await api.nutrition.correctMeal({ mealId: plateOf(trainee).id, requestId, sentence });
    // An answer that breaks its contract is refused.
    await api.nutrition.daily({});
  }
});

test('a dish of which only the whole is known keeps its values, and can be halved', async () => {
  const { api, trainee } = signedInWith('joined', 'mealsToday');
  // Looked up on each use, as the records change between the steps.
  const dish = () => trainee.meals.find(({ meal }) => meal.fromRecipe)?.meal ?? plateOf(trainee);
  const { kcal } = dish().totals;
  await api.nutrition.updateMeal({ mealId: dish().id, items: [], portionEaten: 0.5 });
  expect(dish().totals.kcal).toBe((kcal ?? 0) / 2);
  const requestId = '6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c15';
  await api.nutrition.correctMeal({ mealId: dish().id, requestId, sentence: 'ועוד 100 גרם בננה' });
  // 100 g of banana are 89 kcal. They stand beside the dish, whose halved value must come through
  // exactly.
  expect(dish().totals.kcal).toBe((kcal ?? 0) / 2 + 89);
});

// The dish starts with the word "פסטה", so a sentence about pasta can be taken for it. Only "עוד"
// makes plain that there was more food beside it: 100 g add 158. The other two would give a weight
// to a dish that has none to scale from, so they are unread and the 560 stays.
test.each([
  ['ועוד 100 גרם פסטה', 'updated', 560 + 158],
  ['גם 100 גרם פסטה', 'unread', 560],
  ['הפסטה הייתה 200 גרם', 'unread', 560],
])('a dish is no weighed food, though it is called after one: %s', async (sentence, status, kcal) => {
  const { api, trainee } = signedInWith('joined');
  const totals = { kcal: 560, proteinG: 30, carbsG: 60, fatG: 15, fiberG: null };
  const { id: mealId } = logMeal(trainee, todayOf(trainee), { name: 'פסטה עם טונה', totals, items: [] });
  expect(await api.nutrition.correctMeal({ mealId, requestId: randomUUID(), sentence })).toMatchObject({
    status,
  });
  expect(plateOf(trainee).totals.kcal).toBe(kcal);
});

test('a meal stands at the hour at which it was told, though nobody looks before the next morning', async () => {
  const { api, trainee } = signedInWith('joined');
  // The day is taken before the clock moves, and `noon` is simply the moment at which the test
  // starts. `Date.now()` isn't moved by `clock.set`.
  const [localDate, noon, hour] = [todayOf(trainee), Date.now(), 60 * 60 * 1000];
  clock.set(new Date(noon + 7 * hour));
  await api.nutrition.enqueueMeal({ kind: 'text', requestId: randomUUID(), sentence: 'שניצל', localDate });
  clock.set(new Date(noon + 20 * hour));
  // The first look at the day comes 13 hours after the telling, and the meal must be there at
  // once, at the hour of the telling.
  const { meals } = await api.nutrition.daily({ localDate });
  // Set back before the expectation, so that a failed one doesn't leave the later tests with a
  // moved clock.
  clock.set(new Date());
  const hours = meals.map(({ occurredAt }) => (Date.parse(occurredAt) - noon) / hour);
  expect(hours).toEqual([expect.closeTo(7)]);
});

test('a meal that is told of another day stands at an hour of that day', async () => {
  const { api, trainee } = signedInWith('joined');
  const localDate = shiftDayKey(todayOf(trainee), -2);
  const requestId = '6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c14';
  await api.nutrition.enqueueMeal({ kind: 'text', requestId, sentence: 'שניצל', localDate });
  await waitFor(async () => expect((await api.nutrition.daily({ localDate })).meals).toHaveLength(1));
  // The moment is turned into a day as the trainee has it, since the date within the timestamp may
  // be another one.
  expect(dayOf(trainee, new Date(plateOf(trainee).occurredAt))).toBe(localDate);
});

test('a food that nobody knows leaves a day what is known of the others', async () => {
  const { api } = signedInWith('joined');
  const requestId = '6d1f7d0e-7f0c-4c43-8a53-0f0f2f0f9c17';
  await api.nutrition.enqueueMeal({ kind: 'text', requestId, sentence: '100 גרם בננה וממולאים' });
  await waitFor(async () => expect((await api.nutrition.daily({})).meals).toHaveLength(1));
  // `totals` adds up what is known, the banana's 89. `completeTotals` is null as soon as one food
  // lacks the value, so a partial sum can't pass for the whole day.
  expect(await api.nutrition.daily({})).toMatchObject({
    totals: { kcal: 89 },
    completeTotals: { kcal: null },
  });
});
