/*
 * Turns a route into a still map image of a given size, with pins laid over it for its ends. Once
 * the map style is known, the drawing runs and its URI goes into state, which replaces the spinner
 * with an image. The parent hears the outcome through `onSettled`: true when the image has loaded,
 * false when drawing, loading or waiting fails.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Image, View } from 'react-native';
import type { RoutePoint } from '@/domain/walks/routeGeometry';
import { afterWaiting } from '@/platform/afterWaiting';
import { drawMap } from '@/platform/map';
import { LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { Spinner } from '@/ui/kit/spinner';
import { useScheme } from '@/ui/kit/theme/useColors';
import { overviewCamera, PIN_SIZE, RoutePin, useDrawnRoute } from './drawnRoute';
import { placeOnPicture } from './placeOnPicture';
import type { OverviewFrame } from './routeOverview';
import { useQuietMapStyle } from './useQuietMapStyle';

/** Nobody waits any longer for a map. */
const PATIENCE_MS = 8000;

interface RoutePictureProps {
  /** Oldest point first, two at least. */
  route: readonly RoutePoint[];
  overviewFrame: OverviewFrame;
  width: number;
  height: number;
  /** Hears once whether it is there, or won't be. */
  onSettled: (isDrawn: boolean) => void;
}

/** A whole way on a map that can be part of another picture. */
export function RoutePicture({ route, overviewFrame, width, height, onSettled }: RoutePictureProps) {
  const mapStyle = useQuietMapStyle(useScheme());
  const { line, ends } = useDrawnRoute(route);
  const camera = overviewCamera(route, overviewFrame);
  const [picture, setPicture] = useState<string | null>(null);

  // An effect event calls the newest `onSettled` without making it a dependency, so a parent
  // passing a new function doesn't restart the wait.
  const giveUp = useEffectEvent(() => onSettled(false));
  useEffect(() => {
    // The wait spans both the style and the drawing, and ends when a picture is set.
    if (picture) return;
    return afterWaiting(PATIENCE_MS, () => giveUp());
  }, [picture]);

  const draw = useEffectEvent(async () =>
    camera && mapStyle ? drawMap({ mapStyle, camera, line, width, height }) : null,
  );
  // Runs again when the style changes; the cleanup then makes the older drawing's answer count for
  // nothing.
  useEffect(() => {
    if (!mapStyle) return;
    let isWanted = true;
    const tell = (drawn: string | null) => {
      if (!isWanted) return;
      if (drawn) setPicture(drawn);
      else giveUp();
    };
    // A rejected drawing is handled like one that gave null.
    draw().then(tell, () => tell(null));
    return () => {
      isWanted = false;
    };
  }, [mapStyle]);

  if (!picture || !camera) {
    return (
      <View className="items-center justify-center bg-muted" style={{ width, height }}>
        <Spinner />
      </View>
    );
  }
  return (
    <View style={[LTR_LAYOUT_STYLE, { width, height }]}>
      <Image
        testID="route-picture"
        source={{ uri: picture }}
        style={{ width, height }}
        fadeDuration={0}
        onLoad={() => onSettled(true)}
        onError={() => onSettled(false)}
      />
      {ends.map(({ id, point, ...look }) => {
        // The pin is placed by its top left corner, so half its size is taken off both ways to
        // centre it on the point.
        const { x, y } = placeOnPicture(point, camera, { width, height });
        return (
          <View key={id} className="absolute" style={{ left: x - PIN_SIZE / 2, top: y - PIN_SIZE / 2 }}>
            <RoutePin {...look} />
          </View>
        );
      })}
    </View>
  );
}
