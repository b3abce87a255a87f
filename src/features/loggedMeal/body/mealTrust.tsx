/*
 * Stacks the confidence card and, where some numbers are estimates, a card that tells which foods
 * they belong to. Both are worked out from the same items at each render, without state.
 */
import { View } from 'react-native';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { Text } from '@/ui/kit/text/text';
import { mealTitleMaxFontScale } from '@/ui/meal/mealPage';
import { MealConfidenceCard } from './mealConfidenceCard';
import { confidenceScore, numberStory, provenanceUnlanded } from './trust';

/** How far the numbers of a meal can be trusted, and which of them are estimates. */
export function MealTrust({ items }: { items: readonly LoggedMealItemView[] }) {
  const pending = provenanceUnlanded(items);
  // The story rests on where the numbers come from, so it waits until no item is pending. It is
  // also null when no number is an estimate, and then the second card is left out.
  const story = pending ? null : numberStory(items);
  return (
    <View className="gap-2.5">
      <MealConfidenceCard score={confidenceScore(items)} pending={pending} />
      {story && (
        <Card className="gap-0.5 p-4">
          <Text className="font-sans-semibold text-sm" maxFontSizeMultiplier={mealTitleMaxFontScale('sm')}>
            {t('app:loggedMeal.numberStory.title')}
          </Text>
          <Text className="text-muted-foreground text-sm">{story}</Text>
        </Card>
      )}
    </View>
  );
}
