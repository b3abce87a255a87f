/*
 * Checks how sets of goals resolve to a combination, how engine goals map to and from such sets,
 * and how the body-mass index treats unusable input.
 */
import {
  applyEngineGoalToSet,
  bmiFrom,
  combinationForEngineGoal,
  EMPTY_GOAL_SET,
  type GoalContext,
  goalSetFromGoals,
  goalSetMembers,
  resolveGoalSet,
  type TraineeGoal,
} from './goals';

/**
 * Gives no ground for a supported recomposition: the index is just under 27 and the history is
 * neither new nor returning. Each row below therefore shows the effect of the facts it overrides.
 */
const experienced: GoalContext = { trainingLevel: 'advanced', trainingBackground: 'regular', bmi: 26.9 };

// The columns are the case, the goals, the overridden facts, then the expected kind, deficit
// ceiling and training emphasis.
test.each<[string, TraineeGoal[], Partial<GoalContext>, string, number | null, string]>([
  ['a heavy body', ['fat_loss', 'strength'], { bmi: 27 }, 'recomposition_supported', 0.18, 'strength_led'],
  ['neither heavy nor new', ['fat_loss', 'strength'], {}, 'recomposition_limited', null, 'strength_led'],
  [
    'a return to training',
    ['fat_loss', 'strength'],
    { trainingBackground: 'returning' },
    'recomposition_supported',
    0.18,
    'strength_led',
  ],
  [
    'an unknown level',
    ['fat_loss', 'strength'],
    { trainingLevel: null },
    'recomposition_supported',
    0.18,
    'strength_led',
  ],
  [
    'an unknown body and background',
    ['fat_loss', 'strength'],
    { bmi: null, trainingBackground: null },
    'recomposition_limited',
    null,
    'strength_led',
  ],
  ['losing fat', ['fat_loss'], {}, 'fat_loss', null, 'balanced'],
  ['losing fat and getting fit', ['fat_loss', 'fitness'], {}, 'fat_loss', null, 'conditioning_led'],
  ['getting strong', ['strength', 'energy'], {}, 'strength', null, 'strength_led'],
  ['energy alone', ['energy'], {}, 'general', null, 'conditioning_led'],
  ['no goal', [], {}, 'none_selected', null, 'conditioning_led'],
])('%s', (_, goals, context, kind, deficitCeiling, trainingEmphasis) => {
  expect(resolveGoalSet(goalSetFromGoals(goals), { ...experienced, ...context })).toMatchObject({
    kind,
    deficitCeiling,
    trainingEmphasis,
    tensions: [],
  });
});

test('energy caps a plain cut only', () => {
  expect(resolveGoalSet(goalSetFromGoals(['fat_loss', 'energy']), experienced)).toMatchObject({
    kind: 'fat_loss',
    deficitCeiling: 0.18,
    tensions: ['energy_caps_the_cut'],
  });
  // Neither outcome gets the tension. With an index of 30 the combination already has a ceiling of
  // 0.18, and with 26.9 its direction is "maintain", so there is no deficit to cap.
  const recomposition = goalSetFromGoals(['fat_loss', 'strength', 'energy']);
  expect(resolveGoalSet(recomposition, { ...experienced, bmi: 30 }).tensions).toEqual([]);
  expect(resolveGoalSet(recomposition, experienced).tensions).toEqual([]);
});

test('an engine goal stands for a combination and replaces the goals it speaks of', () => {
  expect(combinationForEngineGoal('fat_loss').trainingEmphasis).toBe('balanced');
  expect(combinationForEngineGoal('gain').kind).toBe('strength');
  expect(combinationForEngineGoal('maintain').kind).toBe('general');
  // The repeated goal and the mixed order are lost in the set; members come back in the order of
  // TRAINEE_GOALS.
  const goals = goalSetFromGoals(['fitness', 'fat_loss', 'fat_loss', 'strength']);
  expect(goalSetMembers(goals)).toEqual(['fat_loss', 'strength', 'fitness']);
  // "maintain" clears both fat loss and strength and leaves fitness as it was.
  expect(goalSetMembers(applyEngineGoalToSet(goals, 'maintain'))).toEqual(['fitness']);
  expect(goalSetMembers(applyEngineGoalToSet(EMPTY_GOAL_SET, 'gain'))).toEqual(['strength']);
});

// 80 kg at 200 cm is 80 / 2² = 20. A weight of zero gives 0, but a height of zero gives null
// because it would be a divisor.
test.each([
  [80, 200, 20],
  [0, 180, 0],
  [80, 0, null],
  [null, 180, null],
  [Number.NaN, 180, null],
])('the body-mass index of %s kg at %s cm', (weightKg, heightCm, bmi) => {
  expect(bmiFrom(weightKg, heightCm)).toBe(bmi);
});
