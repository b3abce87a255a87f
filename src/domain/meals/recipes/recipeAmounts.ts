import {
  hebrewUnitOne,
  hebrewUnitPlural,
  hebrewUnitSingular,
  isKnownHebrewUnit,
} from '@/contracts/nutrition/hebrewUnits';
import type { Recipe } from '@/contracts/nutrition/mealDiscovery';
import { t } from '@/session/i18n/t';

export type RecipeIngredient = Recipe['ingredients'][number];
type Unit = RecipeIngredient['unit'];
type Fraction = 'quarter' | 'third' | 'half' | 'twoThirds' | 'threeQuarters';

const FRACTIONS: Record<Fraction, number> = {
  quarter: 0.25,
  third: 1 / 3,
  half: 0.5,
  twoThirds: 2 / 3,
  threeQuarters: 0.75,
};

/** The fractions that people measure in each unit; weights and volumes are whole numbers. */
const MEASURED: Record<Exclude<Unit, 'g' | 'ml'>, readonly Fraction[]> = {
  unit: ['half'],
  tbsp: ['quarter', 'third', 'half'],
  tsp: ['quarter', 'third', 'half'],
  cup: ['quarter', 'third', 'half', 'twoThirds', 'threeQuarters'],
};

/** Household words for units that are measured more finely than in halves, or in whole numbers. */
const NAMED: ReadonlyMap<string, Exclude<Unit, 'unit'>> = new Map([
  ['כף', 'tbsp'],
  ['כפית', 'tsp'],
  ['כוס', 'cup'],
  ['גרם', 'g'],
  ['מ״ל', 'ml'],
]);

/** How a unit reads: by itself after a fraction, alone, with a fraction behind it, and after a number. */
type UnitWords = { bare: string; one: string; oneWithFraction: string; plural: string };

const word = (name: Fraction | 'pinch') => t(`app:mealDiscovery.recipe.fractions.${name}`);

/** The nearest amount that can be said with these fractions; of two equally near the smaller one. */
function nearest(
  quantity: number,
  fractions: readonly Fraction[],
): { whole: number; fraction: Fraction | null } {
  const whole = Math.floor(quantity);
  const rest = quantity - whole;
  const candidates = [
    { at: 0, whole, fraction: null },
    ...fractions.map((fraction) => ({ at: FRACTIONS[fraction], whole, fraction })),
    { at: 1, whole: whole + 1, fraction: null },
  ];
  return candidates.reduce((best, next) =>
    Math.abs(next.at - rest) < Math.abs(best.at - rest) ? next : best,
  );
}

function inWords(quantity: number, fractions: readonly Fraction[], words: UnitWords): string {
  const { whole, fraction } = nearest(quantity, fractions);
  if (whole === 0) return `${word(fraction ?? 'half')} ${words.bare}`;
  if (!fraction) return whole === 1 ? words.one : `${whole} ${words.plural}`;
  return `${whole === 1 ? words.oneWithFraction : `${whole} ${words.plural}`} ו${word(fraction)}`;
}

/** "2 כוסות ושליש": the amount as a cook would say it. */
export function recipeAmount(quantity: number, unit: Unit, displayUnitHe?: string | null): string {
  const household = displayUnitHe && isKnownHebrewUnit(displayUnitHe) ? displayUnitHe : null;
  const measure = household ? (NAMED.get(hebrewUnitSingular(household)) ?? 'unit') : unit;
  if (measure === 'g' || measure === 'ml') {
    const amount = Math.round(quantity);
    return amount > 0 ? `${amount} ${t(`app:mealDiscovery.recipe.units.${measure}_plural`)}` : word('pinch');
  }
  if (quantity <= 0 || (measure !== 'unit' && quantity < FRACTIONS.quarter)) return word('pinch');
  const fractions = MEASURED[measure];
  if (household) {
    const one = hebrewUnitOne(household);
    const words = { one, oneWithFraction: one, plural: hebrewUnitPlural(household) };
    return inWords(quantity, fractions, { ...words, bare: hebrewUnitSingular(household) });
  }
  const bare = t(`app:mealDiscovery.recipe.units.${measure}`);
  return inWords(quantity, fractions, {
    bare,
    one: t(`app:mealDiscovery.recipe.units.${measure}`, { count: 1 }),
    oneWithFraction: bare,
    plural: t(`app:mealDiscovery.recipe.units.${measure}_plural`),
  });
}

/** One that the nutrients leave out. */
export const isChoice = ({ optional, grams }: RecipeIngredient): boolean => optional && grams !== null;
