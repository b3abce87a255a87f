import type { ReactNode } from 'react';
import { Easing, useSharedValue } from 'react-native-reanimated';
import type { ActivityMode } from '@/domain/walks/activityModes';
import { useFrameClock } from '@/ui/chrome/useFrameClock';
import { TILT_REST, useTilt } from '@/ui/chrome/useTilt';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useScheme } from '@/ui/kit/theme/useColors';
import { GROUND_FADE_MS, PLATES } from '@/ui/scene/landscape';
import { SwayingPlate } from '@/ui/scene/swayingPlate';
import { useFade } from '@/ui/scene/useFade';

const FADE = { duration: GROUND_FADE_MS, easing: Easing.bezier(0, 0, 0.58, 1) };

const [SKY, MOUNTAINS, HILLS, , PLANTS] = PLATES;

const PICTURES: Record<Scheme, Record<'sky' | 'mountains' | 'hills' | 'plants', ImageId>> = {
  light: {
    sky: 'program-wait/light-1-sky.webp',
    mountains: 'walk-scene/light-mountains.webp',
    hills: 'walk-scene/light-hills.webp',
    plants: 'walk-scene/light-plants.webp',
  },
  dark: {
    sky: 'program-wait/dark-1-sky.webp',
    mountains: 'walk-scene/dark-mountains.webp',
    hills: 'walk-scene/dark-hills.webp',
    plants: 'walk-scene/dark-plants.webp',
  },
};

export const WALK_FIGURES: Record<Scheme, Record<ActivityMode, ImageId>> = {
  light: {
    walk: 'walk-scene/light-figure-walk.webp',
    run: 'walk-scene/light-figure-run.webp',
    cycle: 'walk-scene/light-figure-cycle.webp',
  },
  dark: {
    walk: 'walk-scene/dark-figure-walk.webp',
    run: 'walk-scene/dark-figure-run.webp',
    cycle: 'walk-scene/dark-figure-cycle.webp',
  },
};

/** A landscape in layers, with those who are about to set out on its hills. */
export function WalkScene({ figures, visible }: { figures: ReactNode; visible: boolean }) {
  const pictures = PICTURES[useScheme()];
  const still = useReducedMotionPref();
  const clock = useFrameClock(visible && !still);
  const tilt = useSharedValue(TILT_REST);
  useTilt(tilt, visible && !still);
  const fade = useFade(visible, FADE);
  const motion = { clock, tilt, still, up: visible };
  return (
    <AnimatedView className="pointer-events-none absolute inset-0 overflow-hidden" style={fade}>
      <SwayingPlate {...motion} plate={SKY} order={0}>
        <BlurImage source={pictures.sky} className="flex-1" contentPosition="bottom" />
      </SwayingPlate>
      <SwayingPlate {...motion} plate={MOUNTAINS} order={1}>
        <Cutout source={pictures.mountains} />
      </SwayingPlate>
      <SwayingPlate {...motion} plate={HILLS} order={2}>
        <Cutout source={pictures.hills} />
      </SwayingPlate>
      <SwayingPlate {...motion} plate={HILLS} order={2}>
        {figures}
      </SwayingPlate>
      <SwayingPlate {...motion} plate={PLANTS} order={3}>
        <Cutout source={pictures.plants} />
      </SwayingPlate>
    </AnimatedView>
  );
}

export const Cutout = ({ source }: { source: ImageId }) => (
  <BlurImage source={source} className="flex-1" contentPosition="bottom" cutout />
);
