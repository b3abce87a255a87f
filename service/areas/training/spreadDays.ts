import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { inWeekOrder } from '../../days';

type Days = readonly TraineeWeekday[];

/**
 * So many of the days a trainee likes, from Sunday on, with days of rest between them. Days that may go either way are
 * taken from the `preferred`. Where too few are liked, others join them.
 */
export function spreadDays(liked: Days, count: number, preferred: Days = []): TraineeWeekday[] {
  const days = inWeekOrder(liked);
  if (days.length === 0) return [];
  const areTooFew = days.length < count;
  const cost = (chosen: Days) => {
    const gaps = gapsBetween(chosen);
    return [
      gaps.filter((gap) => gap === 1).length,
      chosen.filter((day) => !preferred.includes(day)).length,
      gaps.reduce((sum, gap) => sum + gap ** 2, 0),
    ];
  };
  const byCost = (one: Days, other: Days) => {
    const costs = cost(other);
    return cost(one).reduce((found, value, place) => found || value - (costs[place] ?? 0), 0);
  };
  return (
    choices(areTooFew ? WEEKDAYS : days, Math.min(count, WEEKDAYS.length))
      .filter((chosen) => !areTooFew || days.every((day) => chosen.includes(day)))
      .toSorted(byCost)[0] ?? []
  );
}

const choices = (days: Days, count: number): TraineeWeekday[][] =>
  count === 0
    ? [[]]
    : days.flatMap((day, place) =>
        choices(days.slice(place + 1), count - 1).map((others) => [day, ...others]),
      );

/** From each day to the next, the last one's reaching into the next week. */
const gapsBetween = (days: Days): number[] =>
  days.map((day, place) => {
    const next = days[place + 1] ?? days[0] ?? day;
    return (WEEKDAYS.indexOf(next) - WEEKDAYS.indexOf(day) + 7) % 7 || 7;
  });
