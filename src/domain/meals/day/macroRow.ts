import { formatNumber } from '@/session/format';
import {
  NUTRIENT_UNKNOWN_VALUE,
  type NutrientId,
  nutrientSpoken,
  PARTIAL_DAY_NOTE,
  perTarget,
  UNKNOWN_VALUE,
} from '../words/nutrientWords';
import type { DayAmount } from './dayEvidence';
import { splitAgainstTarget } from './overTarget';

/** One nutrient of a day beside its target. */
export type MacroRow = {
  id: Exclude<NutrientId, 'calories'>;
  label: string;
  value: string;
  /** "/ 120" */
  target?: string;
  /** What is filled of a bar, and how much of it lies past the target. */
  ratio: number;
  over: number;
  hasTarget: boolean;
  known: boolean;
  spoken: string;
};

/** "640", and from a thousand on "1.2K". */
export function compactAmount(amount: number): string {
  const whole = Math.round(amount);
  return whole < 1000 ? formatNumber(whole) : `${Math.round(whole / 100) / 10}K`;
}

/** A day whose meals don't all tell a nutrient shows the sum of those that do, and says so, as it does of its energy. */
export function macroRow(
  id: MacroRow['id'],
  label: string,
  { amount, isPartial }: DayAmount,
  wanted: number | null | undefined,
  hasMeals: boolean,
): MacroRow {
  const goal = wanted && wanted > 0 ? wanted : null;
  const row = { id, label, hasTarget: goal !== null };
  if (hasMeals && amount === null) {
    const spoken = `${label}, ${NUTRIENT_UNKNOWN_VALUE}`;
    return { ...row, value: NUTRIENT_UNKNOWN_VALUE, ratio: 0, over: 0, known: false, spoken };
  }
  const eaten = hasMeals ? (amount ?? 0) : 0;
  const { fill, over } = splitAgainstTarget(goal === null ? 0 : eaten / goal);
  const total = goal === null ? undefined : formatNumber(Math.round(goal));
  const spoken = nutrientSpoken(id, label, formatNumber(Math.round(eaten)), total);
  return {
    ...row,
    value: hasMeals ? compactAmount(eaten) + (isPartial ? '+' : '') : UNKNOWN_VALUE,
    ...(goal !== null && { target: perTarget(compactAmount(goal)) }),
    ratio: fill,
    over,
    known: true,
    spoken: hasMeals && isPartial ? `${spoken}. ${PARTIAL_DAY_NOTE}` : spoken,
  };
}
