import { macrosAtGrams, nutrientAtGrams, wholePieces } from '@/contracts/nutrition/nutrientScaling';
import type { FoodUnit, MacroSet, ReadingItem, ReadingQuestion } from '@/contracts/nutrition/readingItems';
import { unitWord } from '../words/nutrientWords';
import {
  type Answers,
  own,
  type PickedFood,
  pricedOptions,
  readAmount,
  readBasis,
  reviewIdentity,
  unknownMacros,
} from './itemBases';

/** What the trainee changed about an item. */
export type ItemState = { grams: number | null; removed: boolean; amountEdited?: true };
export type ItemStates = Readonly<Record<string, ItemState>>;
export type ItemPins = Readonly<Record<string, PickedFood>>;

/** An item as it stands with the trainee's corrections. */
type ItemView = MacroSet & {
  label: string;
  count: number | undefined;
  assumption: string | null;
  grams: number | null;
};
type MinorNutrients = { fiberG: number | null; sugarG: number | null; sodiumMg: number | null };

/** The amount that the trainee typed; one that only repeats what was read is none. */
export function typedGrams(item: Pick<ReadingItem, 'grams'>, state: ItemState | undefined): number | null {
  if (!state) return null;
  return state.amountEdited || state.grams !== item.grams ? state.grams : null;
}

export const unitOf = ({ unit, kind }: Pick<ReadingItem, 'unit' | 'kind'>): FoodUnit =>
  unit ?? (kind === 'drink' ? 'ml' : 'g');

export const unitFor = (item: Pick<ReadingItem, 'unit' | 'kind'>): string => unitWord(unitOf(item));

const decimalsOf = ({ unit }: ReadingItem) => (unit ? 2 : 0);

/** What the answers make of an item's amount: one about the plate scales every item. */
function answerScale(questions: readonly ReadingQuestion[], answers: Answers, itemId: string): number {
  return questions.reduce((scale, question) => {
    const { amountScope, targetItemId } = question;
    if (amountScope !== 'plate' && (amountScope !== 'item' || targetItemId !== itemId)) return scale;
    const option = own(answers, question.id);
    return option === undefined ? scale : scale * (own(pricedOptions(question), option) ?? 1);
  }, 1);
}

/** "None of it" holds against a typed amount, which in turn holds against every other answer. */
function itemGrams(
  item: ReadingItem,
  state: ItemState | undefined,
  questions: readonly ReadingQuestion[],
  answers: Answers,
): number | null {
  const scale = answerScale(questions, answers, item.id);
  if (scale === 0) return 0;
  return typedGrams(item, state) ?? (item.grams === null ? null : item.grams * scale);
}

/** The item's amount as a multiple of what was read. */
export function itemScale(
  item: ReadingItem,
  state: ItemState | undefined,
  questions: readonly ReadingQuestion[],
  answers: Answers,
): number | null {
  const grams = itemGrams(item, state, questions, answers);
  if (grams === 0) return 0;
  return grams === null || item.grams === null || item.grams <= 0 ? null : grams / item.grams;
}

export function itemView(
  item: ReadingItem,
  state: ItemState | undefined,
  questions: readonly ReadingQuestion[],
  answers: Answers,
  pin?: PickedFood,
): ItemView {
  const identity = reviewIdentity(item, questions, answers, pin);
  const grams = itemGrams(item, state, questions, answers);
  const basis = identity?.per100g ?? readBasis(item);
  const scale = itemScale(item, state, questions, answers) ?? 1;
  const count = identity ? undefined : wholePieces((item.count ?? 0) * scale);
  return {
    label: identity?.label ?? countedFoodName(item.label, count, item.labelPlural),
    count,
    assumption: identity ? null : item.assumption,
    grams: readAmount({ grams, unit: item.unit }),
    ...(grams === null ? unknownMacros() : macrosAtGrams(basis, grams, decimalsOf(item))),
  };
}

/** Sums by nutrient: one value that isn't known makes the sum unknown, and so does having nothing to sum. */
function sumOf<Nutrient extends string>(
  nutrients: readonly Nutrient[],
  parts: readonly Record<Nutrient, number | null>[],
): Record<Nutrient, number | null> {
  const total = (nutrient: Nutrient) =>
    parts.reduce<number | null>((sum, part, place) => {
      const value = part[nutrient];
      if (value === null || (sum === null && place > 0)) return null;
      return Math.round(((sum ?? 0) + value) * 100) / 100;
    }, null);
  return Object.fromEntries(nutrients.map((nutrient) => [nutrient, total(nutrient)])) as Record<
    Nutrient,
    number | null
  >;
}

type Review = [
  items: readonly ReadingItem[],
  states: ItemStates,
  questions: readonly ReadingQuestion[],
  answers: Answers,
  pins: ItemPins,
];

/** The food that counts: without what was removed, or answered to be none. */
export const eatenItems = (
  items: readonly ReadingItem[],
  states: ItemStates,
  questions: readonly ReadingQuestion[],
  answers: Answers,
): readonly ReadingItem[] =>
  items.filter((item) => {
    const state = own(states, item.id);
    return !state?.removed && itemScale(item, state, questions, answers) !== 0;
  });

/** The meal's energy and macros, as they will be once the corrections are applied. */
export function previewTotals(...review: Review): MacroSet {
  const [items, states, questions, answers, pins] = review;
  const views = eatenItems(items, states, questions, answers).map((item) =>
    itemView(item, own(states, item.id), questions, answers, own(pins, item.id)),
  );
  return sumOf(['kcal', 'proteinG', 'carbG', 'fatG'], views);
}

const MINORS = ['fiberG', 'sugarG', 'sodiumMg'] as const;

export function previewMinors(...review: Review): MinorNutrients {
  const [items, states, questions, answers, pins] = review;
  const minorsOf = (item: ReadingItem): MinorNutrients => {
    const state = own(states, item.id);
    const identity = reviewIdentity(item, questions, answers, own(pins, item.id));
    const grams = itemGrams(item, state, questions, answers);
    const scale = itemScale(item, state, questions, answers);
    const basis: Partial<MinorNutrients> | null | undefined = identity?.per100g ?? item.per100g;
    const amountOf = (nutrient: (typeof MINORS)[number]) => {
      const per100g = basis?.[nutrient];
      if (per100g !== undefined) {
        return grams === null ? null : nutrientAtGrams(per100g, grams, decimalsOf(item));
      }
      // The item's own value is that of the food that was read, at the amount that was read.
      if (identity || basis === null || scale === null) return null;
      return nutrientAtGrams(item[nutrient] ?? null, scale * 100, decimalsOf(item));
    };
    return { fiberG: amountOf('fiberG'), sugarG: amountOf('sugarG'), sodiumMg: amountOf('sodiumMg') };
  };
  return sumOf(MINORS, eatenItems(items, states, questions, answers).map(minorsOf));
}

/** "3 eggs" for a food that was counted, else its name. */
export function countedFoodName(label: string, count?: number | null, plural?: string | null): string {
  const several = plural?.trim();
  return count && count >= 2 && several ? `${count} ${several}` : label;
}

/** Lets the caller say "one of them" around the amount of a single piece. */
export const countedAmountLine = (
  line: string,
  count: number | null | undefined,
  plural: string | null | undefined,
  wrap: (line: string) => string,
): string => (count === 1 && plural?.trim() ? wrap(line) : line);
