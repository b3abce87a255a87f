/*
 * Turns a route into what a map can draw: a coloured line in pieces, pins for its two ends, and a
 * camera that shows all of it. Points come in as latitude and longitude by name and leave as
 * longitude-first pairs through lngLat.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { FlagIcon } from 'phosphor-react-native/src/icons/Flag';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { useMemo } from 'react';
import { View } from 'react-native';
import type { RoutePoint } from '@/domain/walks/routeGeometry';
import { routeLine } from '@/domain/walks/routeLine';
import type { LngLat, MapCamera } from '@/platform/mapProps';
import { Icon } from '@/ui/kit/icon';
import { useBrandColor, useSemanticColor } from '@/ui/kit/theme/useColors';
import { type OverviewFrame, routeOverviewCamera, routeSpotCamera } from './routeOverview';

const LINE_WIDTH = 4;

/**
 * Longitude comes first, the reverse of how places are usually spoken; swapped numbers would still
 * pass the type.
 */
export const lngLat = ({ longitude, latitude }: RoutePoint): LngLat => [longitude, latitude];

/** A way as it is drawn on a map, and what marks its ends. */
export function useDrawnRoute(route: readonly RoutePoint[]) {
  const color = useBrandColor('umo-green');
  const endColor = useSemanticColor('destructive');
  // Rebuilt when the route is another array or the colour changes, so callers should hand over the
  // same array while nothing has changed.
  const line = useMemo(
    () => ({ pieces: routeLine(route).map((piece) => piece.map(lngLat)), color, width: LINE_WIDTH }),
    [route, color],
  );
  // An empty route has neither end, and in a route of one point both are the same object, so no
  // pins are drawn. The comparison is by identity: a round walk that ends on equal coordinates in
  // a separate point keeps both.
  const [start, end] = [route[0], route.at(-1)];
  const ends =
    start && end && start !== end
      ? [
          { id: 'start', point: start, color, glyph: PersonSimpleWalkIcon },
          { id: 'end', point: end, color: endColor, glyph: FlagIcon },
        ]
      : [];
  return { line, ends };
}

/** Shows the whole of it. */
export function overviewCamera(
  route: readonly RoutePoint[],
  frame?: OverviewFrame,
): Required<MapCamera> | null {
  // The spot camera steps in when the overview gives none, and null remains if neither does. One
  // zoom level halves the scale, so a zoom of 15 is handed to the map as 14.
  const whole = routeOverviewCamera(route, frame) ?? routeSpotCamera(route, frame);
  // A map is drawn from larger tiles than a way is measured by.
  return whole && { center: lngLat(whole.coordinates), zoom: whole.zoom - 1, bearing: 0 };
}

/**
 * The pin takes its own size from the class size-7 and not from this number, so the two have to
 * change together.
 */
export const PIN_SIZE = 28;

/** Stands with its middle on the place. */
export const RoutePin = ({ color, glyph }: { color: string; glyph: Glyph }) => (
  <View
    className="size-7 items-center justify-center rounded-full border-2 border-media-chrome-foreground"
    style={{ backgroundColor: color }}
  >
    <Icon as={glyph} size={16} weight="fill" color="#fff" />
  </View>
);
