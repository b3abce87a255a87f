import type { DailyLedger, NullableMacroTotals } from '@/contracts/nutrition/ledger';
import type { DayNutrient } from '../ledger/dayTotals';

/** How many of a day's meals tell a nutrient, and how many don't. */
export type NutrientEvidence = { counted: number; missing: number };

export const NO_EVIDENCE: NutrientEvidence = { counted: 0, missing: 0 };

export function nutrientEvidence(day: DailyLedger | undefined, nutrient: DayNutrient): NutrientEvidence {
  if (day?.availability !== 'available') return NO_EVIDENCE;
  const missing = day.meals.filter(({ totals }) => totals[nutrient] === null).length;
  return { counted: day.meals.length - missing, missing };
}

/** The day's totals don't hold these two: they are summed from the items, of meals without any from the meal. */
export function dayMinorTotals({ availability, meals }: DailyLedger): {
  sugarG: number | null;
  sodiumMg: number | null;
} {
  const parts = (availability === 'available' ? meals : []).flatMap(
    (meal): { totals: NullableMacroTotals }[] => (meal.items.length > 0 ? meal.items : [meal]),
  );
  const total = (nutrient: 'sugarG' | 'sodiumMg') =>
    parts.reduce<number | null>(
      (sum, { totals: { [nutrient]: value } }) => (sum === null || value == null ? null : sum + value),
      parts.length > 0 ? 0 : null,
    );
  return { sugarG: total('sugarG'), sodiumMg: total('sodiumMg') };
}
