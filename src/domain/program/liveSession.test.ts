/*
 * Checks how a running workout is matched to the programme's sessions, and what follows from the
 * match: the action that a session offers, the title shown and the links. The sessions are plain
 * samples that differ only by title.
 */
import { samplePlanSession } from '@/testing/samplePlanSession';
import { sampleWorkout } from '@/testing/sampleWorkout';
import { liveSessionDisplayTitle, liveSessionIndex, workoutActionKind } from './liveSession';
import { sessionHref, workoutHref } from './workoutLinks';

/**
 * The second and fourth share a title, so a match by title alone would give 1 where 3 is meant.
 */
const sessions = ['גב', 'חזה', 'רגליים', 'חזה'].map(samplePlanSession);

// The index counts only if the title there agrees; otherwise the title is searched. Cardio goes by
// the place that it replaces, and 9 lies beyond the four sessions.
test.each([
  ['at its place', { planSessionTitle: 'חזה', planSessionIndex: 3 }, 3],
  [
    'by its title once the programme was put in another order',
    { planSessionTitle: 'רגליים', planSessionIndex: 0 },
    2,
  ],
  ['nowhere without a title', { planSessionTitle: null, planSessionIndex: 1 }, null],
  ['nowhere under a title of its own', { planSessionTitle: 'כתפיים', planSessionIndex: 1 }, null],
  ['in the place of the one it replaces', { kind: 'cardio' as const, replacesPlanSessionIndex: 1 }, 1],
  ['nowhere when that is gone', { kind: 'cardio' as const, replacesPlanSessionIndex: 9 }, null],
])('a running workout is found in the programme %s', (_, changes, index) => {
  expect(liveSessionIndex(sessions, sampleWorkout(changes))).toBe(index);
});

test('a session offers what the running workout leaves open', () => {
  const legs = sampleWorkout({ planSessionTitle: 'רגליים', planSessionIndex: 2 });
  const own = sampleWorkout({ planSessionTitle: 'משלי', planSessionIndex: null });
  expect(workoutActionKind(null, 'רגליים', sessions, 2)).toBe('start');
  expect(workoutActionKind(legs, 'רגליים', sessions, 2)).toBe('finish');
  expect(workoutActionKind(legs, 'גב', sessions, 0)).toBe('other-live');
  // The workout's title is in no session, so it can be finished from any of them.
  expect(workoutActionKind(own, 'גב', sessions, 0)).toBe('finish-detached');
  // Without the sessions nobody can tell that the workout stands outside them, so it counts as
  // another one.
  expect(workoutActionKind(own, 'גב', undefined)).toBe('other-live');
});

test('a running workout goes by its own name outside the programme', () => {
  const program = { sessions };
  expect(liveSessionDisplayTitle(program, sampleWorkout({ planSessionTitle: 'משלי' }))).toBe('משלי');
  expect(liveSessionDisplayTitle(program, sampleWorkout({ kind: 'cardio', planSessionTitle: 'ריצה' }))).toBe(
    'ריצה',
  );
  // Nothing runs, so the general title is the fallback.
  expect(liveSessionDisplayTitle(program, null)).toBe('אימון');
});

test('links carry only what there is to tell', () => {
  expect([sessionHref(null), sessionHref(2, { start: true })]).toEqual([
    '/workout',
    { pathname: '/session', params: { session: '2', start: '2' } },
  ]);
  // An empty `left` is dropped like a missing one.
  expect([workoutHref(null, { left: '' }), workoutHref(1, { superseded: true, left: 'closed' })]).toEqual([
    '/workout',
    '/workout?session=1&superseded=1&left=closed',
  ]);
});
