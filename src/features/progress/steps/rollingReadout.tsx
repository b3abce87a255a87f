/*
 * Draws a label with a figure under it, and fades between that figure and a word when the amount
 * turns null or comes back. Both faces stay mounted in one spot, each with its own presence from 0
 * to 1, so one can leave while the other comes. The word's face lies absolutely over the figure's,
 * which therefore sets the height.
 */
import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { shortNumber } from '@/domain/progress/labels';
import type { StepsReadout } from '@/domain/progress/stepsHero';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { AnimatedNumber } from '@/ui/kit/text/animatedNumber';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { ROLL_EASING_BEZIER } from '@/ui/kit/text/numberModel';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';

const EASING = Easing.bezier(...ROLL_EASING_BEZIER);
const COME = { duration: 260, easing: EASING };
/**
 * The new face waits while the old one leaves. Going takes 130 ms, so the two overlap for 40 ms,
 * and the change is over after 90 + 260 = 350 ms.
 */
const COME_AFTER_MS = 90;
const GO = { duration: 130, easing: EASING };
/** So far under its place a face waits, in points. */
const RISE = 6;

/** A large figure under what it counts. It rolls to the next one, and makes way for a word where there is none. */
export function RollingReadout({ amount, value, unit }: StepsReadout) {
  // Gives the number face something to show while it fades out after amount turns null. With no
  // figure so far, it holds 0.
  const lastAmount = useLastShown(amount);
  return (
    <View {...READ_AS_ONE} aria-label={`${unit}: ${value}`}>
      <Text numberOfLines={1} className="font-sans-semibold text-sm">
        {unit}
      </Text>
      <View {...DECORATIVE} className="min-h-14 justify-center">
        <Face shown={amount !== null}>
          <AnimatedNumber
            value={lastAmount ?? 0}
            format={shortNumber}
            maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
            className="font-sans-bold text-hero-value tracking-tight"
          />
        </Face>
        <View className="absolute inset-0 justify-center">
          <Face shown={amount === null}>
            <Text numberOfLines={1} className="font-sans-bold text-2xl tracking-tight">
              {amount === null ? value : ''}
            </Text>
          </Face>
        </View>
      </View>
    </View>
  );
}

/** One of two things that take turns in the same place. */
function Face({ shown, children }: { shown: boolean; children: ReactNode }) {
  const still = useReducedMotionPref();
  // Starts at its end value, so a face that mounts as shown is there at once instead of fading in.
  const presence = useSharedValue(shown ? 1 : 0);
  useEffect(() => {
    const target = shown ? 1 : 0;
    if (still) presence.set(target);
    else presence.set(shown ? withDelay(COME_AFTER_MS, withTiming(target, COME)) : withTiming(target, GO));
  }, [shown, still, presence]);
  // At presence 0 the face sits 6 points low, at 0.5 it sits 3, at 1 it is in place. With reduced
  // motion it never shifts.
  const style = useAnimatedStyle(() => ({
    opacity: presence.get(),
    transform: [{ translateY: still ? 0 : RISE * (1 - presence.get()) }],
  }));
  return (
    <AnimatedView className="pointer-events-none flex-row" style={style}>
      {children}
    </AnimatedView>
  );
}
