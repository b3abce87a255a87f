import { t } from '@/session/i18n/t';
import { NutritionPanel } from '@/ui/meal/nutritionPanel';
import { platesOf } from './plates';
import type { MealPhotoReview } from './useMealPhotoReview';

/** What the meal comes to with the corrections made so far. */
export const MealPhotoTotal = ({ flow, totals, minors, revising }: MealPhotoReview) => (
  <NutritionPanel
    estimated
    provisional
    loading={revising}
    note={t(
      totals.kcal === null
        ? 'app:nutrition.photo.missingAmount'
        : platesOf(flow).length > 0
          ? 'app:nutrition.photo.estimateNote'
          : 'app:nutrition.photo.estimateFromWords',
    )}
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
