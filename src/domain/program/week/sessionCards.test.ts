/*
 * Tests the session cards, the week's day states, the next session and the rest-day view against
 * sample programmes. The samples name sessions by their index, so an expected title shows which
 * session was picked. The dates lie in the week from Sunday, 1 March 2026 to Saturday, 7 March.
 */
import type { SessionCompletionState } from '@/contracts/training/records';
import {
  sampleExercise,
  sampleProgram,
  sampleProgramSession,
  sampleTraining,
} from '@/testing/sampleTraining';
import { buildTodayRestDayView } from './restDay';
import { buildNextSession, buildSessions, buildWeekStates } from './sessionCards';

/**
 * Makes one session for each state given, in that order, so the position of an argument is the
 * session's index.
 */
const programOf = (...states: SessionCompletionState[]) =>
  sampleProgram({
    sessions: states.map((state, index) =>
      sampleProgramSession({
        shapeName: `אימון ${index}`,
        completion: { state, attemptSessionId: null, lastCompletedAt: null, timesThisWeek: 0 },
      }),
    ),
  });

test('week states follow the days, or else the order', () => {
  const program = programOf('completed', 'skipped', 'not_started');
  // The move puts session 2 on Friday, so Thursday turns to rest. Tuesday's session is skipped,
  // which isn't done, so the day still reads today.
  expect(
    buildWeekStates(program, ['sun', 'tue', 'thu'], 'tue', [{ sessionIndex: 2, weekday: 'fri' }]),
  ).toEqual(['done', 'rest', 'today', 'rest', 'rest', 'planned', 'rest']);
  // Three sessions without days fill the first three places and the fourth is rest. Tuesday is the
  // third place, yet it reads planned: no session is tied to a weekday here.
  expect(buildWeekStates(program, [], 'tue').slice(0, 4)).toEqual(['done', 'planned', 'planned', 'rest']);
});

// 2026-03-03 is a Tuesday.
test.each([
  ['today', ['sun', 'tue'], '2026-03-03', 'not_started', 'היום: אימון 1'],
  ['tomorrow', ['sun', 'tue'], '2026-03-02', 'not_started', 'מחר: אימון 1'],
  [
    'next week, where all begins anew',
    ['sun', 'tue'],
    '2026-03-04',
    'missed_unresolved',
    'יום ראשון: אימון 0',
  ],
  ['after one that is skipped this week', ['sun', 'tue'], '2026-03-02', 'skipped', 'יום ראשון: אימון 0'],
  ['in order without days', [], '2026-03-03', 'not_started', 'null: אימון 1'],
] as const)('the next session comes %s', (_, preferred, localDate, state, told) => {
  const training = sampleTraining({ localDate, preferredTrainingDays: [...preferred] });
  // Session 0 is completed throughout and the case's state goes to session 1. On Wednesday, 4
  // March both days have gone by, so session 0 comes again on Sunday although it was completed.
  const next = buildNextSession(programOf('completed', state), training);
  // The template writes a missing label as "null", which is what the case without days expects.
  expect(`${next?.whenLabel}: ${next?.title}`).toBe(told);
});

test('a ramp-up folds into the exercise that it leads up to, and only there', () => {
  const prescribed = sampleExercise().prescribed;
  // Narrows the type for the spreads below, and fails with a clear message if the sample changes.
  if (!prescribed) throw new Error('the sample has no prescription');
  const rampUp = sampleExercise({
    name: 'חימום',
    prescribed: { ...prescribed, setKind: 'ramp_up', sets: 2 },
  });
  // The load of 0 should give a row without a load, and supersetWithNext pairs this exercise with
  // the one after it.
  const other = sampleExercise({
    name: 'מתח',
    prescribed: {
      ...prescribed,
      exerciseKey: 'pull_up',
      loadKg: 0,
      restSeconds: 0,
      supersetWithNext: 'mixed',
    },
  });
  // Five exercises give four rows. The first ramp-up folds into the same exercise right behind it;
  // the second stands before a different one, so it keeps a row of its own, marked as prep.
  const session = sampleProgramSession({
    exercises: [rampUp, sampleExercise(), rampUp, other, sampleExercise()],
  });
  const [card] = buildSessions(sampleProgram({ sessions: [session] }), []);
  expect(
    card?.exercises.map(({ name, prep, rampUp: leadUp, load, superset }) => ({
      name,
      prep,
      leadUp: leadUp !== null,
      load: load !== null,
      superset,
    })),
  ).toEqual([
    { name: 'סקוואט', prep: false, leadUp: true, load: true, superset: null },
    { name: 'חימום', prep: true, leadUp: false, load: true, superset: null },
    { name: 'מתח', prep: false, leadUp: false, load: false, superset: 'lead' },
    { name: 'סקוואט', prep: false, leadUp: false, load: true, superset: 'follow' },
  ]);
});

// The weekdays in the fourth place are moves of session 1, and the optional last value is the
// state of session 1.
test.each([
  ['tomorrow, across the end of the week', '2026-03-07', ['sun', 'tue'], [], 'מחר: אימון 0'],
  ['later this week, where it was moved to', '2026-03-02', ['sun', 'tue'], ['fri'], 'אימון 1'],
  ['never without days', '2026-03-02', [], [], undefined],
  [
    'next week’s, past one that was skipped',
    '2026-03-02',
    ['sun', 'tue'],
    [],
    'אימון 0',
    'skipped' as SessionCompletionState,
  ],
] as const)(
  'a rest day tells of the next workout: %s',
  (_, localDate, preferredTrainingDays, moved, title, state = 'not_started') => {
    const view = buildTodayRestDayView(
      sampleTraining({
        localDate,
        program: programOf('not_started', state),
        preferredTrainingDays: [...preferredTrainingDays],
        todayTraining: { state: 'rest', sessionIndex: null, sessionId: null, title: null },
        trainingHistory: {
          weekStartLocalDate: '2026-03-01',
          weeksPublished: 1,
          entries: [],
          sessionMoves: moved.map((weekday) => ({ sessionIndex: 1, weekday })),
        },
      }),
    );
    // An undefined title stands for no view as well as for a view without a next workout.
    expect(view?.nextWorkout?.title).toBe(title);
  },
);
