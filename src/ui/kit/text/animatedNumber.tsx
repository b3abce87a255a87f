/*
 * Formats a number, splits the text into glyphs and draws each digit as a clipped strip that
 * slides up or down, with other characters standing still. Without a lineHeight it first shows
 * plain text beside an invisible digit, and the height of that digit then brings in the strips.
 * Glyph keys tie a strip to its place in the number, so a new value moves the strip instead of
 * mounting another.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '../animatedViews';
import { DECORATIVE } from '../decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE, LTR_TEXT_STYLE } from '../direction';
import { useReducedMotionPref } from '../motion';
import { READ_AS_ONE } from '../readAsOne';
import { TABULAR_FIGURES_STYLE } from './bidiText';
import {
  DEFAULT_ANIMATED_NUMBER_DURATION_MS,
  DIGITS,
  type NumberFormat,
  ROLL_EASING_BEZIER,
  splitGlyphs,
  toDisplay,
} from './numberModel';
import { Text, type TextProps } from './text';
import { useFontScale } from './textScale';

const ROLL_EASING = Easing.bezier(...ROLL_EASING_BEZIER);

type Look = Pick<TextProps, 'className' | 'maxFontSizeMultiplier'>;

interface AnimatedNumberProps extends Look {
  value: number;
  format?: NumberFormat;
  /** Around the figure, without rolling: "~" marks an estimate. */
  prefix?: string;
  suffix?: string;
  /** Height of the figure in points. Without it the number measures its own text first. */
  lineHeight?: number;
  durationMs?: number;
  accessibilityLabel?: string;
  testID?: string;
}

/** A figure whose digits roll to their new value like a counter's. */
export function AnimatedNumber({
  value,
  format,
  prefix = '',
  suffix = '',
  className,
  lineHeight,
  maxFontSizeMultiplier,
  durationMs = DEFAULT_ANIMATED_NUMBER_DURATION_MS,
  accessibilityLabel,
  testID,
}: AnimatedNumberProps) {
  // 0 means not measured yet and keeps the plain text on screen.
  const [measuredHeight, setMeasuredHeight] = useState(0);
  const height = lineHeight ?? measuredHeight;
  const figure = toDisplay(value, format);
  const whole = prefix + figure + suffix;
  // With a system scale of 2 and a cap of 1.6 this is 1.6: a row 32 high gets a line height of 20,
  // which the system scales back to 32.
  const fontScale = Math.min(useFontScale(), maxFontSizeMultiplier ?? Number.POSITIVE_INFINITY);

  const look = { className, maxFontSizeMultiplier };
  // The system scales line heights with the text, and a line has to come out as high as its row.
  const row = { height, lineHeight: height / fontScale };
  // The label speaks for the whole figure, since the strips hold digits that are not its value.
  return (
    <View
      {...LTR_ATTRIBUTE}
      {...READ_AS_ONE}
      aria-label={accessibilityLabel ?? whole}
      testID={testID}
      className="flex-row items-center"
      style={LTR_LAYOUT_STYLE}
    >
      {height > 0 ? (
        <>
          {prefix !== '' && <Figure {...look}>{prefix}</Figure>}
          {splitGlyphs(figure).map(({ key, char, digit }) =>
            digit === null ? (
              <Figure key={key} {...look} style={row}>
                {char}
              </Figure>
            ) : (
              <DigitColumn key={key} {...look} digit={digit} row={row} durationMs={durationMs} />
            ),
          )}
          {suffix !== '' && <Figure {...look}>{suffix}</Figure>}
        </>
      ) : (
        <>
          <View
            {...DECORATIVE}
            className="absolute opacity-0"
            onLayout={({ nativeEvent }) => setMeasuredHeight(nativeEvent.layout.height)}
          >
            <Figure {...look}>{DIGITS[0]}</Figure>
          </View>
          <Figure {...look}>{whole}</Figure>
        </>
      )}
    </View>
  );
}

/**
 * Later styles win: a caller may change the alignment, but not the equal digit widths or the
 * direction. Equal widths keep a column from growing when its other digits arrive.
 */
const Figure = ({ style, ...rest }: TextProps) => (
  <Text {...rest} style={[CENTERED, style, TABULAR_FIGURES_STYLE, LTR_TEXT_STYLE]} />
);

const CENTERED = { textAlign: 'center' } as const;

interface DigitColumnProps extends Look {
  digit: number;
  row: { height: number; lineHeight: number };
  durationMs: number;
}

/**
 * The strip is shifted up by digit times row height: a 7 in rows of 20 sits at -140. While only
 * that one digit is drawn, a padding of 140 stands in for the seven rows above it, so the full
 * strip can take over without a jump.
 */
function DigitColumn({ digit, row, durationMs, ...look }: DigitColumnProps) {
  const still = useReducedMotionPref();
  // Most figures never roll: the other digits come with the first change.
  const [first] = useState(digit);
  // Never goes back to false: a strip once filled stays filled, even when its first digit returns.
  const [rolls, setRolls] = useState(false);
  // Set while rendering, so React renders again before showing anything and the digits are there
  // when the effect starts the roll. The check for rolls ends the loop.
  if (digit !== first && !rolls) setRolls(true);
  // Only the first render's value counts, so a new column starts on its digit instead of rolling
  // in from 0.
  const offset = useSharedValue(-digit * row.height);
  const target = -digit * row.height;
  // A changed row height moves the target as well; with reduced motion the strip jumps there.
  useEffect(() => {
    offset.set(still ? target : withTiming(target, { duration: durationMs, easing: ROLL_EASING }));
  }, [offset, target, durationMs, still]);
  const strip = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return (
    <View {...DECORATIVE} className="overflow-hidden" style={{ height: row.height }}>
      <AnimatedView style={[strip, !rolls && { paddingTop: digit * row.height }]}>
        {(rolls ? DIGITS : DIGITS.slice(digit, digit + 1)).map((char) => (
          <Figure key={char} {...look} style={row}>
            {char}
          </Figure>
        ))}
      </AnimatedView>
    </View>
  );
}
