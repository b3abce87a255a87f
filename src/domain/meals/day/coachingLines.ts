/*
 * Picks at most one coaching sentence for a day or for a single meal by comparing what was eaten
 * with the day's targets. Both functions first pass the same gate, which yields no targets unless
 * the day is marked eligible and is available. Missing values and targets of zero or less lead to
 * another line or to null, never to a division.
 */
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { completeDayTotals } from '../ledger/dayTotals';
import type { LoggedMealItemView } from './loggedMealView';
import { mealTotals } from './mealTotals';
import { OVER_TOLERANCE } from './overTarget';

/** The targets of a day whose food the coach may speak about. */
const coachedTargets = (day: DailyLedger | undefined) =>
  day?.coachingEligible === true && day.availability !== 'unavailable' ? day.targets : null;

/** One line about today's food, when there is something to say. */
export function dayNutritionCoaching(day: DailyLedger | undefined): string | null {
  const targets = coachedTargets(day);
  if (!day?.isToday || day.meals.length === 0 || !targets) return null;
  const { fatG, proteinG } = completeDayTotals(day);
  // Fat is checked first, so a day over on fat gets no protein line even when protein is short.
  if (fatG !== null && targets.fatG > 0 && fatG / targets.fatG > OVER_TOLERANCE) {
    return t('app:nutrition.coaching.fatOver');
  }
  if (proteinG === null || targets.proteinG <= 0) return null;
  // Both sides are rounded before subtracting: with a target of 120, 118.4 leaves 2, while 119.6
  // leaves 0 and no line.
  const count = Math.round(targets.proteinG) - Math.round(proteinG);
  return count > 0 ? t('app:nutrition.coaching.proteinLeft', { count, amount: formatNumber(count) }) : null;
}

/** What a meal is of its day, for meals without a word of the coach's own. */
export function mealNutritionCoaching(
  items: readonly LoggedMealItemView[],
  day: DailyLedger | undefined,
): string | null {
  // Unlike the day's line, this one also speaks about past days.
  const targets = coachedTargets(day);
  if (!targets) return null;
  const { kcal, protein } = mealTotals(items);
  const share = (value: number | null, target: number) =>
    value === null || target <= 0 ? null : formatNumber(Math.round((value / target) * 100));
  const ofKcal = share(kcal, targets.kcal);
  const ofProtein = share(protein, targets.proteinG);
  // Compared with null because a share of "0" is still worth telling.
  if (ofKcal !== null && ofProtein !== null) {
    return t('app:nutrition.coaching.mealShareBoth', { kcal: ofKcal, protein: ofProtein });
  }
  if (ofKcal !== null) return t('app:nutrition.coaching.mealKcalShare', { share: ofKcal });
  return ofProtein === null ? null : t('app:nutrition.coaching.mealProteinShare', { share: ofProtein });
}
