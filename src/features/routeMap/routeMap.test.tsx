/*
 * Mounts the real RouteMap with the network and the location replaced, and reads what reaches the
 * map from the props of its test elements. An overview and a followed map are told apart by their
 * pins, their smallest zoom and the centre of their camera.
 */
import { render, screen } from '@testing-library/react-native';
import { FakePhone } from '@/testing/fakePhone';
import { RouteMap } from './routeMap';

/**
 * Two of these name towns or airports and have to go; road_label_place has the word place in it
 * too, and must stay.
 */
const mockLayers = ['background', 'place_town', 'road_label_place', 'airport_name'].map((id) => ({ id }));
const mockFetch = jest.fn(async () => ({ json: async () => ({ version: 8, layers: mockLayers }) }));
// Wrapped in a function because the factory can run before mockFetch has its value; the call comes
// later.
jest.mock('@/platform/http', () => ({ httpFetch: () => mockFetch() }));
/**
 * One object that the tests change in place, so it is granted again before each of them.
 */
const mockAccess = { granted: true, canAskAgain: false };
jest.mock('@/platform/location', () => ({
  location: {
    readAccess: async () => mockAccess,
    requestAccess: async () => mockAccess,
    here: async () => ({ latitude: 32.5, longitude: 34.5 }),
  },
}));

const way = [0, 1, 2, 3].map((step) => ({
  latitude: 32 + step * 0.0002,
  longitude: 34.8,
  at: step * 10_000,
}));
const cameraOf = () => screen.getByTestId('map-camera').props;

beforeEach(() => {
  mockAccess.granted = true;
});

test('a way is seen before the land, which comes without the names of towns', async () => {
  // Fails once; the second mount gets the style, which shows that a failed read isn't kept.
  mockFetch.mockRejectedValueOnce(new Error('offline'));
  const layersOf = () => {
    const { mapStyle } = screen.getByTestId('map').props;
    return mapStyle.layers.map(({ id }: { id: string }) => id);
  };
  const { unmount } = await render(<RouteMap route={way} overview />, { wrapper: FakePhone });
  await screen.findByTestId('map');
  expect(layersOf()).toEqual(['background']);
  await unmount();
  await render(<RouteMap route={way} overview />, { wrapper: FakePhone });
  await screen.findByTestId('map');
  expect(layersOf()).toEqual(['background', 'road_label_place']);
});

test('a way that is over lies there whole between its ends', async () => {
  await render(<RouteMap route={way} overview />, { wrapper: FakePhone });
  await screen.findByTestId('start');
  // The last point is three steps of 0.0002 north of 32, and longitude comes first.
  expect(screen.getByTestId('end').props.lngLat).toEqual([34.8, 32.0006]);
  expect(screen.queryByTestId('map-here')).toBeNull();
  // An overview can't be zoomed out farther than the whole way.
  expect(cameraOf().minZoom).toBe(cameraOf().zoom);
});

test('a map follows from where the phone is, and then the way', async () => {
  const { rerender } = await render(<RouteMap route={[]} />, { wrapper: FakePhone });
  await screen.findByTestId('map-here');
  // With an empty route the phone's own place is used; as soon as the route has points, its last
  // one wins.
  expect(cameraOf().center).toEqual([34.5, 32.5]);
  await rerender(<RouteMap route={way} />);
  expect(cameraOf().center).toEqual([34.8, 32.0006]);
  expect(screen.queryByTestId('end')).toBeNull();
});

test('where nobody is known to be, nothing is drawn', async () => {
  mockAccess.granted = false;
  await render(<RouteMap route={[]} />, { wrapper: FakePhone });
  expect(screen.queryByTestId('map')).toBeNull();
});
