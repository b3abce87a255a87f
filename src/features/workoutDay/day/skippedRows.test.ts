/*
 * Checks which plan rows are marked as skipped when the workout is read through its screen view.
 * The sample sessions go through buildSessionScreenView first, so the results also rest on how
 * names, swaps, skips and additions come out of it.
 */
import { sampleExercise, sampleProgramSession } from '@/contracts/training/sampleTraining';
import { buildWorkoutPlan } from '@/domain/program/workoutPlan';
import { buildSessionScreenView } from '@/domain/workout/view/screenView';
import { sampleSession } from '@/testing/sampleTrack';
import { skippedRowIds } from './skippedRows';

const planOf = (...names: string[]) =>
  buildWorkoutPlan(sampleProgramSession({ exercises: names.map((name) => sampleExercise({ name })) }));
/**
 * For slots that need no further change; the other views are built from altered exercises.
 */
const viewOf = (...exercises: Parameters<typeof sampleSession>[0]) =>
  buildSessionScreenView(sampleSession(exercises), null);

test('a skipped exercise marks its own line, also among lines of one name', () => {
  const session = sampleSession([{}, {}, { skipped: true }]);
  const names = ['a', 'b', 'a'];
  const exercises = session.exercises.map((slot, at) => ({ ...slot, performedName: names[at] ?? '' }));
  // No slot is swapped, so the performed names are matched. The first a has used up row 1 before
  // the skipped one looks for its own.
  const view = buildSessionScreenView({ ...session, exercises }, null);
  expect([...skippedRowIds(planOf('a', 'b', 'a'), view)]).toEqual(['3-working-a']);
});

test('an exercise that was swapped is known by its planned name, and an added one marks nothing', () => {
  const session = sampleSession([{ skipped: true }]);
  const exercises = session.exercises.map((slot) => ({
    ...slot,
    performedName: 'x',
    swappedAt: slot.skippedAt,
  }));
  const view = buildSessionScreenView({ ...session, exercises }, null);
  expect([...skippedRowIds(planOf('a'), view)]).toEqual(['1-working-a']);
  expect(skippedRowIds(planOf('a'), viewOf({ skipped: true, userAdded: true })).size).toBe(0);
  // Without a view there is no workout to compare with, so nothing is marked.
  expect(skippedRowIds(planOf('a'), null).size).toBe(0);
});
