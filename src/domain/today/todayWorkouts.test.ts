/*
 * Checks how the day's rows are built from the planned session and the recorded attempts, and how
 * they are summed up. `rowsOf` lays both into a sample training and runs `buildTodayWorkouts`; the
 * summary test feeds its rows on to `summariseTodayWorkouts`.
 */
import type { TrainingHistoryEntry, TrainingToday } from '@/contracts/training/records';
import { sampleTraining } from '@/testing/sampleTraining';
import { buildTodayWorkouts, summariseTodayWorkouts } from './todayWorkouts';

/**
 * By default a finished workout on the sample's own day, outside the programme, so it makes a row
 * unless a case changes it.
 */
const attempt = (changes: Partial<TrainingHistoryEntry> = {}): TrainingHistoryEntry => ({
  id: 'a',
  localDate: '2026-03-01',
  status: 'completed',
  sessionTitle: 'ריצה',
  programSessionIndex: null,
  finalizedAt: null,
  workingSetCount: 9,
  ...changes,
});

/**
 * With null the day isn't known; an object is laid over a planned session without an id, whose row
 * is therefore `planned-0`.
 */
function rowsOf(today: Partial<TrainingToday> | null, ...entries: TrainingHistoryEntry[]) {
  const training = sampleTraining({
    todayTraining: today
      ? { state: 'planned', sessionIndex: 0, sessionId: null, title: 'רגליים', ...today }
      : undefined,
    trainingHistory: { weekStartLocalDate: '2026-03-01', weeksPublished: 1, entries },
  });
  return buildTodayWorkouts(training);
}

const REST = { state: 'rest', sessionIndex: null, title: null } as const;

// The running attempt shares its id with the day's `sessionId`, so no second row is added. It
// stays without a set because `in_progress` passes before `isPerformedAttempt` is asked.
test.each([
  ['a planned session', rowsOf({}), [['planned-0', 'planned', 'מתוכנן להיום']]],
  [
    'a running one, once',
    rowsOf(
      { state: 'in_progress', sessionId: 'a' },
      attempt({ status: 'in_progress', workingSetCount: 0, programSessionIndex: 0 }),
    ),
    [['a', 'in_progress', 'האימון באמצע']],
  ],
  [
    'what was done beside the programme, and the session that still waits',
    rowsOf({}, attempt(), attempt({ id: 'b', status: 'completed_partial' })),
    [
      ['a', 'completed', 'אימון נוסף'],
      ['b', 'completed_partial', 'אימון נוסף, לא עד הסוף'],
      ['planned-0', 'planned', 'מתוכנן להיום'],
    ],
  ],
  ['a workout on a day of rest', rowsOf(REST, attempt()), [['a', 'completed', 'אימון נוסף']]],
  ['nothing of a workout without a set', rowsOf(REST, attempt({ workingSetCount: 0 })), []],
  ['nothing of yesterday', rowsOf(REST, attempt({ localDate: '2026-02-28' })), []],
  ['nothing while the day isn’t known', rowsOf(null, attempt()), []],
])('today holds %s', (_, rows, expected) => {
  expect(rows.map(({ id, state, detail }) => [id, state, detail])).toEqual(expected);
});

test('the day’s training is summed up once something was begun', () => {
  // Ids come from the position, '0' and '1'. `planned-0` is among the rows too, but the summary
  // leaves it out, so with no attempts it is null.
  const summaryOf = (...states: TrainingHistoryEntry['status'][]) =>
    summariseTodayWorkouts(rowsOf({}, ...states.map((status, id) => attempt({ id: `${id}`, status }))));
  expect(summaryOf()).toBeNull();
  expect(summaryOf('completed', 'completed_partial')).toEqual({
    title: 'שני אימונים היום',
    detail: 'חלקם לא הושלמו',
    ids: ['0', '1'],
  });
  expect(summaryOf('completed', 'in_progress')).toMatchObject({ title: 'אימון באמצע', detail: null });
});
