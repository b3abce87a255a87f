/*
 * Checks the figures and the wording of a workout's last screen, and the duration that is shown
 * with them. Most cases build a sample session from slots and sets, pass it through the screen
 * view and the summary builder, and compare the resulting line of text. The duration and cardio
 * cases call their functions directly on a session, with times chosen around the sample workout's
 * start at 16:00 UTC.
 */
import { loggedDurationSeconds } from '@/contracts/workoutSession/trainedTime';
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { workoutClock } from '../live/workoutClock';
import { buildSessionScreenView } from '../view/screenView';
import { buildSessionSummaryView, cardioTally, summaryMeta, summaryStat } from './summaryView';

const sets = (count: number, changes = {}) =>
  Array.from({ length: count }, (_, at) => sampleSet({ id: `s${at}`, setIndex: at + 1, ...changes }));

/**
 * The session's own counts are derived from the slots, so that they agree with the sets. A slot
 * counts as done from its first set on, even when it is short of its target.
 */
function summaryOf(...slots: Parameters<typeof sampleSlot>[0][]) {
  const exercises = slots.map((slot, at) => sampleSlot({ id: `slot ${at}`, slotIndex: at + 1, ...slot }));
  const done = exercises.filter((slot) => slot.sets.length > 0).length;
  const session = sampleWorkout({
    exercises,
    plannedExercises: slots.length,
    completedExercises: done,
    workingSetCount: exercises.flatMap((slot) => slot.sets).length,
  });
  return buildSessionSummaryView(buildSessionScreenView(session, null), {
    elapsedSeconds: 1800,
    volumeKg: 234.5,
    finishedOn: '2026-03-01',
    cardio: null,
  });
}

// Two sets short: both exercises have been trained, yet 4 - 2 leaves 2, so the workout isn't
// complete. A set left out is owed no longer: the workout is complete, but the line doesn't claim
// that nothing was skipped. An open number of sets can't be judged, hence neither complete nor a
// third part.
test.each([
  ['all done', [{ targetSets: 3, sets: sets(3) }], true, 'תרגיל אחד · 3 סטים · בלי דילוגים'],
  [
    'two sets short',
    [
      { targetSets: 3, sets: sets(3) },
      { targetSets: 4, sets: sets(2) },
    ],
    false,
    '2 תרגילים · 5 סטים · שני סטים נשארו לפעם הבאה',
  ],
  ['a set left out', [{ targetSets: 3, skippedSets: 1, sets: sets(2) }], true, 'תרגיל אחד · שני סטים'],
  ['an open number of sets', [{ targetSets: null, sets: sets(2) }], false, 'תרגיל אחד · שני סטים'],
])('a workout with %s sums up', (_, slots, complete, meta) => {
  const summary = summaryOf(...slots);
  expect(summary.complete).toBe(complete);
  expect(summaryMeta(summary)).toBe(meta);
  expect(summaryStat(summary).value).toBe('235');
});

test('the duration ends with the last set, and is never negative', () => {
  const withSetAt = (loggedAt: string) =>
    loggedDurationSeconds(sampleWorkout({ exercises: [sampleSlot({ sets: [sampleSet({ loggedAt })] })] }));
  // 16:00 to 16:30 makes 1800; the 0.4 seconds don't show. A set logged before the start gives 0
  // instead of -3600.
  expect(withSetAt('2026-03-01T16:30:00.400Z')).toBe(1800);
  expect(withSetAt('2026-03-01T15:00:00.000Z')).toBe(0);
  expect(loggedDurationSeconds(sampleWorkout())).toBeNull();
});

test('a workout that was left in the evening and taken up again at noon lasted as long as one trained', () => {
  const setAt = (loggedAt: string) => sampleSet({ id: loggedAt, loggedAt });
  const evening = setAt('2026-03-01T16:10:00.000Z');
  const withSets = (sets: ReturnType<typeof sampleSet>[], lastActivityAt: string) =>
    sampleWorkout({ lastActivityAt, exercises: [sampleSlot({ sets })] });
  const takenUp = withSets([evening], '2026-03-02T10:00:00.000Z');
  expect(workoutClock(takenUp).stoppedAt).toBe(600);
  const goesOn = withSets(
    [evening, setAt('2026-03-02T10:05:00.000Z'), setAt('2026-03-02T10:09:00.000Z')],
    '2026-03-02T10:09:00.000Z',
  );
  // 600 seconds up to the evening's set and 240 from 10:05 to 10:09; the night isn't counted. The
  // clock's start moves to 09:55, ten minutes before the first set of the day, so that it goes on
  // from 600.
  expect(loggedDurationSeconds(goesOn)).toBe(840);
  expect(workoutClock(goesOn)).toEqual({ startedAt: '2026-03-02T09:55:00.000Z', stoppedAt: null });
  // A long run is logged when it is over.
  const run = sampleSet({ durationSeconds: 9000, loggedAt: '2026-03-01T18:35:00.000Z' });
  // The run fills 16:05 to 18:35, so the long gap before its set was trained and counts: 300 +
  // 9000.
  expect(loggedDurationSeconds(withSets([run], run.loggedAt))).toBe(9300);
});

test('cardio counts in minutes and segments', () => {
  const exercises = [
    sampleSlot({ targetHoldSeconds: 300, targetSets: 2, sets: sets(1, { durationSeconds: 650 }) }),
    sampleSlot({ targetHoldSeconds: 600, targetSets: null }),
  ];
  const session = sampleWorkout({ kind: 'cardio', exercises });
  // 650 seconds are 10.8 minutes, rounded to 11. Planned are 2 × 300 + 600 = 1200 seconds, as an
  // open number of sets counts once.
  expect(cardioTally(session)).toEqual({ doneMinutes: 11, plannedMinutes: 20, segmentsDone: 1, segments: 2 });
  expect(cardioTally(sampleWorkout())).toBeNull();
});
