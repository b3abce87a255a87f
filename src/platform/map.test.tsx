/*
 * Renders the phone's `MapView` with one marker, first standing still and then live, and looks at
 * the props that reach the map library's components.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { MapMarker, MapView } from './map';
import type { LngLat, MapViewProps } from './mapProps';

const home: LngLat = [34.78, 32.08];
const away: LngLat = [34.79, 32.09];
const line = { pieces: [[home, away]], color: '#05c55f', width: 4 };

const mapAt = (center: LngLat, props?: Partial<MapViewProps>) => (
  <MapView
    mapStyle={{ version: 8, sources: {}, layers: [] }}
    camera={{ center, zoom: 14 }}
    line={line}
    {...props}
  >
    <MapMarker id="start" at={home}>
      <View />
    </MapMarker>
  </MapView>
);

test('a map opens where it stands, and only a live one is moved by fingers and shows the device', async () => {
  const onCameraMove = jest.fn();
  const { rerender } = await render(mapAt(home));
  expect(screen.getByTestId('map').props).toMatchObject({ dragPan: false, androidView: 'texture' });
  expect(screen.getByTestId('start').props.lngLat).toBe(home);
  expect(screen.queryByTestId('map-here')).toBeNull();

  // The camera changes along with `live`: `initialViewState` keeps the first centre, held in
  // state, while `center` follows the new one.
  await rerender(mapAt(away, { live: true, onCameraMove }));
  expect(screen.getByTestId('map-camera').props).toMatchObject({
    initialViewState: { center: home },
    center: away,
  });
  screen.getByTestId('map-here');
  const seen = { center: home, zoom: 15, bearing: 90 };
  // The event carries a pitch too. `onCameraMove` is told only centre, zoom and bearing, and the
  // match with `seen` would fail if more slipped through.
  await fireEvent(screen.getByTestId('map'), 'regionDidChange', { nativeEvent: { ...seen, pitch: 0 } });
  expect(onCameraMove).toHaveBeenCalledWith(seen);
});
