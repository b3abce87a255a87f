/*
 * Sends a meal along one of two paths: a capture of the mounted card, or a few lines of text built
 * from the meal itself. Both run inside the same try, so a failure on either is logged with the
 * meal's id and told in a toast instead of reaching the caller.
 */
import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';
import type { LoggedMealView } from '@/domain/meals/day/loggedMealView';
import { macroFigures } from '@/domain/meals/day/mealFigures';
import { gramsOf } from '@/domain/meals/words/nutrientWords';
import { shareText } from '@/platform/browser';
import { SHARES_PICTURES, shareViewAsPicture } from '@/platform/sharePicture';
import type { LocalDate } from '@/session/days/dates';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import { itemTitle } from '../item/itemWords';

/** The meal for those who get no picture. */
function mealInWords({ title, calories, items, ...macros }: LoggedMealView): string {
  // Unknown calories are left out rather than written as 0; 249.6 would go in as 250 behind a
  // tilde.
  const figures = [
    ...(calories === undefined
      ? []
      : [t('common:values.kcalShort', { amount: `~${formatNumber(Math.round(calories))}` })]),
    ...macroFigures(macros).map(({ id, amount }) => gramsOf(amount, id)),
  ];
  // Empty parts are dropped before joining, so a meal without figures or items leaves no blank
  // line.
  return [title, figures.join(' · '), items.map(itemTitle).join(', '), t('common:brand.site')]
    .filter(Boolean)
    .join('\n');
}

/** Sends the picture of a meal, or the meal in words from where no pictures can be sent. */
export async function shareMeal(
  meal: LoggedMealView,
  localDate: LocalDate,
  card: RefObject<ViewInstance | null>,
): Promise<void> {
  try {
    if (SHARES_PICTURES) {
      await shareViewAsPicture(card, {
        name: `umo-meal-${localDate}`,
        folderName: 'meal-share',
        title: t('app:loggedMeal.shareTitle'),
      });
    } else if ((await shareText(mealInWords(meal))) === 'copied') {
      // Only the copy gets a toast, as nothing else would show that it happened.
      showToast(t('app:loggedMeal.copied'));
    }
  } catch (error) {
    console.error('[logged-meal] sharing failed', { mealId: meal.id }, error);
    showToast(t('app:loggedMeal.shareFailed'), { tone: 'failure' });
  }
}
