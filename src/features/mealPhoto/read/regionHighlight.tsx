/*
 * Draws an SVG over a photo that dims everything but one region and frames that region with
 * brackets. The region is converted to points of the photo's box, and both the scrim and the
 * brackets are built from those points, so they can't drift apart.
 */
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import type { ReadingItemRegion } from '@/contracts/nutrition/readingItems';
import { useArtworkScrim, useBrandColor, useTraineeColor } from '@/ui/kit/theme/useColors';
import { cornersPath, regionFramePoints, type Size, scrimPath } from './regionGeometry';

interface MealPhotoHighlightProps {
  region: ReadingItemRegion;
  /** The size of the photo that it lies on. */
  box: Size;
  /**
   * Chooses between a strong scrim of 0.45 and a faint one of 0.2; the brackets are the same in
   * both.
   */
  dimmed?: boolean;
}

/** Darkens a photo around one food, and sets brackets about it. */
export function MealPhotoHighlight({ region, box, dimmed = true }: MealPhotoHighlightProps) {
  const scrim = useArtworkScrim(dimmed ? 0.45 : 0.2);
  const edge = useTraineeColor('artwork-foreground');
  const brand = useBrandColor('umo-green');
  const points = regionFramePoints(region, box);
  // A box without width or height gives no points. The colour hooks stand above this return
  // because hooks must run in the same order on each render.
  if (!points) return null;
  const corners = {
    d: cornersPath(points),
    fill: 'none',
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const;
  // The view box uses the photo box's own units, so the points need no further scaling. The wider
  // stroke is drawn first and shows 1.25 units on either side of the brand stroke.
  return (
    <Svg
      style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}
      width="100%"
      height="100%"
      viewBox={`0 0 ${box.width} ${box.height}`}
    >
      <Path d={scrimPath(box, points)} fill={scrim} fillRule="evenodd" />
      <Path {...corners} stroke={edge} strokeWidth={5} />
      <Path {...corners} stroke={brand} strokeWidth={2.5} />
    </Svg>
  );
}
