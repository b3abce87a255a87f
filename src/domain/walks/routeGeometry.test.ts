/*
 * Runs made-up walks through the recorder and compares what remains, in metres from the start.
 * Fixes go in through appendRouteFixes, which applies the acceptance and thinning rules;
 * routeSegments then cuts the kept points into drawable pieces. Stored tracks are checked apart
 * from that, through parseRouteTrack.
 */
import { metresBetween, type RouteFix, type RoutePoint, routeSegments } from './routeGeometry';
import { appendRouteFixes, parseRouteTrack } from './routeRecord';

/**
 * Degrees of latitude in one metre, on the same earth diameter that metresBetween uses; with
 * another one the expected metres would drift.
 */
const METRE = 360 / (Math.PI * 12_742_000);
/** So many metres north of the start, so many seconds after it. */
const fix = (metres: number, seconds: number, accuracy = 5): RouteFix => ({
  latitude: 32 + metres * METRE,
  longitude: 34.8,
  accuracy,
  at: seconds * 1000,
});
const begun = { activityId: 'a', ownerHash: 'o', lastAt: 0, points: [] as RoutePoint[] };
const metresOf = (points: readonly RoutePoint[]) =>
  points.map((point) => Math.round(metresBetween(fix(0, 0), point)));

// In the sixth case 140 gets in, since 134 m in 17 s is possible. Then 12 would need 128 m in one
// second, and 140 lies further from 6 than 12 does, so 140 is taken out again.
test.each<[string, RouteFix[], number[]]>([
  ['the first one, wherever it is', [fix(900, 0)], [900]],
  ['only precise ones', [fix(0, 0, 50), fix(10, 1, 50.1), fix(20, 2, -1)], [0]],
  ['only steps, not what trembles at a light', [fix(0, 0), fix(4.9, 1), fix(2, 2), fix(5.1, 3)], [0, 5]],
  ['none that comes late, even after one that was dropped', [fix(0, 0), fix(2, 9), fix(20, 8)], [0]],
  ['none to which nobody gets in that time', [fix(0, 0), fix(6, 3), fix(150, 5), fix(12, 7)], [0, 6, 12]],
  ['none from which nobody gets on', [fix(0, 0), fix(6, 3), fix(140, 20), fix(12, 21)], [0, 6, 12]],
  ['no first one that was a street away', [fix(90, 0), fix(0, 2), fix(6, 5)], [0, 6]],
  ['those of a ride downhill', [fix(0, 0), fix(24, 1), fix(48, 2)], [0, 24, 48]],
])('of the fixes it keeps %s', (_, fixes, metres) => {
  expect(metresOf(appendRouteFixes(begun, fixes).points)).toEqual(metres);
});

// Thinning stalls at about 80 m between points, because leaving out one more would span 160 m,
// over the 150 m jump. So 120 km need some 1500 points, more than the 600 from which thinning
// starts.
test.each<[string, { km: number; metresASecond: number; points: number }]>([
  ['run', { km: 21, metresASecond: 3, points: 600 }],
  ['ride', { km: 120, metresASecond: 8, points: 1600 }],
])('a long %s is kept in few points, and whole', (_, { km, metresASecond, points: most }) => {
  const fixes = Array.from({ length: km * 100 + 1 }, (_, place) =>
    fix(place * 10, (place * 10) / metresASecond),
  );
  const { points } = appendRouteFixes(begun, fixes);
  expect(points.length).toBeLessThanOrEqual(most);
  const pieces = routeSegments(points).map(metresOf);
  expect(pieces.map((piece) => [piece[0], piece.at(-1)])).toEqual([[0, km * 1000]]);
});

test('no line is drawn over a gap or a jump', () => {
  // The limits themselves still hold together: 60 s passes, 60.001 s tears, and so do 151 m.
  const way = [fix(0, 0), fix(100, 60), fix(200, 120.001), fix(300, 121), fix(451, 122), fix(460, 123)];
  expect(routeSegments(way).map(metresOf)).toEqual([
    [0, 100],
    [200, 300],
    [451, 460],
  ]);
});

test('a record that is not whole counts as none', () => {
  const whole = { ...begun, points: [fix(0, 0)] };
  expect(parseRouteTrack(whole)).toEqual(whole);
  for (const broken of [
    null,
    {},
    { ...whole, lastAt: '0' },
    { ...whole, points: [{ latitude: 91, longitude: 0 }] },
  ]) {
    expect(parseRouteTrack(broken)).toBeNull();
  }
});
