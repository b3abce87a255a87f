/*
 * Checks what a day has left, with and without another dish, and the order of the reasons for a
 * dish.
 */
import { sampleLedger } from '@/testing/sampleMeals';
import { reasonsLine, remainingOf } from './mealIdeas';

test('what is left of a day is known only as far as the day is', () => {
  const day = sampleLedger();
  expect(remainingOf(day)).toEqual({ kcal: 1852, proteinG: 104 });
  expect(remainingOf({ ...day, targets: null })).toEqual({ kcal: null, proteinG: null });
  // More energy than the target leaves 0, never less, and an unknown sum of protein stays null
  // without hiding the energy.
  const partly = { kcal: 3000, proteinG: null, carbsG: 0, fatG: 0, fiberG: 0 };
  expect(remainingOf({ ...day, completeTotals: partly })).toEqual({ kcal: 0, proteinG: null });
  // What was eaten and what is left make the target, as they are shown.
  const half = { ...partly, kcal: day.targets ? day.targets.kcal - 748.5 : 0 };
  // With a whole target, eating 748.5 less than it rounds up to 748 less, so 748 is left; rounding
  // the difference itself would give 749.
  expect(remainingOf({ ...day, completeTotals: half }).kcal).toBe(748);
});

test('what a dish would leave is what the day has left once it was eaten', () => {
  const day = sampleLedger();
  const leaves = (eaten: number, proteinG: number) => {
    const completeTotals = { kcal: 0, proteinG: eaten, carbsG: 0, fatG: 0, fiberG: 0 };
    return remainingOf({ ...day, completeTotals }, { kcal: 0, proteinG }).proteinG;
  };
  const target = day.targets?.proteinG ?? 0;
  // 29.6 short and 20.4 more is 9.2 short, which is 9 either way; 42 on top of 30 short overshoots
  // and gives 0.
  expect([leaves(target - 29.6, 20.4), leaves(target - 9.2, 0), leaves(target - 30, 42)]).toEqual([9, 9, 0]);
});

test('what the trainee usually eats is the first reason', () => {
  const reasons = ['HIGH_PROTEIN', 'MATCHES_YOUR_STYLE', 'HIGH_FIBER'] as const;
  // The style moves to the front, the others keep their order, and the cut to two comes after the
  // sorting, so fiber drops out.
  expect(reasonsLine(reasons, 2)).toBe('בסגנון שלך · עשיר בחלבון');
  expect(reasonsLine([])).toBeNull();
});
