/*
 * Swaps the look of a single button behind a short dip in scale, turn and opacity. `showSecond` is
 * what the caller wants and `showing` is what is drawn; the effect starts the dip when they differ
 * and lets `showing` catch up at its lowest point. The first render has them equal, so nothing
 * moves.
 */
import { useEffect, useState } from 'react';
import { Easing, useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { GlassIconButton, type GlassIconButtonProps } from '@/ui/kit/press/glassIconButton';

const DIP = { duration: 130, easing: Easing.in(Easing.quad) };
const RETURN = { duration: 260, easing: Easing.out(Easing.back(1.6)) };
const AWAY_SCALE = 0.7;
const TURN_DEGREES = 30;

type Face = Pick<GlassIconButtonProps, 'accessibilityLabel' | 'fallbackIcon' | 'glyph' | 'glassTint'>;

interface GlassIconMorphProps
  extends Pick<GlassIconButtonProps, 'size' | 'surface' | 'disabled' | 'onPress'> {
  first: Face;
  second: Face;
  showSecond: boolean;
}

/** One round button with two faces. It turns from one to the other at the bottom of a small dip. */
export function GlassIconMorph({ first, second, showSecond, ...button }: GlassIconMorphProps) {
  const still = useReducedMotionPref();
  const [showing, setShowing] = useState(showSecond);
  const at = useSharedValue(1);
  useEffect(() => {
    if (showing === showSecond) return;
    if (!still) at.set(withSequence(withTiming(0, DIP), withTiming(1, RETURN)));
    // Timed to the end of the dip, 130 ms. If `showSecond` flips back before that, the cleanup
    // drops the swap and the old face stays.
    const turn = setTimeout(() => setShowing(showSecond), still ? 0 : DIP.duration);
    return () => clearTimeout(turn);
  }, [showing, showSecond, still, at]);
  // `RETURN` overshoots 1, so opacity is capped while scale and turn swing a little past their
  // rest. At 0 the button stands at 0.7 of its size, turned by -30 degrees.
  const style = useAnimatedStyle(() => ({
    opacity: Math.min(1, at.get()),
    transform: [
      { scale: AWAY_SCALE + (1 - AWAY_SCALE) * at.get() },
      { rotate: `${TURN_DEGREES * (at.get() - 1)}deg` },
    ],
  }));
  return (
    <AnimatedView style={style}>
      <GlassIconButton
        {...button}
        {...(showing ? second : first)}
        // What a press does has changed already.
        accessibilityLabel={(showSecond ? second : first).accessibilityLabel}
      />
    </AnimatedView>
  );
}
