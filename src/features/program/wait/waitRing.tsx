/*
 * Draws a ring of short bars around a sparkle, all moved by one clock. Each bar is turned to its
 * own angle and pushed out from the centre, and from the clock and its index it works out how long
 * and how bright it is. When `still` is set the clock isn't read, and everything stands at full
 * size and full light.
 */
import { View } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { brandColor } from '@/ui/kit/theme/schemeColors';
import { useBrandColor, useScheme } from '@/ui/kit/theme/useColors';
import { SparkleMark } from './sparkleMark';
import { SEGMENT_COUNT, segmentLit, segmentScale, sparkleFrame } from './timeline';

export const RING_SIZE = 150;
/**
 * Measured to the middle of a bar: with a height of 10 it reaches from 65 to 75, which is just
 * half of RING_SIZE.
 */
const RADIUS = 70;
const SPARKLE_SIZE = 36;
const SEGMENT = { width: 3, height: 10 };
const SEGMENTS = Array.from({ length: SEGMENT_COUNT }, (_, index) => index);
/**
 * Made once from the dark scheme's colour, which is enough because only that scheme uses it.
 */
const GLOW = { boxShadow: `0px 0px 12px ${withAlpha(brandColor('umo-green', 'dark'), 0.85)}` };

interface Moving {
  clock: SharedValue<number>;
  still: boolean;
}

/** A light that runs around a breathing sparkle. */
export const ProgramWaitRing = ({ clock, still }: Moving) => (
  <View
    {...DECORATIVE}
    className="pointer-events-none items-center justify-center"
    style={{ width: RING_SIZE, height: RING_SIZE }}
  >
    {SEGMENTS.map((index) => (
      <Segment key={index} clock={clock} still={still} index={index} />
    ))}
    <Sparkle clock={clock} still={still} />
  </View>
);

function Sparkle({ clock, still }: Moving) {
  const color = useBrandColor('umo-green');
  const breath = useAnimatedStyle(() => {
    const { opacity, scale } = still ? { opacity: 1, scale: 1 } : sparkleFrame(clock.get());
    return { opacity, transform: [{ scale }] };
  });
  return (
    <AnimatedView style={breath}>
      <SparkleMark color={color} size={SPARKLE_SIZE} />
    </AnimatedView>
  );
}

function Segment({ clock, still, index }: Moving & { index: number }) {
  const glow = useScheme() === 'dark' && GLOW;
  // Scales the muted track and the light together. The origin at the bottom is the end nearest the
  // centre, so a bar grows outwards.
  const growth = useAnimatedStyle(() => ({
    transform: [{ scaleY: still ? 1 : segmentScale(clock.get(), index) }],
  }));
  // Dims only the coloured layer, so the track beneath still shows where the light has passed.
  const light = useAnimatedStyle(() => ({ opacity: still ? 1 : segmentLit(clock.get(), index) }));
  // The turn has to come before the shift in the transform, so that each bar moves out along its
  // own direction. With 12 bars, for example, index 3 would stand at 90deg.
  const turn = `${(360 / SEGMENT_COUNT) * index}deg`;
  return (
    <View className="absolute" style={{ ...SEGMENT, transform: [{ rotate: turn }, { translateY: -RADIUS }] }}>
      <AnimatedView className="flex-1" style={[{ transformOrigin: 'bottom' }, growth]}>
        <View className="absolute inset-0 rounded-full bg-artwork-brand-muted/32 dark:bg-foreground/60" />
        <AnimatedView className="flex-1 rounded-full bg-brand" style={[glow, light]} />
      </AnimatedView>
    </View>
  );
}
