import type { ReadingItemRegion } from '@/contracts/nutrition/readingItems';

export type Size = { width: number; height: number };
/** In points of the cover box, from its top left corner. */
export type Points = readonly (readonly [x: number, y: number])[];
/** Scales the picture about its middle, then shifts it. */
type Focus = { translateY: number; scale: number };

const REGION_SCALE = 1000;
/** What is shown keeps this distance from the edges of what can be seen. */
const MARGIN = 16;
const ZOOM_STEP = 0.01;
const NEUTRAL: Focus = { translateY: 0, scale: 1 };

const clamp = (value: number, min: number, max: number) => Math.min(Math.max(value, min), max);

function boundsOf(points: Points) {
  const xs = points.map(([x]) => x);
  const ys = points.map(([, y]) => y);
  return { left: Math.min(...xs), right: Math.max(...xs), top: Math.min(...ys), bottom: Math.max(...ys) };
}

/** The size at which a picture covers the frame; it stands in its middle and is cut off at its edges. */
export function coverBox(natural: Size, frame: Size): Size | null {
  if (Math.min(natural.width, natural.height, frame.width, frame.height) <= 0) return null;
  const scale = Math.max(frame.width / natural.width, frame.height / natural.height);
  return { width: natural.width * scale, height: natural.height * scale };
}

export function regionFramePoints({ box, polygon }: ReadingItemRegion, cover: Size): Points | null {
  if (cover.width <= 0 || cover.height <= 0) return null;
  const [left, top, right, bottom] = box;
  const outline = polygon ?? [
    [left, top],
    [right, top],
    [right, bottom],
    [left, bottom],
  ];
  return outline.map(([x, y]) => [(x / REGION_SCALE) * cover.width, (y / REGION_SCALE) * cover.height]);
}

/**
 * Brings a region up into the part of the photo that a drawer leaves visible, with the least zoom that does it. Where
 * none does, the region's lower end is lifted as high as it goes.
 */
export function regionFocus({
  points,
  frame: { height },
  visibleHeight,
  maxScale = 1.35,
}: {
  points: Points | null;
  frame: Size;
  visibleHeight: number;
  maxScale?: number;
}): Focus {
  if (!points?.length || height <= 0 || visibleHeight <= 0 || visibleHeight >= height) return NEUTRAL;
  const { top, bottom } = boundsOf(points);
  const lowest = visibleHeight - MARGIN;
  if (bottom <= lowest) return NEUTRAL;

  const centre = height / 2;
  const middle = (top + bottom) / 2;
  const offset = middle - centre;
  let best = NEUTRAL;
  let bestBottom = bottom;
  for (let step = 0; step <= Math.max(0, Math.round((maxScale - 1) / ZOOM_STEP)); step += 1) {
    const scale = 1 + step * ZOOM_STEP;
    const halfSpan = ((bottom - top) * scale) / 2;
    const overflow = (height * scale - height) / 2;
    const wanted = offset * (1 - scale) + visibleHeight / 2 - middle;
    // The photo leaves no gap at the top, and none above the drawer.
    const translateY = clamp(wanted, -(overflow + height - visibleHeight), overflow);
    const newMiddle = centre + offset * scale + translateY;
    const newBottom = newMiddle + halfSpan;
    if (newBottom <= lowest && newMiddle - halfSpan >= MARGIN) return { translateY, scale };
    if (newBottom < bestBottom) {
      bestBottom = newBottom;
      best = { translateY, scale };
    }
  }
  return best;
}

/** How far a picture wider than the frame moves sideways to show a region. */
export function regionPan({
  points,
  box,
  frame,
  scale = 1,
}: {
  points: Points | null;
  box: Size;
  frame: Size;
  scale?: number;
}): number {
  const slack = (box.width * scale - frame.width) / 2;
  if (!points?.length || slack <= 0) return 0;
  const centre = box.width / 2;
  const bounds = boundsOf(points);
  const left = centre + (bounds.left - centre) * scale;
  const right = centre + (bounds.right - centre) * scale;
  const reach = frame.width / 2 - MARGIN;
  if (left >= centre - reach && right <= centre + reach) return 0;
  return clamp(centre - (left + right) / 2, -slack, slack);
}

/** Four rounded brackets around the points. */
export function cornersPath(points: Points, armRatio = 0.24, cornerRadius = 10): string {
  const { left, right, top, bottom } = boundsOf(points);
  if (!(right > left && bottom > top)) return '';
  const armX = (right - left) * Math.min(armRatio, 0.5);
  const armY = (bottom - top) * Math.min(armRatio, 0.5);
  const r = Math.min(cornerRadius, armX, armY);
  const bend = (x: number, y: number) => `A ${r} ${r} 0 0 1 ${x} ${y}`;
  return [
    `M ${left} ${top + armY} V ${top + r} ${bend(left + r, top)} H ${left + armX}`,
    `M ${right - armX} ${top} H ${right - r} ${bend(right, top + r)} V ${top + armY}`,
    `M ${right} ${bottom - armY} V ${bottom - r} ${bend(right - r, bottom)} H ${right - armX}`,
    `M ${left + armX} ${bottom} H ${left + r} ${bend(left, bottom - r)} V ${bottom - armY}`,
  ].join(' ');
}

const outlinePath = (points: Points): string =>
  points.length ? `M ${points.map(([x, y]) => `${x} ${y}`).join(' L ')} Z` : '';

/** The whole picture and the outline in it: filled even-odd, the picture without the region. */
export const scrimPath = ({ width, height }: Size, points: Points): string =>
  `M 0 0 H ${width} V ${height} H 0 Z ${outlinePath(points)}`;
