import type { ReactNode } from 'react';
import { I18nManager, Platform, useWindowDimensions } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { landingRect, pulledRect, type Rect } from './drawerGeometry';

const FADE_FROM = 0.85;

/** Android takes `left` for the right edge in a right-to-left layout. */
const MIRRORED = Platform.OS === 'android' && I18nManager.isRTL;

interface DrawerPull {
  travel: SharedValue<number>;
  sway: SharedValue<number>;
  /** 0 held by the finger, 1 landed in the bar. */
  finish: SharedValue<number>;
}

interface DrawerShrinkWindowProps extends DrawerPull {
  /** The bar that the screen came from. */
  bar: Rect;
  cornerRadius: (travel: number) => number;
  children: ReactNode;
}

/** The pulled screen as a window that shrinks towards its bar and becomes one with it. */
export function DrawerShrinkWindow({
  bar,
  travel,
  sway,
  finish,
  cornerRadius,
  children,
}: DrawerShrinkWindowProps) {
  const screen = useWindowDimensions();
  const { width, height } = screen;
  const window = useAnimatedStyle(() => {
    const rect = landingRect(pulledRect(travel.get(), sway.get(), { width, height }, bar), bar, finish.get());
    const lifted = cornerRadius(travel.get());
    return {
      ...rect,
      left: MIRRORED ? width - rect.left - rect.width : rect.left,
      borderRadius: lifted + (rect.height / 2 - lifted) * finish.get(),
      opacity: 1 - Math.max(0, finish.get() - FADE_FROM) / (1 - FADE_FROM),
    };
  });
  const content = useAnimatedStyle(() => {
    const held = pulledRect(travel.get(), sway.get(), { width, height }, bar);
    return {
      opacity: 1 - finish.get(),
      transform: [{ scale: landingRect(held, bar, finish.get()).width / width }],
    };
  });
  return (
    <AnimatedView className="absolute items-center overflow-hidden bg-card" style={window}>
      <AnimatedView className="origin-top" style={[{ width, height }, content]}>
        {children}
      </AnimatedView>
    </AnimatedView>
  );
}
