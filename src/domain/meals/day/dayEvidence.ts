import type { DailyLedger, NullableMacroTotals } from '@/contracts/nutrition/ledger';
import { completeDayTotals, type DayNutrient } from '../ledger/dayTotals';

/** How many of a day's meals tell a nutrient, and how many don't. */
export type NutrientEvidence = { counted: number; missing: number };

export const NO_EVIDENCE: NutrientEvidence = { counted: 0, missing: 0 };

export function nutrientEvidence(day: DailyLedger | undefined, nutrient: DayNutrient): NutrientEvidence {
  if (day?.availability !== 'available') return NO_EVIDENCE;
  const missing = day.meals.filter(({ totals }) => totals[nutrient] === null).length;
  return { counted: day.meals.length - missing, missing };
}

/** What a day holds of a nutrient as far as it is told; null where nothing tells it. */
export type DayAmount = { amount: number | null; isPartial: boolean };

export function dayAmount(day: DailyLedger, nutrient: DayNutrient): DayAmount {
  const { counted, missing } = nutrientEvidence(day, nutrient);
  const complete = completeDayTotals(day)[nutrient];
  const isPartial = missing > 0 || complete === null;
  const amount = isPartial ? day.totals[nutrient] : complete;
  // A meal that lacks it for one food may tell it of the others.
  const isTold = counted > 0 || (missing > 0 && amount > 0);
  return { amount: isTold ? amount : null, isPartial };
}

/** The day's totals don't hold these two: they are summed from the items, of meals without any from the meal. */
export function minorDayAmount(
  { availability, meals }: DailyLedger,
  nutrient: 'sugarG' | 'sodiumMg',
): DayAmount {
  const parts = (availability === 'available' ? meals : []).flatMap(
    (meal): { totals: NullableMacroTotals }[] => (meal.items.length > 0 ? meal.items : [meal]),
  );
  const told = parts.flatMap(({ totals: { [nutrient]: value } }) => value ?? []);
  return {
    amount: told.length > 0 ? told.reduce((sum, value) => sum + value, 0) : null,
    isPartial: told.length < parts.length,
  };
}
