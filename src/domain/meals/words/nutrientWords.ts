/*
 * Turns nutrient amounts, units and sources into display text, with the wording looked up through
 * `t`. Values of unknown type go through the normalizers first, which narrow them to the units and
 * sources that the wording functions accept and fall back instead of throwing. Notes about a day
 * choose their text by whether it is today.
 */
import type { MealItem } from '@/contracts/nutrition/ledger';
import type { FoodUnit } from '@/contracts/nutrition/readingItems';
import { t } from '@/session/i18n/t';

export type NutrientId = 'calories' | 'protein' | 'carbs' | 'fat' | 'fiber' | 'sugar' | 'sodium';
/** Where an item's nutrients come from. */
export type ValueSource = MealItem['pricedBy'];
/** Where its amount comes from. */
export type AmountSource = MealItem['amountFrom'];

/**
 * A string is shown as it was given; the functions that round take a number.
 */
type Amount = string | number;

/**
 * The key is built from the id, so a new `NutrientId` needs its own entry under
 * `common:nutrients`.
 */
const nutrientName = (nutrient: NutrientId) => t(`common:nutrients.${nutrient}`);

export const grams = (amount: Amount): string => t('common:values.grams', { amount });
export const milligrams = (amount: Amount): string => t('common:values.milligrams', { amount });

export function nutrientCellUnitWord(nutrient: NutrientId): string {
  // Sodium is counted in milligrams and calories in kcal; the other nutrients share grams.
  if (nutrient === 'sodium') return t('common:units.mgShort');
  return t(nutrient === 'calories' ? 'common:units.kcalShort' : 'common:units.gShort');
}

/** For screen readers: "protein, 30 grams", or "protein, 30 of 120 grams". */
export function nutrientSpoken(nutrient: NutrientId, label: string, amount: Amount, total?: Amount): string {
  const unit = t(nutrient === 'sodium' ? 'common:units.mg' : 'common:units.g');
  // Compared with undefined, so a total of 0 still counts as one and reads "12 of 0".
  if (total === undefined) return `${label}, ${t('common:values.amountUnit', { amount, unit })}`;
  return `${label}, ${t('common:values.outOf', { done: amount, total })} ${unit}`;
}

export const perTarget = (target: Amount): string => t('common:values.perTarget', { target });

/**
 * Rounds to whole grams, halves up: 12.5 becomes 13.
 */
export const gramsOf = (amount: number, nutrient: NutrientId): string =>
  t('common:values.gramOf', { amount: Math.round(amount), nutrient: nutrientName(nutrient) });

export const macroSpoken = (amount: number, nutrient: NutrientId): string =>
  t('common:values.macroShort', { amount: Math.round(amount), nutrient: nutrientName(nutrient) });

export const unitWord = (unit: FoodUnit): string => t(`common:units.${unit}`);

export const amountIn = (amount: number, unit: FoodUnit): string =>
  t('common:values.amountUnit', { amount: Math.round(amount), unit: unitWord(unit) });

/**
 * 'unknown' is the one source whose key differs from its value; the others are used in the key as
 * they are.
 */
export const pricedByWord = (source: ValueSource): string =>
  t(`app:loggedMeal.provenance.${source === 'unknown' ? 'unknownSource' : source}`);

/**
 * False for just one kind of pair: nutrients of unknown source with an amount that isn't an
 * estimate, such as 'unknown' with 'stated'.
 */
export const hasSourceToShow = (pricedBy: ValueSource, amountFrom: AmountSource): boolean =>
  pricedBy !== 'unknown' || amountFrom === 'estimate';

// Items also come out of records that an older service wrote.

const VALUE_SOURCES: readonly unknown[] = ['bank', 'web', 'stated', 'label', 'estimate', 'unknown'];

/**
 * Anything but the exact string 'ml' counts as grams, be it null, 'ML' or 'cup'. The number beside
 * it isn't converted.
 */
export const normalizeMealItemUnit = (unit: unknown): FoodUnit => (unit === 'ml' ? 'ml' : 'g');

/**
 * The cast holds because the value has just been found in the list. A source added to the type has
 * to be added there too, or it turns into 'unknown' here.
 */
export const normalizeItemPricedBy = (source: unknown): ValueSource =>
  VALUE_SOURCES.includes(source) ? (source as ValueSource) : 'unknown';

/**
 * Fewer sources are accepted than for nutrients: 'label' is kept there but becomes 'unknown' here.
 */
export const normalizeItemAmountFrom = (source: unknown): AmountSource =>
  source === 'stated' || source === 'estimate' ? source : 'unknown';

export const noReportsNote = (isToday: boolean): string =>
  t(isToday ? 'app:nutritionCopy.noReportsToday' : 'app:nutritionCopy.noReportsPast');

export const reportsBasisNote = (isToday: boolean): string =>
  t(isToday ? 'app:nutritionCopy.basisToday' : 'app:nutritionCopy.basisPast');

export const mealsSectionTitle = (isToday: boolean): string =>
  t(isToday ? 'app:nutritionCopy.mealsToday' : 'app:nutritionCopy.mealsPast');

export const noMealsNote = (isToday: boolean): string =>
  t(isToday ? 'app:nutritionCopy.noMealsToday' : 'app:nutritionCopy.noMealsPast');

/** For a meal whose energy and macros are all unknown. */
export const UNKNOWN_MEAL_MACROS = t('app:nutritionCopy.unknownMacros');
/** For a day some of whose meals lack a value. */
export const PARTIAL_DAY_NOTE = t('app:nutritionCopy.partialDayNote');
/** In place of a nutrient that isn't known. */
export const NUTRIENT_UNKNOWN_VALUE = t('common:unknown');
/**
 * Read once as the module loads, while the functions above look up their text at each call.
 */
export const NO_TARGET_KEPT_NOTE = t('app:nutritionCopy.noTargetPast');
/** Of a row that has no value yet; what isn't known says `NUTRIENT_UNKNOWN_VALUE` instead. */
export const UNKNOWN_VALUE = '0';
