/*
 * Shows what a logged meal brings: its energy and three main nutrients in a row that can be
 * pressed, three minor nutrients that unfold beneath them, and a bar of which foods the calories
 * come from. The one piece of state is whether the minors are open; it drives the accordion, the
 * caret and what is read aloud. The totals feed the row, while the items feed only the bar, by way
 * of calorieShares. When no total is known, a single line of text takes the place of both.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { useState } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle, useDerivedValue, withSpring } from 'react-native-reanimated';
import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { kcalSpoken } from '@/domain/meals/day/mealFigures';
import type { MealTotals } from '@/domain/meals/day/mealTotals';
import { grams, milligrams, UNKNOWN_MEAL_MACROS } from '@/domain/meals/words/nutrientWords';
import { formatNumber, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Accordion } from '@/ui/chrome/accordion';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PRESS_SPRING } from '@/ui/kit/motion';
import { PressRow } from '@/ui/kit/press/pressRow';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { toTransparent, withAlpha } from '@/ui/kit/theme/colorText';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import { FlameMark } from '@/ui/meal/flameMark';
import { NUTRIENT_MARK } from '@/ui/meal/nutrientMark';
import { itemTitle } from '../item/itemWords';
import { MEAL_SURFACE } from '../mealSurface';
import { calorieShares } from './calorieShares';

/**
 * Ties a nutrient to its figure. The first key picks the translated name and the mark, the second
 * the field of the totals; they differ only for sodium, whose field is sodiumMg. Energy is left
 * out because the row shows it in a larger form of its own.
 */
type Cell = {
  nutrient: 'protein' | 'carbs' | 'fat' | 'sugar' | 'fiber' | 'sodium';
  value: Exclude<keyof MealTotals, 'kcal'>;
};

/**
 * The order here is both the order on the screen and the order in which the values are read aloud.
 */
const MAJORS: Cell[] = [
  { nutrient: 'protein', value: 'protein' },
  { nutrient: 'carbs', value: 'carbs' },
  { nutrient: 'fat', value: 'fat' },
];
const MINORS: Cell[] = [
  { nutrient: 'sugar', value: 'sugar' },
  { nutrient: 'fiber', value: 'fiber' },
  { nutrient: 'sodium', value: 'sodiumMg' },
];

/**
 * The words for one value, shared by the visible cells and the spoken label so that the two can't
 * disagree.
 */
function cellText({ nutrient, value }: Cell, totals: MealTotals): string {
  const amount = totals[value];
  // Only null means unknown. A total of 0 goes on to the next line and is shown as an amount.
  if (amount === null) return t('common:unknown');
  // Sodium is counted in milligrams, the others in grams. Rounding comes before formatting, so
  // 12.4 of protein reads as 12 grams.
  return (nutrient === 'sodium' ? milligrams : grams)(formatNumber(Math.round(amount)));
}

interface MealMacroMapProps {
  items: readonly LoggedMealItemView[];
  totals: MealTotals;
}

/** What a meal brings, and which of its foods the energy comes from. */
export function MealMacroMap({ items, totals }: MealMacroMapProps) {
  const [open, setOpen] = useState(false);
  const { kcal } = totals;
  // One known value is enough for the full card, even if it is 0 or the energy is missing; each
  // gap is then called unknown in its own place.
  if (Object.values(totals).every((value) => value === null)) {
    return (
      <View className={cn('px-4 py-3.5', MEAL_SURFACE)}>
        <Text testID="meal-values" className="text-muted-foreground text-sm">
          {UNKNOWN_MEAL_MACROS}
        </Text>
      </View>
    );
  }
  // The label of the whole row, energy first. The minors are added only while they are open, so a
  // screen reader doesn't announce values that are folded away. Closed, the label has four parts;
  // open, it has seven.
  const spoken = [
    kcal === null ? t('common:unknown') : kcalSpoken(kcal),
    ...[...MAJORS, ...(open ? MINORS : [])].map(
      (cell) => `${t(`common:nutrients.${cell.nutrient}`)} ${cellText(cell, totals)}`,
    ),
  ].join(', ');
  // The bar stands outside the pressable row, so a press on it doesn't fold anything. The empty
  // view after the minors takes the place that the caret has in the row above, which keeps the
  // minor columns in line with the major ones.
  return (
    <View className={MEAL_SURFACE}>
      <PressRow
        testID="meal-values"
        accessibilityLabel={spoken}
        accessibilityHint={t(open ? 'app:loggedMeal.fold.closeMinors' : 'app:loggedMeal.fold.openMinors')}
        accessibilityState={{ expanded: open }}
        className="px-4 py-3.5"
        onPress={() => setOpen(!open)}
      >
        {/* On a narrow phone, and with large text, the nutrients go under the energy. */}
        <View className="flex-row flex-wrap items-center justify-between gap-y-2">
          <View className="flex-row items-center gap-1">
            <FlameMark size={20} />
            {kcal === null ? (
              <Text className="text-muted-foreground text-sm">{t('common:unknown')}</Text>
            ) : (
              <>
                <NumericText testID="meal-kcal" className="font-sans-bold text-2xl">
                  {isolateLtr(`~${formatNumber(kcal)}`)}
                </NumericText>
                <Text className="text-muted-foreground text-xs">{t('common:units.kcalShort')}</Text>
              </>
            )}
          </View>
          <View className="ms-auto flex-row items-center">
            <Cells cells={MAJORS} totals={totals} />
            <Caret up={open} />
          </View>
        </View>
        <Accordion open={open}>
          <View className="flex-row justify-end pt-3">
            <Cells cells={MINORS} totals={totals} />
            <View className="w-3.5" />
          </View>
        </Accordion>
      </PressRow>
      <Slices items={items} />
    </View>
  );
}

/**
 * Returns a bare list without a wrapper, so the cells become direct children of the caller's flex
 * row. An unknown value gets smaller, muted text, because a word is longer than a number; the
 * minimum height keeps the marks below level all the same.
 */
const Cells = ({ cells, totals }: { cells: Cell[]; totals: MealTotals }) =>
  cells.map((cell) => (
    <View key={cell.nutrient} className="min-w-13 items-center px-0.5">
      <View className="min-h-5.5 justify-center">
        <NumericText
          className={
            totals[cell.value] === null ? 'text-2xs text-muted-foreground' : 'font-sans-semibold text-sm'
          }
        >
          {cellText(cell, totals)}
        </NumericText>
      </View>
      <View className="flex-row items-center gap-0.5">
        <Icon
          as={NUTRIENT_MARK[cell.nutrient].glyph}
          size={10}
          weight="fill"
          className={NUTRIENT_MARK[cell.nutrient].tone}
        />
        <Text className="text-chart-label text-muted-foreground">
          {t(`common:nutrients.${cell.nutrient}`)}
        </Text>
      </View>
    </View>
  ));

/**
 * The icon points down, and half a turn makes it point up.
 */
function Caret({ up }: { up: boolean }) {
  // A change of the target while the spring is still running bends the turn from the angle it has
  // reached, so quick presses don't make the caret jump.
  const turn = useDerivedValue(() => withSpring(up ? 180 : 0, PRESS_SPRING));
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get()}deg` }] }));
  return (
    <AnimatedView style={style}>
      <Icon as={CaretDownIcon} size={14} className="text-muted-foreground" />
    </AnimatedView>
  );
}

/**
 * A slice without an item stands for the rest of the calories, so it gets general words instead of
 * a food's title.
 */
const foodOf = (item: LoggedMealItemView | null) =>
  item ? itemTitle(item) : t('app:loggedMeal.fold.caloriesRest');

/**
 * The bar and the legend are drawn from the same slices, which gives a food the same tone in both.
 * With a flex basis of 0 the widths follow the shares alone: shares of 60 and 20 take three
 * quarters and one quarter of the bar, even though they don't add up to 100.
 */
function Slices({ items }: Pick<MealMacroMapProps, 'items'>) {
  const slices = calorieShares(items);
  // Without slices the border and padding go too, and the card ends with the row.
  if (slices.length === 0) return null;
  return (
    <View className="gap-2.5 border-border border-t px-4 pt-3.5 pb-4">
      <View className="h-2.5 flex-row overflow-hidden rounded-full">
        {slices.map(({ id, share, tone }) => (
          <View key={id} className={tone} style={{ flexGrow: share, flexBasis: 0 }} />
        ))}
        <Sheen />
      </View>
      <View className="flex-row flex-wrap gap-x-3 gap-y-1">
        {slices.map(({ id, item, share, tone }) => (
          <View
            key={id}
            {...READ_AS_ONE}
            aria-label={t('app:loggedMeal.fold.caloriesShare', { food: foodOf(item), share })}
            className="max-w-full flex-row items-center gap-1"
          >
            <View className={cn('size-1.5 shrink-0 rounded-full', tone)} />
            <NumericText className="font-sans-semibold text-2xs">{isolateLtr(`${share}%`)}</NumericText>
            <Text numberOfLines={1} className="shrink text-2xs text-muted-foreground">
              {foodOf(item)}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

/** Makes the flat bar round. */
function Sheen() {
  // Two theme colors make the effect: a light one at the top that has faded out at 55% of the
  // height, and from there a faint shade towards the bottom. The layer covers the segments, is
  // clipped by the bar's round ends and lets touches through.
  const light = useTraineeColor('brand-gradient-foreground');
  const shade = useTraineeColor('artwork-foreground');
  return (
    <View className="pointer-events-none absolute inset-0">
      <LinearGradient
        colors={[withAlpha(light, 0.32), toTransparent(light), withAlpha(shade, 0.14)]}
        locations={[0, 0.55, 1]}
        style={{ flex: 1 }}
      />
    </View>
  );
}
