import { type ReactNode, useEffect, useState } from 'react';
import { type AccessibilityState, View } from 'react-native';
import { AnimatedView } from '../animatedViews';
import { choiceState } from '../choiceState';
import { cn } from '../classList';
import { holdHapticRamp, impactHeavy, impactLight, impactMedium } from './haptics';
import { Pressable } from './pressable';
import { pressDelay } from './pressDelay';
import { usePressDip } from './usePressDip';

/** A scroll that starts on a row doesn't dip it. */
export const PRESS_ROW_DELAY_MS = 130;
const PRESS_ROW_DIP = { scale: 0.012, opacity: 0.14 };
/** From the dip on: long enough for the whole haptic ramp. */
const HOLD_MS = 500;

interface PressRowProps {
  onPress?: () => void;
  onLongPress?: () => void;
  /** A hold that commits to something builds up under the finger. */
  holdFeel?: 'commit' | 'plain';
  accessibilityLabel?: string;
  accessibilityHint?: string;
  accessibilityState?: AccessibilityState;
  className?: string;
  /** As high as what it stands in. */
  fills?: boolean;
  testID?: string;
  /** What a press is counted as, where the other names tell what was chosen. */
  analyticsId?: string;
  children?: ReactNode;
}

/** The tappable row of lists and cards. Without handlers it is a plain container of the same content. */
export function PressRow({
  onPress,
  onLongPress,
  holdFeel = 'commit',
  accessibilityLabel,
  accessibilityState: state = {},
  className,
  fills = false,
  ...rest
}: PressRowProps) {
  const dip = usePressDip(PRESS_ROW_DIP);
  const [ramp] = useState(holdHapticRamp);
  useEffect(() => ramp.cancel, [ramp]);

  const look = {
    ...rest,
    // Cards cut what leaves their rows.
    className: cn('focus-visible:-outline-offset-2', fills && 'grow', className),
    'aria-label': accessibilityLabel,
    'aria-busy': state.busy,
    'aria-checked': state.checked,
    'aria-disabled': state.disabled,
    'aria-expanded': state.expanded,
    ...choiceState(state.selected),
  };
  if (!onPress && !onLongPress) {
    return (
      <View
        {...look}
        accessible={accessibilityLabel !== undefined}
        role={state.disabled ? 'button' : undefined}
      />
    );
  }

  const tap = () => {
    impactLight();
    onPress?.();
  };
  const commits = holdFeel === 'commit';
  const hold = () => {
    ramp.cancel();
    if (commits) impactHeavy();
    else impactMedium();
    onLongPress?.();
  };
  return (
    <AnimatedView style={dip.style} className={fills ? 'grow' : undefined}>
      <Pressable
        {...look}
        {...pressDelay(PRESS_ROW_DELAY_MS)}
        role={state.checked === undefined ? 'button' : 'checkbox'}
        delayLongPress={HOLD_MS}
        onPress={onPress && tap}
        onLongPress={onLongPress && hold}
        onPressIn={() => {
          dip.press(true);
          if (onLongPress && commits) ramp.start();
        }}
        onPressOut={() => {
          dip.press(false);
          ramp.cancel();
        }}
      />
    </AnimatedView>
  );
}
