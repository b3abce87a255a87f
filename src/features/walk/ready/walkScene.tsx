import { type ReactNode, useEffect } from 'react';
import { useWindowDimensions, View } from 'react-native';
import {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import type { ActivityMode } from '@/domain/walks/activityModes';
import {
  drift,
  PLATE_MAX_TRAVEL,
  PLATE_RISE_EASE,
  PLATE_RISE_MS,
  PLATE_STAGGER_MS,
  PLATES,
  type Plate,
  WAIT_GROUND_FADE_MS,
} from '@/features/program/wait/timeline';
import type { Tilt } from '@/platform/tilt';
import { useFrameClock } from '@/ui/chrome/useFrameClock';
import { TILT_REST, useTilt } from '@/ui/chrome/useTilt';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useScheme } from '@/ui/kit/theme/useColors';

const FADE = { duration: WAIT_GROUND_FADE_MS, easing: Easing.bezier(0, 0, 0.58, 1) };
const RISE = { duration: PLATE_RISE_MS, easing: PLATE_RISE_EASE };
/** How far the foremost layer goes with a full lean of the phone, in points. */
const TILT_TRAVEL = { x: 20, y: 12 };
/** The share of the window by which a layer is larger on each side, so that no sway shows its edge. */
const OVERSCAN = { x: 0.14, y: 0.04 };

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
  const motion = { clock, tilt, still, visible };
  return (
    <View className="pointer-events-none absolute inset-0 overflow-hidden">
      <WalkPlate {...motion} depth={SKY} order={0}>
        <BlurImage source={pictures.sky} className="flex-1" contentPosition="bottom" />
      </WalkPlate>
      <WalkPlate {...motion} depth={MOUNTAINS} order={1}>
        <Cutout source={pictures.mountains} />
      </WalkPlate>
      <WalkPlate {...motion} depth={HILLS} order={2}>
        <Cutout source={pictures.hills} />
      </WalkPlate>
      <WalkPlate {...motion} depth={HILLS} order={2}>
        {figures}
      </WalkPlate>
      <WalkPlate {...motion} depth={PLANTS} order={3}>
        <Cutout source={pictures.plants} />
      </WalkPlate>
    </View>
  );
}

export const Cutout = ({ source }: { source: ImageId }) => (
  <BlurImage source={source} className="flex-1" contentPosition="bottom" cutout />
);

interface WalkPlateProps {
  depth: Plate;
  /** From the back: nearer layers come later. */
  order: number;
  clock: SharedValue<number>;
  tilt: SharedValue<Tilt>;
  still: boolean;
  visible: boolean;
  children: ReactNode;
}

function WalkPlate({ depth, order, clock, tilt, still, visible, children }: WalkPlateProps) {
  const { width, height } = useWindowDimensions();
  const { rise, travel } = depth;
  const shown = useSharedValue(still && visible ? 1 : 0);
  const arrived = useSharedValue(still && visible ? 1 : 0);
  useEffect(() => {
    const target = visible ? 1 : 0;
    const delay = Math.max(0, order - 1) * PLATE_STAGGER_MS;
    shown.set(still ? target : withTiming(target, FADE));
    arrived.set(still ? target : withDelay(delay, withTiming(target, RISE)));
  }, [shown, arrived, visible, still, order]);

  const share = travel / PLATE_MAX_TRAVEL;
  const style = useAnimatedStyle(() => {
    const { x, y } = still ? TILT_REST : tilt.get();
    const sway = still ? 0 : travel * drift(clock.get());
    return {
      opacity: shown.get(),
      transform: [
        { translateX: sway - x * TILT_TRAVEL.x * share },
        { translateY: rise * (1 - arrived.get()) + y * TILT_TRAVEL.y * share },
      ],
    };
  });
  const [across, along] = [-OVERSCAN.x * width, -OVERSCAN.y * height];
  const box = { left: across, right: across, top: along, bottom: along };
  return (
    <AnimatedView className="absolute" style={[box, style]}>
      {children}
    </AnimatedView>
  );
}
