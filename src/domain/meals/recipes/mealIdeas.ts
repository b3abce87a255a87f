import type { DailyLedger } from '@/contracts/nutrition/ledger';
import type { RecommendedRecipe } from '@/contracts/nutrition/mealDiscovery';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { completeDayTotals } from '../ledger/dayTotals';

type Remaining = { kcal: number | null; proteinG: number | null };
type ReasonCode = RecommendedRecipe['reasonCodes'][number];

const NOTHING = { kcal: 0, proteinG: 0 };

/**
 * What a day still has room for, also after something `more` is eaten; null where a target or a meal's part of the sum isn't
 * known.
 */
export function remainingOf(day: DailyLedger | undefined, more = NOTHING): Remaining {
  if (!day?.targets || day.availability === 'unavailable') return { kcal: null, proteinG: null };
  const { targets } = day;
  const eaten = completeDayTotals(day);
  const left = (nutrient: keyof Remaining) => {
    const amount = eaten[nutrient];
    return amount === null
      ? null
      : Math.max(0, Math.round(targets[nutrient]) - Math.round(amount + more[nutrient]));
  };
  return { kcal: left('kcal'), proteinG: left('proteinG') };
}

/** The energy and protein of one serving. */
export const nutritionLine = ({ kcal, proteinG }: RecommendedRecipe['nutrition']): string =>
  t('app:mealDiscovery.recipe.nutritionLine', { kcal: fmt(kcal), protein: fmt(proteinG) });

/** Why a dish was chosen, what the trainee usually eats first. */
export function reasonsLine(reasons: readonly ReasonCode[], most = reasons.length): string | null {
  const own = (code: ReasonCode) => (code === 'MATCHES_YOUR_STYLE' ? 0 : 1);
  const line = [...reasons]
    .sort((a, b) => own(a) - own(b))
    .slice(0, most)
    .map((code) => t(`app:mealDiscovery.recommendations.reasons.${code}`))
    .join(' · ');
  return line || null;
}
