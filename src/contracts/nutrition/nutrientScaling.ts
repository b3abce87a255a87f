import type { MacroSet } from './readingItems';

/** The value of an amount, from the value of 100 grams. The app and the service round alike, so keep the steps. */
export function nutrientAtGrams(per100g: number | null, grams: number, decimals = 0): number | null {
  if (per100g === null) return null;
  const scale = 10 ** decimals;
  return Math.round(per100g * (grams / 100) * scale) / scale;
}

export const macrosAtGrams = (per100g: MacroSet, grams: number, decimals = 0): MacroSet => ({
  kcal: nutrientAtGrams(per100g.kcal, grams, decimals),
  proteinG: nutrientAtGrams(per100g.proteinG, grams, decimals),
  carbG: nutrientAtGrams(per100g.carbG, grams, decimals),
  fatG: nutrientAtGrams(per100g.fatG, grams, decimals),
});

/** An amount that isn't whole pieces isn't counted: half of three eggs. */
export function wholePieces(pieces: number): number | undefined {
  const whole = Math.round(pieces);
  return whole > 0 && Math.abs(pieces - whole) < 0.05 ? whole : undefined;
}

/** Ledgers hold whole grams, at least one. */
export const ledgerGrams = (grams: number) => Math.max(1, Math.round(grams));

export const ledgerGramsOrNull = (grams: number | null | undefined) =>
  grams === null || grams === undefined ? null : ledgerGrams(grams);
