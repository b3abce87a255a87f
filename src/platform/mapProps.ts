import type { Feature, MultiLineString } from 'geojson';
import type { ReactElement, ReactNode, Ref } from 'react';
import type { ViewProps } from 'react-native';

/** As maps want it: the longitude first. */
export type LngLat = [longitude: number, latitude: number];
export type MapCamera = { center: LngLat; zoom: number; bearing?: number };
/** A document of the open style format for vector maps. */
export type MapStyle = { version: 8; sources: object; layers: ({ id: string } & Record<string, unknown>)[] };

export type MapHandle = { easeTo: (camera: MapCamera, durationMs: number) => void };

export interface MapViewProps {
  ref?: Ref<MapHandle>;
  mapStyle: MapStyle;
  camera: MapCamera;
  /** How long the map takes to follow `camera`; 0 for a jump. */
  moveMs?: number;
  minZoom?: number;
  /** Drawn over the land, piece by piece. */
  line: { pieces: LngLat[][]; color: string; width: number };
  /** Fingers move and turn it, and it shows where the device is. */
  live?: boolean;
  /** Where it came to rest, moved by a finger or by the app. */
  onCameraMove?: (camera: Required<MapCamera>) => void;
  /** Where those who drew the land are named: from the foot and from the left edge. */
  attribution?: { bottom: number; left: number };
  style?: ViewProps['style'];
  /** Its `MapMarker`s. */
  children?: ReactNode;
}

export interface MapPictureOptions extends Pick<MapViewProps, 'mapStyle' | 'camera' | 'line'> {
  width: number;
  height: number;
}

export interface MapMarkerProps {
  id: string;
  at: LngLat;
  /** Stands with its middle on the place. */
  children: ReactElement;
}

export const ATTRIBUTION = { bottom: 8, left: 8 };

export const lineOf = (pieces: LngLat[][]): Feature<MultiLineString> => ({
  type: 'Feature',
  properties: {},
  geometry: { type: 'MultiLineString', coordinates: pieces },
});

/** How the line looks, for the style of a map. */
export const lineLayer = ({ color, width }: MapViewProps['line']) =>
  ({
    id: 'route-line',
    type: 'line',
    layout: { 'line-cap': 'round', 'line-join': 'round' },
    paint: { 'line-color': color, 'line-width': width },
  }) as const;
