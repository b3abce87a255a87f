/*
 * Draws a route on a map in one of two ways. An overview gets a fixed camera from the route and
 * pins at its ends; otherwise useFollowedCamera hands each new point, course and ease function to
 * one long-lived route camera, whose shared view comes back as the camera to draw. Touches and
 * rests of the map are reported to that same camera, which is how it learns that a finger has
 * taken over. Until there is both a camera and a style, a plain muted view holds the place.
 */
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';
import type { RoutePoint } from '@/domain/walks/routeGeometry';
import { MapMarker, MapView } from '@/platform/map';
import type { MapCamera, MapHandle, MapViewProps } from '@/platform/mapProps';
import { useSharedState } from '@/platform/sharedState';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { useScheme } from '@/ui/kit/theme/useColors';
import { lngLat, overviewCamera, RoutePin, useDrawnRoute } from './drawnRoute';
import { createRouteCamera, EASE_MS } from './routeCamera';
import type { OverviewFrame } from './routeOverview';
import { useHere } from './useHere';
import { useQuietMapStyle } from './useQuietMapStyle';
import { walkingCourse } from './walkingCourse';

interface RouteMapProps extends Pick<MapViewProps, 'attribution'> {
  /** Oldest point first. */
  route: readonly RoutePoint[];
  /** Shows the whole way, which is over; otherwise the map follows whoever goes it. */
  overview?: boolean;
  /**
   * Has no effect on a map that follows.
   */
  overviewFrame?: OverviewFrame;
  /** Each new number, save for 0, brings the map back to the walker. */
  recenterKey?: number;
  /** Hears whether the trainee has moved the map away. */
  onOffCenterChange?: (isOffCentre: boolean) => void;
  style?: ViewProps['style'];
}

/** A way on a quiet map. */
export function RouteMap({
  route,
  overview = false,
  overviewFrame,
  recenterKey = 0,
  onOffCenterChange,
  attribution,
  style,
}: RouteMapProps) {
  const mapStyle = useQuietMapStyle(useScheme());
  const still = useReducedMotionPref();
  const { line, ends } = useDrawnRoute(route);
  const map = useRef<MapHandle>(null);
  // Called for an overview too, as hooks can't be skipped; enabled keeps it from following there.
  const followed = useFollowedCamera({ map, route, enabled: !overview, still, recenterKey });

  const isOffCentre = !overview && followed.isOffCentre;
  // Reads the newest callback without being a dependency, so a parent that passes a new function
  // at each render isn't told again. The parent also hears the first value, on mount.
  const tell = useEffectEvent((isOff: boolean) => onOffCenterChange?.(isOff));
  useEffect(() => tell(isOffCentre), [isOffCentre]);

  // Worked out before the early return below, since an empty route gives an overview no camera.
  const camera = overview ? overviewCamera(route, overviewFrame) : followed.camera;
  if (!camera || !mapStyle) return <View className="bg-muted" style={style} />;

  // An overview isn't live and passes on no touches or rests, so nothing moves its camera but a
  // new route or frame. Its own zoom is also the smallest allowed. With reduced motion a followed
  // map jumps, as moveMs is 0.
  return (
    <View style={style} {...(!overview && followed.touches)}>
      <MapView
        ref={map}
        mapStyle={mapStyle}
        camera={camera}
        moveMs={overview || still ? 0 : EASE_MS}
        minZoom={overview ? camera.zoom : undefined}
        line={line}
        attribution={attribution}
        live={!overview}
        onCameraMove={overview ? undefined : followed.moved}
        style={{ flex: 1 }}
      >
        {overview &&
          ends.map(({ id, point, ...look }) => (
            <MapMarker key={id} id={id} at={lngLat(point)}>
              <RoutePin {...look} />
            </MapMarker>
          ))}
      </MapView>
    </View>
  );
}

interface FollowedCameraOptions {
  /**
   * Holds null until the map is mounted.
   */
  map: { current: MapHandle | null };
  route: readonly RoutePoint[];
  enabled: boolean;
  still: boolean;
  recenterKey: number;
}

function useFollowedCamera({ map, route, enabled, still, recenterKey }: FollowedCameraOptions) {
  const here = useHere(enabled);
  // The phone's place stands in while the route is empty; the newest point of the route goes
  // before it.
  const point = route.at(-1) ?? here.point;
  const course = useMemo(() => (enabled ? walkingCourse(route) : null), [enabled, route]);
  // Does nothing while there is no map. It closes over still, so a fresh one goes along with every
  // follow, and that is why still is among the dependencies of the effect below.
  const ease = (to: MapCamera, durationMs: number) => map.current?.easeTo(to, still ? 0 : durationMs);
  // Made once and kept, because it holds the timers, the zoom and what was turned by hand; a new
  // one at each render would lose them.
  const [camera] = useState(() => createRouteCamera({ point, course, ease }));

  const follow = useEffectEvent(() => camera.follow({ point, course, ease }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows each step, and each change of what moves it.
  useEffect(() => {
    if (enabled) follow();
  }, [enabled, point?.latitude, point?.longitude, course, still]);
  // Stands after the effect that follows: when both run, the camera already knows the newest point
  // as it comes back. A key other than 0 on mount counts as well.
  useEffect(() => {
    if (recenterKey !== 0) camera.recenter();
  }, [camera, recenterKey]);
  // The cleanup is stop itself, which clears a pending timer so that nothing eases the map after
  // it is gone.
  useEffect(() => camera.stop, [camera]);

  const touchEnd = ({ nativeEvent }: GestureResponderEvent) => {
    // Counts the fingers still down. When one of two is lifted the list holds one and the map
    // stays in hand; the wait begins with the last.
    if (nativeEvent.touches.length === 0) camera.touchEnd();
  };
  return {
    ...useSharedState(camera.view),
    moved: camera.moved,
    touches: { onTouchStart: camera.touchStart, onTouchEnd: touchEnd, onTouchCancel: camera.touchEnd },
  };
}
