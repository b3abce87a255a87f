/*
 * Checks which days and quotes the two schemas accept. One valid projection is the base: the first
 * test reads it unchanged, and the table below it lays one change at a time over it.
 */
import { dailyMotivationSchema } from './dailyMotivation';
import { todayProjectionSchema } from './today';

const candidate = {
  kind: 'report_meal',
  priorityClass: 'core_engagement',
  eligible: true,
  filterReason: null,
};
const projection = {
  localDate: '2026-03-01',
  dayState: 'in_progress',
  nextAction: { kind: 'report_meal', mealsLoggedToday: 3, targetsKnown: true, remainingKcal: -250 },
  happened: { mealsLoggedToday: 3, setsCompletedToday: 0, weightLoggedToday: true },
  unknowns: [{ domain: 'training', reason: 'no programme' }],
  pendingDecisions: [{ kind: 'training_plan_missing', detail: 'no programme' }],
  sources: [{ source: 'nutrition', availability: 'available', revisionKey: '' }],
  trace: {
    policyVersion: '3',
    candidates: [candidate],
    selectedKind: 'report_meal',
    selectionChanged: null,
  },
};

test('a day is read whole', () => {
  // Comparing with the input also proves that parsing neither drops nor rewrites a field.
  expect(todayProjectionSchema.parse(projection)).toEqual(projection);
});

// The spread is shallow, so a changed trace must carry the old one along. The first row passes
// although the trace still selects 'report_meal': the schema doesn't compare the two. 'unknown'
// may be selected but can't be a candidate.
test.each([
  [{ nextAction: { kind: 'do_workout', setsCompletedToday: 0, hasActiveProgram: true } }, true],
  [{ nextAction: { kind: 'rest_day', reason: 'Saturday' } }, false],
  [{ trace: { ...projection.trace, selectedKind: 'unknown' } }, true],
  [{ trace: { ...projection.trace, candidates: [{ ...candidate, kind: 'unknown' }] } }, false],
])('a day with %j is read: %s', (changes, read) => {
  expect(todayProjectionSchema.safeParse({ ...projection, ...changes }).success).toBe(read);
});

// The first two quotes differ by the exclamation mark alone: between the outer spaces, 12
// characters pass and 11 fail.
test.each([
  [{ status: 'ready', quote: ' צעד אחר צעד! ' }, true],
  [{ status: 'ready', quote: ' צעד אחר צעד ' }, false],
  [{ status: 'ready', quote: null }, false],
  [{ status: 'pending', quote: null }, true],
  [{ status: 'pending', quote: 'צעד אחר צעד, כל יום' }, false],
])('a quote %j is read: %s', (quote, read) => {
  const day = { localDate: '2026-03-01', expiresAt: '2026-03-01T22:00:00.000Z' };
  expect(dailyMotivationSchema.safeParse({ ...day, ...quote }).success).toBe(read);
});
