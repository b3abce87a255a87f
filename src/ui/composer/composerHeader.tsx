/*
 * Opens and closes a strip over a composer's text with one spring value from 0 to 1, which sets
 * opacity, height, margins and scale together. The last children stay drawn while the strip
 * closes, but by then it takes no touches.
 */
import { type ReactNode, useEffect } from 'react';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { SNAP_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { GLASS_PILL_HEIGHT } from '@/ui/kit/press/glassPillButton';
import { useLastShown } from '@/ui/kit/useLastShown';
import { COMPOSER_AIR, COMPOSER_HEADER_HEIGHT } from './composerMetrics';

const SCALE_FROM = 0.9;

/** A chip over the text of a composer. On its way out it still shows what it was. */
export function ComposerHeader({ children }: { children: ReactNode }) {
  const isHeld = Boolean(children);
  const shown = useLastShown(children || null);
  const still = useReducedMotionPref();
  // Starts at its end value, so a chip that is there from the first render doesn't spring in.
  const reveal = useSharedValue(isHeld ? 1 : 0);
  useEffect(() => {
    const to = isHeld ? 1 : 0;
    reveal.set(still ? to : withSpring(to, SNAP_SPRING));
  }, [isHeld, still, reveal]);
  // Height and margins add up to `COMPOSER_HEADER_HEIGHT` times the part, whatever the pill's
  // height: 42 points when open, 21 half way.
  const row = useAnimatedStyle(() => {
    const part = reveal.get();
    return {
      opacity: part,
      height: GLASS_PILL_HEIGHT * part,
      marginTop: COMPOSER_AIR * part,
      // The text under it brings its own air.
      marginBottom: (COMPOSER_HEADER_HEIGHT - GLASS_PILL_HEIGHT - COMPOSER_AIR) * part,
      transform: [{ scale: SCALE_FROM + (1 - SCALE_FROM) * part }],
    };
  });
  return (
    <AnimatedView
      {...(!isHeld && DECORATIVE)}
      className={isHeld ? ROW : `${ROW} pointer-events-none`}
      style={row}
    >
      {shown}
    </AnimatedView>
  );
}

const ROW = 'flex-row items-center overflow-hidden px-3';
