/*
 * Lays out a logged meal for reading only: heading, insight, nutrition totals, foods and a note on
 * how far the figures can be trusted. The one piece of state is the id of the food that is folded
 * out, which is why opening one closes another. A meal without items gets no list, while its other
 * parts are still drawn.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { LoggedMealView } from '@/domain/meals/day/loggedMealView';
import { totalsOfMeal } from '@/domain/meals/day/mealTotals';
import { Card, CardSeparator } from '@/ui/kit/card';
import { withReadingText } from '@/ui/kit/text/textScale';
import { MealPageBody, MealPageItems } from '@/ui/meal/mealPageBody';
import { MealPageDrawer } from '@/ui/meal/mealPageDrawer';
import { MealPageHeading } from '@/ui/meal/mealPageHeading';
import { NutritionPanel } from '@/ui/meal/nutritionPanel';
import { MealTrust } from '../body/mealTrust';
import { MealInsightLead } from '../mealInsightLead';
import { LoggedMealItemRow } from './itemRow';

interface LoggedMealDetailsProps {
  meal: LoggedMealView;
  /**
   * Passed on to the drawer; the parent measures the dock that lies over the page's foot.
   */
  footHeight: number;
}

/** A whole meal to look at. One of its foods is folded out at a time. */
export const LoggedMealDetails = withReadingText(({ meal, footHeight }: LoggedMealDetailsProps) => {
  // An id and not a place, with null for none. Pressing the open food sets null again; pressing
  // another replaces the id, so with food a open, a press on b leaves only b open.
  const [expanded, setExpanded] = useState<string | null>(null);
  const { title, reportedLabel, time, items } = meal;
  return (
    <MealPageDrawer
      footHeight={footHeight}
      heading={<MealPageHeading title={title} time={reportedLabel ?? time} />}
    >
      <MealPageBody
        lead={<MealInsightLead {...meal} />}
        values={<NutritionPanel estimated totals={totalsOfMeal(meal)} />}
        items={
          items.length > 0 && (
            <MealPageItems>
              <Card>
                {items.map((item, place) => (
                  <View key={item.id}>
                    {place > 0 && <CardSeparator />}
                    <LoggedMealItemRow
                      item={item}
                      expanded={expanded === item.id}
                      onToggle={() => setExpanded(expanded === item.id ? null : item.id)}
                    />
                  </View>
                ))}
              </Card>
            </MealPageItems>
          )
        }
        confidence={<MealTrust items={items} />}
      />
    </MealPageDrawer>
  );
});
