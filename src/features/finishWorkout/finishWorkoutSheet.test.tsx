/*
 * Checks the line of numbers in the sheet that asks before a workout is finished, above all that a
 * set whose clock still runs is counted. The workouts are samples passed in as props, while the
 * clock is shared state outside of the component. Each test that starts a clock therefore also
 * takes it away at its end.
 */
import { act, render, screen } from '@testing-library/react-native';
import { openRowKey } from '@/domain/workout/sets/rowKeys';
import { withTotals } from '@/domain/workout/sets/setList';
import { putClock } from '@/domain/workout/timed/setClock';
import { newTimer, toggled } from '@/domain/workout/timed/setTimer';
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { openApp, traineeWith } from '@/testing/trainee';
import { FinishWorkoutSheet } from './finishWorkoutSheet';
import { sessionTrack } from './lineup';

test('a run that is under way counts when the question comes', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  // A hold of 1800 seconds makes the 30 planned minutes, and without sets nothing is done yet.
  const run = sampleSlot({ id: 'run', targetSets: 1, targetReps: null, targetHoldSeconds: 1800, sets: [] });
  const session = sampleWorkout({ kind: 'cardio', exercises: [run] });
  // Only the open state differs between the renders, so a changed text can't come from other
  // props.
  const sheet = (open: boolean) => (
    <FinishWorkoutSheet
      open={open}
      sessionTitle={null}
      session={session}
      track={sessionTrack(session, undefined)}
      onConfirm={() => {}}
      onCancel={() => {}}
    />
  );
  const { rerender } = await render(sheet(true), { wrapper });
  expect(screen.getByText(/^0 מתוך 30/)).toBeOnTheScreen();
  await rerender(sheet(false));
  // Started 600,000 ms ago, which is 10 minutes. The row key has to name the set that is still
  // open, here the first working one, for the run to be found.
  const begun = toggled(newTimer(openRowKey('run', 'working', 1), 1800), Date.now() - 600_000);
  await act(() => putClock(begun, false));
  // Closing and opening again is what makes the sheet look at the clock anew.
  await rerender(sheet(true));
  expect(screen.getByText(/^10 מתוך 30/)).toBeOnTheScreen();
  // A clock left behind would still be running in the tests that follow.
  await act(() => putClock(null, false));
});

test('exercises count as in the summary: each that was begun', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  // Each slot plans two sets, of which the given number is done.
  const slotWith = (id: string, slotIndex: number, done: number) =>
    sampleSlot({
      id,
      slotIndex,
      targetSets: 2,
      sets: Array.from({ length: done }, (_, at) => sampleSet({ id: `${id}-${at}`, setIndex: at + 1 })),
    });
  // One finished, one begun and one untouched exercise: two of the three count.
  const exercises = [slotWith('whole', 1, 2), slotWith('begun', 2, 1), slotWith('left', 3, 0)];
  const session = withTotals(sampleWorkout({ exercises, plannedExercises: 3 }));
  await render(
    <FinishWorkoutSheet
      open
      sessionTitle={null}
      session={session}
      track={sessionTrack(session, undefined)}
      onConfirm={() => {}}
      onCancel={() => {}}
    />,
    { wrapper },
  );
  expect(screen.getByText(/^2 מתוך 3 תרגילים/)).toBeOnTheScreen();
});

test('a walk that goes on counts among the sets, as it will in the summary', async () => {
  const { wrapper } = await openApp(traineeWith('joined'));
  // One exercise with its only set logged, and a walk of 15 minutes without any, so the stored
  // totals alone would give one set.
  const lifted = sampleSlot({ id: 'lifted', slotIndex: 1, targetSets: 1, sets: [sampleSet({})] });
  const walk = sampleSlot({ id: 'walk', slotIndex: 2, targetSets: 1, targetHoldSeconds: 900, sets: [] });
  const session = withTotals(sampleWorkout({ exercises: [lifted, walk], plannedExercises: 2 }));
  // The walk has been going for 300 of its 900 seconds. It counts as a begun exercise and as a
  // second set.
  await act(() =>
    putClock(toggled(newTimer(openRowKey('walk', 'working', 1), 900), Date.now() - 300_000), false),
  );
  await render(
    <FinishWorkoutSheet
      open
      sessionTitle={null}
      session={session}
      track={sessionTrack(session, undefined)}
      onConfirm={() => {}}
      onCancel={() => {}}
    />,
    { wrapper },
  );
  // The two sets may be written with a digit or in words. The alternation splits the whole
  // pattern, hence each half repeats its beginning.
  expect(screen.getByText(/^2 מתוך 2 תרגילים.*2 סטים|^2 מתוך 2 תרגילים.*שני סטים/)).toBeOnTheScreen();
  await act(() => putClock(null, false));
});
