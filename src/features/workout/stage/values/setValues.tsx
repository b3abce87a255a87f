/*
 * Shows the values of a single set in large figures and reports which one was touched. The shape
 * of the row comes first: a set without a number to show gets one wide button with words, the
 * others get a load, a count or both side by side. `typeFor` then measures the figures against the
 * window and picks one size for them, which each `ValueFigure` is given. Nothing is changed here;
 * `onEdit` only names the field.
 */
import { useWindowDimensions, View } from 'react-native';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import type { ValueField } from '@/domain/workout/sets/setValues';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { Pressable } from '@/ui/kit/press/pressable';
import { figuresWidth } from '@/ui/kit/stepperRules';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { Text } from '@/ui/kit/text/text';
import { fontSizes } from '@/ui/kit/theme/tokens';
import { type Figure, figureOf, readAloud } from './figures';
import { valueShapeOf } from './valueShape';

interface SetValuesProps {
  row: SessionRow | undefined;
  onEdit: (field: ValueField) => void;
}

/** What a set is done with, readable from the floor. A touch changes it. */
export function SetValues({ row, onEdit }: SetValuesProps) {
  // Read through the hook, so that a turned phone or a resized window has the size of the figures
  // chosen anew.
  const { width } = useWindowDimensions();
  const shape = valueShapeOf(row);
  // These two shapes have words in place of figures, so the whole area is one button, and it asks
  // for the count. An empty `targetReps` falls back to the general words too, because `||` passes
  // over an empty string.
  if (shape === 'prescribed' || shape === 'open') {
    return (
      <Pressable
        testID="focus-set-open"
        role="button"
        accessibilityHint={t('training:session.focus.editReps')}
        className="flex-1 items-center justify-center px-8 active:opacity-60"
        onPress={() => onEdit('reps')}
      >
        <Text variant="title" numberOfLines={2} className="text-center font-sans-bold text-session-fg">
          {row?.targetReps || t('training:session.focus.openSet')}
        </Text>
      </Pressable>
    );
  }
  // Null means that the shape has no such value and nothing is drawn for it. A figure whose own
  // `value` is null is something else: it is drawn with its `unset` words and can be touched.
  const load = shape === 'loaded' || shape === 'loadOnly' ? figureOf('load', row) : null;
  // The field is called 'reps' for held sets too; `figureOf` gives it the unit and the words for
  // seconds or minutes.
  const count = shape === 'loadOnly' ? null : figureOf('reps', row);
  // Chosen once for both, so that a long load makes the count beside it smaller as well.
  const type = typeFor([load, count], width);
  return (
    <View testID="focus-set-values" className="flex-1 flex-row items-center justify-center pb-2">
      {load && <ValueFigure field="load" figure={load} type={type} onPress={() => onEdit('load')} />}
      {shape === 'countOnly' && <Bodyweight />}
      {count && shape !== 'timeOnly' && <View className="h-14 w-px bg-session-hair/16" />}
      {count && <ValueFigure field="reps" figure={count} type={type} onPress={() => onEdit('reps')} />}
    </View>
  );
}

/**
 * The class draws the text and the numbers from the same token measure it. Both have to name one
 * token, or the measured width is no longer the drawn one.
 */
const TYPES = {
  full: { className: 'text-focus-figure', ...fontSizes['focus-figure'] },
  /** For "132.5" beside three more figures, on a narrow phone. */
  fitted: { className: 'text-hero-value', ...fontSizes['hero-value'] },
};
/**
 * An estimate for one letter of the unit, half its font size: a unit of two letters counts as one
 * full font size.
 */
const UNIT_LETTER = fontSizes['focus-unit'].size / 2;
/**
 * Serves the measuring in `typeFor` and the layout in `ValueFigure`, so that the two agree on the
 * space between unit and number.
 */
const GAP = 6;
/** At both sides of each figure, and of the shelf. */
const AROUND = 64;

/** Both figures have one size, at which they stand side by side. */
function typeFor(figures: readonly (Figure | null)[], width: number) {
  // Measured at the full size, whatever is drawn now. A figure that is absent or has no value
  // counts as 0, since no digits are drawn for it.
  const widths = figures.map((figure) =>
    figure && figure.value !== null
      ? figuresWidth(figure.format(figure.value)) * TYPES.full.size + GAP + figure.unit.length * UNIT_LETTER
      : 0,
  );
  // The sum begins at `AROUND`. If the figures took 170 and 110, that would make 64 + 170 + 110 =
  // 344: 'full' on a window 360 wide, 'fitted' on one of 320. An exact fit stays 'full'.
  return TYPES[widths.reduce((sum, one) => sum + one, AROUND) > width ? 'fitted' : 'full'];
}

/**
 * Shared with the word for bodyweight, so that it takes the same room beside the count as a load
 * would.
 */
const BOX = 'max-w-52 grow items-center px-2 py-2';

const Bodyweight = () => (
  <View testID="focus-set-bodyweight" className={BOX}>
    <Text maxFontSizeMultiplier={1} className="font-sans-bold text-lg text-session-fg">
      {t('gym:equipment.bodyweight')}
    </Text>
  </View>
);

interface ValueFigureProps {
  field: ValueField;
  figure: Figure;
  /**
   * Sets the size of the number only. The line around it keeps the height of the full size, so a
   * change to 'fitted' doesn't move what lies above or below.
   */
  type: (typeof TYPES)['full'];
  onPress: () => void;
}

const ValueFigure = ({ field, figure, type, onPress }: ValueFigureProps) => (
  <Pressable
    testID={`focus-set-${field}`}
    role="button"
    aria-label={readAloud(figure)}
    accessibilityHint={figure.hint}
    className={cn(BOX, 'rounded-2xl active:bg-session-card/10')}
    onPress={onPress}
  >
    {figure.value === null ? (
      <Text
        variant="title"
        maxFontSizeMultiplier={1}
        className="py-5 text-center font-sans-bold text-session-muted"
      >
        {figure.unset}
      </Text>
    ) : (
      <View
        {...LTR_ATTRIBUTE}
        className="flex-row items-end"
        style={[LTR_LAYOUT_STYLE, { gap: GAP, height: TYPES.full.lineHeight }]}
      >
        <Text
          maxFontSizeMultiplier={1}
          className="pb-2.5 font-sans-semibold text-focus-unit text-session-fg/68"
        >
          {figure.unit}
        </Text>
        <View>
          <AnimatedNumber
            value={figure.value}
            format={figure.format}
            lineHeight={type.lineHeight}
            maxFontSizeMultiplier={1}
            className={cn('font-sans-bold text-session-fg', type.className)}
          />
          {/* What has a line under it can be changed. */}
          <View className="absolute inset-x-1 bottom-1 h-1 rounded-full bg-session-brand" />
        </View>
      </View>
    )}
  </Pressable>
);
