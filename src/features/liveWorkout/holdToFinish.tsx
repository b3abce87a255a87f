/*
 * Draws a round stop button that must be held for HOLD_TO_FINISH_MS before onCommit runs. A press
 * starts three things together: a haptic ramp, a ring driven by the shared value progress, and a
 * wait that commits when it runs out. Letting go earlier cancels the wait and rolls the ring back,
 * and unmounting cancels the wait and the haptics. The wait decides the commit, not the ring, so
 * the two must keep the same duration. Assisted presses take the other way out, through onAsk.
 */
import { StopIcon } from 'phosphor-react-native/src/icons/Stop';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedProps,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { Circle, Svg } from 'react-native-svg';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { afterWaiting } from '@/platform/afterWaiting';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { assistedPress } from '@/ui/kit/press/assistedPress';
import { holdHapticRamp, impactHeavy } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Spinner } from '@/ui/kit/spinner';
import { useSemanticColor } from '@/ui/kit/theme/useColors';

export const HOLD_TO_FINISH_MS = 1000;
const ROLL_BACK_MS = 160;

const SIZE = 60;
const STROKE = 3;
/**
 * A stroke is centred on its path, so half of it lies outside the radius: (60 - 3) / 2 = 28.5, and
 * 28.5 + 1.5 reaches exactly the edge of the 60 point box. A larger radius would be clipped.
 */
const RADIUS = (SIZE - STROKE) / 2;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;
const AnimatedCircle = Animated.createAnimatedComponent(Circle);

interface HoldToFinishProps {
  /** The trainee has held long enough. */
  onCommit: () => void;
  /** For those who can't hold: ask first. */
  onAsk: () => void;
  /** It has been told, and the service has yet to answer. */
  busy: boolean;
}

/** Finishes the workout when it is held: a tap by mistake does nothing. */
export function HoldToFinish({ onCommit, onAsk, busy }: HoldToFinishProps) {
  const still = useReducedMotionPref();
  const color = useSemanticColor('destructive');
  // Passed as an initialiser, so the ramp is made once and start and cancel reach the same one on
  // every render.
  const [ramp] = useState(holdHapticRamp);
  const [holding, setHolding] = useState(false);
  // Begins as a function that does nothing, so stop and the unmount cleanup can call it before any
  // press.
  const stopWaiting = useRef(() => {});
  const progress = useSharedValue(0);

  const stop = () => {
    stopWaiting.current();
    ramp.cancel();
    setHolding(false);
    cancelAnimation(progress);
  };
  useEffect(
    () => () => {
      stopWaiting.current();
      ramp.cancel();
    },
    [ramp],
  );

  const press = () => {
    setHolding(true);
    ramp.start();
    progress.set(withTiming(1, { duration: HOLD_TO_FINISH_MS, easing: Easing.linear }));
    // A busy phone may still have to hear that the finger has gone.
    stopWaiting.current = afterWaiting(HOLD_TO_FINISH_MS, () => {
      // Runs before onCommit so that holding is cleared and the ring's animation has ended; the
      // set to 0 then empties the ring at once instead of rolling it back.
      stop();
      progress.set(0);
      impactHeavy();
      onCommit();
    });
  };
  const release = () => {
    stop();
    progress.set(withTiming(0, { duration: ROLL_BACK_MS }));
  };

  // Slides the single dash out of sight: at progress 0.25 the offset is three quarters of the
  // circumference, so a quarter of the ring shows. With reduced motion the ring stays whole and
  // only its opacity follows progress.
  const ring = useAnimatedProps(() => ({
    strokeDashoffset: still ? 0 : CIRCUMFERENCE * (1 - progress.get()),
  }));
  // Math.ceil gives 1 for any progress above 0 and 0 at rest, which hides the dot that a round
  // line cap could leave on an empty ring.
  const shown = useAnimatedStyle(() => ({ opacity: still ? progress.get() : Math.ceil(progress.get()) }));
  return (
    <Pressable
      // A phone passes them on though the button is disabled.
      {...(!busy && assistedPress(onAsk))}
      testID="hold-to-finish"
      role="button"
      aria-label={SESSION_COPY.finishCta}
      accessibilityHint={t('pages:workouts.scene.holdHint')}
      aria-busy={holding || busy}
      disabled={busy}
      className="items-center justify-center rounded-full bg-destructive/15"
      style={{ width: SIZE, height: SIZE }}
      onPressIn={press}
      onPressOut={release}
    >
      {busy ? (
        <Spinner className="text-destructive" />
      ) : (
        <Icon as={StopIcon} size={20} weight="fill" className="text-destructive" />
      )}
      <AnimatedView {...DECORATIVE} className="pointer-events-none absolute inset-0" style={shown}>
        <View style={{ transform: [{ rotate: '-90deg' }] }}>
          <Svg width={SIZE} height={SIZE}>
            <AnimatedCircle
              cx={SIZE / 2}
              cy={SIZE / 2}
              r={RADIUS}
              fill="none"
              stroke={color}
              strokeWidth={STROKE}
              strokeLinecap="round"
              strokeDasharray={[CIRCUMFERENCE, CIRCUMFERENCE]}
              animatedProps={ring}
            />
          </Svg>
        </View>
      </AnimatedView>
    </Pressable>
  );
}
