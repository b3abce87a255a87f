/*
 * Checks which pages the stage lays side by side, which of them are locked and which show a
 * superset, all on one track that is shared and not changed.
 */
import { sampleTrack } from '@/testing/sampleTrack';
import { exercisePages, isLocked, isSamePage, pairOf, setPages } from './stagePages';

/**
 * Four exercises but three stations: the last two form the superset at index 2.
 */
const track = sampleTrack({ prep: [2, 1], done: 1 }, { done: 3 }, { paired: true }, {});
const [squat] = track;
if (!squat) throw new Error('no track');

test('an exercise has a page for each set, and the workout one for each exercise', () => {
  expect(setPages(squat, 0).map(({ lane, round }) => `${lane} ${round}`)).toEqual([
    'prep 0',
    'prep 1',
    'working 0',
    'working 1',
    'working 2',
  ]);
  // All sets of station 1 are done, yet its page is round 0, because the cursor stands there.
  const cursor = { station: 1, lane: 'working', round: 0, member: 0, phase: 'fix' } as const;
  expect(exercisePages(track, cursor)).toEqual([
    { station: 0, lane: 'prep', round: 1 },
    { station: 1, lane: 'working', round: 0 },
    { station: 2, lane: 'working', round: 0 },
  ]);
  expect(isSamePage(cursor, { station: 1, lane: 'prep', round: 0 })).toBe(false);
});

test.each([
  ['prep', 1, false],
  ['working', 1, false],
  ['working', 2, true],
] as const)('with one set done, %s %s is locked: %s', (lane, round, locked) => {
  // One working set done makes round 1 the furthest that can be logged.
  expect(isLocked(squat, { lane, round })).toBe(locked);
});

test('only the rounds of a superset show both halves', () => {
  expect(pairOf(track, { station: 2, lane: 'working' })).toBe(track[2]);
  expect(pairOf(track, { station: 2, lane: 'prep' })).toBeNull();
  expect(pairOf(track, { station: 0, lane: 'working' })).toBeNull();
});
