import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { SessionCompletionState, TrainingToday } from '@/contracts/training/records';
import { sampleProgram, sampleProgramSession, sampleTraining } from '@/testing/sampleTraining';
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import {
  withSessionMoved,
  withSessionSkipped,
  withSessionUnskipped,
  withWorkoutOver,
} from './sessionPatches';

// Tuesday; sessions fall on Sunday, Tuesday and Thursday.
const TODAY = '2026-03-03';

const training = (state: SessionCompletionState, today: Partial<TrainingToday>, moved?: TraineeWeekday) =>
  sampleTraining({
    localDate: TODAY,
    preferredTrainingDays: ['sun', 'tue', 'thu'],
    program: sampleProgram({
      sessions: ['א', 'ב', 'ג'].map((title) =>
        sampleProgramSession({
          title,
          completion: { state, attemptSessionId: null, lastCompletedAt: null, timesThisWeek: 0 },
        }),
      ),
    }),
    todayTraining: { state: 'rest', sessionIndex: null, sessionId: null, title: null, ...today },
    trainingHistory: {
      weekStartLocalDate: '2026-03-01',
      weeksPublished: 1,
      entries: [],
      ...(moved && { sessionMoves: [{ sessionIndex: 1, weekday: moved }] }),
    },
  });

const PLANNED = { state: 'planned', sessionIndex: 1 } as const;

test.each<[string, Parameters<typeof training>, [number, TraineeWeekday | null], object]>([
  [
    'away from today leaves a rest day',
    ['not_started', PLANNED],
    [1, 'wed'],
    { today: 'rest', state: 'not_started', moves: [{ sessionIndex: 1, weekday: 'wed' }] },
  ],
  [
    'to a free today is today’s training',
    ['missed_unresolved', {}, 'fri'],
    [0, 'tue'],
    { today: 'planned', state: 'not_started' },
  ],
  [
    'to its own day forgets that it was moved',
    ['not_started', {}, 'fri'],
    [1, 'tue'],
    { today: 'planned', state: 'not_started', moves: undefined },
  ],
  [
    'back to a day that has gone by is missed',
    ['not_started', {}],
    [0, null],
    { state: 'missed_unresolved' },
  ],
  ['to another day is no longer skipped', ['skipped', {}], [2, 'sat'], { state: 'not_started' }],
  [
    'to a taken day stays where it was',
    ['missed_unresolved', PLANNED],
    [0, 'thu'],
    { state: 'missed_unresolved' },
  ],
])('a session moved %s', (_, [state, today, moved], [index, day], expected) => {
  const next = withSessionMoved(training(state, today, moved), index, day, TODAY);
  expect({
    today: next.todayTraining?.state,
    state: next.program?.sessions[index]?.completion.state,
    moves: next.trainingHistory?.sessionMoves,
  }).toMatchObject(expected);
});

test('today’s session skipped leaves a rest day, and is there again once taken up', () => {
  const planned = training('not_started', PLANNED);
  const skipped = withSessionSkipped(planned, 1);
  expect(skipped.todayTraining?.state).toBe('rest');
  expect(withSessionSkipped(planned, 2).todayTraining).toEqual(planned.todayTraining);
  expect(withSessionUnskipped(skipped, 1).todayTraining).toMatchObject(PLANNED);
});

test('a workout that has ended runs nowhere in the day any more', () => {
  const { id, ...workout } = sampleWorkout({
    planSessionTitle: 'ב',
    planSessionIndex: 1,
    workingSetCount: 3,
    startedAt: new Date(`${TODAY}T12:00:00`).toISOString(),
  });
  const running = training('in_progress', { state: 'in_progress', sessionIndex: 1, sessionId: id });
  const entry = {
    id,
    localDate: TODAY,
    status: 'in_progress',
    sessionTitle: 'ב',
    programSessionIndex: 1,
    finalizedAt: null,
  } as const;
  const history = { weekStartLocalDate: '2026-03-01', weeksPublished: 1, entries: [entry] };
  const over = withWorkoutOver(
    { ...running, trainingHistory: history },
    { id, ...workout, status: 'completed_partial' },
  );
  expect(over.todayTraining?.state).toBe('completed_partial');
  expect(over.trainingHistory?.entries).toMatchObject([{ status: 'completed_partial', workingSetCount: 3 }]);
  expect(over.program?.sessions[1]?.completion).toMatchObject({
    state: 'completed_partial',
    attemptSessionId: id,
  });
});

test('one that was begun on an earlier day and holds no set leaves its session missed', () => {
  const workout = sampleWorkout({
    status: 'completed_partial',
    planSessionTitle: 'א',
    planSessionIndex: 0,
    workingSetCount: 0,
    startedAt: new Date('2026-03-01T09:00:00').toISOString(),
  });
  const told = training('in_progress', {});
  const [begun] = told.program?.sessions ?? [];
  if (begun) begun.completion.attemptSessionId = workout.id;
  expect(withWorkoutOver(told, workout).program?.sessions[0]?.completion.state).toBe('missed_unresolved');
});

test('what was done today of a workout begun yesterday stays in the day once that is over', () => {
  const [yesterday, today] = ['2026-03-02T20:00', `${TODAY}T09:00`].map((at) => new Date(at).toISOString());
  const sets = [yesterday, today].map((loggedAt) => sampleSet({ id: loggedAt, loggedAt }));
  const exercises = [sampleSlot({ sets })];
  const workout = sampleWorkout({ status: 'completed', workingSetCount: 2, startedAt: yesterday, exercises });
  expect(withWorkoutOver(training('not_started', {}), workout).completedSets).toMatchObject([{ id: today }]);
});

test('a short try after the whole session leaves it whole', () => {
  const { id, ...whole } = sampleWorkout({
    status: 'completed',
    planSessionTitle: 'ב',
    planSessionIndex: 1,
    workingSetCount: 9,
    startedAt: new Date(`${TODAY}T09:00:00`).toISOString(),
  });
  const done = withWorkoutOver(training('not_started', PLANNED), { id, ...whole });
  const again = { ...whole, id: 'again', status: 'completed_partial', workingSetCount: 1 } as const;
  expect(withWorkoutOver(done, again).program?.sessions[1]?.completion).toMatchObject({
    state: 'completed',
    timesThisWeek: 2,
    attemptSessionId: id,
  });
});

test.each([
  [
    'a missed session that is made up for on a day of rest counts for today',
    5,
    TODAY,
    'completed',
    'completed',
  ],
  ['who ends a workout without a set hasn’t trained', 0, TODAY, 'rest', 'missed_unresolved'],
  ['one that went on past midnight is yesterday’s', 5, '2026-03-02', 'rest', 'completed'],
  [
    'what is said later of an earlier day’s workout leaves today alone',
    5,
    '2026-02-24',
    'rest',
    'missed_unresolved',
  ],
])('%s', (_, workingSetCount, day, state, session) => {
  const workout = sampleWorkout({
    status: 'completed',
    planSessionTitle: 'א',
    planSessionIndex: 0,
    workingSetCount,
    startedAt: new Date(`${day}T12:00:00`).toISOString(),
  });
  const over = withWorkoutOver(training('missed_unresolved', {}), workout);
  expect(over.todayTraining?.state).toBe(state);
  expect(over.program?.sessions[0]?.completion.state).toBe(session);
});
