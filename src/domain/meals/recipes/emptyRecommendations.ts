/*
 * Chooses the words and the action for an empty list of recommendations. The checks run from the
 * strongest reason to the weakest, and the first that holds decides.
 */
import type { MealRecommendations } from '@/contracts/nutrition/mealDiscovery';
import { t } from '@/session/i18n/t';

/** Less than this is no meal. */
const LITTLE_KCAL = 250;

/**
 * Says which way out is offered: 'clear' for a search or filter, 'consult' for the rest.
 */
type EmptyRecommendations = { title: string; body: string; action: 'consult' | 'clear' };

/** Why there is nothing to recommend, and what may help. */
export function emptyState(
  { context, appliedPreferences }: Pick<MealRecommendations, 'context' | 'appliedPreferences'>,
  filtered: boolean,
  searching = false,
): EmptyRecommendations {
  const { kcal } = context.remaining;
  const say = (
    reason: 'empty' | 'emptyBudget' | 'emptySearch' | 'emptyPreferences' | 'emptyLittleLeft',
    action: EmptyRecommendations['action'],
  ) => ({
    title: t(`app:mealDiscovery.recommendations.${reason}Title`),
    body: t(`app:mealDiscovery.recommendations.${reason}Body`),
    action,
  });
  // A full day outweighs even a search or a filter. Unknown energy (null) skips this check and the
  // one for little left.
  if (kcal !== null && kcal <= 0) return say('emptyBudget', 'consult');
  if (searching) return say('emptySearch', 'clear');
  if (filtered) {
    return {
      title: t('app:mealDiscovery.recommendations.emptyFilteredTitle'),
      body: t('app:mealDiscovery.filters.emptyFiltered'),
      action: 'clear',
    };
  }
  if (appliedPreferences.length > 0) return say('emptyPreferences', 'consult');
  // With 180 kcal left this holds; with exactly 250 the general reason is given.
  if (kcal !== null && kcal < LITTLE_KCAL) return say('emptyLittleLeft', 'consult');
  return say('empty', 'consult');
}
