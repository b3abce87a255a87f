import type { ReactNode } from 'react';
import type { LayoutRectangle } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';

export const WINDOW_INSET = 16;
const WINDOW_RADIUS = 28;

interface MapWindowProps {
  /** 0: the window; 1: the whole screen. */
  progress: SharedValue<number>;
  screen: Pick<LayoutRectangle, 'width' | 'height'>;
  /** The window's distance from the screen's edges. */
  top: number;
  bottom: number;
  /** How far the map is moved down under the window, so that the walker is in the middle of what is seen. */
  shift: number;
  children: ReactNode;
}

/**
 * The window of the board through which the map is seen. Only the window grows: the map under it is as large as the screen
 * all the time, since one that changes its size draws everything anew.
 */
export function MapWindow({ progress, screen, top, bottom, shift, children }: MapWindowProps) {
  const window = useAnimatedStyle(() => {
    const left = 1 - progress.get();
    return {
      top: top * left,
      bottom: bottom * left,
      left: WINDOW_INSET * left,
      right: WINDOW_INSET * left,
      borderRadius: WINDOW_RADIUS * left,
    };
  });
  const map = useAnimatedStyle(() => {
    const left = 1 - progress.get();
    return {
      top: (shift - top) * left,
      left: -WINDOW_INSET * left,
    };
  });
  return (
    <AnimatedView className="absolute overflow-hidden bg-muted" style={window}>
      <AnimatedView className="absolute" style={[{ width: screen.width, height: screen.height }, map]}>
        {children}
      </AnimatedView>
    </AnimatedView>
  );
}
