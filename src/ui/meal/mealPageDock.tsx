/*
 * Pins a field for corrections to the foot of a meal page and raises it with the keyboard. The
 * dock measures itself and the block under the field: the page and the pinned foot get the whole
 * height, and the block's height is taken off the lift. The field keeps its own text, takes over a
 * prefill when one arrives, and on sending clears itself before it waits for the answer.
 */
import { PaperPlaneRightIcon } from 'phosphor-react-native/src/icons/PaperPlaneRight';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { TextInput, type TextInputInstance, View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { MEAL_CORRECTION_MAX_CHARS } from '@/contracts/nutrition/limits';
import { t } from '@/session/i18n/t';
import { DockGround } from '@/ui/chrome/dockGround';
import { PinnedFoot } from '@/ui/chrome/pinnedFoot';
import { useKeyboardLift } from '@/ui/chrome/useKeyboardLift';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { RTL_ATTRIBUTE, RTL_TEXT_STYLE } from '@/ui/kit/direction';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';

/** Between the field and the keyboard. */
const KEYBOARD_AIR = 12;

/** A text to put into the field. A new key asks for the focus again. */
export type CorrectionPrefill = { text: string; key: string | number };

interface CorrectFieldProps {
  /**
   * While true, the field can't be edited and nothing can be sent.
   */
  busy: boolean;
  /** Answers whether the sentence was taken; the field gives it back otherwise. */
  onSend: (sentence: string) => Promise<boolean>;
  placeholder?: string;
  /**
   * The effect goes by the object's identity: a new object is applied even with the same text, so
   * one built at every render would keep replacing what is typed.
   */
  prefill?: CorrectionPrefill | null;
  /**
   * Called after the text is set and the focus asked for, so the owner can drop the prefill. Keep
   * it stable: a new function while a prefill is present applies that prefill again.
   */
  onPrefillApplied?: () => void;
}

interface MealPageDockProps extends CorrectFieldProps {
  /** Under the field. */
  children?: ReactNode;
  /** Open to touches beside the field. */
  floating?: boolean;
  /**
   * Gets the dock's whole height at each layout, with its padding and the margin that raises the
   * field.
   */
  onHeight: (height: number) => void;
  safeBottom: number;
}

/** At the foot of a meal page: what isn't right can be said in words. */
export function MealPageDock({
  children,
  floating = false,
  onHeight,
  safeBottom,
  ...field
}: MealPageDockProps) {
  const [height, setHeight] = useState(0);
  const [below, setBelow] = useState(0);
  const { lift, progress } = useKeyboardLift(safeBottom);
  // The block under the field already holds it up, so only the rest of the lift is added. A lift
  // of 300 over a block of 80 gives 220, and 12 of air at full progress makes 232. Without the
  // lower bound of 0, a lift smaller than the block would pull the field down over it.
  const raised = useAnimatedStyle(() => ({
    marginBottom: Math.max(0, lift.get() - below) + KEYBOARD_AIR * progress.get(),
  }));
  return (
    <View
      className="absolute inset-x-0 bottom-0 px-5 pt-3"
      style={[{ paddingBottom: safeBottom + 12 }, floating && PASS_TOUCHES]}
      onLayout={({ nativeEvent: { layout } }) => {
        setHeight(layout.height);
        onHeight(layout.height);
      }}
    >
      <DockGround />
      <PinnedFoot height={height} />
      <AnimatedView style={raised}>
        <MealPhotoCorrectField {...field} />
      </AnimatedView>
      {children && (
        <View className="pt-3" onLayout={({ nativeEvent }) => setBelow(nativeEvent.layout.height)}>
          {children}
        </View>
      )}
    </View>
  );
}

function MealPhotoCorrectField({
  busy,
  onSend,
  placeholder = t('app:nutrition.photo.correctPlaceholder'),
  prefill,
  onPrefillApplied,
}: CorrectFieldProps) {
  const field = useRef<TextInputInstance>(null);
  const [text, setText] = useState('');
  // The field keeps the text as typed; only the check and the sending use the trimmed one, so mere
  // spaces can't be sent.
  const sentence = text.trim();
  const canSend = sentence !== '' && !busy;
  useEffect(() => {
    if (!prefill) return;
    setText(prefill.text);
    field.current?.focus();
    onPrefillApplied?.();
  }, [prefill, onPrefillApplied]);

  // Clearing the field doesn't touch `sentence`, which belongs to the render in which the button
  // was pressed and can still be given back after the wait.
  async function send(): Promise<void> {
    if (!canSend) return;
    setText('');
    const taken = await onSend(sentence);
    // Reads the text of this moment, not that of the press: if a prefill has filled the field in
    // the meantime, it stays.
    if (!taken) setText((now) => (now === '' ? sentence : now));
  }
  return (
    <View className="min-h-13 flex-row items-end rounded-3xl border border-input-strong bg-card ps-4 pe-1.5 shadow-sm">
      <TextInput
        {...RTL_ATTRIBUTE}
        ref={field}
        testID="meal-correction"
        multiline
        value={text}
        onChangeText={setText}
        editable={!busy}
        maxLength={MEAL_CORRECTION_MAX_CHARS}
        aria-label={t('app:nutrition.photo.correctLabel')}
        placeholder={placeholder}
        placeholderTextColorClassName="accent-placeholder"
        cursorColorClassName="accent-brand"
        maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
        className="min-w-0 flex-1 py-3.5 text-right font-sans text-base text-foreground web:resize-none web:field-sizing-content web:scrollbar-none web:outline-none"
        style={[RTL_TEXT_STYLE, { maxHeight: 120 }]}
      />
      <Pressable
        testID="meal-correction-send"
        role="button"
        aria-label={t('common:actions.send')}
        disabled={!canSend}
        onPress={send}
        className={cn(
          'my-1.5 size-10 items-center justify-center rounded-full',
          canSend ? 'bg-brand active:opacity-70' : 'bg-muted',
        )}
      >
        <Icon
          as={PaperPlaneRightIcon}
          mirrored
          size={18}
          weight="fill"
          className={canSend ? 'text-brand-foreground' : 'text-muted-foreground'}
        />
      </Pressable>
    </View>
  );
}
