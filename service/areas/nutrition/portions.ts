import type { Meal, MealItem, NullableMacroTotals } from '@/contracts/nutrition/ledger';
import { macrosAtGrams, nutrientAtGrams } from '@/contracts/nutrition/nutrientScaling';
import type { ReadingItem } from '@/contracts/nutrition/readingItems';
import { FOODS, type Food } from './foods';

/** An amount of a food; one that the bank doesn't know has no nutrients. */
export type Portion = {
  label: string;
  food?: Food;
  grams: number | null;
  count?: number;
  /** The trainee said how much. */
  stated?: true;
};

const NUMBER_WORDS: Record<string, number> = {
  חצי: 0.5,
  שתי: 2,
  שני: 2,
  שתיים: 2,
  שלוש: 3,
  שלושה: 3,
  ארבע: 4,
};

const GRAMS = /^(גרם|גר|ג׳|מ״ל)$/;
const numberOf = (word: string): number => NUMBER_WORDS[word] ?? Number.parseFloat(word);
const isAmount = (word: string): boolean => GRAMS.test(word) || Number.isFinite(numberOf(word));

/** "אורז לבן, 150 גרם" is one thing. */
const BEFORE_AMOUNT = /,(?=\s*\d+\s*(גרם|גר|ג׳|מ״ל)?\s*([,.;]|$))/g;
export const amountsJoined = (sentence: string): string => sentence.replace(BEFORE_AMOUNT, '');

/** "שתי ביצים, 150 גרם אורז וסלט", "עוף 200 גרם": the foods of a sentence, each with its number. */
export function portionsIn(sentence: string): Portion[] {
  const found = amountsJoined(sentence)
    .split(',')
    .flatMap((part) => {
      const words = part.split(/[\s.+]+/).filter(Boolean);
      const isAfter = isAmount(words.at(-1) ?? '') && words.findIndex(foodCalled) < words.findIndex(isAmount);
      return isAfter ? numbersFirst(words.reverse()).reverse() : numbersFirst(words);
    });
  return found.filter(({ food }, place) => found.findIndex((other) => other.food === food) === place);
}

function numbersFirst(words: string[]): Portion[] {
  const found: Portion[] = [];
  let amount: number | null = null;
  let inGrams = false;
  for (const word of words) {
    const food = foodCalled(word);
    if (Number.isFinite(numberOf(word))) {
      amount = numberOf(word);
      inGrams ||= /גר|מ״ל|g/.test(word);
    } else if (GRAMS.test(word)) inGrams = true;
    else if (food && !found.some((portion) => portion.food === food)) {
      found.push(portionOf(food, amount, inGrams));
      amount = null;
      inGrams = false;
    }
  }
  return found;
}

/** Hebrew glues "and", "in", "of" and "the" to a word, up to two of them. */
function foodCalled(word: string): Food | undefined {
  const glued = word.match(/^[ובהלמ]{0,2}/)?.[0].length ?? 0;
  const stems = [word, word.slice(1), word.slice(2)].slice(0, glued + 1);
  return FOODS.find(({ words }) => words.some((name) => stems.some((stem) => stem.startsWith(name))));
}

function portionOf(food: Food, amount: number | null, inGrams: boolean): Portion {
  const { label, portion, piece } = food;
  if (amount === null) return { label, food, grams: portion };
  if (inGrams || amount > 20) return { label, food, grams: amount, stated: true };
  const grams = amount * (piece?.grams ?? portion);
  return piece && Number.isInteger(amount)
    ? { label, food, grams, count: amount, stated: true }
    : { label, food, grams, stated: true };
}

const UNKNOWN = { kcal: null, proteinG: null, carbG: null, fatG: null };

export function readingItemOf({ label, food, grams, count }: Portion, id: string): ReadingItem {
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
    matched: food !== undefined,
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
  pricedBy: item.matched ? 'bank' : 'unknown',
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

/** The item at another amount of the same food. */
export function scaledItem(item: MealItem, grams: number): MealItem {
  if (!item.grams) return { ...item, grams, amountFrom: 'stated' };
  return { ...item, grams, totals: shareOf(item.totals, grams / item.grams), amountFrom: 'stated' };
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

const NAMED_FOODS = 3;
const AND = new Intl.ListFormat('he');

/** What a meal is called: the foods that make most of it, in their order. */
export function nameOf(foods: readonly Pick<ReadingItem, 'label' | 'kcal'>[]): string {
  const heaviest = [...foods].sort((one, other) => (other.kcal ?? 0) - (one.kcal ?? 0)).slice(0, NAMED_FOODS);
  return AND.format(foods.filter((food) => heaviest.includes(food)).map(({ label }) => label)) || 'ארוחה';
}
