import type { MealItem } from './ledger';

type PricingSource = MealItem['pricedBy'];

export type ConfidenceItem = Pick<MealItem, 'pricedBy' | 'amountFrom' | 'matchConfidence'> & {
  kcal: number | null;
};

export type MealConfidence = {
  /** 1 to 100. */
  score: number;
  bySource: Record<PricingSource, number>;
  /** Items whose amount the trainee stated. */
  weighed: number;
  total: number;
};

/** The other sources are estimates. */
export const GROUNDED_SOURCES: readonly PricingSource[] = ['bank', 'web', 'stated', 'label'];

const BANK_FACTOR = 0.85;
const SOURCE_FACTORS = { web: 0.8, stated: 1, label: 1, estimate: 0.5, unknown: 0.15 };
const AMOUNT_FACTORS = { stated: 1, estimate: 0.84, unknown: 0.67 };

/** How far the numbers of a meal can be trusted: its items' sources, weighed by their energy. */
export function mealConfidence(items: readonly ConfidenceItem[]): MealConfidence | null {
  if (items.length === 0) return null;

  const energy = sum(items.map(energyOf));
  // A badly known side dish counts for half of an equal share at least, however little energy it holds.
  const floor = 0.5 / items.length;
  const weightOf = (item: ConfidenceItem) =>
    Math.max(energy > 0 ? energyOf(item) / energy : 1 / items.length, floor);
  const weight = sum(items.map(weightOf));

  const bySource = { bank: 0, web: 0, stated: 0, label: 0, estimate: 0, unknown: 0 };
  let trust = 0;
  for (const item of items) {
    trust += (weightOf(item) / weight) * sourceFactor(item) * AMOUNT_FACTORS[item.amountFrom];
    bySource[item.pricedBy] += 1;
  }

  return {
    score: Math.min(100, Math.max(1, Math.round(trust * 100))),
    bySource,
    weighed: items.filter(({ amountFrom }) => amountFrom === 'stated').length,
    total: items.length,
  };
}

const energyOf = ({ kcal }: ConfidenceItem) => Math.max(0, kcal ?? 0);

function sourceFactor({ pricedBy, matchConfidence }: ConfidenceItem): number {
  if (pricedBy !== 'bank') return SOURCE_FACTORS[pricedBy];
  if (typeof matchConfidence !== 'number') return BANK_FACTOR;
  return BANK_FACTOR + (1 - BANK_FACTOR) * Math.min(1, Math.max(0, (matchConfidence - 0.75) / 0.25));
}

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
