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
