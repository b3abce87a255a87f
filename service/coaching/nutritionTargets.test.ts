import { goalSetFromGoals, type TraineeGoal } from '@/contracts/intake/goals';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { nutritionTargets } from './nutritionTargets';

const answers: TraineeKycAnswers = {
  b01: { goals: { fat_loss: true, strength: false, fitness: false, energy: false } },
  b03: { weightKg: 80, heightCm: 175, age: 35, activityLevel: 'moderate' },
};
const kcalFor = (targetWeightKg: number, pace: 'gentle' | 'controlled_aggressive' | null = null) =>
  nutritionTargets({ ...answers, b04: { targetWeightKg, pace } }, 'm')?.kcal ?? 0;

test('the energy follows the weight that the trainee is after, and the pace', () => {
  expect(kcalFor(80)).toBeGreaterThan(2400);
  expect(kcalFor(80)).toBeLessThan(2700);
  expect(kcalFor(84)).toBeGreaterThan(kcalFor(80));
  expect(kcalFor(75, 'gentle')).toBeLessThan(kcalFor(80));
  expect(kcalFor(75, 'controlled_aggressive')).toBeLessThan(kcalFor(75, 'gentle'));
});

const goalsOf = (...goals: TraineeGoal[]): TraineeKycAnswers['b01'] => ({ goals: goalSetFromGoals(goals) });
const kcalAt = (b01: TraineeKycAnswers['b01'], weightKg: number, targetWeightKg: number) => {
  const t01: TraineeKycAnswers['t01'] = {
    trainingLevel: 'advanced',
    trainingBackground: 'regular',
    sessionLength: '45',
    equipment: [],
  };
  const b03 = { weightKg, heightCm: 175, age: 35, activityLevel: 'moderate' } as const;
  const b04 = { targetWeightKg, pace: 'controlled_aggressive' } as const;
  return nutritionTargets({ b01, b03, b04, t01 }, 'm')?.kcal ?? 0;
};

test.each([[goalsOf('fat_loss')], [goalsOf('strength')], [goalsOf('fat_loss', 'strength')]])(
  'with %j a hundred grams on the scales hardly change the day',
  (goals) => {
    const weights = Array.from({ length: 600 }, (_, place) => 45 + place / 10);
    const steps = weights.map((kg) => Math.abs(kcalAt(goals, kg + 0.1, 75) - kcalAt(goals, kg, 75)));
    expect(Math.max(...steps)).toBeLessThanOrEqual(40);
  },
);

test('who wants to keep their weight eats what they spend, and nobody too light eats less', () => {
  expect(kcalAt(goalsOf('fitness'), 80, 74)).toBe(kcalAt(goalsOf('fat_loss'), 80, 80));
  expect(kcalAt(goalsOf('fat_loss'), 50, 45)).toBeGreaterThan(kcalAt(goalsOf('fat_loss'), 57, 57));
});

test('the nutrients add up to the energy', () => {
  const targets = nutritionTargets({ ...answers, b04: { targetWeightKg: 75, pace: 'standard' } }, 'm');
  const { kcal = 0, proteinG = 0, carbsG = 0, fatG = 0 } = targets ?? {};
  expect(Math.abs(proteinG * 4 + carbsG * 4 + fatG * 9 - kcal)).toBeLessThan(10);
});

test('a small body is never starved', () => {
  const b03 = { weightKg: 45, heightCm: 150, age: 70, activityLevel: 'sedentary' } as const;
  const b04 = { targetWeightKg: 42, pace: 'controlled_aggressive' } as const;
  expect(nutritionTargets({ ...answers, b03, b04 }, 'f')?.kcal).toBe(1200);
});

test('there are none before the target weight is told', () => {
  expect(nutritionTargets(answers, 'm')).toBeNull();
});
