import type { Ref } from 'react';
import { useWindowDimensions, View, type ViewInstance } from 'react-native';
import type { NutritionDayView } from '@/domain/meals/day/dayView';
import { Skeleton } from '@/ui/kit/skeleton';
import { useFontScale } from '@/ui/kit/text/textScale';
import { SceneBlock } from '@/ui/scene/sceneMotion';
import { MealThread } from '../thread/mealThread';
import { EmptyDay } from './emptyDay';
import { MealGrid, type MealGridProps } from './mealGrid';
import { NutrientGrid } from './nutrientGrid';

interface DayTabProps extends Omit<MealGridProps, 'title'> {
  view: NutritionDayView;
  /** Drafts that wait for a look may still come: the day doesn't call itself empty yet. */
  mealsPending: boolean;
  /** What stands around the meals. */
  mealsRef: Ref<ViewInstance>;
}

/** A day's nutrients, and its meals. */
export function DayTab({ view, mealsPending, mealsRef, ...grid }: DayTabProps) {
  const { localDate, isToday, title, nutrients, coaching, mealsTitle, emptyTitle } = view;
  const isEmpty = grid.meals.length + grid.reading.length === 0;
  const fitsTiles = useFitsTiles();
  const thread = <MealThread {...grid} title={mealsTitle} dayName={isToday ? undefined : title} />;
  return (
    <View className="gap-6">
      <SceneBlock key="nutrients">
        <NutrientGrid nutrients={nutrients} coaching={coaching} />
      </SceneBlock>
      <View ref={mealsRef}>
        {!isEmpty && (
          <SceneBlock key={`meals-${localDate}`} order={1}>
            {fitsTiles ? <MealGrid title={mealsTitle} {...grid} /> : thread}
          </SceneBlock>
        )}
        {isEmpty && !mealsPending && (
          <SceneBlock key={`empty-${isToday}`}>
            <View className="gap-3">
              <EmptyDay title={emptyTitle} isToday={isToday} />
              {thread}
            </View>
          </SceneBlock>
        )}
      </View>
    </View>
  );
}

const PAGE_MARGINS = 40;
/** Of a tile on which its hour, its energy and its macros can be read, at the usual size of text. */
const LEAST_TILE_WIDTH = 136;

/** Whether two meals fit side by side. */
function useFitsTiles(): boolean {
  const { width } = useWindowDimensions();
  const tile = 0.48 * (width - PAGE_MARGINS);
  return tile >= LEAST_TILE_WIDTH * useFontScale();
}

const NUTRIENTS = ['a', 'b', 'c'];

/** In the shape of a day. */
export const DaySkeleton = () => (
  <View className="gap-6">
    <View className="gap-2.5">
      {['main', 'minor'].map((row) => (
        <View key={row} className="flex-row gap-2.5">
          {NUTRIENTS.map((nutrient) => (
            <Skeleton key={nutrient} className="h-19 flex-1 rounded-2xl" />
          ))}
        </View>
      ))}
    </View>
    <View className="flex-row justify-between">
      <Skeleton glint className="aspect-square w-[48%] rounded-2xl" />
      <Skeleton glint className="aspect-square w-[48%] rounded-2xl" />
    </View>
  </View>
);
