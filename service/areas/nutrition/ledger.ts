import { randomUUID } from 'node:crypto';
import type { DailyLedger, Meal } from '@/contracts/nutrition/ledger';
import type { MacroTotals } from '@/contracts/shared/common';
import { noonOfLogicalDay } from '@/contracts/shared/logicalDay';
import { clock } from '../../clock';
import { dayOf, todayOf, zoneOf } from '../../days';
import type { Trainee } from '../../trainee';
import { stepsGoalOf, stepsOf } from '../health/steps';
import { hasPhoto, photoUrl } from './photos';
import { partsOf, sumTotals } from './portions';
import type { LoggedMeal, MealPicture } from './records';
import { targetsOn } from './targets';

export const mealsOfDay = ({ meals }: Trainee, localDate: string): Meal[] =>
  meals.filter((one) => one.localDate === localDate).map(({ meal }) => meal);

/** Meals of which nothing is known make no day without calories. */
export const knowsCalories = (trainee: Trainee, localDate: string): boolean =>
  mealsOfDay(trainee, localDate)
    .flatMap(partsOf)
    .some(({ totals }) => totals.kcal !== null);

/** What isn't known of a meal adds nothing; the foods beside it count. */
export function totalsOfDay(trainee: Trainee, localDate: string): MacroTotals {
  const meals = mealsOfDay(trainee, localDate);
  const known = meals.flatMap((meal): { totals: Meal['totals'] }[] =>
    meal.totals.kcal === null ? partsOf(meal) : [meal],
  );
  const total = (nutrient: keyof MacroTotals) =>
    Math.round(100 * known.reduce((sum, { totals }) => sum + (totals[nutrient] ?? 0), 0)) / 100;
  return {
    kcal: total('kcal'),
    proteinG: total('proteinG'),
    carbsG: total('carbsG'),
    fatG: total('fatG'),
    fiberG: total('fiberG'),
  };
}

/** What was uploaded shows in place of what came with the reading. */
export const picturesOf = ({ pictures = [] }: Pick<LoggedMeal, 'pictures'>): string[] =>
  pictures.map(({ read, uploaded }) => (uploaded && hasPhoto(uploaded) ? uploaded : read));

const shown = (logged: LoggedMeal, origin: string): Meal => {
  const [first] = picturesOf(logged);
  return first ? { ...logged.meal, imageUrl: photoUrl(origin, first), imageKind: 'photo' } : logged.meal;
};

export function ledgerOf(trainee: Trainee, localDate: string, origin: string): DailyLedger {
  const meals = trainee.meals
    .filter((one) => one.localDate === localDate)
    .map((one) => shown(one, origin))
    .sort((one, other) => one.occurredAt.localeCompare(other.occurredAt));
  return {
    coachingEligible: true,
    availability: meals.length ? 'available' : 'empty',
    localDate,
    isToday: localDate === todayOf(trainee),
    targets: targetsOn(trainee, localDate),
    totals: totalsOfDay(trainee, localDate),
    completeTotals: meals.length ? sumTotals(meals) : undefined,
    meals,
    mealsTarget: trainee.answers.n01?.mealsPerDay ?? null,
    steps: { reported: stepsOf(trainee, localDate)?.steps ?? null, goal: stepsGoalOf(trainee) },
  };
}

export const loggedMealOf = ({ meals }: Trainee, mealId: string): LoggedMeal | undefined =>
  meals.find(({ meal }) => meal.id === mealId);

/** When something was eaten that is told at that moment. Of a day before, nobody says at what hour. */
export const eatenAt = (trainee: Trainee, localDate: string, told = clock.now()): Date =>
  localDate === dayOf(trainee, told) ? told : noonOfLogicalDay(localDate, zoneOf(trainee));

/** Puts a meal into a day. */
export function logMeal(
  trainee: Trainee,
  localDate: string,
  meal: Pick<Meal, 'name' | 'totals' | 'items'> & Partial<Meal>,
  pictures?: MealPicture[],
): Meal {
  const logged: Meal = {
    id: randomUUID(),
    occurredAt: eatenAt(trainee, localDate).toISOString(),
    source: 'app',
    imageUrl: null,
    ...meal,
  };
  trainee.meals.push({ localDate, meal: logged, pictures });
  return logged;
}

/**
 * A changed meal stands in its place under a new id, and so do its foods. What waits to correct it, was saved of it or
 * shows it in the chat follows.
 */
export function replaceMeal(trainee: Trainee, mealId: string, changes: Partial<Meal>): Meal | undefined {
  const logged = loggedMealOf(trainee, mealId);
  if (!logged) return undefined;
  const changed = { ...logged.meal, ...changes };
  const items = changed.items.map((item) => ({ ...item, id: randomUUID() }));
  logged.meal = { ...changed, id: randomUUID(), items };
  const { served } = logged;
  if (served) {
    logged.served = Object.fromEntries(
      items.map(({ id, grams }, place) => [id, served[changed.items[place]?.id ?? ''] ?? grams ?? 0]),
    );
  }
  const { drafts, favorites } = trainee.nutrition;
  for (const draft of drafts) if (draft.replaces === mealId) draft.replaces = logged.meal.id;
  for (const one of favorites) if (one.sourceMealId === mealId) one.sourceMealId = logged.meal.id;
  for (const { attachedMeal } of trainee.chat.conversations.flatMap(({ messages }) => messages)) {
    if (attachedMeal?.mealId === mealId) attachedMeal.mealId = logged.meal.id;
  }
  return logged.meal;
}

export function removeMeal(trainee: Trainee, mealId: string): boolean {
  const before = trainee.meals.length;
  trainee.meals = trainee.meals.filter(({ meal }) => meal.id !== mealId);
  return trainee.meals.length < before;
}
