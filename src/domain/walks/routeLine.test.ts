/*
 * Measures simulated walks whose true length is known, to see that noise, stops and gaps hardly
 * change the kilometres. A path function gives the true place for each second, heard adds the
 * error of a phone, and the fixes pass through appendRouteFixes before routeKm or routeLine sees
 * them. The noise is seeded, so each run gets the same fixes. The last tests hold routeLine
 * against a line built afresh and try collapseStops on its own.
 */
import { routeKm } from './finishWalkToHealth';
import { type RouteFix, type RoutePoint, routeSegments } from './routeGeometry';
import { collapseStops, routeLine } from './routeLine';
import { appendRouteFixes } from './routeRecord';

const METRE = 360 / (Math.PI * 12_742_000);
/**
 * A degree of longitude is shorter than one of latitude by the cosine of the latitude, here about
 * 0.85 at 32 degrees.
 */
const EASTWARDS = 1 / Math.cos((32 * Math.PI) / 180);
const SPEED = 1.4;

interface Fix {
  /** Metres from the start. */
  east: number;
  north: number;
  accuracy?: number;
}

const at = ({ east, north, accuracy = 8 }: Fix, seconds: number): RouteFix => ({
  latitude: 32 + north * METRE,
  longitude: 34.8 + east * METRE * EASTWARDS,
  accuracy,
  at: seconds * 1000,
});

/** Normal chance, always the same. */
function chance(seed: number) {
  // Must not start at 0: the product would stay 0 and its logarithm be infinite. The products stay
  // below 2^53, so they are exact.
  let state = seed;
  const next = () => {
    state = (state * 16_807) % 2_147_483_647;
    return state / 2_147_483_647;
  };
  // Box-Muller: two even draws make one normal value with mean 0 and deviation 1.
  return () => Math.sqrt(-2 * Math.log(next())) * Math.cos(2 * Math.PI * next());
}

/** What a phone tells of a way: its error of some metres changes slowly, as satellites move and houses pass. */
function heard(seconds: number, place: (second: number) => Fix | null, everySeconds = 1): RouteFix[] {
  const random = chance(seconds);
  // The error forgets its past over about two minutes. The factor in the next line keeps its
  // spread near 3 m, however long the walk lasts.
  const keeps = Math.exp(-1 / 120);
  const changes = 3 * Math.sqrt(1 - keeps * keeps);
  const error = { east: 0, north: 0 };
  const fixes: RouteFix[] = [];
  for (let second = 0; second <= seconds; second += 1) {
    error.east = keeps * error.east + changes * random();
    error.north = keeps * error.north + changes * random();
    const true_ = place(second);
    // Skipped only after the error has moved on, so it also drifts through a tunnel and between
    // sparse fixes.
    if (!true_ || second % everySeconds > 0) continue;
    const tremble = () => 0.3 * random();
    const east = true_.east + error.east + tremble();
    fixes.push(at({ ...true_, east, north: true_.north + error.north + tremble() }, second));
  }
  return fixes;
}

const BLOCK = 120;
/** Round the corner after each block. */
function inCity(metres: number): Fix {
  const blocks = Math.floor(metres / BLOCK);
  const rest = metres % BLOCK;
  // After 300 m two blocks are done and 60 m are left: one block east, one north, then 60 m east,
  // which gives 180 and 120.
  const [east, north] = [Math.ceil(blocks / 2) * BLOCK, Math.floor(blocks / 2) * BLOCK];
  return blocks % 2 === 0 ? { east: east + rest, north } : { east, north: north + rest };
}
const straight = (metres: number): Fix => ({ east: metres, north: 0 });
/**
 * One round is 400 m long.
 */
const RADIUS = 400 / (2 * Math.PI);
const inRounds = (metres: number): Fix => ({
  east: RADIUS * Math.cos(metres / RADIUS),
  north: RADIUS * Math.sin(metres / RADIUS),
});

const kilometres = (fixes: readonly RouteFix[]) =>
  routeKm(appendRouteFixes({ activityId: 'a', ownerHash: 'o', lastAt: 0, points: [] }, fixes).points);

test.each<[string, RouteFix[], number]>([
  [
    'through a city, where each tenth fix is a street away and says that it may be',
    heard(1800, (second) => {
      const place = inCity(second * SPEED);
      // About 114 m off, but with an accuracy of 80 it is over the 50 m limit and gets dropped.
      return second % 10 === 5 ? { east: place.east + 90, north: place.north - 70, accuracy: 80 } : place;
    }),
    1800 * SPEED,
  ],
  [
    'with ten minutes on a bench',
    heard(3000, (second) => straight(SPEED * (Math.min(second, 1200) + Math.max(0, second - 1800)))),
    2400 * SPEED,
  ],
  [
    'through a tunnel',
    heard(1800, (second) => (second > 600 && second < 655 ? null : straight(second * SPEED))),
    1800 * SPEED,
  ],
  [
    'for an hour in the pocket',
    heard(3600, (second) => ({ ...straight(second * SPEED), accuracy: 30 }), 8),
    3600 * SPEED,
  ],
  ['for two hours through a city, at a run', heard(7200, (second) => inCity(second * 3)), 7200 * 3],
  ['for an hour in rounds, at a run', heard(3600, (second) => inRounds(second * 3)), 3600 * 3],
])('a way %s is measured within two hundredths', (_, fixes, metres) => {
  // No length at all counts as 0 km, an error of 1, and fails.
  const error = Math.abs((kilometres(fixes) ?? 0) * 1000 - metres) / metres;
  expect(error).toBeLessThan(0.02);
});

test('a way that grows has the same line at each step as one that is seen for the first time', () => {
  const fixes = heard(1500, (second) => {
    const place = inCity(SPEED * (Math.min(second, 300) + Math.max(0, second - 600)));
    // From 1000 to 1070 no fix comes. These 70 s are over the 60 s gap, so the way is torn in two;
    // the 55 s tunnel above is bridged.
    const isInTunnel = second > 1000 && second < 1070;
    // On a bench the phone sees itself wander.
    const wander = second > 300 && second < 600 ? 6 * Math.sin(second / 3) : 0;
    return isInTunnel ? null : { ...place, east: place.east + wander };
  });
  let way = { activityId: 'a', ownerHash: 'o', lastAt: 0, points: [] as readonly RoutePoint[] };
  for (const [step, fix] of fixes.entries()) {
    // One fix at a time, as in a recording, so the points may also be thinned or taken back
    // between two calls of routeLine.
    way = appendRouteFixes(way, [fix]);
    // As the device has it.
    const points: RoutePoint[] = JSON.parse(JSON.stringify(way.points));
    if (step % 10 > 0) {
      // Called at the steps that aren't compared, too, so that the line really grows with the way.
      routeLine(points);
      continue;
    }
    const seenFirst = routeSegments(points)
      .map((piece) => collapseStops(piece))
      .filter(({ length }) => length > 1);
    expect(routeLine(points)).toEqual(seenFirst);
  }
  expect(routeLine(way.points)).toHaveLength(2);
});

const still = (count: number, everySeconds: number): RoutePoint[] =>
  Array.from({ length: count }, (_, place) => at({ east: (place % 3) * 2, north: 0 }, place * everySeconds));

test('a stop becomes the point in its middle; a short rest stays as it is', () => {
  // Five points over 50 s, at 0, 2, 4, 0 and 2 m east; the one left is the first at 2 m. Four
  // points over 39.9 s are left alone.
  const stop = still(5, 12.5);
  expect(collapseStops(stop)).toEqual([stop[1]]);
  expect(collapseStops(still(4, 13.3))).toHaveLength(4);
  // One point makes no line, and so no length either.
  expect(routeLine(stop)).toEqual([]);
  expect(routeKm(stop)).toBeNull();
});
