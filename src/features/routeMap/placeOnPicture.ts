import type { RoutePoint } from '@/domain/walks/routeGeometry';
import { radians } from '@/domain/walks/routeGeometry';
import type { MapCamera } from '@/platform/mapProps';

/** Around the whole earth at zoom 0, in points. */
const WORLD = 512;

/** As shares of the world, from its west and its north, in the projection that such maps are drawn in. */
function shares(longitude: number, latitude: number) {
  const sine = Math.sin(radians(latitude));
  return { x: longitude / 360, y: -Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI) };
}

/** Where a place lies on a picture of a map, in points from its upper left corner. */
export function placeOnPicture(
  { longitude, latitude }: RoutePoint,
  { center, zoom }: MapCamera,
  { width, height }: { width: number; height: number },
) {
  const place = shares(longitude, latitude);
  const middle = shares(...center);
  const scale = WORLD * 2 ** zoom;
  return { x: width / 2 + (place.x - middle.x) * scale, y: height / 2 + (place.y - middle.y) * scale };
}
