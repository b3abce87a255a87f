/*
 * Builds the week view from sample trainings and checks its rows, today's offer, the closing
 * notice and the comparison with the week before. The clock stands on Tuesday 3 March 2026, the
 * planned day of the second session. Each test changes the completion states, the history, the
 * live workout or the time zone, and reads the view through one helper that fails when there is
 * none.
 */
import type { SessionCompletionState, Training, TrainingHistoryEntry } from '@/contracts/training/records';
import { deviceToday } from '@/session/days/dates';
import { sampleProgram, sampleProgramSession, sampleTraining } from '@/testing/sampleTraining';
import { sampleWorkout } from '@/testing/sampleWorkout';
import { buildWorkoutWeekView } from './weekView';

const TIME_ZONE = 'Asia/Jerusalem';

// Tuesday; sessions fall on Sunday, Tuesday and Thursday.
beforeEach(() => jest.useFakeTimers({ now: new Date('2026-03-03T08:00:00Z') }));
afterEach(() => jest.useRealTimers());

const session = (
  title: string,
  state: SessionCompletionState = 'not_started',
  attempt: string | null = null,
) =>
  sampleProgramSession({
    title,
    shapeName: title,
    completion: { state, attemptSessionId: attempt, lastCompletedAt: null, timesThisWeek: 0 },
  });

/**
 * Carries no set count or minutes unless a test adds them. Several entries in one test need ids of
 * their own, as the default id is the same for each.
 */
const entry = (changes: Partial<TrainingHistoryEntry>): TrainingHistoryEntry => ({
  id: 'workout',
  localDate: '2026-03-03',
  status: 'completed',
  sessionTitle: null,
  programSessionIndex: null,
  finalizedAt: null,
  ...changes,
});

/**
 * The changes are spread last and replace whole fields, so a history passed there drops the
 * entries given as the third argument. Two published weeks let the week of 1 March be compared
 * with that of 22 February.
 */
const training = (
  states: SessionCompletionState[],
  changes: Partial<Training> = {},
  entries: TrainingHistoryEntry[] = [],
): Training =>
  sampleTraining({
    localDate: '2026-03-03',
    program: sampleProgram({ sessions: states.map((state, index) => session(`אימון ${index}`, state)) }),
    preferredTrainingDays: ['sun', 'tue', 'thu'],
    todayTraining: { state: 'planned', sessionIndex: 1, sessionId: null, title: null },
    trainingHistory: { weekStartLocalDate: '2026-03-01', weeksPublished: 2, entries },
    ...changes,
  });

/**
 * Today is taken from the fake clock in the given zone, not from the record's own date. The
 * default live workout has no plan title.
 */
const viewOf = (record: Training, live = sampleWorkout({ planSessionTitle: null }), zone = TIME_ZONE) => {
  const view = buildWorkoutWeekView(record, deviceToday(zone), live);
  if (!view) throw new Error('no view');
  return view;
};

// Jerusalem is two hours ahead of UTC here, so 21:59 UTC on Saturday is 23:59 and one minute later
// the next week begins. 23:30 UTC on Tuesday is already 01:30 on Wednesday there, which makes
// Tuesday past, while New York still has 18:30 on Tuesday. In the last case New York is at 22:00
// on Saturday 28 February; the week isn't current then, and all its days are expected as past.
test.each([
  ['just before midnight', '2026-03-07T21:59:00Z', TIME_ZONE, true, [true, true, true]],
  ['at midnight after Saturday', '2026-03-07T22:00:00Z', TIME_ZONE, false, [true, true, true]],
  ['before the day of meals starts', '2026-03-03T23:30:00Z', TIME_ZONE, true, [true, true, false]],
  [
    'in a zone where it is still Tuesday',
    '2026-03-03T23:30:00Z',
    'America/New_York',
    true,
    [true, false, false],
  ],
  [
    'in a zone where the week has not begun',
    '2026-03-01T03:00:00Z',
    'America/New_York',
    false,
    [true, true, true],
  ],
])('%s the week knows which days have gone by', (_, now, zone, isCurrentWeek, past) => {
  // Has to come before the view is built, since today is read from the clock at that point.
  jest.setSystemTime(new Date(now));
  const view = viewOf(training(['not_started', 'not_started', 'not_started']), undefined, zone);
  expect(view.isCurrentWeek).toBe(isCurrentWeek);
  expect(view.sessions.map((row) => row.past)).toEqual(past);
});

test('today stands out, with its session to start', () => {
  const view = viewOf(training(['missed_unresolved', 'not_started', 'not_started']));
  // The offer is the second of three sessions. The missed one of Sunday doesn't take its place.
  expect(view.nextSession).toMatchObject({ title: 'אימון 1', position: '2/3', note: null });
  expect(view.sessions.map(({ isToday }) => isToday)).toEqual([false, true, false]);
  expect(view.weekContext).toMatch(/^3 אימונים השבוע · /);
  expect(view.weekNotice).toBeNull();
});

test('a rest day says so, and an unplanned one offers nothing', () => {
  const on = (state: 'rest' | 'unplanned') =>
    viewOf(
      training(['not_started'], {
        todayTraining: { state, sessionIndex: null, sessionId: null, title: null },
      }),
    );
  // Both states lack a next session, and only the rest day brings a rest object and the word for
  // rest in the context.
  expect(on('rest')).toMatchObject({
    nextSession: null,
    restDay: {},
    weekContext: expect.stringMatching('מנוחה'),
  });
  expect(on('unplanned')).toMatchObject({ nextSession: null, restDay: null });
});

test('what was done beside the programme joins the list of today', () => {
  const done = entry({ id: 'beside', sessionTitle: 'יוגה' });
  const extra = entry({ id: 'extra', sessionTitle: ' ', status: 'completed_partial' });
  const empty = entry({ id: 'empty', workingSetCount: 0 });
  const view = viewOf(
    training(
      ['not_started'],
      { todayTraining: { state: 'completed', sessionIndex: null, sessionId: 'beside', title: 'יוגה' } },
      [done, extra, empty],
    ),
  );
  // The workout named by today's training joins as a plain row, and the other one is marked as
  // extra. Its blank title gives way to the general word for a workout, and the entry with no
  // working sets is left out. The programme's own session belongs to Sunday, so it isn't today's.
  expect(view.sessions.map(({ title, isToday, extra: more }) => [title, isToday, more])).toEqual([
    ['אימון 0', false, undefined],
    ['יוגה', true, undefined],
    ['אימון', true, true],
  ]);
});

test('a workout that has just begun shows before the service knows of it', () => {
  const live = sampleWorkout({ planSessionTitle: 'אימון 0', planSessionIndex: 0 });
  for (const before of ['not_started', 'missed_unresolved', 'completed_partial'] as const) {
    const [row] = viewOf(training([before]), live).sessions;
    // The record still holds the old state, and the live workout alone turns the row to in
    // progress. No attempt id is known yet, so it stays null. The old state is part of both sides
    // so that a failure names its case.
    expect([before, row?.completion, row?.attemptSessionId]).toEqual([before, 'in_progress', null]);
  }
  // Done once more, it isn't open again.
  expect(viewOf(training(['completed']), live).sessions[0]?.completion).toBe('completed');
});

// Each session must be completed or skipped for the week to be closed. One that is partial or
// skipped lowers the standing, and a week with nothing but a skipped session gets none.
test.each<[SessionCompletionState[], string | undefined]>([
  [['completed', 'completed'], 'complete'],
  [['completed', 'completed_partial'], 'complete_partial'],
  [['completed', 'skipped'], 'complete_partial'],
  [['completed', 'not_started'], undefined],
  [['skipped'], undefined],
])('a week of %s stands as %s', (states, standing) => {
  expect(viewOf(training(states)).weekNotice?.standing).toBe(standing);
});

test('a week is compared with the one before, where both tell', () => {
  const week = (localDate: string, workingSetCount: number | undefined, durationMinutes: number) =>
    entry({ id: localDate, localDate, workingSetCount, durationMinutes });
  const compared = (...entries: TrainingHistoryEntry[]) =>
    viewOf(training(['completed'], {}, entries)).weekCompare.map(({ key, delta }) => [key, delta]);

  // 28 February is the last day of the week before. 15 sets against 12 are 3 more, and equal
  // minutes have words of their own.
  expect(compared(week('2026-03-01', 15, 40), week('2026-02-28', 12, 40))).toEqual([
    ['sets', '3 יותר מהשבוע שלפני'],
    ['minutes', 'כמו בשבוע שלפני'],
  ]);
  // One unknown set count drops the row for sets, while the minutes still compare as 40 against
  // 60.
  expect(compared(week('2026-03-01', 15, 40), week('2026-02-28', undefined, 60))).toEqual([
    ['minutes', '20 פחות מהשבוע שלפני'],
  ]);
  // The week before is published but has no finished workout, so it has no totals to compare with.
  expect(compared(week('2026-03-01', 15, 40))).toEqual([]);
});

test('a past week tells what came of it', () => {
  const history = { weekStartLocalDate: '2026-02-22', weeksPublished: 1 };
  const view = viewOf(
    training(['completed'], {
      trainingHistory: {
        ...history,
        entries: [
          entry({ id: 'a', localDate: '2026-02-22' }),
          entry({ id: 'b', localDate: '2026-02-28', status: 'completed_partial' }),
          entry({ id: 'c', localDate: '2026-03-01' }),
        ],
      },
    }),
  );
  // Only the entries of 22 and 28 February belong to this week, and one of them is partial. With a
  // single week published there is nothing earlier to compare with.
  expect(view).toMatchObject({
    isCurrentWeek: false,
    weekContext: '2 אימונים, לא כולם עד הסוף',
    nextSession: null,
    weekNotice: null,
    weekCompare: [],
  });
  expect(view).not.toHaveProperty('todayState');
});
