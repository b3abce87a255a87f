import { type RoutePoint, radians } from '@/domain/walks/routeGeometry';

/** Which part of the map the way may fill, and how far its middle is moved, as shares of what is seen. */
export interface OverviewFrame {
  visibleLatitude: number;
  visibleLongitude: number;
  centreShift: number;
}

export interface RouteCamera {
  coordinates: { latitude: number; longitude: number };
  zoom: number;
}

export const SCREEN_OVERVIEW_FRAME: OverviewFrame = {
  visibleLatitude: 0.34,
  visibleLongitude: 0.72,
  centreShift: 0.26,
};
export const SHARE_CARD_OVERVIEW_FRAME: OverviewFrame = {
  visibleLatitude: 0.43,
  visibleLongitude: 1,
  centreShift: -0.13,
};

/** How wide a frame's unit is on a map, in points. */
const UNIT = 256;
/** Around the way, for what marks its ends. */
const MARGIN = 28;

/** Lets a way fill what is free of a map, near that latitude: something covers its `top` and its `bottom`. */
export function frameWithin(
  { width, height }: { width: number; height: number },
  { top, bottom }: { top: number; bottom: number },
  latitude: number,
): OverviewFrame {
  const tall = UNIT / Math.cos(radians(latitude));
  return {
    visibleLatitude: Math.max(MARGIN, height - top - bottom - 2 * MARGIN) / tall,
    visibleLongitude: (width - 2 * MARGIN) / UNIT,
    centreShift: (bottom - top) / 2 / tall,
  };
}

const FARTHEST_ZOOM = 10;
const NEAREST_ZOOM = 15;
const spanAt = (zoom: number): number => 360 / 2 ** zoom;

/** Shows the whole way. */
export function routeOverviewCamera(
  points: readonly RoutePoint[],
  frame: OverviewFrame = SCREEN_OVERVIEW_FRAME,
): RouteCamera | null {
  if (points.length < 2) return null;
  const latitudes = points.map(({ latitude }) => latitude);
  const longitudes = points.map(({ longitude }) => longitude);
  const [south, north] = [Math.min(...latitudes), Math.max(...latitudes)];
  const [west, east] = [Math.min(...longitudes), Math.max(...longitudes)];
  const span = Math.max(
    (north - south) / frame.visibleLatitude,
    (east - west) / frame.visibleLongitude,
    spanAt(NEAREST_ZOOM),
  );
  const zoom = Math.min(NEAREST_ZOOM, Math.max(FARTHEST_ZOOM, Math.log2(360 / span)));
  return {
    coordinates: {
      latitude: (south + north) / 2 - spanAt(zoom) * frame.centreShift,
      longitude: (west + east) / 2,
    },
    zoom,
  };
}

/** Shows a way that has only begun. */
export function routeSpotCamera(
  points: readonly RoutePoint[],
  frame: OverviewFrame = SCREEN_OVERVIEW_FRAME,
): RouteCamera | null {
  const [spot] = points;
  if (!spot || points.length > 1) return null;
  const { latitude, longitude } = spot;
  return {
    coordinates: { latitude: latitude - spanAt(NEAREST_ZOOM) * frame.centreShift, longitude },
    zoom: NEAREST_ZOOM,
  };
}
