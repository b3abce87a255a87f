import { Text as PlatformText } from 'react-native';
import { cn } from '../classList';
import { LTR_TEXT_STYLE } from '../direction';
import { keepTogether, splitNumericRuns } from './numericRuns';
import { Text, type TextProps, UNBROKEN } from './text';

/** Digits of one width, so that a changing figure keeps its place. */
export const TABULAR_FIGURES_STYLE = { fontVariant: ['tabular-nums' as const] };
export const LTR_BIDI_ISOLATE_STYLE = { ...LTR_TEXT_STYLE, textAlign: 'left' } as const;

/** A whole value that reads left to right: a weight, a time, a signed change, a Latin name. */
export const BidiText = ({ className, style, ...rest }: TextProps) => (
  <Text
    {...rest}
    className={cn('font-numeric', className)}
    style={[style, LTR_TEXT_STYLE, TABULAR_FIGURES_STYLE]}
  />
);

interface NumericTextProps
  extends Pick<
    TextProps,
    | 'className'
    | 'style'
    | 'numberOfLines'
    | 'adjustsFontSizeToFit'
    | 'minimumFontScale'
    | 'maxFontSizeMultiplier'
    | 'testID'
  > {
  children: string;
}

/** Hebrew words with numbers among them. The figures are of the text's own face, so they only change width. */
export const NumericText = ({ children, ...rest }: NumericTextProps) => (
  <Text {...rest}>
    {splitNumericRuns(keepTogether(children)).map(({ text, numeric }, index) =>
      numeric ? (
        // biome-ignore lint/suspicious/noArrayIndexKey: a run has no identity beyond its place.
        <PlatformText key={index} className={UNBROKEN} style={TABULAR_FIGURES_STYLE}>
          {text}
        </PlatformText>
      ) : (
        text
      ),
    )}
  </Text>
);

export const FieldLabel = ({ className, ...rest }: TextProps) => (
  <Text {...rest} className={cn('text-start font-sans-medium text-foreground text-sm', className)} />
);
