import { type ReactNode, useRef, useState } from 'react';
import { type GestureResponderEvent, Platform, Pressable, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { cn } from './classList';
import { impactLight, selectionTick } from './press/haptics';
import { HOLD_REPEAT } from './press/holdRepeat';
import { pressDelay } from './press/pressDelay';
import { touchOf } from './press/touchOf';
import { useHoldRepeat } from './press/useHoldRepeat';
import { usePressDip } from './press/usePressDip';
import { TextClassContext } from './text/text';

/** Side and corners of the buttons, by the stepper's size. */
export const STEPPER_BOX = {
  lg: { side: 64, className: 'size-16 rounded-3xl' },
  compact: { side: 40, className: 'size-10 rounded-2xl' },
};

const HIT_SLOP = 6;
/** The click of a key comes with its lift, or in a browser shortly after. */
const LIFT_MS = 500;

const TONES = {
  ink: { face: 'border-transparent bg-primary', content: 'text-primary-foreground' },
  outline: { face: 'border-foreground/10 bg-card shadow-hairline', content: 'text-foreground' },
};
const DISABLED = { face: 'border-transparent bg-muted', content: 'text-muted-foreground/45' };

// Steps are too many to be counted as presses, so this is the platform's pressable.
const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

export interface StepButtonProps {
  /** One step. */
  onPress: () => void;
  /** With it, holding the button calls this instead of repeating the step. */
  onHold?: () => void;
  disabled?: boolean;
  size: keyof typeof STEPPER_BOX;
  shape?: 'square' | 'round';
  tone: keyof typeof TONES;
  accessibilityLabel?: string;
  testID?: string;
  children?: ReactNode;
}

/** Steps at the touch and goes on while it is held. */
export function StepButton({
  onPress,
  onHold,
  disabled = false,
  size,
  shape = 'square',
  tone,
  accessibilityLabel,
  testID,
  children,
}: StepButtonProps) {
  const look = disabled ? DISABLED : TONES[tone];
  const dip = usePressDip({ scale: 0.12 });
  const repeat = useHoldRepeat(() => {
    selectionTick();
    onPress();
  }, !disabled);
  const touchedUntil = useRef(0);
  const liftedAt = useRef(Number.NEGATIVE_INFINITY);
  // A button that reaches its bound under the finger still has to hear of the lift.
  const [held, setHeld] = useState(false);

  const pressIn = ({ nativeEvent }: GestureResponderEvent) => {
    // A browser tells of touches again, as those of a mouse; a busy one does so after several of them.
    if (Platform.OS === 'web' && nativeEvent.timestamp <= liftedAt.current) return;
    setHeld(true);
    touchedUntil.current = Number.POSITIVE_INFINITY;
    dip.press(true);
    impactLight();
    if (onHold) onPress();
    else repeat.start();
  };
  const pressOut = ({ nativeEvent }: GestureResponderEvent) => {
    if (nativeEvent.timestamp > liftedAt.current) liftedAt.current = nativeEvent.timestamp;
    setHeld(false);
    touchedUntil.current = Date.now() + LIFT_MS;
    dip.press(false);
    repeat.stop();
  };
  // What a touch began has stepped already, however late a busy phone tells of its end. A screen reader only presses.
  const press = (event: GestureResponderEvent) => {
    if (!touchOf(event) && Date.now() > touchedUntil.current) onPress();
  };
  return (
    <AnimatedPressable
      {...pressDelay(0)}
      testID={testID}
      role="button"
      aria-label={accessibilityLabel}
      disabled={disabled && !held}
      hitSlop={HIT_SLOP}
      delayLongPress={HOLD_REPEAT.delayMs}
      onPressIn={pressIn}
      onPressOut={pressOut}
      onPress={press}
      onLongPress={onHold}
      style={[styles.hairline, dip.style]}
      className={cn(
        'select-none items-center justify-center',
        // Browsers know no hit slop.
        'web:before:-inset-1.5 web:before:absolute',
        STEPPER_BOX[size].className,
        shape === 'round' && 'rounded-full',
        look.face,
      )}
    >
      <TextClassContext value={look.content}>{children}</TextClassContext>
    </AnimatedPressable>
  );
}

const styles = StyleSheet.create({ hairline: { borderWidth: StyleSheet.hairlineWidth } });
