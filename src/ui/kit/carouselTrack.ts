/** The track runs from left to right and holds the pages in reverse, so that the first one stands at the right. */
export interface CarouselTrack {
  count: number;
  /** One page and the gap after it. */
  interval: number;
}

export const offsetOf = (page: number, { count, interval }: CarouselTrack): number =>
  (count - 1 - page) * interval;

/** The page at an offset, with how far it has gone to the next. */
export function progressAt(offset: number, { count, interval }: CarouselTrack): number {
  'worklet';
  return count - 1 - offset / interval;
}

export const nearestPage = (page: number, count: number): number =>
  Math.min(Math.max(0, Math.round(page)), Math.max(0, count - 1));
