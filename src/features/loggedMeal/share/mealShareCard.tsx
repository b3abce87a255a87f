/*
 * Lays out one meal as a fixed-width card that can be captured as an image: photo, title, insight,
 * energy and macros, then a row per item and a footer. The figures of the whole meal come from
 * `totalsOfMeal`, while a row formats only the grams and calories of its own item. Blocks without
 * data are left out, so a sparse meal gives a shorter card rather than one with gaps. The
 * component keeps no state and hands its root view out through `ref`.
 */
import type { Ref } from 'react';
import { Image, View, type ViewInstance } from 'react-native';
import type { LoggedMealItemView, LoggedMealView } from '@/domain/meals/day/loggedMealView';
import { totalsOfMeal } from '@/domain/meals/day/mealTotals';
import { amountIn } from '@/domain/meals/words/nutrientWords';
import { formatNumber, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { IMAGE_CATALOG } from '@/ui/kit/image/imageCatalog';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { FlameMark } from '@/ui/meal/flameMark';
import { NutrientCell } from '@/ui/meal/nutritionPanel';
import { ShareCardFooter } from '@/ui/share/shareCardFooter';
import { itemTitle } from '../item/itemWords';

/**
 * Shared by the root and the photo. The root clips what overflows, so the two have to stay equal
 * for the photo to run from edge to edge.
 */
const WIDTH = 340;
/**
 * React Native gives an image loaded from a uri no size of its own, so without a stated height the
 * photo would take up no room.
 */
const PHOTO_HEIGHT = 220;
const UMO = IMAGE_CATALOG['umo/umo-cutout-portrait.webp'];

interface MealShareCardProps {
  meal: LoggedMealView;
  /**
   * When it is missing, the text block adds 20 points of padding at the top, since its own classes
   * pad only the sides and the bottom.
   */
  photo?: string;
  /**
   * Has to reach a real native view. `collapsable={false}` on the root keeps Android from
   * flattening that view away, which would leave nothing to capture.
   */
  ref: Ref<ViewInstance>;
}

/**
 * A meal as a picture to send: it stands unseen on the page and is taken as it is. Its pictures are drawn by the
 * system's own view, since what the app's image view keeps on the graphics chip can't be copied.
 */
export function MealShareCard({ meal, photo, ref }: MealShareCardProps) {
  const { title, reportedLabel, insight, items } = meal;
  // A `kcal` of null means unknown and is said in words, without flame or unit. A total of 0 is
  // still a figure and gets its tilde like the others.
  const totals = totalsOfMeal(meal);
  return (
    <View
      {...RTL_ATTRIBUTE}
      ref={ref}
      collapsable={false}
      className="gap-4 overflow-hidden rounded-3xl bg-background"
      style={[RTL_ROOT_STYLE, { width: WIDTH }]}
    >
      {photo && <Image source={{ uri: photo }} alt={title} style={{ width: WIDTH, height: PHOTO_HEIGHT }} />}
      <View className="gap-3 px-5 pb-5" style={!photo && { paddingTop: 20 }}>
        <View className="gap-0.5">
          <Text numberOfLines={2} className="font-sans-bold text-xl">
            {title}
          </Text>
          {reportedLabel && (
            <NumericText className="text-muted-foreground text-xs">{reportedLabel}</NumericText>
          )}
        </View>
        {insight && (
          <Card className="flex-row items-center gap-3 p-3.5">
            <Image source={UMO.source} resizeMode="contain" style={{ width: 40, height: 40 }} />
            <View className="min-w-0 flex-1">
              <Text className="font-sans-semibold text-sm">{t('app:nutrition.photo.insightTitle')}</Text>
              <Text numberOfLines={3} className="text-muted-foreground text-xs">
                {insight}
              </Text>
            </View>
          </Card>
        )}
        <Card className="gap-3 p-3.5">
          <View className="flex-row items-center justify-center gap-1.5">
            {totals.kcal === null ? (
              <Text className="text-muted-foreground">{t('common:unknown')}</Text>
            ) : (
              <>
                <FlameMark size={22} animated={false} />
                <NumericText className="font-sans-bold text-xl">
                  {isolateLtr(`~${formatNumber(totals.kcal)}`)}
                </NumericText>
                <Text className="text-muted-foreground text-sm">{t('common:units.kcalShort')}</Text>
              </>
            )}
          </View>
          <CardSeparator />
          <View className="flex-row">
            {(['protein', 'carbs', 'fat'] as const).map((macro) => (
              <NutrientCell key={macro} nutrient={macro} unit="g" value={totals[macro]} stacked={false} />
            ))}
          </View>
        </Card>
        {items.length > 0 && (
          <Card>
            {items.map((item, place) => (
              <View key={item.id}>
                {place > 0 && <CardSeparator />}
                <ItemRow item={item} />
              </View>
            ))}
          </Card>
        )}
        <ShareCardFooter />
      </View>
    </View>
  );
}

/**
 * Both figures are compared with undefined, so an item of 0 grams or 0 calories still shows its
 * number. Rounding happens per row: two items of 100.4 calories read 100 each, though together
 * they come to 200.8.
 */
const ItemRow = ({ item }: { item: LoggedMealItemView }) => (
  <View className="flex-row items-center justify-between gap-3 px-3.5 py-2.5">
    <View className="min-w-0 shrink">
      <Text numberOfLines={2} className="font-sans-semibold text-sm">
        {itemTitle(item)}
      </Text>
      {item.grams !== undefined && (
        <NumericText numberOfLines={1} className="text-muted-foreground text-xs">
          {amountIn(item.grams, item.unit)}
        </NumericText>
      )}
    </View>
    {item.calories !== undefined && (
      <NumericText className="text-muted-foreground text-xs">
        {t('common:values.kcalShort', { amount: formatNumber(Math.round(item.calories)) })}
      </NumericText>
    )}
  </View>
);
