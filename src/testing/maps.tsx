// `@maplibre/maplibre-react-native` without land: what stands on a map, in plain views that keep what they were given.

import type { ReactNode } from 'react';
import { View } from 'react-native';

type Props = { id?: string; children?: ReactNode };

const Land = (props: Props) => <View testID="map" {...props} />;

export { Land as Map };
export const Camera = (props: Props) => <View testID="map-camera" {...props} />;
export const GeoJSONSource = (props: Props) => <View testID={props.id} {...props} />;
export const Layer = (props: Props) => <View testID={props.id} {...props} />;
export const Marker = (props: Props) => <View testID={props.id} {...props} />;
export const NativeUserLocation = () => <View testID="map-here" />;

export const StaticMapImageManager = { createImage: async () => 'file:///map.png' };
