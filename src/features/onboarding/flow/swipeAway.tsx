/*
 * Wraps its children in a card that springs up from its own height on the first layout and follows
 * a downward pan. On release, the offset and speed decide whether it springs back or leaves, and
 * onDismiss runs once the exit has finished. The shared values offset, opacity and height link the
 * layout handler, the gesture and the style.
 */
import type { ReactNode } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { FadeOut, useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { PRESS_SPRING, useReducedMotionPref } from '@/ui/kit/motion';

const DISMISS_DISTANCE = 56;
const DISMISS_VELOCITY = 800;
const EXIT_OVERSHOOT = 24;
const EXIT_MS = 180;

/** Whether a card let go here, in points and points a second, is on its way out. */
function isSwipedAway(offset: number, velocity: number): boolean {
  'worklet';
  // Either one is enough: 30 points at 900 a second goes, while exactly 56 at 800 stays.
  return offset > DISMISS_DISTANCE || velocity > DISMISS_VELOCITY;
}

interface SwipeAwayProps {
  children: ReactNode;
  onDismiss: () => void;
}

/** Rises from under its lower edge, and can be swiped back down. */
export function SwipeAway({ children, onDismiss }: SwipeAwayProps) {
  const still = useReducedMotionPref();
  const offset = useSharedValue(0);
  /** Nothing shows before the first layout. */
  const opacity = useSharedValue(0);
  const height = useSharedValue(0);

  function measure({ nativeEvent }: LayoutChangeEvent) {
    // Later layouts update the height for the exit, but don't play the entrance again.
    const isFirst = height.get() === 0;
    height.set(nativeEvent.layout.height);
    if (!isFirst) return;
    opacity.set(1);
    if (still) return;
    offset.set(nativeEvent.layout.height);
    offset.set(withSpring(0, PRESS_SPRING));
  }

  const gesture = usePanGesture({
    activeOffsetY: [-8, 8],
    onUpdate: ({ changeY }) => {
      'worklet';
      // Stops at 0, so the card can't be pulled above its resting place: from 10, a change of -15
      // gives 0.
      offset.set(Math.max(0, offset.get() + changeY));
    },
    onDeactivate: ({ velocityY }) => {
      'worklet';
      if (!isSwipedAway(offset.get(), velocityY)) {
        offset.set(withSpring(0, PRESS_SPRING));
        return;
      }
      const gone = (finished?: boolean) => {
        'worklet';
        // An animation that was interrupted reports false, and then nothing is dismissed. The
        // callback runs on the UI thread, so onDismiss has to be scheduled on the RN thread.
        if (finished) scheduleOnRN(onDismiss);
      };
      if (still) opacity.set(withTiming(0, { duration: EXIT_MS }, gone));
      else offset.set(withTiming(height.get() + EXIT_OVERSHOOT, { duration: EXIT_MS }, gone));
    },
  });

  const place = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: offset.get() }],
  }));
  return (
    <GestureDetector gesture={gesture}>
      <AnimatedView exiting={FadeOut.duration(EXIT_MS)}>
        <AnimatedView style={place} onLayout={measure}>
          {children}
        </AnimatedView>
      </AnimatedView>
    </GestureDetector>
  );
}
