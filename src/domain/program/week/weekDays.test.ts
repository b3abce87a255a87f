/*
 * Runs sample trainings through the real week view and then the day layout, and checks which
 * session stands on which day and what the heading says. The clock stands on Wednesday 4 March
 * 2026, so Sunday and Tuesday have gone by and Thursday is still to come. Each test gives the
 * programme's completion states, and history entries where it needs them, and many read the
 * outcome as one short text per day.
 */
import type { SessionCompletionState, TrainingHistoryEntry } from '@/contracts/training/records';
import { deviceToday } from '@/session/days/dates';
import { sampleProgram, sampleProgramSession, sampleTraining } from '@/testing/sampleTraining';
import { lobbyWeek, trainedOnDay } from './weekDays';
import { buildWorkoutWeekView } from './weekView';

const TIME_ZONE = 'Asia/Jerusalem';

// Wednesday; sessions fall on Sunday, Tuesday and Thursday.
beforeEach(() => jest.useFakeTimers({ now: new Date('2026-03-04T08:00:00Z') }));
afterEach(() => jest.useRealTimers());

/**
 * Starts at 16:05 UTC, which is 18:05 in Jerusalem in early March.
 */
const entry = (id: string, localDate: string, changes: Partial<TrainingHistoryEntry> = {}) => ({
  id,
  localDate,
  status: 'completed' as const,
  sessionTitle: null,
  programSessionIndex: null,
  finalizedAt: null,
  startedAt: `${localDate}T16:05:00.000Z`,
  ...changes,
});

/**
 * Each pair is a session's completion and the id of its attempt. Their order gives the titles A, B
 * and C and the days Sunday, Tuesday and Thursday.
 */
function weekOf(states: [SessionCompletionState, string?][], entries: TrainingHistoryEntry[] = []) {
  const training = sampleTraining({
    localDate: '2026-03-04',
    preferredTrainingDays: ['sun', 'tue', 'thu'],
    todayTraining: { state: 'rest', sessionIndex: null, sessionId: null, title: null },
    trainingHistory: { weekStartLocalDate: '2026-03-01', weeksPublished: 1, entries },
    program: sampleProgram({
      sessions: states.map(([state, attemptSessionId = null], index) =>
        sampleProgramSession({
          shapeName: 'ABC'[index],
          completion: { state, attemptSessionId, lastCompletedAt: null, timesThisWeek: 0 },
        }),
      ),
    }),
  });
  const view = buildWorkoutWeekView(training, deviceToday(TIME_ZONE));
  if (!view) throw new Error('no view');
  return lobbyWeek(training, view, '2026-03-04', TIME_ZONE, 12);
}

/**
 * A day reads as its state, the title of its session and the title of a session that holds it,
 * with absent parts left out. "empty A" is thus a day with nothing on it that belongs to A.
 */
const pictureOf = ({ week }: ReturnType<typeof weekOf>) =>
  week.map(({ state, session, heldBy }) => [state, session?.title, heldBy].filter(Boolean).join(' '));

test('what was done stands on the day it was done, and keeps its own day', () => {
  const week = weekOf(
    [['completed', 'a'], ['missed_unresolved'], ['not_started']],
    [entry('a', '2026-03-02', { programSessionIndex: 0, workingSetCount: 14, durationMinutes: 50 })],
  );
  expect(pictureOf(week)).toEqual(['empty A', 'done A', 'open B', 'empty', 'open C', 'empty', 'empty']);
  // The time and the sets come from the workout on Monday, but the day is still the planned
  // Sunday.
  expect(week.week[1]?.session).toMatchObject({
    attempt: { time: '18:05', minutes: 50, amount: '14 סטים' },
    day: 'יום ראשון',
  });
  // Today's place shows the walking minutes instead of the past flag, so one list checks both.
  expect(week.week.map(({ past, today, walkMinutes }) => (today ? walkMinutes : past))).toEqual([
    true,
    true,
    true,
    12,
    false,
    false,
    false,
  ]);
  // The missed B and the coming C both count as left.
  expect(week.weekHead).toBe('נשארו שני אימונים');
});

test('a done session shows before one that is still open on the same day', () => {
  const week = weekOf(
    [['completed', 'a'], ['missed_unresolved'], ['skipped']],
    [entry('a', '2026-03-03', { programSessionIndex: 0 })],
  );
  // A was done on Tuesday, the planned day of B. The open B moves behind it into the day's further
  // sessions.
  expect(pictureOf(week)).toEqual(['empty A', 'empty', 'done A', 'empty', 'skipped C', 'empty', 'empty']);
  expect(week.week[4]?.session).not.toHaveProperty('movable');
});

test('a session that is done again empties no day, and of two on one day both are there', () => {
  const twice = ['a', 'b', 'c'].map((id, place) =>
    entry(id, ['2026-03-01', '2026-03-02', '2026-03-02'][place] ?? '', {
      programSessionIndex: place === 2 ? 1 : 0,
    }),
  );
  // A was trained on Sunday and again on Monday, and its attempt id names only the second workout.
  // The first is matched to A by its session index.
  const { week } = weekOf([['completed', 'b'], ['completed', 'c'], ['not_started']], twice);
  expect(week.slice(0, 3).map(trainedOnDay)).toEqual([1, 2, 0]);
  // Both workouts of Monday are done, so the sort leaves them in history order: b stands for the
  // day and c follows.
  expect(week[1]?.more?.map(({ session }) => session.attemptSessionId)).toEqual(['c']);
});

test('only who has trained all sessions of the week is told so', () => {
  expect(weekOf([['completed'], ['completed_partial']], []).weekHead).toBe('סיימת את כל האימונים');
  // Nothing is open in either week, and the skipped session alone changes the wording.
  expect(weekOf([['completed'], ['skipped']], []).weekHead).toBe('לא נשארו אימונים השבוע');
});

test('a session that was begun holds that day too', () => {
  const begun = entry('b', '2026-03-04', { status: 'in_progress', programSessionIndex: 2 });
  // C stays open on its planned Thursday and also holds Wednesday, where it was begun.
  expect(pictureOf(weekOf([['not_started'], ['not_started'], ['in_progress', 'b']], [begun]))).toEqual([
    'open A',
    'empty',
    'open B',
    'empty C',
    'open C',
    'empty',
    'empty',
  ]);
});

test('what was trained keeps its name and its day under another programme', () => {
  const chest = entry('a', '2026-03-02', { sessionTitle: 'חזה', fromPlan: true });
  const looked = entry('b', '2026-03-03', { sessionTitle: 'גב', fromPlan: true, workingSetCount: 0 });
  const week = weekOf([['not_started'], ['not_started']], [chest, looked]);
  // Neither entry matches a session of this programme, so the first goes by its own title. The
  // second has no working sets and doesn't count as trained, which leaves Tuesday to the open B.
  expect(pictureOf(week).slice(0, 3)).toEqual(['open A', 'done חזה', 'open B']);
});

test('a programme that began in mid-week asks nothing for the days before', () => {
  const headOf = (...states: SessionCompletionState[]) => weekOf(states.map((state) => [state])).weekHead;
  // Sunday and Tuesday went by without being started and are not asked for, so only Thursday is
  // left.
  expect(headOf('not_started', 'not_started', 'not_started')).toBe('נשאר אימון אחד');
  const { week } = weekOf([['not_started'], ['missed_unresolved'], ['not_started']]);
  expect(week.flatMap(({ name, session }) => (session?.before ? name : []))).toEqual(['יום ראשון']);
  // Two sessions fall on Sunday and Tuesday, both gone by, so nothing is left to ask for this
  // week.
  expect(headOf('not_started', 'not_started')).toBe('מתחילים בשבוע הבא');
  // A missed session is still asked for, unlike one that was not started before its day went by.
  expect(headOf('missed_unresolved', 'not_started')).toBe('נשאר אימון אחד');
});
