import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import type { Tilt } from '@/platform/tilt';
import { TILT_REST, useTilt } from '@/ui/chrome/useTilt';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { useScheme } from '@/ui/kit/theme/useColors';
import {
  DOLLY_SCALE,
  drift,
  PLATE_KEYS,
  PLATE_MAX_TRAVEL,
  PLATE_RISE_EASE,
  PLATE_RISE_MS,
  PLATE_STAGGER_MS,
  PLATES,
  type Plate,
  WAIT_GROUND_FADE_MS,
} from './timeline';
import { useFade } from './useFade';

const FADE = { duration: WAIT_GROUND_FADE_MS, easing: Easing.bezier(0, 0, 0.58, 1) };
const RISE = { duration: PLATE_RISE_MS, easing: PLATE_RISE_EASE };

/** How far the foremost layer goes with a full lean of the phone, in points. */
const TILT_TRAVEL = { x: 20, y: 12 };
/** The share of the window by which a layer is larger on each side, so that no sway shows its edge. */
const OVERSCAN = { x: 0.14, y: 0.04 };

interface ProgramWaitGroundProps {
  clock: SharedValue<number>;
  waiting: boolean;
  /** The layers stand in their places, or come up into them. */
  rising: boolean;
  /** Nothing may lean. */
  still: boolean;
}

/** A landscape in layers, which rise into place, sway slowly and lean with the phone. */
export function ProgramWaitGround({ clock, waiting, rising, still }: ProgramWaitGroundProps) {
  const keys = PLATE_KEYS[useScheme()];
  const tilt = useSharedValue(TILT_REST);
  useTilt(tilt, !still);
  const fade = useFade(waiting, FADE);
  const dolly = useAnimatedStyle(() => ({
    transform: [{ scale: 1 + (DOLLY_SCALE - 1) * drift(clock.get()) }],
  }));
  const [sky, ...front] = PLATES.map((plate, index) => {
    const image = keys[index];
    return (
      image && (
        <Layer
          key={plate.name}
          plate={plate}
          image={image}
          delay={Math.max(0, index - 1) * PLATE_STAGGER_MS}
          up={waiting && rising}
          clock={clock}
          tilt={tilt}
        />
      )
    );
  });
  return (
    <AnimatedView className="pointer-events-none absolute inset-0 overflow-hidden" style={fade}>
      {sky}
      <AnimatedView style={[StyleSheet.absoluteFill, { transformOrigin: '50% 88%' }, dolly]}>
        {front}
      </AnimatedView>
    </AnimatedView>
  );
}

interface LayerProps {
  plate: Plate;
  image: ImageId;
  delay: number;
  up: boolean;
  clock: SharedValue<number>;
  tilt: SharedValue<Tilt>;
}

function Layer({ plate, image, delay, up, clock, tilt }: LayerProps) {
  const { width, height } = useWindowDimensions();
  const { name, rise, travel } = plate;
  const depth = travel / PLATE_MAX_TRAVEL;
  const arrived = useSharedValue(0);
  useEffect(() => {
    arrived.set(withDelay(delay, withTiming(up ? 1 : 0, RISE)));
  }, [arrived, up, delay]);
  const place = useAnimatedStyle(() => {
    const { x, y } = tilt.get();
    return {
      transform: [
        { translateX: travel * drift(clock.get()) - x * TILT_TRAVEL.x * depth },
        { translateY: rise * (1 - arrived.get()) + y * TILT_TRAVEL.y * depth },
      ],
    };
  });
  const box = {
    left: -OVERSCAN.x * width,
    right: -OVERSCAN.x * width,
    top: -OVERSCAN.y * height,
    bottom: -OVERSCAN.y * height,
  };
  return (
    <AnimatedView className="absolute" style={[box, place]}>
      <BlurImage source={image} className="flex-1" contentPosition="bottom" cutout={name !== 'sky'} />
    </AnimatedView>
  );
}
