/*
 * Shows the calories and protein that are left for today as two chips. Two kinds of absence are
 * kept apart: while the whole of remaining is undefined, silhouettes hold the place, and once it
 * is there an amount of null makes its own chip say that it is unknown.
 */
import { View } from 'react-native';
import type { MealRecommendations } from '@/contracts/nutrition/mealDiscovery';
import { nutrientCellUnitWord } from '@/domain/meals/words/nutrientWords';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { NutrientChip, NutrientChipSilhouette } from './nutrientChip';

interface RemainingTodayProps {
  /** Not there while it is read. */
  remaining: MealRecommendations['context']['remaining'] | undefined;
}

/** What today still has room for. */
export const RemainingToday = ({ remaining }: RemainingTodayProps) => (
  <Card className="p-3">
    <LoadingSwap
      fadeInContent
      loading={!remaining}
      skeleton={
        <View className="flex-row gap-2">
          <NutrientChipSilhouette />
          <NutrientChipSilhouette />
        </View>
      }
    >
      {remaining && (
        <View className="flex-row gap-2">
          <Left
            id="calories"
            label={t('app:mealDiscovery.recommendations.remainingKcal')}
            amount={remaining.kcal}
            spoken={(kcal) => t('app:mealDiscovery.recommendations.remainingKcalSpoken', { kcal })}
          />
          <Left
            id="protein"
            label={t('app:mealDiscovery.recommendations.remainingProtein')}
            amount={remaining.proteinG}
            spoken={(protein) => t('app:mealDiscovery.recommendations.remainingProteinSpoken', { protein })}
          />
        </View>
      )}
    </LoadingSwap>
  </Card>
);

interface LeftProps {
  id: 'calories' | 'protein';
  label: string;
  /**
   * Null when the amount isn't known; the other chip can still show its number.
   */
  amount: number | null;
  /**
   * Is given a whole number, and isn't called for an unknown amount.
   */
  spoken: (amount: number) => string;
}

function Left({ id, label, amount, spoken }: LeftProps) {
  // Compared with null and not by truthiness, since 0 is a known amount: nothing is left. For
  // null, a label of "נשארו היום" is read out as "נשארו היום, לא ידוע". An amount of 512.4 is
  // spoken as 512, while the visible value is left to formatNumber.
  const isKnown = amount !== null;
  return (
    <NutrientChip
      id={id}
      label={label}
      known={isKnown}
      value={isKnown ? formatNumber(amount) : t('common:unknown')}
      unit={nutrientCellUnitWord(id)}
      accessibilityLabel={isKnown ? spoken(Math.round(amount)) : `${label}, ${t('common:unknown')}`}
    />
  );
}
