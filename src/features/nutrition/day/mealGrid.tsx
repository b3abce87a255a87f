/*
 * Lays out a day's meals as wrapped pairs of tiles under a title and a count. Finished meals come
 * first, then those still being read, and both kinds pass through one helper that gives them the
 * same animated wrapper and width. How many finished meals are mounted is decided by a hook, so
 * the list may be shorter than the count above it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { LayoutAnimationConfig } from 'react-native-reanimated';
import type { MealRow } from '@/domain/meals/day/mealRows';
import { firstMealId } from '@/domain/meals/ledger/mealCommits';
import { t } from '@/session/i18n/t';
import { NumericText } from '@/ui/kit/text/bidiText';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { useDrawnSoFar } from '@/ui/kit/useDrawnSoFar';
import { MealArrival, type MealArrivalProps } from '../meal/mealArrival';
import { MealTile, ReadingTile } from './mealTile';

export interface MealGridProps extends Pick<MealArrivalProps, 'reveal'> {
  title: string;
  meals: readonly MealRow[];
  /** Meals that are still being read. */
  reading: readonly { id: string }[];
  /**
   * Id of the meal that is just arriving. It is compared with a row's own id, not with the first
   * id that serves as its key.
   */
  arriving?: string;
  onOpen: (meal: MealRow) => void;
  onRemove: (meal: MealRow) => void;
}

/** The meals of a day, two side by side. */
export function MealGrid({ title, meals, reading, arriving, reveal, onOpen, onRemove }: MealGridProps) {
  // Counts what the day holds, not what is drawn: with 5 meals and 1 being read the header says 6,
  // even while `drawn` is still 2.
  const count = meals.length + reading.length;
  const drawn = useDrawnSoFar(meals.length);
  const place = (id: string, child: ReactNode) => (
    <MealArrival
      // What a meal became keeps its place.
      key={firstMealId(id)}
      arriving={id === arriving}
      reveal={reveal}
      className="w-[48%]"
    >
      {child}
    </MealArrival>
  );
  // Tiles of 48% with `justify-between` leave a gap of 4% between two, and a last odd one stands
  // at the start of its row. `skipEntering` keeps the tiles that are there at first mount from
  // playing an entering animation; those added later may play theirs. A row whose id equals its
  // `draftId` gets no long press, so it can't be removed from here.
  return (
    <View className="gap-3">
      <View className="flex-row items-baseline justify-between gap-3">
        <SectionTitle large numberOfLines={1} className="shrink">
          {title}
        </SectionTitle>
        <NumericText className="text-muted-foreground text-sm">
          {t('today:chips.mealsCount', { count })}
        </NumericText>
      </View>
      <LayoutAnimationConfig skipEntering>
        <View className="flex-row flex-wrap justify-between gap-y-5">
          {meals
            .slice(0, drawn)
            .map((meal) =>
              place(
                meal.id,
                <MealTile
                  meal={meal}
                  onPress={() => onOpen(meal)}
                  onLongPress={meal.id === meal.draftId ? undefined : () => onRemove(meal)}
                />,
              ),
            )}
          {reading.map(({ id }) => place(id, <ReadingTile />))}
        </View>
      </LayoutAnimationConfig>
    </View>
  );
}
