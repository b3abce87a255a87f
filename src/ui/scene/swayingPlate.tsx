import { type ReactNode, useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import type { Tilt } from '@/platform/tilt';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { drift, PLATE_MAX_TRAVEL, type Plate } from './landscape';

const RISE = { duration: 620, easing: Easing.bezier(0.16, 0.84, 0.26, 1) };
const PLATE_STAGGER_MS = 80;

/** How far the foremost layer goes with a full lean of the phone, in points. */
const TILT_TRAVEL = { x: 20, y: 12 };
/** The share of the window by which a layer is larger on each side, so that no sway shows its edge. */
const OVERSCAN = { x: 0.14, y: 0.04 };

interface SwayingPlateProps {
  plate: Plate;
  /** From the back: nearer layers rise later. */
  order: number;
  up: boolean;
  /** It stands in its place at once. */
  still?: boolean;
  clock: SharedValue<number>;
  tilt: SharedValue<Tilt>;
  children: ReactNode;
}

/** A layer of a landscape, which rises into place, sways slowly and leans with the phone, the nearer the more. */
export function SwayingPlate({ plate, order, up, still = false, clock, tilt, children }: SwayingPlateProps) {
  const { width, height } = useWindowDimensions();
  const { rise, travel } = plate;
  const depth = travel / PLATE_MAX_TRAVEL;
  const arrived = useSharedValue(still && up ? 1 : 0);
  useEffect(() => {
    const target = up ? 1 : 0;
    const delay = Math.max(0, order - 1) * PLATE_STAGGER_MS;
    arrived.set(still ? target : withDelay(delay, withTiming(target, RISE)));
  }, [arrived, up, still, order]);
  const place = useAnimatedStyle(() => {
    const { x, y } = tilt.get();
    return {
      transform: [
        { translateX: travel * drift(clock.get()) - x * TILT_TRAVEL.x * depth },
        { translateY: rise * (1 - arrived.get()) + y * TILT_TRAVEL.y * depth },
      ],
    };
  });
  const [across, along] = [-OVERSCAN.x * width, -OVERSCAN.y * height];
  return (
    <AnimatedView
      className="absolute"
      style={[{ left: across, right: across, top: along, bottom: along }, place]}
    >
      {children}
    </AnimatedView>
  );
}
