/*
 * Checks that `workoutSessionSchema` leaves a full sample unchanged and supplies defaults for
 * absent fields.
 */
import { sampleProgram, sampleTraining } from '@/testing/sampleTraining';
import { workoutSessionSchema } from './records';

test('a day of training is read whole', () => {
  const training = sampleTraining();
  expect(workoutSessionSchema.parse(training)).toEqual(training);
});

test('what an older service leaves out is filled in', () => {
  // Taking `source` and `advisories` out here, and `durationSeconds` from the set, leaves only the
  // schema's defaults to bring them back.
  const { source, advisories, ...program } = sampleProgram();
  const set = {
    id: 'set',
    exerciseName: 'סקוואט',
    completedAt: '2026-03-01T16:05:00.000Z',
    reps: 8,
    loadKg: 60,
  };
  const { program: read, completedSets } = workoutSessionSchema.parse({
    ...sampleTraining(),
    program,
    completedSets: [set],
  });

  expect(read).toMatchObject({ source: 'onboarding', advisories: [] });
  expect(completedSets).toEqual([{ ...set, durationSeconds: null }]);
});
