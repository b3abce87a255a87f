import type { ReactNode } from 'react';
import { FadeIn, FadeOut } from 'react-native-reanimated';
import { AnimatedView } from './animatedViews';
import { useReducedMotionPref } from './motion';

const APPEAR = FadeIn.duration(340);
const DISAPPEAR = FadeOut.duration(200);

interface LoadingSwapProps {
  loading: boolean;
  skeleton: ReactNode;
  children: ReactNode;
  fadeInContent?: boolean;
  /** The content takes the room there is. */
  fill?: boolean;
  className?: string;
}

/** Lets a placeholder give way to what it stood for, which is built anew after every loading. */
export function LoadingSwap({
  loading,
  skeleton,
  children,
  fadeInContent = false,
  fill = false,
  className,
}: LoadingSwapProps) {
  const still = useReducedMotionPref();
  const appear = still ? undefined : APPEAR;
  return (
    <AnimatedView className={className}>
      {loading ? (
        <AnimatedView key="skeleton" entering={appear} exiting={still ? undefined : DISAPPEAR}>
          {skeleton}
        </AnimatedView>
      ) : (
        <AnimatedView
          key="content"
          entering={fadeInContent ? appear : undefined}
          className={fill ? 'grow' : undefined}
        >
          {children}
        </AnimatedView>
      )}
    </AnimatedView>
  );
}
