/*
 * Draws a meal as one pressable line, with its name, energy and macros beside a small picture. All
 * the text derives from the row passed in, and the presses go to the caller.
 */
import { View } from 'react-native';
import { macroFigures, macroLabel } from '@/domain/meals/day/mealFigures';
import type { MealRow } from '@/domain/meals/day/mealRows';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { MacroFiguresLine } from '../day/macroFiguresLine';
import { MealPicture } from '../day/mealPicture';

interface MealListRowProps {
  meal: MealRow;
  onPress: () => void;
  /**
   * Its presence also decides whether the hint about removing is spoken, so a row that can't be
   * removed doesn't promise it.
   */
  onLongPress?: () => void;
}

/** A meal in a list. */
export function MealListRow({ meal, onPress, onLongPress }: MealListRowProps) {
  const { name, calories, detail, picture } = meal;
  // An empty list here means there are no macros to show, and `detail` takes their place on the
  // line.
  const figures = macroFigures(meal);
  // The spoken label is built from the name and the macro label, in place of the separate texts.
  // Energy is left out only when undefined, so 0 is still written as a figure. `min-w-0` lets the
  // text column shrink, so a long name is cut at one line instead of pushing the picture out.
  return (
    <PressRow
      testID="meal-list-row"
      accessibilityLabel={`${name}, ${macroLabel(meal)}`}
      accessibilityHint={onLongPress && t('app:nutrition.myMeals.removeHint')}
      className="flex-row items-center gap-3 px-4 py-3"
      onPress={onPress}
      onLongPress={onLongPress}
    >
      <View className="min-w-0 flex-1 gap-0.5">
        <Text numberOfLines={1} className="font-sans-semibold text-base">
          {name}
        </Text>
        <View className="flex-row items-center gap-2">
          {calories !== undefined && (
            <NumericText className="text-muted-foreground text-xs">
              {t('common:values.kcalShort', { amount: fmt(calories) })}
            </NumericText>
          )}
          {figures.length > 0 ? (
            <MacroFiguresLine figures={figures} />
          ) : (
            <Text numberOfLines={1} className="shrink text-muted-foreground text-xs">
              {detail}
            </Text>
          )}
        </View>
      </View>
      <MealPicture picture={picture} iconSize={17} className="size-12 rounded-xl" />
    </PressRow>
  );
}
