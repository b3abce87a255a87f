import type { ReactNode } from 'react';
import { useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import type { PagerMotion } from '../pager/pagerMotion';

/** What is left of a page's opacity once it stands beside the current one, and how far it drifts outwards by then. */
const AWAY = { opacity: 0.4, drift: 0.01 };

interface TravelPageProps {
  index: number;
  motion: PagerMotion;
  width: number;
  /** Whether it moves with the pages; otherwise something else moves it. */
  travels?: boolean;
  className?: string;
  children: ReactNode;
}

/** Belongs to a page that a finger may be moving elsewhere. */
export function TravelPage({ index, motion, width, travels = false, className, children }: TravelPageProps) {
  const { position } = motion;
  const still = useReducedMotionPref();
  const place = useAnimatedStyle(() => {
    const away = position.get() - index;
    const near = Math.min(Math.max(away, -1), 1);
    return {
      opacity: still ? 1 : 1 - (1 - AWAY.opacity) * Math.abs(near),
      transform: [{ translateX: width * ((travels ? away : 0) + (still ? 0 : AWAY.drift * near)) }],
    };
  });
  return (
    <AnimatedView className={className} style={place}>
      {children}
    </AnimatedView>
  );
}
