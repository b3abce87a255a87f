/*
 * Checks the progress schema on a sample and then the inputs of the contract's procedures, at and
 * beyond their bounds.
 */
import { sampleProgress } from '@/testing/sampleJourney';
import { progressSchema, traineeProgressContract } from './progress';

test('progress is read whole, with and without the sets of the week', () => {
  const progress = sampleProgress();
  const { weeklyMuscleSets, ...withoutSets } = progress;
  expect(progressSchema.parse(progress)).toEqual(progress);
  expect(progressSchema.parse(withoutSets)).toEqual(withoutSets);
});

// The key " weight " has 8 characters but only 6 once trimmed, so it misses the minimum of 8.
test.each<[keyof typeof traineeProgressContract, unknown, boolean]>([
  ['summary', { rangeDays: 90 }, true],
  ['summary', { rangeDays: 14 }, false],
  ['logWeight', { valueKg: 72.35, commandKey: 'weight-1' }, true],
  ['logWeight', { valueKg: 19.9, commandKey: 'weight-1' }, false],
  ['logWeight', { valueKg: 72.35, commandKey: ' weight ' }, false],
  ['recordMeasurement', { site: 'calf', valueCm: 38, commandKey: 'calf-2026' }, false],
  ['setStepsGoal', { steps: null }, true],
  ['setStepsGoal', { steps: 30_001 }, false],
])('%s takes %j: %s', async (procedure, input, taken) => {
  // The schema is taken from the contract, so a procedure wired to the wrong input would fail here
  // too. A validation result holds either a value or issues.
  const schema = traineeProgressContract[procedure]['~orpc'].inputSchema;
  expect(await schema?.['~standard'].validate(input)).toHaveProperty(taken ? 'value' : 'issues');
});
