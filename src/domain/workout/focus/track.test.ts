/*
 * Checks how exercises form stations, which places and stations count as done, and where the work
 * goes on from there. Each test builds a small track from the sets done, skipped or paired, and
 * exercises are named a, b, c in their order. Places and rounds count from 0, while the ordinals
 * shown count from 1.
 */
import { sampleTrack } from '@/testing/sampleTrack';
import {
  laneDone,
  openHalfAfter,
  openingLane,
  openingPlace,
  placeAfter,
  reachableTo,
  spotAt,
} from './places';
import {
  canRemoveRound,
  restBefore,
  stationAfter,
  stationDone,
  stationsDone,
  stationsSettled,
} from './progress';
import { shortName, stationName } from './station';

const at = <Item>(items: readonly Item[], index: number): Item => items[index] as Item;

test('two exercises alternate when they follow each other, an added one only by choice', () => {
  // The added b joins because a asks for it; d asks too, but has nobody after it and stays alone.
  const track = sampleTrack({ paired: true }, { userAdded: true }, {}, { paired: true });
  expect(track.map((station) => stationName(station, true))).toEqual(['a + b', 'c', 'd']);
});

// A name of two words is kept whole, even when the second is a preposition.
test.each([
  ['סקוואט עם מוט חופשי', 'סקוואט'],
  ['לחיצת חזה בשיפוע', 'לחיצת חזה'],
  ['סקוואט עם', 'סקוואט עם'],
])('"%s" is "%s" in a superset', (name, short) => {
  expect(shortName(name)).toBe(short);
});

test('a round of a superset is done once each half that has it is', () => {
  const [station] = sampleTrack({ paired: true, sets: 3, done: 3 }, { sets: 2, done: 1 });
  if (!station) throw new Error('no station');
  // Round 1 waits for b. Only a has a third set, so that round is done without b.
  expect(laneDone(station, 'working')).toEqual([true, false, true]);
  expect([openHalfAfter(station, 1), openHalfAfter(station, 1, [1]), openHalfAfter(station, 2)]).toEqual([
    1,
    null,
    null,
  ]);
  expect([station.state, stationDone(station)]).toEqual(['current', false]);
});

test('what is skipped is settled, not done', () => {
  // The last two exercises form one station: its skipped half is left out and the other is done,
  // so it counts as done.
  const track = sampleTrack({ skipped: true }, { done: 3 }, {}, { paired: true, skipped: true }, { done: 3 });
  expect(track.map(({ state }) => state)).toEqual(['skipped', 'done', 'current', 'done']);
  expect([stationsDone(track), stationsSettled(track), stationAfter(track, 3)]).toEqual([2, 3, 2]);
  expect(stationsDone(sampleTrack({ done: 3, skipped: true }))).toBe(0);
  // Every set of it was left out.
  const empty = sampleTrack({ sets: 0 }, { done: 3 });
  // A station without rounds has nothing open, which settles it, but being done takes at least one
  // round.
  expect([stationsDone(empty), stationsSettled(empty), stationAfter(empty, 1)]).toEqual([1, 2, -1]);
});

test('work goes on at the first open preparing set, then at the first open round', () => {
  const track = sampleTrack(
    { prep: [2, 1] },
    { prep: [1, 1], done: 1 },
    { done: 3 },
    { sets: 2, skipped: true },
    { done: 1, skipped: true },
    { prep: [2, 1], skipped: true },
  );
  // With no open round left, the third station opens at its last one. The skipped ones still open
  // at their first undone set, as they can be taken up again.
  expect(track.map(openingPlace)).toEqual([
    { lane: 'prep', round: 1 },
    { lane: 'working', round: 1 },
    { lane: 'working', round: 2 },
    { lane: 'working', round: 0 },
    { lane: 'working', round: 1 },
    { lane: 'prep', round: 1 },
  ]);
  expect(track.slice(0, 2).map(openingLane)).toEqual(['prep', 'working']);
  expect(spotAt(at(track, 0), 'prep', 1, 0)).toMatchObject({
    ordinal: 2,
    total: 2,
    kind: 'ramp_up',
    banked: false,
  });
  // An empty lane gives -1, so there is no place to go to.
  expect([reachableTo([true, false, true]), reachableTo([true, true]), reachableTo([])]).toEqual([1, 1, -1]);
  // Round 0 is still open here but passed over, as its set may have just been logged.
  expect(placeAfter(at(track, 0), 'working', 0)).toBe(1);
});

test('a rest leads to the next set, of this exercise or of the first that waits', () => {
  const track = sampleTrack({ done: 1 }, { done: 2 }, {});
  expect(restBefore(track, 1, 'working', 1)).toEqual({
    exerciseId: 'b',
    exerciseName: 'b',
    setOrdinal: 3,
    setTotal: 3,
  });
  // The last set of b isn't logged yet, but is taken as done; the search then returns to a, which
  // was left open earlier.
  expect(restBefore(track, 1, 'working', 2)).toMatchObject({ exerciseName: 'a', setOrdinal: 2 });
  expect(restBefore(track, 1, 'prep', 0)).toBeNull();
  expect(restBefore(sampleTrack({ done: 2 }), 0, 'working', 2)).toBeNull();
  const half = sampleTrack({ paired: true, skipped: true }, {});
  // The skipped half is passed over, so the rest names b.
  expect(restBefore(half, 0, 'working', 0)).toMatchObject({ exerciseName: 'b', setOrdinal: 2 });
});

test('a round can go as long as nobody did it and another stays', () => {
  const [three, one, uneven] = sampleTrack({ done: 1 }, { sets: 1 }, { paired: true, sets: 3 }, { sets: 2 });
  if (!three || !one || !uneven) throw new Error('no stations');
  // Round 0 is done, 1 and 2 are free to go, and 3 doesn't exist.
  expect([0, 1, 2, 3].map((round) => canRemoveRound(three, round))).toEqual([false, true, true, false]);
  // A sole round must stay, and halves of 3 and 2 sets rule out removal from both.
  expect([canRemoveRound(one, 0), canRemoveRound(uneven, 1)]).toEqual([false, false]);
});
