import type { DailyLedger, Meal, MealAftermath, MealItem } from '@/contracts/nutrition/ledger';
import type { FoodUnit } from '@/contracts/nutrition/readingItems';
import { formatTraineeTime, type LocalDate } from '@/session/days/dates';
import {
  type AmountSource,
  amountIn,
  normalizeItemAmountFrom,
  normalizeItemPricedBy,
  normalizeMealItemUnit,
  UNKNOWN_MEAL_MACROS,
  type ValueSource,
} from '../words/nutrientWords';
import { mealNutritionCoaching } from './coachingLines';
import { type DishArt, dishArtFor } from './dishArt';
import { type DayClock, mealReportedLabel } from './reportedLabel';

/** A food of a meal, as pages draw it. What isn't known isn't there. */
export type LoggedMealItemView = {
  id: string;
  name: string | null;
  count?: number;
  labelPlural?: string;
  unit: FoodUnit;
  grams?: number;
  amountLabel?: string;
  calories?: number;
  protein?: number;
  carbs?: number;
  fat?: number;
  fiber?: number;
  sugar?: number;
  sodiumMg?: number;
  pricedBy: ValueSource;
  amountFrom: AmountSource;
  /** Its amount is worth weighing. */
  invitesWeight?: true;
  matchConfidence?: number;
  photo?: NonNullable<MealItem['photo']>;
};

/** A meal of a day, as pages draw it. */
export type LoggedMealView = {
  id: string;
  title: string;
  occurredAt: string;
  insight?: string | null;
  coachingEligible?: boolean;
  /** A line worked out here, for a meal without an insight. */
  insightFallback: string | null;
  /** "13:40" */
  time?: string;
  /** When it was eaten, in words. */
  reportedLabel?: string;
  calories?: number;
  protein?: number;
  carbs?: number;
  fat?: number;
  /** In place of the values, when none of them is known. */
  detail?: string;
  /** The trainee's own photo. */
  imageUrl: string | null;
  imageBlurhash: string | null;
  /** It has a picture, which only illustrates it. */
  imageIsGeneric: boolean;
  dishArt?: DishArt;
  items: LoggedMealItemView[];
  aftermath?: MealAftermath;
};

/** The day that a meal stands in, and the clock by which its hours are told. */
type MealDay = DayClock & { localDate: LocalDate; ledger: DailyLedger; today: LocalDate };

type Known<Values> = { [Key in keyof Values]?: NonNullable<Values[Key]> };

/** Leaves out what isn't known. */
const known = <Values extends object>(values: Values): Known<Values> =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value != null)) as Known<Values>;

function itemFromLedger(item: MealItem): LoggedMealItemView {
  const { id, name, count, labelPlural, grams, totals, matchConfidence, photo } = item;
  const unit = normalizeMealItemUnit(item.unit);
  return {
    id,
    name,
    unit,
    pricedBy: normalizeItemPricedBy(item.pricedBy),
    amountFrom: normalizeItemAmountFrom(item.amountFrom),
    ...known({
      count,
      labelPlural: labelPlural || null,
      grams,
      amountLabel: grams === null ? null : amountIn(grams, unit),
      calories: totals.kcal,
      protein: totals.proteinG,
      carbs: totals.carbsG,
      fat: totals.fatG,
      fiber: totals.fiberG,
      sugar: totals.sugarG,
      sodiumMg: totals.sodiumMg,
      matchConfidence,
      photo,
    }),
    ...(item.invitesWeight === true && { invitesWeight: true }),
  };
}

/** Without a day, as among favourites, a meal has no hour and no place in a day. */
export function loggedMealFromLedger(meal: Meal, day?: MealDay): LoggedMealView {
  const { id, name, occurredAt, insight, imageKind, recipeVersionId, totals, aftermath } = meal;
  const items = meal.items.map(itemFromLedger);
  const isPhoto = imageKind === 'photo';
  const isRecipe = meal.fromRecipe ?? Boolean(recipeVersionId);
  const values = known({
    calories: totals.kcal,
    protein: totals.proteinG,
    carbs: totals.carbsG,
    fat: totals.fatG,
  });
  return {
    id,
    title: name,
    occurredAt,
    insight,
    insightFallback: day ? mealNutritionCoaching(items, day.ledger) : null,
    ...(day && {
      ...known({ coachingEligible: day.ledger.coachingEligible }),
      time: formatTraineeTime(occurredAt, day.timezone),
      reportedLabel: mealReportedLabel(occurredAt, day, day.localDate, day.today),
    }),
    ...values,
    ...(Object.keys(values).length === 0 && { detail: UNKNOWN_MEAL_MACROS }),
    imageUrl: isPhoto ? meal.imageUrl : null,
    imageBlurhash: isPhoto ? (meal.imageBlurhash ?? null) : null,
    imageIsGeneric: !isPhoto && meal.imageUrl !== null,
    ...(isRecipe && known({ dishArt: dishArtFor(name) })),
    items,
    ...known({ aftermath }),
  };
}
