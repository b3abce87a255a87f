/*
 * Tests how a training record read on Tuesday is carried over to a later day: which sessions turn
 * to missed, which states stay, and what the new day holds.
 */
import type { SessionCompletionState } from '@/contracts/training/records';
import { sampleProgram, sampleProgramSession, sampleTraining } from '@/testing/sampleTraining';
import { trainingOnDay } from './trainingOnDay';

const sessionOf = (state: SessionCompletionState) =>
  sampleProgramSession({
    completion: { state, attemptSessionId: null, lastCompletedAt: null, timesThisWeek: 0 },
  });

/** Read on Tuesday, 3 March; sessions fall on Sunday, Tuesday and Thursday, and the programme was built on Monday. */
const training = (...states: SessionCompletionState[]) =>
  sampleTraining({
    localDate: '2026-03-03',
    preferredTrainingDays: ['sun', 'tue', 'thu'],
    program: sampleProgram({ sessions: states.map(sessionOf) }),
    todayTraining: { state: 'planned', sessionIndex: 1, sessionId: null, title: 'ב' },
    trainingHistory: { weekStartLocalDate: '2026-03-01', weeksPublished: 1, entries: [] },
  });

// On Wednesday, Tuesday's session has newly gone by and turns to missed. Sunday's was already past
// when the record was read, so it stays not_started. On 8 March a new week begins, and session 0
// is planned again.
test.each([
  ['the day after', '2026-03-04', ['not_started', 'missed_unresolved', 'not_started'], 'rest', null],
  ['the next session’s day', '2026-03-05', ['not_started', 'missed_unresolved', 'not_started'], 'planned', 2],
  ['the next week', '2026-03-08', ['not_started', 'not_started', 'not_started'], 'planned', 0],
] as const)('on %s the programme stands where it would', (_, day, states, today, sessionIndex) => {
  const next = trainingOnDay(training('not_started', 'not_started', 'not_started'), day);
  expect(next.program?.sessions.map(({ completion }) => completion.state)).toEqual(states);
  // Compares just the named fields, so the rest of the record is left open here.
  expect(next).toMatchObject({ localDate: day, todayTraining: { state: today, sessionIndex } });
});

test('what was done stays done, and counts as today’s no more', () => {
  const next = trainingOnDay(training('completed', 'completed', 'skipped'), '2026-03-05');
  expect(next.program?.sessions.map(({ completion }) => completion.state)).toEqual([
    'completed',
    'completed',
    'skipped',
  ]);
  // Thursday is the day of session 2, but that one was skipped and isn't offered again, so the day
  // counts as rest.
  expect(next.todayTraining?.state).toBe('rest');
});
