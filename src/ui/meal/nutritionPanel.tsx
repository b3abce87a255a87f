/*
 * Shows a meal's energy and nutrients in a card that unfolds when pressed. Totals become a fixed
 * list of rows, the minor ones are filtered out while folded or loading, and what is left is cut
 * into lines of three, or of one at accessibility text sizes. The same filtered list makes the
 * sentence for screen readers, so what is spoken matches what is drawn. The panel holds two
 * states: whether it is unfolded, and which unknown nutrient has its explanation open. Cells
 * report presses upward and keep no state themselves.
 */
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  Easing,
  FadeIn,
  LinearTransition,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { formatNumber, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cardClassName } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Skeleton } from '@/ui/kit/skeleton';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE, usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { fontSizes } from '@/ui/kit/theme/tokens';
import { FlameMark } from './flameMark';
import { NUTRIENT_MARK } from './nutrientMark';

/** Null for what isn't known. */
type PanelTotals = {
  kcal: number | null;
  protein: number | null;
  carbs: number | null;
  fat: number | null;
  /**
   * These three may be left out altogether; rowsOf turns a missing one into null, so it shows as
   * unknown and not as zero.
   */
  sugar?: number | null;
  fiber?: number | null;
  sodiumMg?: number | null;
};

/**
 * Shared by the card's resize and the caret's turn, so that both end together. New rows fade in
 * over half of it, 170 ms.
 */
const TOGGLE_MOTION_MS = 340;
const TOGGLE_EASING = Easing.out(Easing.cubic);
const RESIZE = LinearTransition.duration(TOGGLE_MOTION_MS).easing(TOGGLE_EASING);
const APPEAR = FadeIn.duration(TOGGLE_MOTION_MS / 2);

type PanelNutrient = 'protein' | 'carbs' | 'fat' | 'sugar' | 'fiber' | 'sodium';
/**
 * A minor row shows only in the unfolded panel.
 */
type PanelRow = { nutrient: PanelNutrient; amount: number | null; unit: 'g' | 'mg'; minor: boolean };

/**
 * The order matters: with three to a line, the three main nutrients fill the first line and the
 * minor ones the second. The panel reads a line's first cell to decide whether the whole line
 * fades in, which relies on the two kinds not mixing.
 */
const rowsOf = ({ protein, carbs, fat, sugar, fiber, sodiumMg }: PanelTotals): PanelRow[] => [
  { nutrient: 'protein', amount: protein, unit: 'g', minor: false },
  { nutrient: 'carbs', amount: carbs, unit: 'g', minor: false },
  { nutrient: 'fat', amount: fat, unit: 'g', minor: false },
  { nutrient: 'sugar', amount: sugar ?? null, unit: 'g', minor: true },
  { nutrient: 'fiber', amount: fiber ?? null, unit: 'g', minor: true },
  { nutrient: 'sodium', amount: sodiumMg ?? null, unit: 'mg', minor: true },
];

/** Three to a row, or one under the other. */
export function nutrientRows<Cell>(cells: readonly Cell[], stacked: boolean): Cell[][] {
  // The last row may be shorter: four cells at three to a row give ceil(4 / 3) = 2 rows, of three
  // and one. No cells give no rows.
  const size = stacked ? 1 : 3;
  return Array.from({ length: Math.ceil(cells.length / size) }, (_, row) =>
    cells.slice(row * size, (row + 1) * size),
  );
}

/** The whole panel in a sentence. */
function nutritionPanelSpoken(
  kcal: number | null,
  rows: readonly Pick<PanelRow, 'nutrient' | 'amount'>[],
  estimated: boolean,
): string {
  // An unknown energy has a phrase of its own, and then the estimate isn't mentioned.
  const energy =
    kcal === null
      ? t('app:nutrition.panel.kcalUnknown')
      : t(estimated ? 'app:nutrition.panel.kcalAbout' : 'app:nutrition.panel.kcal', {
          amount: formatNumber(kcal),
        });
  // Gets the rows on show, so folded nutrients go unspoken until the panel is opened.
  const nutrients = rows.map(({ nutrient, amount }) => {
    const name = t(`common:nutrients.${nutrient}`);
    if (amount === null) return `${name}, ${t('common:unknown')}`;
    // Works out the unit from the nutrient, since the rows come here without theirs; it has to
    // agree with the units in rowsOf.
    const unit = t(nutrient === 'sodium' ? 'common:units.mg' : 'common:units.g');
    // Rounded as in the cells, so 31.6 is both read and shown as 32.
    return `${name}, ${t('common:values.amountUnit', { amount: formatNumber(Math.round(amount)), unit })}`;
  });
  // Said once at the end, however many values are unknown.
  const why = rows.some(({ amount }) => amount === null) ? [t('common:nutrients.unknownWhy')] : [];
  return [energy, ...nutrients, ...why].join('. ');
}

interface NutritionPanelProps {
  totals: PanelTotals;
  /**
   * Puts "~" before the energy and picks the "about" wording in speech; the nutrients look the
   * same either way.
   */
  estimated?: boolean;
  /** The values are being worked out anew. */
  loading?: boolean;
  /**
   * A small line under the energy; it stays in place while the values load.
   */
  note?: string;
  /** At the top, from edge to edge. */
  media?: ReactNode;
  /** Of a meal that isn't saved yet. */
  provisional?: boolean;
}

/** What a meal holds: its energy and macros, and the rest on demand. */
export function NutritionPanel({
  totals,
  estimated = false,
  loading = false,
  note,
  media,
  provisional = false,
}: NutritionPanelProps) {
  // With reduced motion the card changes size at once, new rows don't fade in and the caret jumps
  // to its new angle.
  const still = useReducedMotionPref();
  const stacked = usesAccessibilityLayout(useFontScale());
  const [expanded, setExpanded] = useState(false);
  // Holds one nutrient at a time: pressing another moves the mark there, and pressing the same one
  // again closes the explanation.
  const [explained, setExplained] = useState<PanelNutrient | null>(null);
  // Loading folds the minor rows away without touching expanded, so a panel that was open opens
  // again when the new values arrive.
  const shown = rowsOf(totals).filter(({ minor }) => !minor || (expanded && !loading));
  // Grouping comes after the filter. Folded, three rows make one line; unfolded, six make two, or
  // six lines when stacked.
  const rows = nutrientRows(shown, stacked);
  return (
    <AnimatedView layout={still ? undefined : RESIZE}>
      <PressRow
        accessibilityLabel={nutritionPanelSpoken(totals.kcal, shown, estimated)}
        accessibilityHint={loading ? undefined : t('app:nutrition.summary.collapse')}
        accessibilityState={loading ? undefined : { expanded }}
        className={cardClassName(
          'default',
          cn(!media && 'px-4 pt-4', provisional && 'border-muted-foreground/40 border-dashed'),
        )}
        onPress={loading ? undefined : () => setExpanded(!expanded)}
      >
        {media}
        <View className={cn('gap-3', media !== undefined && 'px-4 pt-4', loading && 'pb-4')}>
          <View className="items-center gap-0.5">
            <LoadingSwap loading={loading} skeleton={<Skeleton pulse className="h-9 w-32 rounded-xl" />}>
              <Energy kcal={totals.kcal} estimated={estimated} stacked={stacked} />
            </LoadingSwap>
            {note && <Text className="text-center text-2xs text-muted-foreground">{note}</Text>}
          </View>
          {rows.map((row) => (
            <AnimatedView
              key={row[0]?.nutrient}
              entering={row[0]?.minor && !still ? APPEAR : undefined}
              className={cn('border-border border-t pt-3', !stacked && 'flex-row')}
            >
              {row.map(({ nutrient, amount, unit }) => (
                <NutrientCell
                  key={nutrient}
                  nutrient={nutrient}
                  unit={unit}
                  value={amount}
                  stacked={stacked}
                  pending={loading}
                  explained={explained === nutrient}
                  onExplain={() => setExplained(explained === nutrient ? null : nutrient)}
                />
              ))}
            </AnimatedView>
          ))}
          {explained && (
            <View className="rounded-xl bg-surface px-3 py-2">
              <Text className="text-center text-2xs text-muted-foreground">
                {t('common:nutrients.unknownWhy')}
              </Text>
            </View>
          )}
        </View>
        {!loading && <ToggleCaret pointingUp={expanded} reduceMotion={still} />}
      </PressRow>
    </AnimatedView>
  );
}

/**
 * Shows a plain word for an unknown energy. Otherwise the figure is fixed text in the stacked
 * layout and a number that animates between values in the normal one.
 */
function Energy({ kcal, estimated, stacked }: { kcal: number | null; estimated: boolean; stacked: boolean }) {
  // The animated number is given its line height in points, so the font scale is multiplied in by
  // hand. It is held to the same cap as the text; otherwise the line would outgrow the digits at
  // large font settings.
  const scale = Math.min(useFontScale(), HERO_MAX_FONT_SCALE);
  // Has to come after the font scale hook, as hooks must run in the same order on each render.
  if (kcal === null) return <Text className="text-muted-foreground">{t('common:unknown')}</Text>;
  const prefix = estimated ? '~' : '';
  const unit = t('common:units.kcalShort');
  // Both forms carry the "~" and the same number format, so changing layout doesn't change what is
  // read.
  const figure = stacked ? (
    <NumericText className="font-sans-bold text-2xl" maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}>
      {isolateLtr(`${prefix}${formatNumber(kcal)}`)}
    </NumericText>
  ) : (
    <AnimatedNumber
      value={kcal}
      format={formatNumber}
      prefix={prefix}
      className="font-sans-bold text-2xl text-foreground"
      lineHeight={fontSizes['2xl'].lineHeight * scale}
      maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
      accessibilityLabel={`${prefix}${formatNumber(kcal)} ${unit}`}
    />
  );
  return (
    <View className={cn('items-center gap-1.5', !stacked && 'flex-row')}>
      <View className="flex-row items-center gap-1.5">
        <FlameMark size={26} />
        {figure}
      </View>
      <Text className="text-muted-foreground text-sm" maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}>
        {unit}
      </Text>
    </View>
  );
}

interface NutrientCellProps {
  nutrient: PanelNutrient;
  unit: 'g' | 'mg';
  /**
   * Null is unknown and draws a button that can explain it; 0 is a real amount and is drawn as a
   * figure.
   */
  value: number | null;
  stacked: boolean;
  /**
   * Swaps the value for a skeleton; the glyph and label below stay.
   */
  pending?: boolean;
  /**
   * Darkens the info icon of the cell whose explanation is open. The explanation itself is drawn
   * by the panel.
   */
  explained?: boolean;
  /** Says why a value isn't known. */
  onExplain?: () => void;
}

/**
 * Can stand outside the panel too: loading and explaining are optional, and it takes its width
 * from its parent, a full line when stacked or an equal share of one.
 */
export function NutrientCell({
  nutrient,
  unit,
  value,
  stacked,
  pending = false,
  explained = false,
  onExplain,
}: NutrientCellProps) {
  const { glyph, tone } = NUTRIENT_MARK[nutrient];
  const label = t(`common:nutrients.${nutrient}`);
  // The 0 for null isn't drawn, because the unknown branch doesn't use the amount.
  const amount = Math.round(value ?? 0);
  return (
    <View className={cn('items-center gap-0.5', stacked ? 'w-full' : 'flex-1')}>
      <LoadingSwap fadeInContent loading={pending} skeleton={<Skeleton className="my-1.5 h-3.5 w-10" />}>
        {value === null ? (
          // Lies on a button, which says the same to screen readers.
          <Pressable
            {...DECORATIVE}
            focusable={false}
            tabIndex={-1}
            analyticsId="nutrient-unknown"
            hitSlop={10}
            onPress={onExplain}
            className="flex-row items-center gap-1"
          >
            <Text className="font-sans-medium text-muted-foreground text-xs">{t('common:unknown')}</Text>
            <Icon
              as={InfoIcon}
              size={12}
              className={explained ? 'text-foreground' : 'text-muted-foreground'}
            />
          </Pressable>
        ) : (
          <NumericText className="font-sans-bold">
            {t(unit === 'mg' ? 'common:values.milligrams' : 'common:values.grams', { amount })}
          </NumericText>
        )}
      </LoadingSwap>
      <View className="flex-row items-center gap-1">
        <Icon as={glyph} size={15} className={tone} />
        <Text className="text-2xs text-muted-foreground">{label}</Text>
      </View>
    </View>
  );
}

/** At the foot of a card that folds. */
function ToggleCaret({ pointingUp, reduceMotion }: { pointingUp: boolean; reduceMotion: boolean }) {
  // Starts at the angle that fits the current state, so the caret doesn't turn when it mounts, for
  // instance after loading.
  const turn = useSharedValue(pointingUp ? 1 : 0);
  useEffect(() => {
    const target = pointingUp ? 1 : 0;
    // Without an animation the value is set directly, which also replaces a turn still under way.
    turn.set(
      reduceMotion ? target : withTiming(target, { duration: TOGGLE_MOTION_MS, easing: TOGGLE_EASING }),
    );
  }, [turn, pointingUp, reduceMotion]);
  // 0 leaves the caret pointing down and 1 turns it by 180 degrees to point up; halfway, 0.5, it
  // lies at 90.
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${180 * turn.get()}deg` }] }));
  return (
    <View className="pointer-events-none h-8.5 items-center pt-1.5">
      <AnimatedView style={style}>
        <Icon as={CaretDownIcon} size={16} className="text-muted-foreground" />
      </AnimatedView>
    </View>
  );
}
