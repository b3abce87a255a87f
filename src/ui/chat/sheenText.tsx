/*
 * Uses the text itself as a mask over a dim fill and a moving band of light, so both show only
 * inside the letters. With reduced motion the plain words are returned, with nothing measured or
 * animated. Otherwise an invisible copy of the words reports its width, which sizes the band and
 * starts an endless sweep.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactElement, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { MaskedView } from '@/ui/kit/maskedView';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Text } from '@/ui/kit/text/text';
import { toTransparent, withAlpha } from '@/ui/kit/theme/colorText';
import { useSemanticColor } from '@/ui/kit/theme/useColors';

const SWEEP = { duration: 1500, easing: Easing.inOut(Easing.quad) };
/** Of the text's width. */
const BAND = 0.45;
const DIM = 0.45;

const LEFT = { x: 0, y: 0.5 };
const RIGHT = { x: 1, y: 0.5 };

/** A short text over which a light runs, from right to left, while something goes on. */
export function SheenText({ text }: { text: string }) {
  const still = useReducedMotionPref();
  const words = <Text className="font-sans-semibold text-muted-foreground text-sm">{text}</Text>;
  return still ? words : <Sheen words={words} />;
}

function Sheen({ words }: { words: ReactElement }) {
  const [width, setWidth] = useState(0);
  const rest = withAlpha(useSemanticColor('muted-foreground'), DIM);
  const light = useSemanticColor('foreground');
  const sweep = useSharedValue(0);
  useEffect(() => {
    // Until the first layout there is no distance to travel, and the band isn't mounted either.
    if (width === 0) return;
    // A new width stops the old loop partway. The repeat begins each round at the value it started
    // from, so without this reset the band would keep jumping back to that midpoint.
    sweep.set(0);
    sweep.set(withRepeat(withTiming(1, SWEEP), -1));
    return () => cancelAnimation(sweep);
  }, [width, sweep]);
  // At sweep 0 the band lies just past the right edge, at 1 just past the left. For a width of 100
  // it is 45 wide and goes from 100 to -45, so the jump back happens out of sight.
  const band = useAnimatedStyle(() => ({
    transform: [{ translateX: width - sweep.get() * width * (1 + BAND) }],
  }));
  return (
    <MaskedView style={LTR_LAYOUT_STYLE} maskElement={words}>
      {/* Gives the view its size. */}
      <View className="opacity-0" onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        {words}
      </View>
      <View style={[StyleSheet.absoluteFill, { backgroundColor: rest }]} />
      {width > 0 && (
        <AnimatedView className="absolute inset-y-0 left-0" style={[{ width: width * BAND }, band]}>
          <LinearGradient
            style={StyleSheet.absoluteFill}
            colors={[toTransparent(light), light, toTransparent(light)]}
            start={LEFT}
            end={RIGHT}
          />
        </AnimatedView>
      )}
    </MaskedView>
  );
}
