/*
 * A text field for the note, with a button that clears it. The text and the writing flag belong to
 * the parent, which hears of edits and focus through callbacks. Two animated values follow from
 * them: the width of the button's slot, and the visibility of the button within it.
 */
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { type Ref, useEffect } from 'react';
import { TextInput, type TextInputInstance, View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { MEAL_NOTE_MAX_CHARS } from '@/contracts/nutrition/limits';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { RTL_ATTRIBUTE, RTL_TEXT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_ICON_BUTTON_MIN_TAP_TARGET } from '@/ui/kit/press/roundControl';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';

/** While the field makes room for its button. */
const NOTE_RESHAPE_MS = 220;
const GLYPH_MS = 140;

interface MealShotNoteProps {
  note: string;
  /**
   * The parent is expected to set this from onFocus and onBlur; the field doesn't track its own
   * focus.
   */
  writing: boolean;
  onNote: (note: string) => void;
  onFocus: () => void;
  onBlur: () => void;
  ref?: Ref<TextInputInstance>;
}

/** What the trainee adds to the shots in words. */
export function MealShotNote({ note, writing, onNote, onFocus, onBlur, ref }: MealShotNoteProps) {
  const still = useReducedMotionPref();
  // Decides whether the button can be seen and pressed. An empty note has nothing to clear, and
  // out of focus the slot is closed.
  const clearable = writing && note !== '';
  const slot = useSharedValue(0);
  const glyph = useSharedValue(0);
  // The slot opens on focus, before there is any text, while the button waits for the first
  // letter. Typing that letter therefore doesn't narrow the field and rewrap its line.
  useEffect(() => {
    const width = writing ? GLASS_ICON_BUTTON_MIN_TAP_TARGET : 0;
    // With reduced motion the duration is 0, so the same code path lands on the target at once.
    slot.set(withTiming(width, { duration: still ? 0 : NOTE_RESHAPE_MS }));
    glyph.set(withTiming(clearable ? 1 : 0, { duration: still ? 0 : GLYPH_MS }));
  }, [slot, glyph, writing, clearable, still]);
  const slotStyle = useAnimatedStyle(() => ({ width: slot.get() }));
  // The button grows as it fades in: at 0.5 it is half opaque and at 0.7 + 0.15 = 0.85 of its
  // size.
  const glyphStyle = useAnimatedStyle(() => ({
    opacity: glyph.get(),
    transform: [{ scale: 0.7 + 0.3 * glyph.get() }],
  }));
  // The button stays mounted while it is invisible, so that it can fade out; until the note can be
  // cleared, it is disabled and its slot takes no touches.
  return (
    <View className="min-h-12 flex-row items-center rounded-3xl bg-media-chrome/55 ps-4">
      <TextInput
        {...RTL_ATTRIBUTE}
        ref={ref}
        testID="meal-note"
        multiline
        value={note}
        onChangeText={onNote}
        onFocus={onFocus}
        onBlur={onBlur}
        maxLength={MEAL_NOTE_MAX_CHARS}
        returnKeyType="done"
        submitBehavior="blurAndSubmit"
        placeholder={t('app:nutrition.capture.notePlaceholder')}
        placeholderTextColorClassName="accent-media-chrome-foreground/70"
        cursorColorClassName="accent-media-chrome-foreground"
        aria-label={t('app:nutrition.capture.noteLabel')}
        maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
        className="min-w-0 flex-1 py-3 pe-4 text-right font-sans text-base text-media-chrome-foreground web:resize-none web:field-sizing-content web:scrollbar-none web:outline-none"
        style={[RTL_TEXT_STYLE, { minHeight: 44, maxHeight: 132 }]}
      />
      <AnimatedView
        {...(clearable ? {} : DECORATIVE)}
        className="items-center overflow-hidden"
        style={[slotStyle, { pointerEvents: clearable ? 'auto' : 'none' }]}
      >
        <AnimatedView style={glyphStyle}>
          <GlassIconButton
            size={24}
            surface="media-material"
            disabled={!clearable}
            accessibilityLabel={t('app:nutrition.capture.noteClear')}
            fallbackIcon={
              <Icon as={XIcon} size={12} weight="bold" className="text-media-chrome-foreground" />
            }
            onPress={() => onNote('')}
          />
        </AnimatedView>
      </AnimatedView>
    </View>
  );
}
