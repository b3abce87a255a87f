/*
 * Tests which workouts of the health store count beside the app's own log: records that a logged
 * workout covers are left out, overlapping records are reduced to one, and records are sorted by
 * the app they came from. The last test checks the words of such a row. All times lie on one UTC
 * day, so overlaps can be read straight from the start and the minutes.
 */
import type { TrainingHistoryEntry } from '@/contracts/training/records';
import type { HealthWorkoutRow } from '@/domain/walks/healthStore';
import { sampleTraining } from '@/testing/sampleTraining';
import { healthExtrasOf, oneRowPerSession, todayHealthExtras } from './healthExtras';
import { healthExtraRow } from './healthRow';

const STRENGTH = 50;
const FUNCTIONAL = 20;
const INTERVALS = 63;
const RUN = 37;

const at = (time: string) => `2026-03-01T${time}:00.000Z`;

const record = (
  id: string,
  start: string,
  minutes: number,
  changes: Partial<HealthWorkoutRow> = {},
): HealthWorkoutRow => ({
  id,
  kind: 'session',
  minutes,
  energyKcal: null,
  startedAt: at(start),
  activityType: STRENGTH,
  ...changes,
});

const ids = (rows: readonly HealthWorkoutRow[]) => rows.map(({ id }) => id);

/**
 * Runs from 10:30 to 11:15 unless a row changes it, so it shares half an hour with a record from
 * 10:00 to 11:00.
 */
const logged = (changes: Partial<TrainingHistoryEntry>): TrainingHistoryEntry => ({
  id: 'logged',
  localDate: '2026-03-01',
  status: 'completed',
  sessionTitle: null,
  programSessionIndex: 0,
  startedAt: at('10:30'),
  finalizedAt: null,
  durationMinutes: 45,
  workingSetCount: 12,
  ...changes,
});

// A record is dropped when it overlaps the logged workout and their kinds fit; a run beside
// strength training stays. The entry of 00:10 bears yesterday's date, yet still covers a record at
// 00:20, so the moments count and not the local date. A workout left running from 05:00 covers a
// record at 07:30 but no longer one at 09:00, and without a set it covers nothing.
test.each<[string, Partial<TrainingHistoryEntry>, HealthWorkoutRow, boolean]>([
  ['the same hour', {}, record('r', '10:00', 60), false],
  ['a run beside it', {}, record('r', '10:00', 60, { activityType: RUN }), true],
  ['an hour before', {}, record('r', '09:00', 60), true],
  ['no length', { durationMinutes: null }, record('r', '10:00', 60), true],
  ['late last night', { localDate: '2026-02-28', startedAt: at('00:10') }, record('r', '00:20', 20), false],
  [
    'one that was left running, in its first hours',
    { status: 'in_progress', startedAt: at('05:00') },
    record('r', '07:30', 20),
    false,
  ],
  ['and long after', { status: 'in_progress', startedAt: at('05:00') }, record('r', '09:00', 20), true],
  [
    'one without a set',
    { status: 'in_progress', startedAt: at('10:00'), workingSetCount: 0 },
    record('r', '10:00', 20),
    true,
  ],
])('beside a logged workout with %s, a record counts or not', (_, changes, row, counts) => {
  const training = sampleTraining({
    trainingHistory: { weekStartLocalDate: '2026-03-01', weeksPublished: 1, entries: [logged(changes)] },
  });
  const now = new Date(at('12:00'));
  expect(todayHealthExtras([row], training, 'UTC', now)).toHaveLength(counts ? 1 : 0);
  // Without a time zone there are no extras at all, even for the rows whose record counts above.
  expect(todayHealthExtras([row], training, null, now)).toEqual([]);
});

test('several records of one workout become one, our own before others', () => {
  const own = { recordedByUmo: true };
  // The first three overlap and become one: our own go before the watch's longer record, and of
  // our own the 35 minutes win over the 30, although their activity types differ. The intervals
  // lie within the same hour but stay as another kind of workout. The last one starts just as the
  // watch's record ends at 11:00, which is no overlap.
  expect(
    ids(
      oneRowPerSession([
        record('watch', '10:00', 60),
        record('ours', '10:10', 30, { ...own, activityType: FUNCTIONAL }),
        record('ours, longer', '10:20', 35, own),
        record('intervals', '10:30', 10, { activityType: INTERVALS }),
        record('right after', '11:00', 20),
      ]),
    ),
  ).toEqual(['ours, longer', 'intervals', 'right after']);
  // The record from 10:05 to 11:05 overlaps both of ours, which don't touch each other. It goes,
  // and mustn't pull the two together into one.
  expect(
    ids(
      oneRowPerSession([
        record('first', '10:00', 20, own),
        record('bridge', '10:05', 60),
        record('second', '10:40', 20, own),
      ]),
    ),
  ).toEqual(['first', 'second']);
});

test('what the app has logged itself is no extra', () => {
  // With 'app' as our own id, its record stays and is marked as ours, and the one from 'app.watch'
  // is dropped. The walk below has that same source but stays, because it carries a walk id.
  const sources = ['app', 'app.watch', 'other'].map((sourceBundleId) =>
    record(sourceBundleId, '10:00', 20, { sourceBundleId }),
  );
  const walk = record('walk', '10:00', 20, { sourceBundleId: 'app.watch', umoWalkId: 'w' });
  expect(
    healthExtrasOf([...sources, walk], 'app').map(({ id, recordedByUmo }) => [id, recordedByUmo]),
  ).toEqual([
    ['app', true],
    ['other', false],
    ['walk', true],
  ]);
  // When our own id isn't known, nothing is returned, not even the record from 'other'.
  expect(healthExtrasOf(sources, null)).toEqual([]);
});

// Energy is told only where there is some, and the closing words that name the phone as the source
// are left out for our own records. Of these rows only the run can be opened.
test.each([
  [record('r', '10:00', 30), '30 דקות, לפי הטלפון', null],
  [record('r', '10:00', 30, { recordedByUmo: true }), '30 דקות', null],
  [record('r', '10:00', 1, { energyKcal: 90, activityType: RUN }), 'דקה אחת ו־90 קלוריות, לפי הטלפון', 'r'],
])('a workout of the health store tells its length and what it burned', (row, detail, openId) => {
  expect(healthExtraRow(row)).toMatchObject({ detail, health: { openId } });
});
