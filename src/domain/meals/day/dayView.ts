/*
 * Turns a day's ledger into the plain object that its page draws, with titles, coaching, numbers
 * and meals worked out beforehand. `buildNutritionDayView` settles first whether the day has meals
 * to count, and hands that one answer to both the calorie reading and the nutrient rows. The meals
 * are then put in order of time and turned into views of their own, with the ledger, the clock and
 * today's date at hand. Nothing is kept between calls.
 */
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { formatTraineeDate, formatTraineeDayDate, type LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { mealsSectionTitle, noMealsNote } from '../words/nutrientWords';
import { type CalorieReading, calorieReading } from './calorieReading';
import { dayNutritionCoaching } from './coachingLines';
import { type DayAmount, dayAmount, minorDayAmount, nutrientEvidence } from './dayEvidence';
import type { LoggedMealView } from './loggedMealView';
import { type MacroRow, macroRow } from './macroRow';
import { loggedMealFromLedger } from './mealView';
import type { DayClock } from './reportedLabel';

/** A day of eating, as its page draws it. */
export type NutritionDayView = {
  localDate: LocalDate;
  isToday: boolean;
  /** "היום", or "17 בדצמבר". */
  title: string;
  /** "יום רביעי, 17 בדצמבר" */
  date: string;
  /** What the coach says about the day. */
  coaching: string | null;
  calories: CalorieReading;
  /** Protein, carbs, fat; then sugar, fiber, sodium. */
  nutrients: MacroRow[];
  mealsTitle: string;
  emptyTitle: string;
  /** In the order in which they were eaten. */
  meals: LoggedMealView[];
};

const nutritionDayTitle = (localDate: LocalDate, isToday: boolean): string =>
  isToday ? t('common:tabs.today') : formatTraineeDate(localDate);

function nutrientRows(ledger: DailyLedger, hasMeals: boolean): MacroRow[] {
  const { targets } = ledger;
  // The id picks the translated label as well, so a new row needs a text under `common:nutrients`.
  // A missing `targets` or a missing single target arrives as undefined, which `macroRow` treats
  // like null or 0: a row without a target.
  const row = (id: MacroRow['id'], eaten: DayAmount, target: number | null | undefined) =>
    macroRow(id, t(`common:nutrients.${id}`), eaten, target, hasMeals);
  return [
    row('protein', dayAmount(ledger, 'proteinG'), targets?.proteinG),
    row('carbs', dayAmount(ledger, 'carbsG'), targets?.carbsG),
    row('fat', dayAmount(ledger, 'fatG'), targets?.fatG),
    row('sugar', minorDayAmount(ledger, 'sugarG'), targets?.sugarG),
    row('fiber', dayAmount(ledger, 'fiberG'), targets?.fiberG),
    row('sodium', minorDayAmount(ledger, 'sodiumMg'), targets?.sodiumMg),
  ];
}

/**
 * Compares the times as text, which gives their order only while they share one ISO form and zone:
 * '2026-03-01T06:00:00.000Z' comes before '2026-03-01T10:30:00.000Z'.
 */
const byTime = (a: { occurredAt: string }, b: { occurredAt: string }) =>
  a.occurredAt === b.occurredAt ? 0 : a.occurredAt < b.occurredAt ? -1 : 1;

export function buildNutritionDayView(
  ledger: DailyLedger,
  { timezone, dayStartHour }: DayClock,
  today: LocalDate,
): NutritionDayView {
  const { localDate, isToday, availability, meals } = ledger;
  // When this is false, `macroRow` shows its unknown value over an empty bar, not a 0. A day that
  // isn't 'available' counts as one without meals here, though any meals it has are still listed
  // below.
  const hasMeals = availability === 'available' && meals.length > 0;
  // `meals` is copied before sorting, because `sort` works in place and would reorder the ledger's
  // own array.
  return {
    localDate,
    isToday,
    title: nutritionDayTitle(localDate, isToday),
    date: formatTraineeDayDate(localDate),
    coaching: dayNutritionCoaching(ledger),
    calories: calorieReading(ledger, nutrientEvidence(ledger, 'kcal'), hasMeals, isToday),
    nutrients: nutrientRows(ledger, hasMeals),
    mealsTitle: mealsSectionTitle(isToday),
    emptyTitle: noMealsNote(isToday),
    meals: [...meals]
      .sort(byTime)
      .map((meal) => loggedMealFromLedger(meal, { timezone, dayStartHour, localDate, ledger, today })),
  };
}
