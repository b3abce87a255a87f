/*
 * Draws the landscape behind a full-window wait from a stack of plates. One clock drives both the
 * sway of the plates and a slow zoom, while a shared tilt value is handed to each plate for the
 * lean. The first plate stands outside the zoom, the others grow together in front of it. The
 * whole stack fades with `waiting`, and takes no touches.
 */
import { StyleSheet } from 'react-native';
import { Easing, type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { TILT_REST, useTilt } from '@/ui/chrome/useTilt';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { useScheme } from '@/ui/kit/theme/useColors';
import { drift, GROUND_FADE_MS, PLATE_KEYS, PLATES } from '@/ui/scene/landscape';
import { SwayingPlate } from '@/ui/scene/swayingPlate';
import { useFade } from '@/ui/scene/useFade';
import { DOLLY_SCALE } from './timeline';

const FADE = { duration: GROUND_FADE_MS, easing: Easing.bezier(0, 0, 0.58, 1) };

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
  // With drift at 0 the scale is exactly 1, and with drift at 1 it is DOLLY_SCALE, so the zoom
  // starts without a jump.
  const dolly = useAnimatedStyle(() => ({
    transform: [{ scale: 1 + (DOLLY_SCALE - 1) * drift(clock.get()) }],
  }));
  // The sky is picked by its position here but by its name for the cutout, so it has to stay first
  // in PLATES. Images are matched by index too: both lists need the same order, and a plate
  // without an image is left out.
  const [sky, ...front] = PLATES.map((plate, index) => {
    const image = keys[index];
    return (
      image && (
        <SwayingPlate
          key={plate.name}
          plate={plate}
          order={index}
          up={waiting && rising}
          clock={clock}
          tilt={tilt}
        >
          <BlurImage
            source={image}
            className="flex-1"
            contentPosition="bottom"
            cutout={plate.name !== 'sky'}
          />
        </SwayingPlate>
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
