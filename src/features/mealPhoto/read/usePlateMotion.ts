/*
 * Works out where the photo has to stand for a highlighted region to be seen, and animates it
 * there. The photo's size and the surface give the cover box, the region gives points in it, and
 * these give shift, zoom and pan. A separate slow zoom runs while scanning and is multiplied with
 * the focus zoom, so neither animation has to know of the other. With reduced motion the values
 * are set at once.
 */
import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import type { ReadingItemRegion } from '@/contracts/nutrition/readingItems';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { coverBox, regionFocus, regionFramePoints, regionPan, type Size } from './regionGeometry';

const MOVE = { duration: 460, easing: Easing.inOut(Easing.cubic) };
const PUSH_IN = { duration: 5000, easing: Easing.out(Easing.quad) };
const PUSHED = 1.05;
const RETURN_MS = 420;

interface PlateMotion {
  /** Of the whole surface. */
  fullHeight: number;
  highlight: ReadingItemRegion | null;
  /** The photo's own size, once it is known. */
  natural: Size | null;
  /** How much of the surface's foot is covered. */
  obscuredHeight: number;
  scanning: boolean;
  shots: number;
}

/** Moves the photo so that what is spoken of can be seen, and lets it breathe while it is read. */
export function useMealPlateMotion({
  fullHeight,
  highlight,
  natural,
  obscuredHeight,
  scanning,
  shots,
}: PlateMotion) {
  const still = useReducedMotionPref();
  const { width } = useWindowDimensions();
  const frame = { width, height: fullHeight };
  const box = natural && coverBox(natural, frame);
  // A region is followed only with a single shot and a known size. Null points lead to the neutral
  // focus and no pan, which also brings the photo back once a highlight ends.
  const points = highlight && shots === 1 && box ? regionFramePoints(highlight, box) : null;
  const focus = regionFocus({ points, frame, visibleHeight: fullHeight - obscuredHeight });
  // Needs the focus zoom, because zooming widens the picture and so the room it has to move
  // sideways.
  const aside = box ? regionPan({ points, box, frame, scale: focus.scale }) : 0;

  const ambient = useSharedValue(1);
  const shift = useSharedValue(0);
  const pan = useSharedValue(0);
  const zoom = useSharedValue(1);
  // Taken apart into numbers for the effect's dependencies; a focus object may be new on each
  // render and would restart the move.
  const { translateY, scale } = focus;
  useEffect(() => {
    const move = (to: number) => (still ? to : withTiming(to, MOVE));
    shift.set(move(translateY));
    pan.set(move(aside));
    zoom.set(move(scale));
  }, [shift, pan, zoom, translateY, aside, scale, still]);
  useEffect(() => {
    if (still) ambient.set(1);
    else if (scanning) {
      // Puts the zoom back to 1 first, so each scan pushes in from the start, even if the last
      // return was cut short.
      ambient.set(1);
      ambient.set(withTiming(PUSHED, PUSH_IN));
    } else ambient.set(withTiming(1, { duration: RETURN_MS }));
  }, [ambient, scanning, still]);

  // Until the photo's size and the surface's height are known, the photo simply fills its parent.
  const size = box ?? { width: '100%' as const, height: '100%' as const };
  // The shifts stand before the scale, so they count in screen points and aren't enlarged by the
  // zoom, as the geometry assumes.
  const drift = useAnimatedStyle(() => ({
    transform: [
      { translateX: pan.get() },
      { translateY: shift.get() },
      { scale: ambient.get() * zoom.get() },
    ],
  }));
  // A sideways pan alone doesn't count as lifted.
  return { box, size, drift, lifted: translateY !== 0 || scale !== 1 };
}
