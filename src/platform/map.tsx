import {
  Camera,
  type CameraRef,
  GeoJSONSource,
  Layer,
  Map as MapLibreMap,
  Marker,
  NativeUserLocation,
  StaticMapImageManager,
  type StyleSpecification,
} from '@maplibre/maplibre-react-native';
import { useImperativeHandle, useRef, useState } from 'react';
import {
  ATTRIBUTION,
  lineLayer,
  lineOf,
  type MapMarkerProps,
  type MapPictureOptions,
  type MapViewProps,
} from './mapProps';

/** A vector map with a line on it. */
export function MapView({
  ref,
  mapStyle,
  camera,
  moveMs = 0,
  minZoom,
  line,
  live = false,
  onCameraMove,
  attribution = ATTRIBUTION,
  style,
  children,
}: MapViewProps) {
  const cameraRef = useRef<CameraRef>(null);
  // It opens where it is to stand, and doesn't fly there from the other side of the world.
  const [start] = useState(camera);
  useImperativeHandle(ref, () => ({
    easeTo: (next, durationMs) => cameraRef.current?.easeTo({ ...next, duration: durationMs }),
  }));
  return (
    <MapLibreMap
      style={style}
      mapStyle={mapStyle as StyleSpecification}
      // Only so can it have round corners.
      androidView="texture"
      attribution
      attributionPosition={attribution}
      compass={false}
      logo={false}
      scaleBar={false}
      touchPitch={false}
      dragPan={live}
      touchRotate={live}
      onRegionDidChange={({ nativeEvent: { center, zoom, bearing } }) =>
        onCameraMove?.({ center, zoom, bearing })
      }
    >
      <Camera
        ref={cameraRef}
        initialViewState={start}
        {...camera}
        duration={moveMs}
        easing={moveMs > 0 ? 'ease' : undefined}
        minZoom={minZoom}
      />
      <GeoJSONSource id="route" data={lineOf(line.pieces)}>
        <Layer {...lineLayer(line)} />
      </GeoJSONSource>
      {children}
      {live && <NativeUserLocation />}
    </MapLibreMap>
  );
}

export function MapMarker({ id, at, children }: MapMarkerProps) {
  return (
    <Marker id={id} lngLat={at}>
      {children}
    </Marker>
  );
}

/**
 * The address of a picture of the same map, once all of it is drawn; without a connection none may ever come. In a picture
 * that is taken of the screen, a living map would lie over whatever stands on it.
 */
export const drawMap = ({ mapStyle, camera, line, ...size }: MapPictureOptions): Promise<string | null> =>
  StaticMapImageManager.createImage({
    mapStyle: {
      ...mapStyle,
      sources: { ...mapStyle.sources, route: { type: 'geojson', data: lineOf(line.pieces) } },
      layers: [...mapStyle.layers, { ...lineLayer(line), source: 'route' }],
    },
    ...camera,
    ...size,
    output: 'file',
  });
