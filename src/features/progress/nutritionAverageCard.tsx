/*
 * Shows the average calories and protein of a day in two tiles side by side. The card formats the
 * figures and adds the unit to the protein, so a tile receives finished text and uses it both on
 * screen and in its spoken label.
 */
import { View } from 'react-native';
import type { Progress } from '@/contracts/journey/progress';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface NutritionAverageCardProps {
  /**
   * The null case is excluded by type, so the caller decides what stands here without averages.
   */
  averages: NonNullable<Progress['macroAverages']>;
}

/** What a day's food comes to. */
export const NutritionAverageCard = ({ averages: { kcal, proteinG } }: NutritionAverageCardProps) => (
  <Card className="gap-3 p-4">
    <View className="gap-0.5">
      <Text className="font-sans-semibold text-sm">{t('pages:progress.avgTitle')}</Text>
      <NumericText className="text-2xs text-muted-foreground">{t('pages:progress.avgDetail')}</NumericText>
    </View>
    <View className="flex-row gap-3">
      <Tile value={fmt(kcal)} label={t('common:nutrients.calories')} />
      <Tile
        value={t('common:values.grams', { amount: fmt(proteinG) })}
        label={t('common:nutrients.protein')}
      />
    </View>
  </Card>
);

/**
 * Spoken with the name first, though the figure stands on top. Both tiles grow from the same base
 * and may shrink below their text's width, so a long value does not push its neighbour out of the
 * row.
 */
const Tile = ({ value, label }: { value: string; label: string }) => (
  <View
    {...READ_AS_ONE}
    aria-label={`${label}, ${value}`}
    className="min-w-0 flex-1 gap-1 rounded-xl bg-muted p-3"
  >
    <NumericText className="font-sans-bold text-xl">{value}</NumericText>
    <Text className="text-muted-foreground text-xs">{label}</Text>
  </View>
);
