import { type ReactNode, useEffect } from 'react';
import { Keyframe, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';

const ENTER_MS = 220;
const EXIT_MS = 180;

interface SlidingPageProps {
  children: ReactNode;
  /** Where it comes from and goes to, in points to the right. A page that was there from the start comes from 0. */
  enter: number;
  exit: number;
}

/** Slides and fades in when it mounts, and out when it goes. */
export function SlidingPage({ children, enter, exit }: SlidingPageProps) {
  const away = useSharedValue(enter === 0 ? 0 : 1);
  // Browsers give no focus to what an entering animation still hides, and a page may begin with its field in use.
  useEffect(() => {
    away.set(withTiming(0, { duration: ENTER_MS }));
  }, [away]);
  const place = useAnimatedStyle(() => ({
    opacity: 1 - away.get(),
    transform: [{ translateX: enter * away.get() }],
  }));
  const leave = new Keyframe({
    0: { opacity: 1, transform: [{ translateX: 0 }] },
    100: { opacity: 0, transform: [{ translateX: exit }] },
  });
  return (
    <AnimatedView className="absolute inset-0" exiting={leave.duration(EXIT_MS)}>
      <AnimatedView className="flex-1" style={place}>
        {children}
      </AnimatedView>
    </AnimatedView>
  );
}
