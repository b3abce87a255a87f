import { View } from 'react-native';
import type { MealRow } from '@/domain/meals/day/mealRows';
import { firstMealId } from '@/domain/meals/ledger/mealCommits';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { Text } from '@/ui/kit/text/text';
import type { MealArrivalProps } from '../meal/mealArrival';
import { MealGroup } from './mealGroup';

interface MealThreadProps extends Pick<MealArrivalProps, 'reveal'> {
  title: string;
  /** Names a day that isn't today. */
  dayName?: string;
  meals: readonly MealRow[];
  /** Meals that are still being read. */
  reading: readonly { id: string }[];
  arriving?: string;
  onOpen: (meal: MealRow) => void;
  onRemove: (meal: MealRow) => void;
}

/** A day's meals one under the other, each at its hour. On a day without any the coach has a word. */
export function MealThread({
  title,
  dayName,
  meals,
  reading,
  arriving,
  reveal,
  onOpen,
  onRemove,
}: MealThreadProps) {
  if (meals.length + reading.length === 0) {
    return (
      <Card testID="meal-thread-empty" className="flex-row items-center gap-3 px-4 py-3">
        <UmoFace />
        <Text className="min-w-0 flex-1 text-sm">
          {dayName
            ? t('app:nutrition.thread.emptyLineOn', { day: dayName })
            : t('app:nutrition.thread.emptyLine')}
        </Text>
      </Card>
    );
  }
  return (
    <View testID="meal-thread">
      <MealGroup
        timeline
        title={title}
        reading={reading}
        rows={meals.map((meal) => ({
          // What a meal became keeps its place.
          id: firstMealId(meal.id),
          arrival: { arriving: meal.id === arriving, reveal },
          meal,
          onPress: () => onOpen(meal),
          onLongPress: meal.id === meal.draftId ? undefined : () => onRemove(meal),
        }))}
      />
    </View>
  );
}
