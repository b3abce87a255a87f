/*
 * Builds a multiline text field that grows with its text and opens a row of controls under it.
 * Focus and blur set `writing`; that or `canSend` opens the row, and `canSend` alone picks whether
 * its button sends or merely hides the keyboard. The text itself belongs to the caller, who passes
 * it in and learns of changes. `ComposerRow` holds the state, `Controls` animates the room, and
 * `SendOrHide` shows the button's two faces.
 */
import { PaperPlaneRightIcon } from 'phosphor-react-native/src/icons/PaperPlaneRight';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type TextInputInstance, type TextInputProps, View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { useScreenScrollLock } from '@/ui/chrome/scrollLock';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { Input } from '@/ui/kit/input';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Panel } from '@/ui/kit/panel';
import { Pressable } from '@/ui/kit/press/pressable';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { useFontScale } from '@/ui/kit/text/textScale';
import { useFilledCtaGreen } from '@/ui/kit/theme/useColors';
import { ComposerHeader } from './composerHeader';
import { COMPOSER_AIR, COMPOSER_CONTROL_SIZE } from './composerMetrics';
import { GlassIconMorph } from './glassIconMorph';
import { KeyboardHideMark } from './keyboardHideMark';

const RADIUS = 24;
/**
 * With the air over and under it, one line at normal font size gives 13 + 22 + 13 = 48 points, the
 * height of a composer at rest.
 */
const LINE_HEIGHT = 22;
const MOST_LINES = 6;
const AIR_OVER_CONTROLS = 4;
const CONTROLS_FOOT = 16;
const OPEN_MS = 220;
const CLOSE_MS = 230;
const MARK_MS = 140;
const GLYPH_SIZE = 22;

export interface ComposerHandle {
  focus: () => void;
  /** Ends the writing, and hides the keyboard. */
  blur: () => void;
}

/**
 * `canSend` isn't worked out from `value` here, so the caller has to keep the two in step.
 */
interface ComposerRowProps
  extends Pick<TextInputProps, 'value' | 'onChangeText' | 'placeholder' | 'maxLength' | 'editable'> {
  ref?: Ref<ComposerHandle>;
  /** There is something to send. */
  canSend: boolean;
  /**
   * Called only while `canSend` is true, after the field has been told to blur.
   */
  onSend: () => void;
  sendLabel: string;
  accessibilityLabel: string;
  /** A control before the box. */
  leading?: ReactNode;
  /** A chip over the text, such as what the text is about. */
  header?: ReactNode;
  /**
   * Told true on focus and false on blur, whether or not there is text.
   */
  onWriting?: (writing: boolean) => void;
  /** The page doesn't scroll while somebody writes. */
  holdsPage?: boolean;
  testID?: string;
}

/** The text field at the foot of a screen. While somebody writes, it opens for the control that sends. */
export function ComposerRow({
  ref,
  canSend,
  onSend,
  sendLabel,
  accessibilityLabel,
  leading,
  header,
  onWriting,
  holdsPage = false,
  testID,
  ...text
}: ComposerRowProps) {
  const field = useRef<TextInputInstance>(null);
  const [writing, setWriting] = useState(false);
  // Something left to send keeps the row open after the keyboard has gone, so the send button
  // stays within reach.
  const open = writing || canSend;
  const fontScale = useFontScale();
  // The open row brings its own height, so the text needs less air under it: 4 points instead of
  // 13. At normal font size the field then grows to 13 + 22 × 6 + 4 = 149 points before it
  // scrolls.
  const below = open ? AIR_OVER_CONTROLS : COMPOSER_AIR;
  const blur = () => field.current?.blur();
  // Both calls look the field up when they are made, and do nothing while it isn't mounted.
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus(), blur }));

  const lock = useScreenScrollLock();
  const holds = holdsPage && writing;
  // The cleanup gives the page back when writing ends, and also when the composer unmounts in the
  // middle of it; otherwise the page would stay locked.
  useEffect(() => {
    if (!holds) return;
    lock(true);
    return () => lock(false);
  }, [holds, lock]);
  const report = (now: boolean) => {
    setWriting(now);
    onWriting?.(now);
  };

  return (
    <View className="flex-row items-end">
      {leading}
      <Panel
        radius={RADIUS}
        className="min-w-0 flex-1"
        surfaceClassName="bg-card/90"
        style={{ minHeight: COMPOSER_CONTROL_SIZE }}
      >
        <ComposerHeader>{header}</ComposerHeader>
        <Input
          {...text}
          ref={field}
          multiline
          testID={testID}
          aria-label={accessibilityLabel}
          placeholderTextColorClassName="accent-muted-foreground"
          className="h-auto min-h-0 rounded-none border-0 border-transparent bg-transparent px-4.5 py-0 focus:border-transparent"
          // A long text would scroll through a padding, and be cut at the edge of the box.
          style={{
            borderTopWidth: COMPOSER_AIR,
            borderBottomWidth: below,
            maxHeight: COMPOSER_AIR + LINE_HEIGHT * fontScale * MOST_LINES + below,
          }}
          onFocus={() => report(true)}
          onBlur={() => report(false)}
        />
        <Controls open={open} onPressBeside={() => field.current?.focus()}>
          <SendOrHide
            canSend={canSend}
            disabled={!open}
            sendLabel={sendLabel}
            onPress={() => {
              // Comes first for both faces of the button. With nothing to send, hiding the
              // keyboard is all a press does.
              blur();
              if (canSend) onSend();
            }}
          />
        </Controls>
      </Panel>
    </View>
  );
}

interface ControlsProps {
  open: boolean;
  onPressBeside: () => void;
  children: ReactNode;
}

/** Under the field, at its far end. Closed they take no room. */
function Controls({ open, onPressBeside, children }: ControlsProps) {
  const still = useReducedMotionPref();
  // Both values start where `open` stands, so a composer that mounts with something to send is
  // open at once.
  const room = useSharedValue(open ? 1 : 0);
  const mark = useSharedValue(open ? 1 : 0);
  useEffect(() => {
    const to = open ? 1 : 0;
    // With reduced motion the duration is 0, and the row jumps to its end.
    room.set(withTiming(to, { duration: still ? 0 : open ? OPEN_MS : CLOSE_MS }));
    // Shorter than the row's own time, so the button is fully drawn while the room is still
    // opening, and gone before it has closed.
    mark.set(withTiming(to, { duration: still ? 0 : MARK_MS }));
  }, [open, still, room, mark]);
  // Height and foot shrink by the same part, so a closed row adds nothing to the panel: at half
  // way the foot is 8 points, at 0 none.
  const row = useAnimatedStyle(() => ({
    height: GLASS_NAVIGATION_CONTROL_SIZE * room.get(),
    marginBottom: CONTROLS_FOOT * room.get(),
  }));
  const glyph = useAnimatedStyle(() => ({
    opacity: mark.get(),
    transform: [{ scale: 0.7 + 0.3 * mark.get() }],
  }));
  // The children stay mounted while closed, which is why touches have to be switched off as well.
  return (
    <AnimatedView
      {...(!open && DECORATIVE)}
      className={open ? CONTROLS : `${CONTROLS} pointer-events-none`}
      style={row}
    >
      {/* Beside the controls a press means the field. */}
      <Pressable {...DECORATIVE} tabIndex={-1} className="flex-1 self-stretch" onPress={onPressBeside} />
      <AnimatedView style={glyph}>{children}</AnimatedView>
    </AnimatedView>
  );
}

const CONTROLS = 'flex-row items-center px-3';

interface SendOrHideProps {
  canSend: boolean;
  disabled: boolean;
  sendLabel: string;
  onPress: () => void;
}

/**
 * `canSend` changes only the face. Both share one `onPress`, and `ComposerRow` decides in there
 * what the press does.
 */
function SendOrHide({ canSend, disabled, sendLabel, onPress }: SendOrHideProps) {
  const green = useFilledCtaGreen();
  return (
    <GlassIconMorph
      size={GLASS_NAVIGATION_CONTROL_SIZE}
      disabled={disabled}
      showSecond={canSend}
      onPress={onPress}
      first={{
        accessibilityLabel: t('app:nutrition.text.hideKeyboard'),
        fallbackIcon: null,
        glyph: (color) => <KeyboardHideMark color={color} size={GLYPH_SIZE} />,
      }}
      second={{
        accessibilityLabel: sendLabel,
        glassTint: green,
        fallbackIcon: <Icon as={PaperPlaneRightIcon} mirrored size={GLYPH_SIZE} weight="fill" />,
      }}
    />
  );
}
