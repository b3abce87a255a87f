import { roundedShares } from './roundedShares';

type Macro = 'protein' | 'carbs' | 'fat';
const KCAL_PER_GRAM = { protein: 4, carbs: 4, fat: 9 };
const MACROS: readonly Macro[] = ['protein', 'carbs', 'fat'];

/** The macro that brings most of a food's energy; null when none brings any. */
export function dominantMacro(item: { [Name in Macro]?: number }): Macro | null {
  const shares = roundedShares(MACROS.map((macro) => (item[macro] ?? 0) * KCAL_PER_GRAM[macro]));
  const largest = Math.max(0, ...shares);
  return largest > 0 ? (MACROS[shares.indexOf(largest)] ?? null) : null;
}
