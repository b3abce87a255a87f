/*
 * Checks that the send button stays busy until the map has been drawn or has failed, and that a
 * failed map is left out of the picture. The map style comes from a stubbed fetch, and the native
 * drawing call is spied on.
 */
import { StaticMapImageManager } from '@maplibre/maplibre-react-native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { FakePhone } from '@/testing/fakePhone';
import { ActivityShareSheet } from './activityShareSheet';

// A valid style with no sources or layers, so the route's own layer is the only one the first test
// can find.
jest.mock('@/platform/http', () => ({
  httpFetch: async () => ({ json: async () => ({ version: 8, sources: {}, layers: [] }) }),
}));

const startedAt = '2026-03-01T07:00:00.000Z';
const entry = {
  id: 'a',
  mode: 'walk',
  startedAt,
  minutes: 30,
  seconds: 1800,
  distanceKm: 2.5,
  energyKcal: null,
} as const;
/**
 * Four points going due north, from latitude 32.000 to 32.003, enough to make a line.
 */
const route = [0, 1, 2, 3].map((step) => ({ latitude: 32 + step * 0.001, longitude: 34.8 }));

const drawMap = jest.spyOn(StaticMapImageManager, 'createImage');
const open = () =>
  render(<ActivityShareSheet open onClose={() => {}} entry={entry} route={route} />, { wrapper: FakePhone });
const send = () => screen.findByTestId('activity-share-send');

test('the picture waits for its map, on which the way and its ends are', async () => {
  await open();
  const map = await screen.findByTestId('route-picture');
  expect(await send()).toBeBusy();
  expect(drawMap.mock.lastCall?.[0].mapStyle).toMatchObject({
    layers: [{ id: 'route-line', source: 'route' }],
  });
  // The load event is what ends the wait; until then the button is expected to be busy.
  await fireEvent(map, 'load');
  expect(await send()).not.toBeBusy();
});

test('without the land, the picture goes without a map', async () => {
  // Fails each drawing from here on and not just the first, so trying again would fail too.
  drawMap.mockRejectedValue(new Error('offline'));
  await open();
  await waitFor(async () => expect(await send()).not.toBeBusy());
  // Being able to send isn't enough: the map must also be gone from the card.
  expect(screen.queryByTestId('route-picture')).toBeNull();
});
