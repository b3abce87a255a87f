import type { FoodSearchResult } from '@/contracts/nutrition/foods';
import type {
  MacroSet,
  NutrientPanel,
  ReadingItem,
  ReadingQuestion,
} from '@/contracts/nutrition/readingItems';

/** A food that the trainee chose in place of the one that was read. */
export type PickedFood = Pick<FoodSearchResult, 'foodId' | 'label' | 'per100g'>;
/** Question id to the chosen option, or to the trainee's own words. */
export type Answers = Readonly<Record<string, string>>;

export const unknownMacros = (): MacroSet => ({ kcal: null, proteinG: null, carbG: null, fatG: null });

/** Amounts with a unit of their own keep their decimals; all others show in whole grams. */
export const readAmount = ({ grams, unit }: Pick<ReadingItem, 'grams' | 'unit'>): number | null =>
  grams === null || unit ? grams : Math.round(grams);

export function per100Of(macros: MacroSet, grams: number | null): MacroSet {
  if (grams === null || !Number.isFinite(grams) || grams <= 0) return unknownMacros();
  const per100 = (value: number | null) => (value === null ? null : (value * 100) / grams);
  return {
    kcal: per100(macros.kcal),
    proteinG: per100(macros.proteinG),
    carbG: per100(macros.carbG),
    fatG: per100(macros.fatG),
  };
}

/** What 100 grams of the item hold. A service that sends no panel at all leaves it to the item's own macros. */
export function readBasis(item: ReadingItem): MacroSet {
  const { per100g }: Partial<ReadingItem> = item;
  return per100g === undefined ? per100Of(item, item.grams) : (per100g ?? unknownMacros());
}

/** What 100 grams hold after each answer that settles what the food is. */
function optionBases(
  { grams }: Pick<ReadingItem, 'grams'>,
  { optionPer100g, optionNutrients }: Partial<ReadingQuestion>,
): Record<string, NutrientPanel> {
  if (optionPer100g) return { ...optionPer100g };
  return Object.fromEntries(
    Object.entries(optionNutrients ?? {}).map(([option, macros]) => [option, per100Of(macros, grams)]),
  );
}

export const pricedOptions = ({ amountFactors }: Partial<ReadingQuestion>): Record<string, number> =>
  amountFactors ?? {};

/** Options are words of the service: "constructor" must find nothing. */
export const own = <Value>(record: Readonly<Record<string, Value>>, key: string): Value | undefined =>
  Object.hasOwn(record, key) ? record[key] : undefined;

type FoodIdentity = { label: string; per100g: NutrientPanel };

/** Which food an item is by the trainee's word: the one they picked, else their last answer that says so. */
export function reviewIdentity(
  item: ReadingItem,
  questions: readonly ReadingQuestion[],
  answers: Answers,
  pin?: PickedFood,
): FoodIdentity | null {
  if (pin) return { label: pin.label, per100g: pin.per100g };
  let answered: { label: string; per100g: NutrientPanel | undefined } | null = null;
  for (const question of questions) {
    const option = question.targetItemId === item.id ? own(answers, question.id) : undefined;
    if (option === undefined) continue;
    const per100g = own(optionBases(item, question), option);
    if (per100g || question.identityOptions?.includes(option)) answered = { label: option, per100g };
  }
  return answered?.per100g ? { label: answered.label, per100g: answered.per100g } : null;
}
