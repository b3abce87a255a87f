/*
 * Answers the daily nutrition request: the meals of one date, their summed nutrients, and the
 * targets and step goal drawn from the trainee's answers. The handler picks the date, and
 * mealsOfDay and totalsOfDay both filter by that same string, so the list and the sums agree.
 */
import { stepsTargetForActivity } from '@/contracts/health/steps';
import type { MacroTotals } from '@/contracts/shared/common';
import { nutritionTargets } from '../coaching/nutritionTargets';
import { todayOf } from '../days';
import { signedIn } from '../procedures';
import type { Trainee } from '../trainee';

export const mealsOfDay = ({ meals }: Trainee, localDate: string) =>
  meals.filter((one) => one.localDate === localDate).map(({ meal }) => meal);

/** A nutrient that a meal doesn't tell adds nothing. */
export function totalsOfDay(trainee: Trainee, localDate: string): MacroTotals {
  const meals = mealsOfDay(trainee, localDate);
  // Meals of 20 g, null and 10 g of protein give 30, so the sum alone doesn't show that a part of
  // it is unknown.
  const total = (nutrient: keyof MacroTotals) =>
    meals.reduce((sum, { totals }) => sum + (totals[nutrient] ?? 0), 0);
  return {
    kcal: total('kcal'),
    proteinG: total('proteinG'),
    carbsG: total('carbsG'),
    fatG: total('fatG'),
    fiberG: total('fiberG'),
  };
}

export const nutrition = {
  daily: signedIn.nutrition.daily.handler(({ input, context: { trainee } }) => {
    const today = todayOf(trainee);
    // Without a date in the request, the trainee's own today is used.
    const localDate = input.localDate ?? today;
    const meals = mealsOfDay(trainee, localDate);
    const { answers, account } = trainee;
    return {
      coachingEligible: true,
      availability: meals.length ? ('available' as const) : ('empty' as const),
      localDate,
      isToday: localDate === today,
      targets: nutritionTargets(answers, account.sex),
      totals: totalsOfDay(trainee, localDate),
      meals,
      mealsTarget: answers.n01?.mealsPerDay ?? null,
      steps: { reported: null, goal: stepsTargetForActivity(answers.b03?.activityLevel) },
    };
  }),
};
