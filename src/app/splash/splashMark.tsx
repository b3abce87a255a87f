import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { UmoWordmark } from '@/ui/chrome/umoWordmark';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { COIN_W } from './coinTimeline';
import { MARK_H, MARK_W } from './markBox';

/** By this time, in seconds, the coin is surely on the screen. It doesn't move before. */
export const MARK_LEAVES_AT = 0.1;

/** The flat mark of the launch screen, in the same place, until the coin is drawn over it. */
export function SplashMark({ color, coinTime }: { color: string; coinTime: SharedValue<number> }) {
  const style = useAnimatedStyle(() => ({ opacity: coinTime.get() < MARK_LEAVES_AT ? 1 : 0 }));
  return (
    <AnimatedView className="absolute inset-0 items-center justify-center" style={style}>
      <UmoWordmark height={(COIN_W * MARK_H) / MARK_W} color={color} />
    </AnimatedView>
  );
}
