import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { Tilt } from '@/platform/tilt';
import { useFrameClock } from '@/ui/chrome/useFrameClock';
import { TILT_REST, useTilt } from '@/ui/chrome/useTilt';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useScheme, useSemanticColor } from '@/ui/kit/theme/useColors';
import { drift, PLATE_KEYS, PLATE_MAX_TRAVEL, PLATES } from '@/ui/scene/landscape';

/** Of the layers; what stands before them is left out. */
const SHOWN = 4;
const SWAY = 0.45;
/** How far the foremost layer goes with a full lean of the phone, in points. */
const TILT_TRAVEL = { x: 20, y: 12 };
/** Larger on each side, so that no sway shows an edge. */
const OVERSCAN = { left: -52, right: -52, top: -22, bottom: -22 };

/** The part of the pictures that shows: from over the mountains down to the terrace's wall. */
const HORIZON = { top: '63%', left: '50%' } as const;

const FADE_STOPS = [0, 0.5, 0.84, 1] as const;

/** A quiet landscape that sinks into the page under it. */
export function WeightMomentScene({ still }: { still: boolean }) {
  const keys = PLATE_KEYS[useScheme()];
  const card = useSemanticColor('card');
  const clock = useFrameClock(!still);
  const tilt = useSharedValue(TILT_REST);
  useTilt(tilt, !still);
  return (
    <View {...DECORATIVE} className="pointer-events-none absolute inset-x-0 top-0" style={styles.frame}>
      <View className="absolute inset-0 overflow-hidden">
        {keys.slice(0, SHOWN).map((image, place) => (
          <Plate key={image} image={image} travel={PLATES[place]?.travel ?? 0} clock={clock} tilt={tilt} />
        ))}
      </View>
      <LinearGradient
        colors={[withAlpha(card, 0.52), withAlpha(card, 0.66), withAlpha(card, 0.96), card]}
        locations={FADE_STOPS}
        style={styles.fade}
      />
    </View>
  );
}

interface PlateProps {
  image: ImageId;
  travel: number;
  clock: SharedValue<number>;
  tilt: SharedValue<Tilt>;
}

function Plate({ image, travel, clock, tilt }: PlateProps) {
  const depth = travel / PLATE_MAX_TRAVEL;
  const place = useAnimatedStyle(() => {
    const { x, y } = tilt.get();
    return {
      transform: [
        { translateX: travel * SWAY * drift(clock.get()) - x * TILT_TRAVEL.x * depth },
        { translateY: y * TILT_TRAVEL.y * depth },
      ],
    };
  });
  return (
    <AnimatedView className="absolute" style={[OVERSCAN, place]}>
      <BlurImage source={image} className="flex-1" contentPosition={HORIZON} cutout={travel > 0} />
    </AnimatedView>
  );
}

const styles = StyleSheet.create({
  frame: { height: '46%' },
  // Past the edge, where a rounded pixel would leave a line of the landscape.
  fade: { position: 'absolute', top: 0, left: 0, right: 0, bottom: -1 },
});
