import { type ComponentPropsWithRef, createContext, use, useState } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { cn } from './classList';
import { LTR_ATTRIBUTE, LTR_TEXT_STYLE, RTL_ATTRIBUTE, RTL_TEXT_STYLE } from './direction';
import { TABULAR_FIGURES_STYLE } from './text/bidiText';
import { APP_MAX_FONT_SCALE } from './text/fontScale';
import { fontSizes } from './theme/tokens';

/** Through it a field tells the form around it that it is in use. */
export const FormInteractionContext = createContext({
  onInteract: () => {},
  onFocusChange: (_focused: boolean) => {},
});

/** The text size of every field. Without the paddings of the platform the text stays centred in its box. */
export const textInputSizeStyle = (size: 'sm' | 'base' = 'base') => ({
  fontSize: fontSizes[size].size,
  paddingVertical: 0,
  includeFontPadding: false,
});

/** The text of a field of several lines, which starts at the top of its box. */
const LINES_STYLE = {
  fontSize: fontSizes.base.size,
  lineHeight: fontSizes.sm.lineHeight,
  includeFontPadding: false,
  textAlignVertical: 'top',
} as const;

/** A field of several lines grows with its text; with a greatest height it scrolls from there on. */
export const LINES_CLASSNAME =
  'h-auto min-h-input rounded-3xl py-3.5 web:field-sizing-content web:resize-none web:scrollbar-none';

export const fieldTextStyle = (multiline = false) => (multiline ? LINES_STYLE : textInputSizeStyle());

const FIGURES =
  'h-input-digits rounded-full border bg-muted px-3.5 text-center font-sans-bold text-foreground text-xl';

const LOOKS = {
  text: 'h-input rounded-full border bg-card px-5 font-sans text-foreground',
  number: FIGURES,
  time: FIGURES,
};

/** The look of a text field at rest, for fields that draw an input of their own. */
export const INPUT_CLASSNAME = cn('w-full border-input-strong', LOOKS.text);

interface InputProps extends ComponentPropsWithRef<typeof TextInput> {
  /** "number" keeps digits only: a decimal value belongs in a "text" field with a decimal keypad. */
  variant?: keyof typeof LOOKS;
  invalid?: boolean;
  disabled?: boolean;
  /** Of a "text" field. Figures always run from left to right. */
  textDirection?: 'rtl' | 'ltr';
}

const digitsOf = (text = '') => text.replace(/[^0-9]/g, '');

/** The text field, for one line or several. */
export function Input(props: InputProps) {
  const form = use(FormInteractionContext);
  const [typed, setTyped] = useState(() => digitsOf(props.defaultValue));
  const {
    variant = 'text',
    invalid = false,
    editable,
    disabled: off,
    textDirection = 'rtl',
    value,
    defaultValue,
    onChangeText,
    onFocus,
    onBlur,
    className,
    style,
    ...rest
  } = props;
  const disabled = off || editable === false;
  const words = variant === 'text';
  const leftToRight = !words || textDirection === 'ltr';

  const content: TextInputProps =
    variant === 'number'
      ? {
          value: digitsOf(value ?? typed),
          onChangeText: (text) => {
            const digits = digitsOf(text);
            if (value === undefined) setTyped(digits);
            onChangeText?.(digits);
          },
          inputMode: 'numeric',
          keyboardType: 'number-pad',
        }
      : { value, defaultValue, onChangeText };
  const invalidMark = { 'aria-invalid': invalid };

  return (
    <TextInput
      // Keypad and selection belong to the variant: a new one starts with a fresh native field.
      key={variant}
      maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
      selectTextOnFocus={variant === 'number'}
      placeholderTextColorClassName="accent-placeholder"
      cursorColorClassName="accent-brand"
      selectionColorClassName="accent-brand/30"
      selectionHandleColorClassName="accent-brand"
      {...rest}
      {...content}
      {...(disabled && { focusable: false, tabIndex: -1 })}
      {...invalidMark}
      {...(leftToRight ? LTR_ATTRIBUTE : RTL_ATTRIBUTE)}
      editable={!disabled}
      aria-disabled={disabled}
      className={cn(
        'w-full web:outline-none',
        LOOKS[variant],
        words && (leftToRight ? 'text-left' : 'text-right'),
        rest.multiline && LINES_CLASSNAME,
        invalid ? 'border-destructive' : 'border-input-strong focus:border-brand',
        disabled && 'bg-muted text-muted-foreground opacity-45',
        className,
      )}
      style={[
        leftToRight ? LTR_TEXT_STYLE : RTL_TEXT_STYLE,
        words ? fieldTextStyle(rest.multiline) : TABULAR_FIGURES_STYLE,
        style,
      ]}
      onFocus={(event) => {
        form.onFocusChange(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        form.onFocusChange(false);
        onBlur?.(event);
      }}
    />
  );
}
