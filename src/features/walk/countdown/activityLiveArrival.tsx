import { type ReactNode, useEffect } from 'react';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { EXIT } from './activityCountdown';

const ARRIVAL_SCALE = 0.05;

interface ActivityLiveArrivalProps {
  /** The countdown lies over it still. */
  covering: boolean;
  /** The activity hasn't begun. */
  inert: boolean;
  /** Stays out of sight until the countdown leaves. */
  waiting: boolean;
  children: ReactNode;
}

/** Brings the live board in as the countdown goes; a board that runs already is simply there. */
export function ActivityLiveArrival({ covering, inert, waiting, children }: ActivityLiveArrivalProps) {
  const still = useReducedMotionPref();
  const shown = useSharedValue(waiting ? 0 : 1);
  useEffect(() => {
    if (!waiting) shown.set(still ? 1 : withTiming(1, EXIT));
  }, [waiting, still, shown]);
  const style = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ scale: 1 - (1 - shown.get()) * ARRIVAL_SCALE }],
  }));
  return (
    <AnimatedView
      {...(inert && DECORATIVE)}
      className={cn('absolute inset-0', covering && 'z-20', inert && 'pointer-events-none')}
      style={style}
    >
      {children}
    </AnimatedView>
  );
}
