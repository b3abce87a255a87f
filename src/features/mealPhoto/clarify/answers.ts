import { nutrientAtGrams } from '@/contracts/nutrition/nutrientScaling';
import type { AnswerShape, ReadingQuestion } from '@/contracts/nutrition/readingItems';
import { t } from '@/session/i18n/t';

export type MeasuredShape = Extract<AnswerShape, { kind: 'grams' | 'count' }>;

export const NUMBER_LIMITS = {
  grams: { step: 10, min: 1, max: 3000 },
  count: { step: 1, min: 1, max: 50 },
} as const;

/** The service's guess, else the middle of what it offers. */
export const startingNumber = ({ guess, presets }: MeasuredShape): number =>
  guess ?? presets[Math.floor(presets.length / 2)]?.value ?? 1;

export const numberText = ({ kind }: MeasuredShape, value: number): string =>
  kind === 'grams' ? t('app:nutrition.photo.clarifyGrams', { grams: value }) : String(value);

/** A number that is offered is answered with the words of the offer. */
export const numberAnswer = (shape: MeasuredShape, value: number): string =>
  shape.presets.find((preset) => preset.value === value)?.option ?? numberText(shape, value);

/** By sixths of a dish: what the trainee sees, and what the service hears. */
export const SHARES = [
  { shown: 'קצת', answer: 'שישית' },
  { shown: 'שליש', answer: 'שליש' },
  { shown: 'חצי', answer: 'חצי' },
  { shown: 'שני שליש', answer: 'שני שליש' },
  { shown: 'רוב', answer: 'חמש שישיות' },
  { shown: 'הכל', answer: 'הכל' },
] as const;

const normalized = (text: string) => text.replace(/[.…\s]+$/, '').trim();

/** The service's options without its "something else", for which the app has a row of its own. */
export function offeredOptions({ options }: ReadingQuestion): string[] {
  const other = normalized(t('app:nutrition.photo.otherAnswer'));
  return options.filter((option) => normalized(option) !== other);
}

/** What the food on the plate would hold if it were this one. */
export function kcalOnPlate(
  { optionPer100g }: ReadingQuestion,
  option: string,
  itemGrams: number | null,
): number | null {
  const kcal = Object.hasOwn(optionPer100g, option) ? optionPer100g[option]?.kcal : null;
  return itemGrams === null ? null : nutrientAtGrams(kcal ?? null, itemGrams);
}
