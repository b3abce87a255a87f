import { MEAL_ITEM_MAX_GRAMS } from '@/contracts/nutrition/limits';
import { nutrientAtGrams } from '@/contracts/nutrition/nutrientScaling';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';

const MOST_PIECES = 99;

type Item = Pick<LoggedMealItemView, 'count' | 'grams'>;
/** What the trainee is about to make of an item. One that is counted has a count. */
export type ItemDraft = { grams: number; count?: number };

/** Null for what isn't counted, or has no weight. */
export const pieceGrams = ({ count, grams }: Item): number | null =>
  count && grams !== undefined ? grams / count : null;

export const mostPieces = (gramsOfOne: number): number =>
  gramsOfOne > 0
    ? Math.min(MOST_PIECES, Math.max(1, Math.floor(MEAL_ITEM_MAX_GRAMS / gramsOfOne)))
    : MOST_PIECES;

export const draftOf = ({ count, grams = 0 }: Item): ItemDraft => (count ? { grams, count } : { grams });

export const withPieces = (item: Item, count: number): ItemDraft => ({
  count,
  grams: Math.round((pieceGrams(item) ?? 0) * count),
});

export const isChanged = (item: Item, draft: ItemDraft): boolean =>
  draft.count === undefined ? draft.grams !== (item.grams ?? 0) : draft.count !== item.count;

/** The item at the drafted amount, its values as exact as the service keeps them. */
export function previewAt(item: LoggedMealItemView, draft: ItemDraft): LoggedMealItemView {
  const share = item.grams ? draft.grams / item.grams : 1;
  const at = (value: number | undefined) => nutrientAtGrams(value ?? null, share * 100, 2) ?? undefined;
  return {
    ...item,
    ...draft,
    calories: at(item.calories),
    protein: at(item.protein),
    carbs: at(item.carbs),
    fat: at(item.fat),
    fiber: at(item.fiber),
    sugar: at(item.sugar),
    sodiumMg: at(item.sodiumMg),
  };
}
