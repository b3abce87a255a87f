import type { Meal, MealItem, NullableMacroTotals } from '@/contracts/nutrition/ledger';
import { macrosAtGrams, nutrientAtGrams, wholePieces } from '@/contracts/nutrition/nutrientScaling';
import type { ReadingItem } from '@/contracts/nutrition/readingItems';
import { AND } from '../../hebrewNames';
import { FOODS } from './foods';
import { mentionsIn, type Portion } from './mentions';

/** The foods of a sentence that we know, each with its amount. */
export const portionsIn = (sentence: string): Portion[] =>
  mentionsIn(sentence).flatMap(({ portion, isWithout }) => (portion.food && !isWithout ? portion : []));

const UNKNOWN = { kcal: null, proteinG: null, carbG: null, fatG: null };

export function readingItemOf({ label, food, grams, count, isGuess }: Portion, id: string): ReadingItem {
  const at = (value: number | null | undefined) =>
    grams === null ? null : nutrientAtGrams(value ?? null, grams);
  const { per100g } = food ?? {};
  return {
    id,
    label,
    grams,
    certainty: 'certain',
    kind: food?.kind ?? null,
    ...(per100g && grams !== null ? macrosAtGrams(per100g, grams) : UNKNOWN),
    fiberG: at(per100g?.fiberG),
    sugarG: at(per100g?.sugarG),
    sodiumMg: at(per100g?.sodiumMg),
    per100g: per100g ?? null,
    matched: food !== undefined && !isGuess,
    assumption: null,
    ...(count && food?.piece && { count, labelPlural: food.piece.plural }),
  };
}

export const mealItemOf = (item: ReadingItem, stated: boolean): MealItem => ({
  id: item.id,
  name: item.label,
  ...(item.count && { count: item.count, labelPlural: item.labelPlural }),
  quantityText: null,
  grams: item.grams,
  unit: item.unit ?? (item.kind === 'drink' ? 'ml' : 'g'),
  totals: {
    kcal: item.kcal,
    proteinG: item.proteinG,
    carbsG: item.carbG,
    fatG: item.fatG,
    fiberG: item.fiberG,
    sugarG: item.sugarG ?? null,
    sodiumMg: item.sodiumMg ?? null,
  },
  pricedBy: item.matched ? 'bank' : item.kcal === null ? 'unknown' : 'estimate',
  amountFrom: stated ? 'stated' : item.grams === null ? 'unknown' : 'estimate',
});

const NUTRIENTS = ['kcal', 'proteinG', 'carbsG', 'fatG', 'fiberG', 'sugarG', 'sodiumMg'] as const;

const rounded = (value: number) => Math.round(value * 100) / 100;

/** Null for a nutrient that one of them lacks, and for all when there are none. */
export function sumTotals(parts: readonly { totals: NullableMacroTotals }[]): Required<NullableMacroTotals> {
  const total = (nutrient: (typeof NUTRIENTS)[number]) => {
    const values = parts.map(({ totals }) => totals[nutrient] ?? null);
    const isKnown = values.length > 0 && !values.includes(null);
    return isKnown ? rounded(values.reduce<number>((sum, value) => sum + (value ?? 0), 0)) : null;
  };
  return {
    kcal: total('kcal'),
    proteinG: total('proteinG'),
    carbsG: total('carbsG'),
    fatG: total('fatG'),
    fiberG: total('fiberG'),
    sugarG: total('sugarG'),
    sodiumMg: total('sodiumMg'),
  };
}

/** Of a food that was counted once, also when only a part of a piece is left. */
export function pieceGrams({ name, grams, count, labelPlural }: MealItem): number | undefined {
  if (count && grams) return grams / count;
  return labelPlural ? FOODS.find(({ label }) => label === name)?.piece?.grams : undefined;
}

/** The item at another amount of the same food. */
export function scaledItem(item: MealItem, grams: number): MealItem {
  if (!item.grams) return { ...item, grams, amountFrom: 'stated' };
  const ofOne = pieceGrams(item);
  return {
    ...item,
    grams,
    count: ofOne && wholePieces(grams / ofOne),
    totals: shareOf(item.totals, grams / item.grams),
    amountFrom: 'stated',
  };
}

export function shareOf(totals: NullableMacroTotals, share: number): NullableMacroTotals {
  const scaled = Object.entries(totals).map(([nutrient, value]) => [
    nutrient,
    value === null || value === undefined ? null : rounded(value * share),
  ]);
  return Object.fromEntries(scaled);
}

/** So much of the item as it stands. */
export const shareOfItem = (item: MealItem, share: number): MealItem =>
  item.grams ? scaledItem(item, item.grams * share) : { ...item, totals: shareOf(item.totals, share) };

/** What a meal is made of. A dish of which nobody knows the foods is one by itself. */
export const partsOf = ({
  id,
  name,
  items,
  totals,
}: Pick<Meal, 'id' | 'name' | 'items' | 'totals'>): MealItem[] =>
  items.length > 0
    ? items
    : [
        {
          id,
          name,
          quantityText: null,
          grams: null,
          unit: 'g',
          totals,
          pricedBy: 'unknown',
          amountFrom: 'unknown',
        },
      ];

type NamedFood = Pick<ReadingItem, 'label' | 'kcal' | 'count' | 'labelPlural'>;

/** Two eggs are "ביצים"; two slices of bread are bread. */
const wordFor = ({ label, count, labelPlural }: NamedFood): string =>
  count && count > 1 && labelPlural?.startsWith(label.slice(0, 2)) ? labelPlural : label;

const NAMED_FOODS = 3;

/** What a meal is called: the foods that make most of it, in their order. */
export function nameOf(foods: readonly NamedFood[]): string {
  const heaviest = [...foods].sort((one, other) => (other.kcal ?? 0) - (one.kcal ?? 0)).slice(0, NAMED_FOODS);
  return AND.format(foods.filter((food) => heaviest.includes(food)).map(wordFor)) || 'ארוחה';
}

/** The name that a meal was read with tells of its foods, and follows them: null where they are still the same. */
export function nameAfter(before: readonly NamedFood[], now: readonly NamedFood[]): string | null {
  const wordsFor = (foods: readonly NamedFood[]) => foods.map(wordFor).join();
  return wordsFor(now) === wordsFor(before) ? null : nameOf(now);
}

export const namedFoods = (items: readonly MealItem[]): NamedFood[] =>
  items.map(({ name, totals: { kcal }, count, labelPlural }) => ({
    label: name ?? '',
    kcal,
    count: count ?? undefined,
    labelPlural: labelPlural ?? undefined,
  }));
