import { type ReactNode, useEffect } from 'react';
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';

/** From one block of a page to the next. */
const STAGGER_STEP_MS = 55;

const RISE = 12;
const ENTER = { duration: 280, easing: Easing.out(Easing.cubic) };

interface StaggerInProps {
  children: ReactNode;
  /** The block's place on its page, from 0. */
  index?: number;
  delayMs?: number;
}

/** Fades a block of a page in as it rises into place, once. */
export function StaggerIn({ children, index = 0, delayMs = 0 }: StaggerInProps) {
  const still = useReducedMotionPref();
  const progress = useSharedValue(still ? 1 : 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an entrance is played once, as the block first stood.
  useEffect(() => {
    progress.set(withDelay(delayMs + index * STAGGER_STEP_MS, withTiming(1, ENTER)));
  }, []);
  const entrance = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: (1 - progress.get()) * RISE }],
  }));
  return <AnimatedView style={entrance}>{children}</AnimatedView>;
}
