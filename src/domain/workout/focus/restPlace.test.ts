/*
 * Checks where a rest waits on the track, which set it leads to, and how a row is found by its
 * key. Most cases share one track and differ in the cursor and in what the rest says of its
 * exercise.
 */
import { sampleTrack } from '@/testing/sampleTrack';
import { locateRow } from './locateRow';
import { focusRestLandsOn, nextAfter, restWaitsAt } from './restPlace';

/**
 * Three stations: a is done, b has one set of three, and c and d form a superset.
 */
const track = sampleTrack({ done: 3 }, { done: 1 }, { paired: true }, {});
const at = (station: number, phase: 'set' | 'rest' = 'set') => ({
  station,
  lane: 'working' as const,
  round: 0,
  phase,
});
const restOf = (exerciseName: string, exerciseId?: string) => ({
  context: { exerciseName, exerciseId, setOrdinal: 1, setTotal: 3, sessionStartedAt: null },
});

// In the fourth case the track has no station 3, yet the place comes back as it is, since a
// resting cursor is answered before the track is read. In the last, d is the second half of its
// superset; a name is compared with the first half only, so nothing matches and the open set at
// hand wins.
test.each([
  ['before the next set of its exercise, wherever the trainee looks', at(2), restOf('b', 'b'), [1, 1]],
  ['before the set at hand when its exercise is done', at(1), restOf('a', 'a'), [1, 1]],
  ['where the trainee stands when that is done too', at(0), restOf('a', 'a'), [0, 0]],
  ['where the trainee rests', at(3, 'rest'), restOf('b', 'b'), [3, 0]],
  ['with the first half of a superset, as long as only its name is known', at(1), restOf('d'), [1, 1]],
])('a rest waits %s', (_, cursor, rest, [station, round]) => {
  expect(restWaitsAt(track, cursor, rest)).toEqual({ station, lane: 'working', round });
});

test('a rest before the next exercise can wait at the one that is ending', () => {
  // Without the last argument the rest would wait at station 1, where b goes on.
  expect(restWaitsAt(track, at(0), restOf('b', 'b'), true)).toMatchObject({ station: 0 });
  expect(focusRestLandsOn(track, { station: 1, lane: 'working', round: 1 }, restOf('b', 'b'))).toBe(true);
  expect(focusRestLandsOn(track, { station: 2, lane: 'working', round: 0 }, restOf('b', 'b'))).toBe(false);
  expect(restWaitsAt(track, at(0), null)).toBeNull();
});

const A1 = ['set:a-working-0'];
// The key `set:z` belongs to no row, so the search starts afresh and finds b, whose first set is
// done.
test.each([
  ['the next set', sampleTrack({ done: 1 }, {}), A1, 'a2'],
  ['the next exercise, once its own is skipped', sampleTrack({ done: 1, skipped: true }, {}), A1, 'b1'],
  ['nothing, once all else is skipped', sampleTrack({ done: 1, sets: 1 }, { skipped: true }), A1, null],
  [
    'the first open set, once its own exercise is gone',
    sampleTrack({ done: 3 }, { done: 1 }),
    ['set:z'],
    'b2',
  ],
])('a rest leads to %s', (_, now, done, next) => {
  const set = nextAfter(now, done);
  expect(set && `${set.exerciseName}${set.setOrdinal}`).toBe(next);
});

test('a row is told by its exercise and its place', () => {
  const [station] = sampleTrack({ prep: [2, 0] });
  const [prep] = station?.members[0]?.prepRows.slice(1) ?? [];
  // The track is built anew here, so the row is found by an equal key, not by being the same
  // object.
  expect(locateRow(sampleTrack({ prep: [2, 0] }), prep?.key ?? '')).toEqual({
    name: 'a',
    ordinal: 2,
    lane: 'prep',
  });
  expect(locateRow(track, 'set:gone')).toBeNull();
});
