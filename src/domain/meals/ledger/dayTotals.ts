import type { DailyLedger, NullableMacroTotals } from '@/contracts/nutrition/ledger';

const DAY_NUTRIENTS = ['kcal', 'proteinG', 'carbsG', 'fatG', 'fiberG'] as const;
export type DayNutrient = (typeof DAY_NUTRIENTS)[number];

/** One value for each nutrient that a day counts. */
export const eachNutrient = <Value>(of: (nutrient: DayNutrient) => Value): Record<DayNutrient, Value> => ({
  kcal: of('kcal'),
  proteinG: of('proteinG'),
  carbsG: of('carbsG'),
  fatG: of('fatG'),
  fiberG: of('fiberG'),
});

/** The day's totals as far as every meal tells its part. */
export const completeDayTotals = ({ completeTotals, totals, meals }: DailyLedger): NullableMacroTotals =>
  completeTotals ??
  eachNutrient((nutrient) =>
    meals.some((meal) => meal.totals[nutrient] === null) ? null : totals[nutrient],
  );
