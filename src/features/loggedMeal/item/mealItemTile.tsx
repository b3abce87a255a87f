/*
 * Lays out one food as a pressable card: its picture above, then its name, calories and amount.
 * Title, amount and rounded calories are worked out once and used both for the visible text and
 * for the spoken label, so the two can't drift apart. The card holds no state: what was changed,
 * what glows and whether it can be pressed all come from the parent, and a press only calls
 * onOpen.
 */
import { View } from 'react-native';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { FlameMark } from '@/ui/meal/flameMark';
import type { MealPlate } from '@/ui/meal/mealPhotoPager';
import { MEAL_SURFACE, MEAL_SURFACE_CLIP } from '../mealSurface';
import { MealItemCrop } from './itemCrop';
import { itemAmount, itemTitle, mealItemSpoken } from './itemWords';

interface MealItemTileProps {
  item: LoggedMealItemView;
  plates: readonly MealPlate[];
  /** What its amount was before it was changed here. */
  before?: string;
  /**
   * Dims the card and blocks the press, so no other edit can be started from it meanwhile.
   */
  busy: boolean;
  /** It has just been changed. */
  glowing: boolean;
  /** The class of its colour among the meal's calories. */
  slice?: string;
  onOpen: () => void;
}

/** One food of a meal. A press opens its amount. */
export function MealItemTile({ item, plates, before, busy, glowing, slice, onOpen }: MealItemTileProps) {
  const title = itemTitle(item);
  // A count wins over a weight: 3 pieces of 36 g together read as pieces, while a count of 0 falls
  // through to the grams. Null, where neither is known, is replaced by fixed words on the card but
  // left out of the spoken label.
  const amount = itemAmount(item);
  // Undefined is kept apart from zero: 0 is drawn as a figure, whereas undefined drops the flame
  // and the number and is spoken as the fixed-amount words. 154.6 is shown and read as 155.
  const kcal = item.calories === undefined ? undefined : Math.round(item.calories);
  return (
    <Pressable
      testID={`meal-item-${item.id}`}
      analyticsId="meal_item"
      role="button"
      aria-label={mealItemSpoken(title, amount, kcal)}
      accessibilityHint={t('app:loggedMeal.item.editHint')}
      disabled={busy}
      onPress={onOpen}
      className={cn('min-w-0 flex-1', MEAL_SURFACE, busy ? 'opacity-60' : 'active:opacity-80')}
    >
      <View className={cn('border-2', MEAL_SURFACE_CLIP, glowing ? 'border-brand' : 'border-transparent')}>
        <MealItemCrop item={item} plates={plates} className="h-28 w-full" />
        <View className="gap-1 px-3 pt-2.5 pb-3">
          <View className="flex-row items-center gap-1.5">
            {slice && <View className={cn('size-2 shrink-0 rounded-full', slice)} />}
            <Text numberOfLines={2} className="min-w-0 shrink font-sans-semibold text-sm">
              {title}
            </Text>
          </View>
          <View className="flex-row flex-wrap items-center gap-1">
            {kcal !== undefined && (
              <>
                <FlameMark size={12} animated={false} />
                <NumericText
                  className={cn('font-sans-semibold text-xs', before ? 'text-brand' : 'text-foreground')}
                >
                  {formatNumber(kcal)}
                </NumericText>
                <Text className="text-2xs text-muted-foreground">{t('common:units.kcalShort')}</Text>
              </>
            )}
            <View className="ms-auto flex-row items-center gap-1">
              {before && (
                <NumericText className="text-muted-foreground text-xs line-through opacity-60">
                  {before}
                </NumericText>
              )}
              <NumericText className="text-muted-foreground text-xs">
                {amount ?? t('app:loggedMeal.amountFixed')}
              </NumericText>
            </View>
          </View>
        </View>
      </View>
    </Pressable>
  );
}
