/*
 * Pins down the position arithmetic of the scene with plain numbers, without rendering anything.
 * The cases keep to the stations themselves, points between them and pulls past either end, where
 * a changed constant or a lost clamp would show.
 */
import {
  afterFirstSlide,
  easeOutBack,
  floatWave,
  ledgerMove,
  presence,
  rubberBand,
  settleIndex,
  sinkDrop,
  slideOffset,
  stationValue,
} from './sceneMath';

test.each([
  [-0.2, 10],
  [0.5, 15],
  [1.25, 25],
  [3, 10],
  [3.2, 10],
])('at %d a value stands on the line between its stations', (progress, value) => {
  expect(stationValue(progress, [10, 20, 40, 10])).toBe(value);
});

// With a lag of 0.47 the piece starts at progress 0.47, so at 0.5 it has come 0.03 of the
// remaining 0.53, which is 0.0566.
test.each([
  ['waits for its turn', 0.47, 1, 0.47, 0],
  ['comes in over the rest of the way', 0.5, 1, 0.47, 0.0566],
  ['is there when its station is', 1, 1, 0.47, 1],
  ['leaves at once', 1.5, 1, 0.47, 0.5],
  ['of the first station is there from the start', 0, 0, 0, 1],
])('a piece %s', (_, progress, index, lag, shown) => {
  expect(presence(progress, index, lag)).toBeCloseTo(shown, 4);
});

// Velocity counts for 0.18 seconds: 1.3 with a flick of 2 reaches 1.66 and rounds to 2. A flick of
// 12 from 0.9 would reach 3.06, but is held to one station from the origin.
test.each([
  ['stays', 1, 1.3, 0, 1],
  ['is carried on by a flick', 1, 1.3, 2, 2],
  ['goes one station at most', 0, 0.9, 12, 1],
  ['goes one station at most, however far it was pulled', 2, -0.2, 0, 1],
  ['stays on the first station', 0, -0.1, -3, 0],
  ['counts from the station nearest to where it began', 1.6, 2.8, 0, 3],
])('a drag %s', (_, start, released, velocity, index) => {
  expect(settleIndex(start, released, velocity)).toBe(index);
});

test('past either end the finger pulls a quarter as far', () => {
  expect([-0.4, 1.7, 3.4].map(rubberBand)).toEqual([-0.1, 1.7, 3.1]);
});

test('what comes in at the second station waits for the first to be cleared', () => {
  expect([0.25, 0.625, 2.5].map(afterFirstSlide)).toEqual([0, 0.5, 2.5]);
});

test('a move fitted into its window keeps both stations where they are', () => {
  const at = (progress: number) => ledgerMove(progress, { from: 0.1, to: 0.78 });
  expect([0.9, 1, 1.05, 2, 2.4].map(at)).toEqual([0.9, 1, 1, 2, 2.4]);
  // 0.4 into a window 0.68 long is 0.588, which the easing turns into 0.631.
  expect(at(1.5)).toBeCloseTo(1.631, 3);
});

test('the next station waits to the left and the last one leaves to the right', () => {
  expect([0, 1, 1.5, 3].map((progress) => slideOffset(progress, 1, 400))).toEqual([-400, 0, 200, 400]);
});

test('curves begin and end where they should', () => {
  const near = (values: number[]) => values.map((value) => expect.closeTo(value));
  expect([0, 0.5, 1].map(easeOutBack)).toEqual(near([0, 1.1125, 1]));
  expect([0, 0.5, 1].map((exit) => sinkDrop(exit, 520))).toEqual(near([0, 201.5, 520]));
  expect([0, 2.05, 4.1, 8.2].map((clock) => floatWave(clock, 8.2, 0))).toEqual(near([0, 0.5, 1, 0]));
});
