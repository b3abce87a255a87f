import { MEAL_ITEM_MAX_GRAMS } from '@/contracts/nutrition/limits';

/** Between two notches, and the least that can be picked. In grams or millilitres. */
export const RULER_STEP = 5;
const SHORTEST = 500;
const ROUNDED_TO = 50;

/** Where the ruler of an amount ends: there is always room to double it. */
export const rulerEnd = (grams: number): number =>
  Math.min(MEAL_ITEM_MAX_GRAMS, Math.max(SHORTEST, Math.ceil((grams * 2) / ROUNDED_TO) * ROUNDED_TO));

export const nearestNotch = (grams: number, end: number): number =>
  Math.min(end, Math.max(RULER_STEP, Math.round(grams / RULER_STEP) * RULER_STEP));
