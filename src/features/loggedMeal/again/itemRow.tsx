/*
 * Shows one food of a meal as a row with its title, amount and energy, which folds open to its
 * source tags and macros. Whether it is open is decided by the parent: a press only calls
 * onToggle, and the new expanded value comes back as a prop. The layout depends on the reader's
 * font scale, which lifts the line limits when the text is large.
 */
import { View } from 'react-native';
import { countedAmountLine } from '@/domain/meals/amounts/itemAmounts';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { macroFigures } from '@/domain/meals/day/mealFigures';
import { gramsOf } from '@/domain/meals/words/nutrientWords';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Accordion } from '@/ui/chrome/accordion';
import { CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { mealTitleMaxFontScale } from '@/ui/meal/mealPage';
import { ItemSourceTags } from '../item/itemSourceTags';
import { itemTitle, mealItemSpoken } from '../item/itemWords';

interface LoggedMealItemRowProps {
  item: LoggedMealItemView;
  /**
   * Drives the fold, the spoken state and the hint together, so what is read out matches what is
   * seen.
   */
  expanded: boolean;
  onToggle: () => void;
}

/** One food of a meal that is only looked at. It folds out to its sources and macros. */
export function LoggedMealItemRow({ item, expanded, onToggle }: LoggedMealItemRowProps) {
  // With large text the title and the energy go below each other instead of side by side.
  const stacked = usesAccessibilityLayout(useFontScale());
  // The line limit for normal text. When stacked it returns undefined, which sets no limit, so
  // large text wraps instead of being cut off.
  const lines = (most: number) => (stacked ? undefined : most);
  const { calories, amountLabel, count, labelPlural } = item;
  const title = itemTitle(item);
  // Null when the item has no amount label. The line is then left out, and the spoken label is
  // built from the same null. The callback words the amount of one piece for items that are
  // counted.
  const amount = amountLabel
    ? countedAmountLine(amountLabel, count, labelPlural, (one) =>
        t('app:loggedMeal.onePiece', { amount: one }),
      )
    : null;
  // Each figure is worded with its own nutrient id. The list may be empty, and then the fold shows
  // only the source tags.
  const macros = macroFigures(item).map(({ id, amount: grams }) => gramsOf(grams, id));
  return (
    <View>
      <PressRow
        accessibilityLabel={mealItemSpoken(title, amount, calories)}
        accessibilityHint={t(expanded ? 'app:loggedMeal.collapseItem' : 'app:loggedMeal.expandItem')}
        accessibilityState={{ expanded }}
        className={cn('gap-3 px-4 py-3.5', !stacked && 'flex-row items-center justify-between')}
        onPress={onToggle}
      >
        <View className="min-w-0 shrink">
          <Text
            numberOfLines={lines(2)}
            className="font-sans-semibold text-sm"
            maxFontSizeMultiplier={mealTitleMaxFontScale('sm')}
          >
            {title}
          </Text>
          {amount && (
            <NumericText numberOfLines={lines(1)} className="text-muted-foreground text-xs">
              {amount}
            </NumericText>
          )}
        </View>
        <NumericText numberOfLines={lines(1)} className="shrink-0 text-muted-foreground text-xs">
          {calories === undefined
            ? t('app:loggedMeal.amountFixed')
            : t('common:values.kcalShort', { amount: formatNumber(Math.round(calories)) })}
        </NumericText>
      </PressRow>
      <Accordion open={expanded}>
        <CardSeparator />
        <View className="gap-2 px-4 py-3">
          <ItemSourceTags {...item} />
          {macros.length > 0 && (
            <NumericText numberOfLines={lines(2)} className="text-muted-foreground text-xs">
              {macros.join(' · ')}
            </NumericText>
          )}
        </View>
      </Accordion>
    </View>
  );
}
