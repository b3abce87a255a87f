/*
 * Pins down how a running workout is placed in its programme, what its one-line glance says, and
 * how its elapsed time reads.
 */
import { sampleSet, sampleSlot, sampleWorkout } from '@/contracts/workoutSession/sampleWorkout';
import { samplePlanSession } from '@/domain/program/samplePlanSession';
import { sessionElapsedLabel } from './elapsedTime';
import { liveSessionIndex } from './liveSession';
import { liveSessionGlance } from './liveSessionGlance';

/**
 * One title stands at both 1 and 3. A search by title alone would stop at 1, so the case that
 * expects 3 proves that the stored index is tried first.
 */
const sessions = ['גב', 'חזה', 'רגליים', 'חזה'].map(samplePlanSession);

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

// The targets are 3, 4 and 3. The skipped exercise takes its 4 undone sets out, which leaves 6.
// Done are 3 and 1, as the warm-up doesn't count, so the ratio is 4 / 6 and the next set is the
// second.
test('a glance shows the first exercise with sets to do, and how much of the workout is done', () => {
  const sets = (count: number) => Array.from({ length: count }, () => sampleSet());
  const exercises = [
    sampleSlot({ performedName: 'סקוואט', targetSets: 3, sets: sets(3) }),
    sampleSlot({ performedName: 'דדליפט', targetSets: 4, skippedAt: '2026-03-01T16:20:00.000Z' }),
    sampleSlot({
      performedName: 'לחיצת רגליים',
      targetSets: 3,
      sets: [...sets(1), sampleSet({ setKind: 'warmup' })],
    }),
  ];
  expect(liveSessionGlance(sampleWorkout({ exercises }), undefined)).toEqual({
    exerciseName: 'לחיצת רגליים',
    setOrdinal: 2,
    setTotal: 3,
    ratio: 4 / 6,
  });
  expect(liveSessionGlance(sampleWorkout({ exercises: [] }), undefined)).toBeNull();
});

// Below zero the clock stays at 0:00. Minutes run past the hour up to 69:59, and from 4200 seconds
// on the time is told in words.
test.each([
  [-3, '0:00'],
  [65, '1:05'],
  [4199, '69:59'],
  [4200, 'שעה ו־10 דקות'],
  [7200, 'שעתיים'],
  [7260, 'שעתיים ודקה'],
  [10_800, '3 שעות'],
])('%i seconds read "%s"', (seconds, label) => {
  expect(sessionElapsedLabel(seconds)).toBe(label);
});
