/*
 * Draws rows that take a number as text. Whatever is typed is first cut down to digits and at most
 * one point, then stored and reported in that form, so the owner still gets a string and has to
 * parse and bound it. NumberField shows the owner's value, or its own text when none is given.
 * WheelField is the same row with decimals decided by a step, and NumberFieldGroup stacks such
 * rows in a card.
 */
import {
  Children,
  type ComponentProps,
  type ComponentPropsWithRef,
  isValidElement,
  type Ref,
  useId,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { type TextInputInstance, View } from 'react-native';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { CONTROL_DIRECTIONS, type Direction } from '@/ui/kit/controlDirection';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Input } from '@/ui/kit/input';
import { Pressable } from '@/ui/kit/press/pressable';
import { TABULAR_FIGURES_STYLE } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { fontSizes } from '@/ui/kit/theme/tokens';

/** Digits, and the first point or comma where decimals are allowed. */
function normalizeNumber(text: string, allowDecimal: boolean): string {
  // Commas have to become points before the other characters are dropped, or 12,5 would turn into
  // 125. A minus sign, spaces and letters all go. For 1.2.3 the whole part is 1 and the rest is 2
  // and 3.
  const [whole = '', ...rest] = text
    .replace(/,/g, '.')
    .replace(/[^0-9.]/g, '')
    .split('.');
  const decimals = rest.join('');
  // Asks whether there was a point, not whether digits follow it. That way 5. keeps its point
  // while the decimals are still to be typed. Where decimals are not allowed the parts are joined,
  // and empty text stays empty.
  return allowDecimal && rest.length > 0 ? `${whole}.${decimals}` : whole + decimals;
}

/**
 * The variant and the text direction are left out because the row settles them itself.
 */
interface NumberFieldProps extends Omit<ComponentProps<typeof Input>, 'variant' | 'textDirection'> {
  ref?: Ref<TextInputInstance>;
  label: string;
  unit?: string;
  allowDecimal?: boolean;
  /** Under the label; marks the field invalid. */
  error?: string;
  /**
   * Lays out the row and its label; the number itself is always written from left to right.
   */
  direction?: Direction;
  /** Of the whole row; `className` is the input's. */
  containerClassName?: string;
}

/** A row that asks for a number. It bounds nothing: what the number may be is its owner's to say. */
export function NumberField({
  label,
  unit,
  value,
  defaultValue = '',
  onChangeText,
  allowDecimal = true,
  invalid = false,
  error,
  editable = true,
  disabled = !editable,
  direction = 'rtl',
  accessibilityHint,
  onFocus,
  onBlur,
  className,
  containerClassName,
  ref,
  ...rest
}: NumberFieldProps) {
  const id = useId();
  const input = useRef<TextInputInstance>(null);
  // The row needs the input itself, to focus it from the press layer, so the caller's ref is given
  // the same instance through this handle.
  useImperativeHandle<TextInputInstance | null, TextInputInstance | null>(ref, () => input.current, []);
  // Kept up to date in either case, but shown only while value is null or undefined. The default
  // is read once, at the first render, and later changes to it have no effect.
  const [typed, setTyped] = useState(() => normalizeNumber(defaultValue, allowDecimal));
  const [focused, setFocused] = useState(false);

  // Used as the visible label and, unless the caller passes another, as the input's accessible
  // name, for example the label followed by its unit in brackets.
  const name = unit ? `${label} (${unit})` : label;
  // An error made of spaces counts as none, and a disabled field shows no error.
  const message = disabled ? '' : (error?.trim() ?? '');
  // The invalid flag alone colours the row without any text beneath the label.
  const isInvalid = !disabled && (invalid || message !== '');
  const { view, textStyle, startClassName } = CONTROL_DIRECTIONS[direction];
  // The press layer comes first and fills the row, and the label column lets touches through to
  // it, so a tap beside the input still focuses the input. The caller's remaining props are spread
  // ahead of the fixed ones, which means they can replace the accessible name but not the ref, the
  // keyboard or the handlers set after them.
  return (
    <View
      {...view}
      className={cn(
        'flex-row items-center gap-3 border-transparent border-s-2 ps-3.5 pe-4',
        focused && !disabled && 'border-brand bg-brand/5',
        isInvalid && 'border-destructive bg-destructive/5',
        disabled && 'bg-muted',
        containerClassName,
      )}
    >
      <Pressable
        {...DECORATIVE}
        className="absolute inset-0"
        focusable={false}
        tabIndex={-1}
        disabled={disabled}
        onPress={() => input.current?.focus()}
      />
      <View className="pointer-events-none min-w-0 flex-1 py-2">
        <Text
          className={cn('font-sans-medium', startClassName, disabled && 'text-muted-foreground')}
          style={textStyle}
        >
          {name}
        </Text>
        {message ? (
          <Text
            id={`${id}-error`}
            aria-live="polite"
            numberOfLines={1}
            className={cn('text-caption text-destructive', startClassName)}
            style={textStyle}
          >
            {message}
          </Text>
        ) : null}
      </View>
      <Input
        accessibilityLabel={name}
        {...rest}
        ref={input}
        aria-describedby={message ? `${id}-error` : undefined}
        textDirection="ltr"
        inputMode={allowDecimal ? 'decimal' : 'numeric'}
        keyboardType={allowDecimal ? 'decimal-pad' : 'number-pad'}
        value={value ?? typed}
        onChangeText={(text) => {
          // The cleaned text is what gets stored and reported, so the field and its owner agree
          // after every key.
          const number = normalizeNumber(text, allowDecimal);
          setTyped(number);
          onChangeText?.(number);
        }}
        invalid={isInvalid}
        disabled={disabled}
        accessibilityHint={message || accessibilityHint}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          onBlur?.(event);
        }}
        className={cn(
          // Browsers would lay the press layer over it.
          'relative h-16 w-24 rounded-none border-0 bg-transparent px-0 font-sans-bold',
          direction === 'rtl' ? 'text-left' : 'text-right',
          className,
        )}
        style={[{ fontSize: fontSizes.title.size }, TABULAR_FIGURES_STYLE]}
      />
    </View>
  );
}

/** Number fields in one card, with a line between them. */
export const NumberFieldGroup = ({ children, className, ...rest }: ComponentPropsWithRef<typeof Card>) => (
  <Card {...rest} className={cn('w-full', className)}>
    {Children.toArray(children).map((child, index) => (
      <View
        key={isValidElement(child) ? child.key : index}
        className={index > 0 ? 'border-border border-t' : undefined}
      >
        {child}
      </View>
    ))}
  </Card>
);

/**
 * The step changes nothing but the decimals: 0.5 allows a point and 1 does not. Leaving it out
 * allows one too, because undefined is not an integer.
 */
interface WheelFieldProps {
  label: string;
  unit: string;
  value: string;
  /**
   * Gets the cleaned text, which can be empty or end in a point while someone is still typing.
   */
  onChangeText: (number: string) => void;
  /** What the number counts in: only parts of one allow a decimal point. */
  step?: number;
  testID?: string;
}

/** A body measure. */
export const WheelField = ({ step, ...rest }: WheelFieldProps) => (
  <NumberField {...rest} allowDecimal={!Number.isInteger(step)} />
);
