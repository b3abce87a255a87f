/*
 * Runs a table of live workouts and places in a plan of two sessions through `dayActionOf` and
 * compares the whole action, with its index or attempt where it has one.
 */
import { sampleProgramSession } from '@/testing/sampleTraining';
import { sampleWorkout } from '@/testing/sampleWorkout';
import { dayActionOf } from './dayAction';

const done = {
  state: 'completed',
  lastCompletedAt: null,
  timesThisWeek: 1,
  attemptSessionId: 'attempt',
} as const;
/**
 * The second one is given a completed attempt, which the recap case finds at index 1. Index 7 in
 * the table lies beyond both.
 */
const sessions = [
  sampleProgramSession({ title: 'א' }),
  sampleProgramSession({ title: 'ב', completion: done }),
];
/**
 * The index alone does not tie a workout to the plan: one titled 'ג' at index 0 matches neither
 * title and is expected to count as detached.
 */
const running = (planSessionTitle: string | null, planSessionIndex: number | null) =>
  sampleWorkout({ planSessionTitle, planSessionIndex });

test.each([
  { what: 'nothing is known yet', live: undefined, at: 0, action: null },
  { what: 'nothing runs', live: null, at: 0, action: { kind: 'start' } },
  {
    what: 'it was done this week',
    live: null,
    at: 1,
    action: { kind: 'recap', attemptSessionId: 'attempt' },
  },
  { what: 'there is no such session', live: null, at: 7, action: null },
  { what: 'it runs', live: running('א', 0), at: 0, action: { kind: 'resume' } },
  {
    what: 'another one runs',
    live: running('א', 0),
    at: 1,
    action: { kind: 'resume-other', sessionIndex: 0 },
  },
  {
    what: 'a workout of an old programme runs',
    live: running('ג', 0),
    at: 0,
    action: { kind: 'finish-detached' },
  },
  {
    what: 'one runs, and there is no such session',
    live: running(null, null),
    at: 7,
    action: { kind: 'finish-detached' },
  },
])('when $what', ({ live, at, action }) => {
  expect(dayActionOf({ live, sessions, sessionIndex: at })).toEqual(action);
});
