import {
  Camera,
  type CameraRef,
  GeoJSONSource,
  Layer,
  Map as MapLibreMap,
  Marker,
  NativeUserLocation,
  type StyleSpecification,
} from '@maplibre/maplibre-react-native';
import { useImperativeHandle, useRef, useState } from 'react';
import { ATTRIBUTION, lineOf, type MapMarkerProps, type MapViewProps } from './mapProps';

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
      mapStyle={mapStyle as StyleSpecification | string}
      // Only so can it be part of a picture, and have round corners.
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
        <Layer
          id="route-line"
          type="line"
          layout={{ 'line-cap': 'round', 'line-join': 'round' }}
          paint={{ 'line-color': line.color, 'line-width': line.width }}
        />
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
