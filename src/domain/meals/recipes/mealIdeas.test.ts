import { sampleLedger } from '@/testing/sampleMeals';
import { proteinAfter, reasonsLine, remainingOf } from './mealIdeas';

test('what is left of a day is known only as far as the day is', () => {
  const day = sampleLedger();
  expect(remainingOf(day)).toEqual({ kcal: 1852, proteinG: 104 });
  expect(remainingOf({ ...day, targets: null })).toEqual({ kcal: null, proteinG: null });
  const partly = { kcal: 3000, proteinG: null, carbsG: 0, fatG: 0, fiberG: 0 };
  expect(remainingOf({ ...day, completeTotals: partly })).toEqual({ kcal: 0, proteinG: null });
  // What was eaten and what is left make the target, as they are shown.
  const half = { ...partly, kcal: day.targets ? day.targets.kcal - 748.5 : 0 };
  expect(remainingOf({ ...day, completeTotals: half }).kcal).toBe(748);
  expect([proteinAfter(30, 12.4), proteinAfter(30, 42), proteinAfter(null, 5)]).toEqual([18, 0, null]);
});

test('what the trainee usually eats is the first reason', () => {
  const reasons = ['HIGH_PROTEIN', 'MATCHES_YOUR_STYLE', 'HIGH_FIBER'] as const;
  expect(reasonsLine(reasons, 2)).toBe('בסגנון שלך · עשיר בחלבון');
  expect(reasonsLine([])).toBeNull();
});
