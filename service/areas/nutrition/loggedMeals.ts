import { randomUUID } from 'node:crypto';
import type { Meal, MealItem } from '@/contracts/nutrition/ledger';
import type { LoggedMealCorrection } from '@/contracts/nutrition/meals';
import { ledgerGrams } from '@/contracts/nutrition/nutrientScaling';
import { todayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { settleJobs } from './background';
import { FOODS, foodOfId, searchFoods, searchResult } from './foods';
import { ledgerOf, loggedMealOf, logMeal, removeMeal, replaceMeal } from './ledger';
import type { Portion } from './mentions';
import {
  mealItemOf,
  nameAfter,
  namedFoods,
  nameOf,
  partsOf,
  pieceGrams,
  portionsIn,
  readingItemOf,
  scaledItem,
  shareOfItem,
  sumTotals,
} from './portions';
import type { LoggedMeal } from './records';
import { heeding, type Told, toldIn } from './sentences';

const { nutrition: procedures } = signedIn;

const itemOf = (portion: Portion): MealItem => mealItemOf(readingItemOf(portion, randomUUID()), true);

const withTotals = (items: MealItem[]) => ({ items, totals: sumTotals(items) });

/** The items, eaten to that part of what was served, of which less may have been left by now. */
function eatenPart(logged: LoggedMeal, items: MealItem[], portionEaten: number): MealItem[] {
  const before = logged.meal.aftermath?.portionEaten ?? 1;
  const known = logged.served;
  const servedOf = ({ id, grams }: MealItem) =>
    known ? Math.max(known[id] ?? 0, grams ?? 0) : (grams ?? 0) / before;
  logged.served =
    portionEaten < 1 ? Object.fromEntries(items.map((item) => [item.id, servedOf(item)])) : undefined;
  return items.map((item) =>
    shareOfItem(item, portionEaten * (item.grams ? servedOf(item) / item.grams : 1 / before)),
  );
}

/** A name that tells of the foods follows them; any other may be the trainee's own. */
function nameWith({ name, items }: Meal, changed: MealItem[]): string {
  const foods = namedFoods(items);
  return (name === nameOf(foods) && nameAfter(foods, namedFoods(changed))) || name;
}

const daily = procedures.daily.handler(({ input, context: { trainee, origin } }) => {
  settleJobs(trainee);
  return ledgerOf(trainee, input.localDate ?? todayOf(trainee), origin);
});

const loggedMeal = procedures.loggedMeal.handler(({ input: { mealId }, context: { trainee, origin } }) => {
  settleJobs(trainee);
  const logged = loggedMealOf(trainee, mealId);
  return logged ? { mealId, day: ledgerOf(trainee, logged.localDate, origin) } : null;
});

const updateMeal = procedures.updateMeal.handler(({ input, context: { trainee } }) => {
  const { mealId, name, items: edits, added = [], portionEaten } = input;
  const logged = loggedMealOf(trainee, mealId);
  if (!logged) return { status: 'not_found' as const, mealId: null };
  const { meal } = logged;
  if (name) logged.isNamed = true;
  const kept = meal.items.flatMap((item) => {
    const edit = edits.find(({ itemId }) => itemId === item.id);
    if (edit?.removed) return [];
    const grams =
      edit?.grams ?? (edit?.count && ledgerGrams((pieceGrams(item) ?? item.grams ?? 0) * edit.count));
    return grams ? { ...scaledItem(item, grams), ...(edit?.count && { count: edit.count }) } : item;
  });
  const items = [
    ...kept,
    ...added.map(({ label, grams }) =>
      itemOf({
        label,
        grams,
        food: FOODS.find((food) => food.label === label) ?? portionsIn(label)[0]?.food,
      }),
    ),
  ];
  if (meal.items.length > 0 && items.length === 0) return { status: 'nothing_to_log' as const, mealId: null };
  const all = meal.items.length > 0 ? items : partsOf(meal);
  const eaten = portionEaten ? eatenPart(logged, all, portionEaten) : all;
  const replaced = replaceMeal(trainee, mealId, {
    name: name ?? nameWith(meal, eaten),
    ...(meal.items.length > 0 ? withTotals(eaten) : { totals: sumTotals(eaten) }),
    ...(portionEaten && { aftermath: { ...NO_AFTERMATH, ...meal.aftermath, portionEaten } }),
  });
  return { status: 'updated' as const, mealId: replaced?.id ?? null };
});

const correctMeal = procedures.correctMeal.handler(({ input, context: { trainee } }) => {
  const { corrections } = trainee.nutrition;
  const known = corrections[input.requestId];
  // What wasn't understood, or came too late for a meal, may be tried again.
  if (known && known.status !== 'unread' && known.status !== 'not_found') return known;
  const answer = correct(trainee, input);
  corrections[input.requestId] = answer;
  return answer;
});

/** "חצי מהמרק" is half of the meal where there was only soup. */
function shareOfOnly({ put }: Told, before: MealItem[], now: MealItem[]): number | undefined {
  const [first, ...others] = put;
  if (!first?.portion.share || before.length + now.length > 2 || others.length > 0) return undefined;
  return first.change === 'less' ? 1 - first.portion.share : first.portion.share;
}

/** A dish of which only the whole is known. "פסטה עם טונה" is more than the pasta after which it is called. */
const isDish = ({ name, grams, totals }: MealItem): boolean =>
  grams === null && totals.kcal !== null && !FOODS.some(({ label }) => label === name);

/** After "אכלתי חצי", "עוד חצי" is the rest; "כפול" is twice as much as before. */
const withRest = (eaten: number, share: number): number =>
  eaten < 1 && share > 1 && share < 2 ? Math.min(1, eaten + share - 1) : share;

const ALL_EATEN = /(?<!לא )(אכלתי|שתיתי|סיימתי|גמרתי) (את )?הכו?ל/;

function correct(
  trainee: Trainee,
  { mealId, sentence }: { mealId: string; sentence: string },
): LoggedMealCorrection {
  const logged = loggedMealOf(trainee, mealId);
  if (!logged) return { status: 'not_found', mealId: null };
  const { meal } = logged;
  const told = toldIn(sentence);
  const parts = partsOf(meal);
  // A meal of which nothing was known is what it is told to have been.
  const isUnknown = parts.every(({ grams, totals: { kcal } }) => grams === null && kcal === null);
  const isToldAnew = isUnknown && told.isAll && told.put.some(({ portion }) => portion.food);
  const items = heeding({ ...told, share: 1 }, isToldAnew ? [] : parts, {
    nameOf: ({ name }) => name,
    make: (portion, place) => ({
      ...mealItemOf(
        readingItemOf(portion, place?.id ?? randomUUID()),
        portion.stated ?? place?.amountFrom === 'stated',
      ),
      photo: place?.photo,
    }),
    scale(item, share) {
      const served = logged.served?.[item.id] ?? 0;
      const eaten = item.grams && item.grams < served ? item.grams / served : 1;
      return shareOfItem(item, share > 1 ? withRest(eaten, share) / eaten : share);
    },
  });
  const ofOnly = shareOfOnly(told, parts, items);
  const toldShare = ofOnly ?? told.share;
  const share = withRest(meal.aftermath?.portionEaten ?? 1, toldShare);
  const tellsPart = share < 1 || share !== toldShare || (share === 1 && ALL_EATEN.test(sentence));
  if (items === parts && share === 1 && !tellsPart) return { status: 'unread', mealId };
  if (items.length === 0) return { status: 'nothing_to_log', mealId };
  // Weighed as one of its foods, it would lose the others.
  const isTakenForFood = parts
    .filter(isDish)
    .some(({ id }) => items.some((item) => item.id === id && !isDish(item)));
  if (isTakenForFood) return { status: 'unread', mealId };
  const all = ofOnly ? parts : items;
  const several = share > 1 ? all.map((item) => shareOfItem(item, share)) : all;
  const eaten = tellsPart ? eatenPart(logged, all, share) : several;
  const isSameFood = told.removed.length + told.put.length === 0;
  const name = isSameFood ? nameWith(meal, eaten) : nameOf(namedFoods(eaten));
  const replaced = replaceMeal(trainee, mealId, {
    ...withTotals(eaten),
    name: logged.isNamed ? meal.name : name,
    ...(tellsPart && { aftermath: { ...NO_AFTERMATH, ...meal.aftermath, portionEaten: share } }),
  });
  return { status: 'updated', mealId: replaced?.id ?? null };
}

const NO_AFTERMATH = { fullness: null, bodyFeel: null, rating: null, portionEaten: 1 };

const setMealAftermath = procedures.setMealAftermath.handler(
  ({ input: { mealId, ...answers }, context: { trainee } }) => {
    const logged = loggedMealOf(trainee, mealId);
    if (!logged) return { status: 'not_found' as const };
    const { aftermath } = logged.meal;
    logged.meal = { ...logged.meal, aftermath: { ...NO_AFTERMATH, ...aftermath, ...answers } };
    return { status: 'updated' as const };
  },
);

const deleteMeal = procedures.deleteMeal.handler(({ input: { mealId }, context: { trainee } }) => ({
  status: removeMeal(trainee, mealId) ? ('deleted' as const) : ('not_found' as const),
}));

const search = procedures.searchFoods.handler(({ input: { query } }) => ({
  results: searchFoods(query).slice(0, 25).map(searchResult),
}));

/** What the trainee logs most, with the amount of the last time. */
const frequentFoods = procedures.frequentFoods.handler(({ context: { trainee } }) => {
  const items = trainee.meals.flatMap(({ meal }) => meal.items);
  const timesOf = (label: string) => items.filter(({ name }) => name === label).length;
  return {
    results: FOODS.filter(({ label }) => timesOf(label) > 0)
      .sort((one, other) => timesOf(other.label) - timesOf(one.label))
      .slice(0, 8)
      .map((food) => {
        const last = items.findLast(({ name }) => name === food.label);
        return { ...searchResult(food), lastGrams: last?.grams || null, lastUnit: last?.unit ?? null };
      }),
  };
});

const relogFood = procedures.relogFood.handler(({ input, context: { trainee, origin } }) => {
  const food = foodOfId(input.foodId);
  if (!food) return { status: 'unpriceable' as const };
  const { relogged } = trainee.nutrition;
  const today = todayOf(trainee);
  const items = [itemOf({ label: food.label, food, grams: input.grams })];
  relogged[input.requestId] ??= logMeal(trainee, today, { name: food.label, ...withTotals(items) }).id;
  return {
    status: 'logged' as const,
    mealId: relogged[input.requestId] ?? '',
    day: ledgerOf(trainee, today, origin),
  };
});

export const loggedMeals = {
  daily,
  loggedMeal,
  updateMeal,
  correctMeal,
  setMealAftermath,
  deleteMeal,
  searchFoods: search,
  frequentFoods,
  relogFood,
};
