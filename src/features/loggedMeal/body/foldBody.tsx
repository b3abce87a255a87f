import { View } from 'react-native';
import type { LoggedMealView } from '@/domain/meals/day/loggedMealView';
import { totalsOfMeal } from '@/domain/meals/day/mealTotals';
import { MealPageBody, MealPageItems } from '@/ui/meal/mealPageBody';
import type { MealPlate } from '@/ui/meal/mealPhotoPager';
import { MealItemTile } from '../item/mealItemTile';
import { MealInsightLead } from '../mealInsightLead';
import { sliceColors } from './calorieShares';
import { MealMacroMap } from './macroMap';
import { MealTrust } from './mealTrust';
import { provenanceUnlanded } from './trust';

interface LoggedMealFoldBodyProps {
  meal: LoggedMealView;
  plates: readonly MealPlate[];
  /** By place: what amounts were before they were changed here. */
  befores: ReadonlyMap<number, string>;
  glowing: number | null;
  busy: boolean;
  onOpenItem: (index: number) => void;
}

/** A meal that can be changed: its values, its foods two by two, and how sure all that is. */
export function LoggedMealFoldBody({
  meal,
  plates,
  befores,
  glowing,
  busy,
  onOpenItem,
}: LoggedMealFoldBodyProps) {
  const { items } = meal;
  const colors = sliceColors(items);
  return (
    <MealPageBody
      lead={<MealInsightLead {...meal} pending={provenanceUnlanded(items)} />}
      values={<MealMacroMap items={items} totals={totalsOfMeal(meal)} />}
      items={
        items.length > 0 && (
          <MealPageItems>
            {items.map(
              (_, first) =>
                first % 2 === 0 && (
                  // By place: an id changes with each edit, and who has just changed an amount would lose the tile.
                  // biome-ignore lint/suspicious/noArrayIndexKey: see above.
                  <View key={first} className="flex-row gap-2.5">
                    {[first, first + 1].map((index) => {
                      const item = items[index];
                      if (!item) return <View key={index} className="flex-1" />;
                      return (
                        <MealItemTile
                          key={index}
                          item={item}
                          plates={plates}
                          before={befores.get(index)}
                          busy={busy}
                          glowing={glowing === index}
                          slice={colors.get(item.id)}
                          onOpen={() => onOpenItem(index)}
                        />
                      );
                    })}
                  </View>
                ),
            )}
          </MealPageItems>
        )
      }
      confidence={<MealTrust items={items} />}
    />
  );
}
