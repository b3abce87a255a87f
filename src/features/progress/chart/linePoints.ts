/** The room of a line, with what its dots and its stroke need at the edges. */
interface ChartBox {
  width: number;
  height: number;
  insetX: number;
  insetY: number;
}

export interface ChartPoint {
  x: number;
  y: number;
}

/** Where each sample from 0 to 1 stands. Time runs from right to left, as the words around it do. */
export const linePoints = (
  samples: readonly number[],
  { width, height, insetX, insetY }: ChartBox,
): ChartPoint[] =>
  samples.map((sample, place) => ({
    x: width - insetX - (place / Math.max(1, samples.length - 1)) * Math.max(0, width - 2 * insetX),
    y: insetY + (1 - sample) * Math.max(0, height - 2 * insetY),
  }));

/** As drawings take them: "5.0,6.0 95.0,34.0" */
export const pointsText = (points: readonly ChartPoint[]): string =>
  points.map(({ x, y }) => `${x.toFixed(1)},${y.toFixed(1)}`).join(' ');

/** The one nearest to a finger; of two as near, the earlier. */
export function nearestPoint(points: readonly ChartPoint[], x: number): number | null {
  'worklet';
  if (points.length < 2) return null;
  const distances = points.map((point) => Math.abs(point.x - x));
  return distances.indexOf(Math.min(...distances));
}

/** Between a point and its bubble. */
const BUBBLE_GAP = 8;
/** So far a bubble may stand out of the chart. */
const BUBBLE_OVERHANG = 28;

/** The top of a bubble of that height: over its point, or under it where there is no room. */
export function bubbleTop(pointY: number, height: number, chartHeight: number): number {
  const above = pointY - height - BUBBLE_GAP;
  if (above >= -BUBBLE_OVERHANG) return above;
  return Math.min(pointY + BUBBLE_GAP, chartHeight + BUBBLE_OVERHANG - height);
}
