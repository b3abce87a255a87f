/*
 * Lets a message be dragged to the left and answers it when it is let go far enough out. One pan
 * gesture writes two shared values: pull moves the message, and armed remembers whether the
 * threshold is passed, for the tick and for the release.
 */
import type { ReactNode } from 'react';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { SNAP_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { selectionTick } from '@/ui/kit/press/haptics';

const REPLY_THRESHOLD = 56;
/**
 * Must not be less than REPLY_THRESHOLD, as the clamped pull could then never arm the reply. Now
 * 16 points are left beyond it.
 */
const MAX_TRAVEL = 72;
/**
 * A finger that first moves this far up or down gives the gesture up, which leaves the thread free
 * to scroll.
 */
const SLACK = 12;

interface SwipeToReplyProps {
  /** Without it the message stays where it is. */
  onReply?: () => void;
  children: ReactNode;
}

/** Pulled far enough to the left, a message is answered. */
export function SwipeToReply({ onReply, children }: SwipeToReplyProps) {
  return onReply ? <Swipeable onReply={onReply}>{children}</Swipeable> : children;
}

function Swipeable({ onReply, children }: Required<SwipeToReplyProps>) {
  const still = useReducedMotionPref();
  const pull = useSharedValue(0);
  const armed = useSharedValue(false);
  const gesture = usePanGesture({
    activeOffsetX: [-SLACK, SLACK],
    failOffsetY: [-SLACK, SLACK],
    onUpdate: ({ translationX }) => {
      'worklet';
      // Leftward is negative, so -60 pulls by 60, -100 stops at 72, and 30 to the right stays at
      // 0.
      pull.set(clamp(-translationX, 0, MAX_TRAVEL));
      const isFar = pull.get() >= REPLY_THRESHOLD;
      // Ticks only on crossing the threshold, not on each update beyond it. Going back and
      // crossing again ticks again.
      if (isFar && !armed.get()) scheduleOnRN(selectionTick);
      armed.set(isFar);
    },
    onDeactivate: ({ canceled }) => {
      'worklet';
      // Has to be read before armed is reset below. A canceled gesture answers nothing, however
      // far it went.
      if (armed.get() && !canceled) scheduleOnRN(onReply);
      armed.set(false);
      pull.set(still ? 0 : withSpring(0, SNAP_SPRING));
    },
  });
  const pulled = useAnimatedStyle(() => ({ transform: [{ translateX: -pull.get() }] }));
  return (
    <GestureDetector gesture={gesture}>
      <AnimatedView style={pulled}>{children}</AnimatedView>
    </GestureDetector>
  );
}
