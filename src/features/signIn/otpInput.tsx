/*
 * Draws a code as a row of cells and takes it in through a single text field laid over them, which
 * is hardly or not at all visible. The parent holds the code: a change goes through `edit` up to
 * `onChangeText` and comes back as `value`, from which the cells are drawn. The layouts of the
 * first two cells and of a hidden digit tell `useGlyphLayout` where the field's own characters
 * have to stand. When `invalid` turns true, the row shakes and the field takes the focus again.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  View,
} from 'react-native';
import { glyphLayoutStyle, normalizeOtpCode, OTP_LENGTH, resolveNextOtpValue } from '@/domain/intake/otpCode';
import { useShake } from '@/ui/flow/useShake';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { notifyWarning } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { LTR_BIDI_ISOLATE_STYLE, TABULAR_FIGURES_STYLE } from '@/ui/kit/text/bidiText';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';

const CELLS = Array.from({ length: OTP_LENGTH }, (_, index) => index);
/**
 * Shared by the cells, the hidden digit that is measured and the field itself. If one of them had
 * another font or size, the measured width would no longer fit the field's characters.
 */
const DIGIT = 'font-sans-bold text-title';

/**
 * The caret is shown for this long, then hidden for as long, so a whole blink takes 1.1 s.
 */
const CARET_MS = 550;
const SHAKE_REACH = 9;

interface OtpInputProps {
  accessibilityLabel: string;
  value: string;
  /** Given digits only, at most a whole code. */
  onChangeText: (code: string) => void;
  invalid?: boolean;
  testID?: string;
}

/**
 * A cell for each digit, over one field that the phone knows: it fills in texted codes, reads out and pastes as in any
 * other. A code that turns out wrong shakes, and its field is ready for the next.
 */
export function OtpInput({
  accessibilityLabel,
  value,
  onChangeText,
  invalid = false,
  testID,
}: OtpInputProps) {
  // Cells, caret, selection and `edit` all count by this normalized code and not by `value`, so
  // they agree on its length.
  const code = normalizeOtpCode(value);
  const input = useRef<TextInputInstance>(null);
  const [focused, setFocused] = useState(false);
  // The cell that the next digit goes into: with three digits it is index 3, the fourth cell. A
  // full code has no next cell, so the last one stays marked. Without focus it is null, and
  // neither ring nor caret is drawn.
  const current = focused ? Math.min(code.length, OTP_LENGTH - 1) : null;

  const refusal = useShake(SHAKE_REACH);
  // An effect event sees the latest render without being a dependency, so the effect below can
  // hang on `invalid` alone.
  const refuse = useEffectEvent(() => {
    notifyWarning();
    refusal.shake();
    input.current?.focus();
  });
  // Runs when `invalid` changes, and on mount if it is true from the start. While it stays true
  // nothing shakes again, so the parent has to clear it between two refusals.
  useEffect(() => {
    if (invalid) refuse();
  }, [invalid]);

  // Gets the field's whole text, not just the new digit. If 111111 was refused and 2 is typed, the
  // text is 1111112 and only 2 goes on. A shorter text means something was deleted, so it is taken
  // as it is, refused or not.
  function edit(text: string) {
    // What is typed behind a refused code begins the next one.
    const typed = invalid && text.length > code.length ? text.slice(code.length) : text;
    const next = resolveNextOtpValue(typed, code);
    onChangeText(next);
    // Gives up the focus, and with it the keyboard, only on the change that completes the code,
    // such as the sixth digit of six or a paste into an empty field. A further digit behind a full
    // code leaves the focus alone.
    if (next.length === OTP_LENGTH && code.length < OTP_LENGTH) input.current?.blur();
  }

  const { glyphs, onCellLayout, onGlyphLayout } = useGlyphLayout();
  // Pins the caret behind the last digit, so typing adds at the end. `edit` relies on that when it
  // cuts a refused code off the front by its length.
  const end = { start: code.length, end: code.length };
  return (
    <AnimatedView
      {...LTR_ATTRIBUTE}
      className="h-input-digits w-full max-w-otp-group self-center"
      style={[LTR_LAYOUT_STYLE, refusal.style]}
    >
      <Pressable
        {...DECORATIVE}
        className="absolute inset-0"
        focusable={false}
        tabIndex={-1}
        onPress={() => input.current?.focus()}
      />
      <View {...DECORATIVE} className="pointer-events-none absolute opacity-0" onLayout={onGlyphLayout}>
        <Text className={DIGIT} style={TABULAR_FIGURES_STYLE} maxFontSizeMultiplier={APP_MAX_FONT_SCALE}>
          0
        </Text>
      </View>
      <View {...DECORATIVE} className="pointer-events-none flex-row justify-center gap-otp-gap">
        {CELLS.map((index) => (
          <View
            key={index}
            className="h-input-digits max-w-otp-cell flex-1"
            onLayout={index < 2 ? (event) => onCellLayout(index, event) : undefined}
          >
            {index === current && (
              <View className="-inset-otp-focus-ring absolute rounded-otp-focus-ring bg-foreground/8" />
            )}
            <View
              className={cn(
                'flex-1 items-center justify-center rounded-otp-cell border-emphasis bg-card',
                invalid ? 'border-destructive' : index === current ? 'border-brand' : 'border-input-strong',
              )}
            >
              {index < code.length ? (
                <Text
                  className={DIGIT}
                  style={TABULAR_FIGURES_STYLE}
                  maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
                >
                  {code[index]}
                </Text>
              ) : (
                index === current && <OtpCaret />
              )}
            </View>
          </View>
        ))}
      </View>
      <TextInput
        aria-invalid={invalid}
        ref={input}
        testID={testID}
        accessibilityLabel={accessibilityLabel}
        autoFocus
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        inputMode="numeric"
        keyboardType="number-pad"
        contextMenuHidden
        caretHidden
        selection={end}
        maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
        value={code}
        onChangeText={edit}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        className={cn('pointer-events-none absolute inset-0', DIGIT)}
        style={[LTR_BIDI_ISOLATE_STYLE, TABULAR_FIGURES_STYLE, glyphs, styles.unseen]}
      />
    </AnimatedView>
  );
}

/** Android neither fills a code into a field that can't be seen at all, nor lets a screen reader find it. */
const UNSEEN = Platform.OS === 'web' ? 0 : 0.01;
/**
 * Padding that a platform gives its text fields would push the characters away from the cells they
 * were measured for.
 */
const styles = StyleSheet.create({ unseen: { opacity: UNSEEN, padding: 0 } });

/** Phones mark a field's characters where they stand, so each stands in its cell. */
function useGlyphLayout() {
  const [glyphWidth, setGlyphWidth] = useState(0);
  const [first, setFirst] = useState({ x: 0, width: 0 });
  const [secondX, setSecondX] = useState(0);
  // Until the second cell has reported its place there are no metrics. In a left-to-right row that
  // place is above 0, so 0 can stand for not yet measured. A first cell at 0, 48 wide, and a
  // second at 56 give a step of 56, gap included.
  const metrics = secondX > 0 ? { cellWidth: first.width, firstX: first.x, step: secondX - first.x } : null;
  return {
    glyphs: glyphLayoutStyle(metrics, glyphWidth),
    onGlyphLayout: ({ nativeEvent }: LayoutChangeEvent) => setGlyphWidth(nativeEvent.layout.width),
    // Only cells 0 and 1 report here, as the step between them holds for the whole row. The first
    // cell's old object is kept when nothing moved, since a new one with the same numbers would
    // render again. Plain numbers need no such check: React compares them by value.
    onCellLayout(index: number, { nativeEvent }: LayoutChangeEvent) {
      const { x, width } = nativeEvent.layout;
      if (index === 1) setSecondX(x);
      else setFirst((last) => (last.x === x && last.width === width ? last : { x, width }));
    },
  };
}

/**
 * Stands only in the current cell while that is empty. Each digit moves it to another cell, where
 * it mounts anew and so starts out visible. The timer ends with it.
 */
function OtpCaret() {
  const [visible, setVisible] = useState(true);
  useEffect(() => {
    const timer = setInterval(() => setVisible((shown) => !shown), CARET_MS);
    return () => clearInterval(timer);
  }, []);
  return <View className={cn('h-1/2 w-0.5 rounded-full bg-brand', !visible && 'opacity-0')} />;
}
