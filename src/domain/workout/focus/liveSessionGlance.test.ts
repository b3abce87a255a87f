/*
 * Checks which exercise and set the glance names for sessions in various states, with and without
 * a mark of where the trainee stood. No planned session is passed, so the numbers come from the
 * session itself.
 */
import { sampleSession } from '@/testing/sampleTrack';
import { liveSessionGlance } from './liveSessionGlance';

test('a glance shows the first exercise with sets to do, and how much of the workout is done', () => {
  // Done are 3 + 0 + 1 = 4 sets; wanted are 3 + 4 + 3 = 10 less the 4 skipped ones, so 6. Warm-up
  // sets of c don't count, which makes its next set the second.
  const session = sampleSession([{ done: 3 }, { sets: 4, skipped: true }, { done: 1, prep: [1, 1] }]);
  expect(liveSessionGlance(session, undefined)).toEqual({
    exerciseId: 'c',
    exerciseName: 'c',
    setOrdinal: 2,
    setTotal: 3,
    ratio: 4 / 6,
    nextLoadKg: 60,
  });
  expect(liveSessionGlance({ ...session, exercises: [] }, undefined)).toBeNull();

  // Weights from before a swap belong to the other exercise, so none is shown, though the earlier
  // set still counts towards the ordinal.
  const swappedAt = '2026-03-01T17:00:00.000Z';
  const exercises = session.exercises.map((slot) => ({ ...slot, performedName: 'other', swappedAt }));
  const swapped = liveSessionGlance({ ...session, exercises }, undefined);
  expect(swapped).toMatchObject({ exerciseName: 'other', setOrdinal: 2, nextLoadKg: null });
});

test.each([
  ['an exercise that is done since leads to the next one', [{ done: 3 }, {}], ['b', 1]],
  ['one half of a superset leads to the other', [{ done: 2, paired: true }, { done: 1 }], ['b', 2]],
])('%s, wherever the trainee stood before', (_, exercises, place) => {
  const session = sampleSession(exercises);
  // Rounds count from 0, so the mark stands on the second set of a.
  const mark = { sessionId: session.id, exerciseId: 'a', lane: 'working' as const, round: 1, rounds: 3 };
  const glance = liveSessionGlance(session, undefined, mark);
  expect([glance?.exerciseId, glance?.setOrdinal]).toEqual(place);
});

test('it shows the set that the trainee stands on', () => {
  const session = sampleSession([{}, { done: 2, prep: [1, 0] }, { skipped: true }]);
  // Round 5 lies beyond the three there are and comes back as the last, shown as set 3.
  const mark = { sessionId: session.id, exerciseId: 'b', lane: 'working' as const, round: 5, rounds: 3 };
  const set = (changes: object) => {
    const glance = liveSessionGlance(session, undefined, { ...mark, ...changes });
    return [glance?.exerciseId, glance?.setOrdinal];
  };
  expect([set({}), set({ lane: 'prep' }), set({ sessionId: 'other' }), set({ exerciseId: 'c' })]).toEqual([
    ['b', 3],
    // Still at its warm-up, though two sets were told in the chat.
    ['b', 3],
    ['a', 1],
    ['a', 1],
  ]);
});
