/*
 * Shows the nutrition of the whole meal as the review has worked it out, with a note on what the
 * figures rest on or what they still want.
 */
import { t } from '@/session/i18n/t';
import { NutritionPanel } from '@/ui/meal/nutritionPanel';
import { platesOf } from './plates';
import type { MealPhotoReview } from './useMealPhotoReview';

/**
 * A total of 0 counts as known; only null asks for a note on what is missing. The note about the
 * amount is the fallback: it also stands when no incomplete food is given, as during a revision.
 */
function noteOf({ flow, totals, incomplete, lacksValues }: MealPhotoReview): string {
  if (totals.kcal !== null) {
    return t(`app:nutrition.photo.${platesOf(flow).length > 0 ? 'estimateNote' : 'estimateFromWords'}`);
  }
  const isValues = incomplete !== undefined && lacksValues(incomplete);
  return t(isValues ? 'app:nutrition.photo.missingValues' : 'app:nutrition.photo.missingAmount');
}

/** What the meal comes to with the corrections made so far. */
export const MealPhotoTotal = (review: MealPhotoReview) => {
  const { totals, minors, revising } = review;
  return (
    <NutritionPanel
      estimated
      provisional
      loading={revising}
      note={noteOf(review)}
      totals={{
        kcal: totals.kcal,
        protein: totals.proteinG,
        carbs: totals.carbG,
        fat: totals.fatG,
        fiber: minors.fiberG,
        sugar: minors.sugarG,
        sodiumMg: minors.sodiumMg,
      }}
    />
  );
};
