/*
 * Checks which pages are asked again for gaps in the saved answers. Cases lay their changes over a
 * complete set that asks for nothing, so the expected pages come from those changes alone.
 */
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { missingDetailSteps } from './missingSteps';
import { STEP } from './steps';

const complete: TraineeKycAnswers = {
  b01: { goals: { fat_loss: true, strength: false, fitness: false, energy: false } },
  b03: { weightKg: 70, heightCm: 165, age: 30, activityLevel: 'moderate' },
  b04: { targetWeightKg: 65, pace: 'standard' },
  b05: { safety: 'none' },
  t01: { equipment: ['gym'], trainingLevel: 'beginner', trainingBackground: 'none', sessionLength: '45' },
  t02: { sessionsPerWeek: 3, preferredDays: ['sun', 'tue', 'thu'] },
  n01: { mealsPerDay: 3, removedFoods: [], customFoods: [], exclusions: [], customExclusions: [] },
};
const noGoals = { fat_loss: false, strength: false, fitness: false, energy: false };

// An explicit undefined overwrites the stored answer in the spread. Pages come in the order of the
// interview, whatever the order of the changes. A height of 60 is below the least plausible 100,
// so without a target weight the body is asked for again as well; with one stored, it would not
// be.
test.each<[string, Partial<TraineeKycAnswers>, string[]]>([
  ['nothing is missing', {}, []],
  ['a goal set without a goal', { b01: { goals: noGoals } }, [STEP.goals]],
  ['an injury that was never explained', { b05: { safety: 'injury' } }, [STEP.safety]],
  ['a medical condition needs no details', { b05: { safety: 'medical' } }, []],
  [
    'answers that were never stored',
    { n01: undefined, t01: undefined, b01: undefined },
    [STEP.goals, STEP.training, STEP.nutrition],
  ],
  [
    'a target weight, for a height that has none',
    { b03: { weightKg: 70, heightCm: 60, age: 30, activityLevel: 'moderate' }, b04: undefined },
    [STEP.body, STEP.targetWeight],
  ],
])('%s', (_, changes, steps) => {
  expect(missingDetailSteps({ ...complete, ...changes })).toEqual(steps);
});
