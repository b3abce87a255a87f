import { View } from 'react-native';
import { nutrientCellUnitWord } from '@/domain/meals/words/nutrientWords';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { NutrientChip, NutrientChipSilhouette } from '@/ui/meal/nutrientChip';

interface RemainingTodayProps {
  kcal?: number | null;
  proteinG?: number | null;
}

/** What today still has room for. */
export function RemainingToday({ kcal, proteinG }: RemainingTodayProps) {
  const isKnown = typeof kcal === 'number' && typeof proteinG === 'number';
  return (
    <Card className="p-3">
      <LoadingSwap
        fadeInContent
        loading={!isKnown}
        skeleton={
          <View className="flex-row gap-2">
            <NutrientChipSilhouette />
            <NutrientChipSilhouette />
          </View>
        }
      >
        {isKnown && (
          <View className="flex-row gap-2">
            <NutrientChip
              unitBesideValue
              id="calories"
              label={t('app:mealDiscovery.recommendations.remainingKcal')}
              value={formatNumber(kcal)}
              unit={nutrientCellUnitWord('calories')}
              accessibilityLabel={t('app:mealDiscovery.recommendations.remainingKcalSpoken', {
                kcal: Math.round(kcal),
              })}
            />
            <NutrientChip
              unitBesideValue
              id="protein"
              label={t('app:mealDiscovery.recommendations.remainingProtein')}
              value={formatNumber(proteinG)}
              unit={nutrientCellUnitWord('protein')}
              accessibilityLabel={t('app:mealDiscovery.recommendations.remainingProteinSpoken', {
                protein: Math.round(proteinG),
              })}
            />
          </View>
        )}
      </LoadingSwap>
    </Card>
  );
}
