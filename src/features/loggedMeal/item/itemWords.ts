import { countedFoodName } from '@/domain/meals/amounts/itemAmounts';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { kcalSpoken } from '@/domain/meals/day/mealFigures';
import { amountIn } from '@/domain/meals/words/nutrientWords';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';

type Named = Pick<LoggedMealItemView, 'name' | 'count' | 'labelPlural'>;
type Amount = Pick<LoggedMealItemView, 'count' | 'grams' | 'unit'>;

/** What the food is called, without its number. */
export const itemBareName = ({ name }: Pick<Named, 'name'>): string =>
  name ?? t('app:loggedMeal.unnamedItem');

/** "3 eggs", or the name of what isn't counted. */
export const itemTitle = ({ name, count, labelPlural }: Named): string =>
  name === null ? itemBareName({ name }) : countedFoodName(name, count, labelPlural);

export const piecesWord = (count: number): string =>
  count === 1
    ? t('app:mealDiscovery.recipe.units.unit', { count })
    : t('app:loggedMeal.item.units', { count });

/** In pieces where they were counted, else by weight; null where neither is known. */
export function itemAmount({ count, grams, unit }: Amount): string | null {
  if (count) return piecesWord(count);
  return grams === undefined ? null : amountIn(grams, unit);
}

/** The figure alone, for an amount that is no longer. */
export function struckAmount({ count, grams }: Pick<Amount, 'count' | 'grams'>): string | null {
  if (count) return formatNumber(count);
  return grams === undefined ? null : formatNumber(Math.round(grams));
}

/** An item for screen readers. */
export const mealItemSpoken = (title: string, amount: string | null, kcal: number | undefined): string =>
  [title, amount, kcal === undefined ? t('app:loggedMeal.amountFixed') : kcalSpoken(kcal)]
    .filter((part) => part !== null)
    .join(', ');
