/*
 * Turns a meal of the ledger into the view that pages draw, leaving out unknown values as keys
 * instead of passing null along. `loggedMealFromLedger` converts the items first, since the
 * fallback coaching line is worked out from their views and the day's ledger. Given a day, it also
 * adds the hour and the words for when the meal was eaten. Pictures are sorted into the trainee's
 * own photos, generic ones and dish art for recipes.
 */
import type { DailyLedger, Meal, MealItem } from '@/contracts/nutrition/ledger';
import { formatTraineeTime, type LocalDate } from '@/session/days/dates';
import {
  amountIn,
  normalizeItemAmountFrom,
  normalizeItemPricedBy,
  normalizeMealItemUnit,
  UNKNOWN_MEAL_MACROS,
} from '../words/nutrientWords';
import { mealNutritionCoaching } from './coachingLines';
import { dishArtFor } from './dishArt';
import type { LoggedMealItemView, LoggedMealView } from './loggedMealView';
import { type DayClock, mealReportedLabel } from './reportedLabel';

/** The day that a meal stands in, and the clock by which its hours are told. */
type MealDay = DayClock & { localDate: LocalDate; ledger: DailyLedger; today: LocalDate };

/**
 * Keys become optional and lose null, to fit what `known` does at run time. That drops null and
 * undefined only, so 0, false and an empty string stay.
 */
type Known<Values> = { [Key in keyof Values]?: NonNullable<Values[Key]> };

/** Leaves out what isn't known. */
const known = <Values extends object>(values: Values): Known<Values> =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value != null)) as Known<Values>;

function itemFromLedger(item: MealItem): LoggedMealItemView {
  const { id, name, count, labelPlural, grams, totals, matchConfidence, photo } = item;
  const unit = normalizeMealItemUnit(item.unit);
  // `name` stands outside `known`, so an unknown name remains as null. An empty `labelPlural` is
  // made null first, so that it is dropped too. `amountIn` is spared a null `grams`.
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
  // An explicit `fromRecipe` decides, even when it is false. The recipe version is asked only when
  // that is null or undefined.
  const isRecipe = meal.fromRecipe ?? Boolean(recipeVersionId);
  // Kept apart from fiber, sugar and sodium because `detail` appears when this object is empty. A
  // meal with nothing but 3 g of fiber shows both the fiber and the note, while one with 0
  // calories has a known value and gets no note.
  const values = known({
    calories: totals.kcal,
    protein: totals.proteinG,
    carbs: totals.carbsG,
    fat: totals.fatG,
  });
  // A picture of any kind but 'photo' gives up its address and blurhash and merely sets
  // `imageIsGeneric`, so `mealPlates` can't take it for the trainee's own.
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
    ...known({ fiber: totals.fiberG, sugar: totals.sugarG, sodiumMg: totals.sodiumMg }),
    ...(Object.keys(values).length === 0 && { detail: UNKNOWN_MEAL_MACROS }),
    imageUrl: isPhoto ? meal.imageUrl : null,
    imageBlurhash: isPhoto ? (meal.imageBlurhash ?? null) : null,
    imageIsGeneric: !isPhoto && meal.imageUrl !== null,
    ...(isRecipe && known({ dishArt: dishArtFor(name) })),
    items,
    ...known({ aftermath }),
  };
}
