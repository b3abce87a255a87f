/*
 * Checks what a sticker gives away of a route and which looks and figures the model offers. The
 * routes are made up: straight lines to the north with evenly spaced points, so that distances can
 * be reckoned by head.
 */
import { metresBetween, type RoutePoint } from '@/domain/walks/routeGeometry';
import { stickerModel, trimRouteEnds } from './stickerModel';

/**
 * Degrees of latitude in one metre: a full circle divided by the earth's circumference in metres.
 */
const METRE = 360 / (Math.PI * 12_742_000);
/** So many metres to the north, a point every ten. */
const north = (metres: number): RoutePoint[] =>
  Array.from({ length: metres / 10 + 1 }, (_, place) => ({
    latitude: 32 + place * 10 * METRE,
    longitude: 34.8,
    at: place * 7000,
  }));
const entry = {
  id: 'a',
  mode: 'walk',
  startedAt: '2026-03-01T07:00:00.000Z',
  minutes: 61,
  seconds: 3660,
  distanceKm: 5.1,
  energyKcal: null,
} as const;

test('nobody learns from a sticker where somebody set out, or where they arrived', () => {
  const way = north(1000);
  const [shown = []] = trimRouteEnds(way);
  const [home, end] = [way[0], way.at(-1)] as [RoutePoint, RoutePoint];
  // The cut lies at 200 m from either end; one metre is left for rounding.
  expect(Math.min(...shown.map((point) => metresBetween(home, point)))).toBeGreaterThan(199);
  expect(Math.min(...shown.map((point) => metresBetween(end, point)))).toBeGreaterThan(199);
  // Just under the 600 m that a way must have to be shown at all.
  expect(trimRouteEnds(north(590))).toEqual([]);
});

test('the looks are those for which there is something to show', () => {
  expect(stickerModel({ entry, route: north(1000) })).toMatchObject({
    looks: ['all', 'side', 'table', 'big', 'route'],
    distance: { value: '5.10' },
    duration: { value: '1:01', unit: 'שעות' },
    rate: { value: '11:58' },
    routeAspect: 0.01,
  });
  expect(stickerModel({ entry: { ...entry, distanceKm: null }, route: [] })).toMatchObject({
    looks: ['all'],
    rate: null,
    route: [],
    routeAspect: 1,
  });
  expect(stickerModel({ entry: { ...entry, mode: 'cycle', seconds: 3540 }, route: [] })).toMatchObject({
    looks: ['all', 'table', 'big'],
    duration: { value: '59:00' },
    rate: { value: '5.2', unit: '' },
  });
});
