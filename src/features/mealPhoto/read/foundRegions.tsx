/*
 * Draws corner marks over a photo for each region and lets them appear in list order. Each region
 * has its own layer over the whole photo, with its own shared value for opacity and scale. The
 * geometry comes from regionGeometry in the units of the box, which the viewBox repeats.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import type { ReadingItemRegion } from '@/contracts/nutrition/readingItems';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useBrandColor } from '@/ui/kit/theme/useColors';
import { cornersPath, regionFramePoints, type Size } from './regionGeometry';

/**
 * The third region starts after 2 * 130 = 260 ms and is fully there at 520 ms, so neighbours
 * overlap.
 */
const STEP_MS = 130;
const APPEAR = { duration: 260, easing: Easing.out(Easing.cubic) };

interface FoundRegionsProps {
  regions: readonly ReadingItemRegion[];
  /** The size of the photo that they lie on. */
  box: Size;
}

/** Lights up where each food was found, one after another. */
export const FoundRegions = ({ regions, box }: FoundRegionsProps) =>
  regions.map((region, place) => (
    <FoundRegion key={region.box.join()} region={region} box={box} delayMs={place * STEP_MS} />
  ));

/**
 * Mounted under a key made of its box, so a region that stays in the list doesn't appear a second
 * time, and no two may share a box.
 */
function FoundRegion({ region, box, delayMs }: { region: ReadingItemRegion; box: Size; delayMs: number }) {
  const brand = useBrandColor('umo-green');
  const shown = useSharedValue(0);
  useEffect(() => {
    shown.set(withDelay(delayMs, withTiming(1, APPEAR)));
  }, [shown, delayMs]);
  const style = useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ scale: 1.06 - 0.06 * shown.get() }],
  }));
  // One path for three strokes, painted from wide to narrow: 6 dark, 4 white and 2 brand leave a
  // rim of 1 white and 1 dark on either side. Without frame points the path is built from an empty
  // list.
  const corners = {
    d: cornersPath(regionFramePoints(region, box) ?? []),
    fill: 'none',
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const;
  return (
    <AnimatedView className="pointer-events-none" style={[StyleSheet.absoluteFill, style]}>
      <Svg width="100%" height="100%" viewBox={`0 0 ${box.width} ${box.height}`}>
        <Path {...corners} stroke="rgba(0, 0, 0, 0.45)" strokeWidth={6} />
        <Path {...corners} stroke="#ffffff" strokeWidth={4} />
        <Path {...corners} stroke={brand} strokeWidth={2} />
      </Svg>
    </AnimatedView>
  );
}
