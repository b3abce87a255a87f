import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { calendarTodayOf, daysBetween, daysUpTo, todayOf } from '../days';
import type { Trainee } from '../trainee';
import { addMealsOfDays, momentOf } from './meals';
import { trainOn } from './workouts';

const DAYS = 21;

/** Three weeks in which the trainee kept to the programme, up to yesterday. */
export function addHistory(trainee: Trainee): void {
  const today = todayOf(trainee);
  const days = daysUpTo(shiftDayKey(today, -1), DAYS);
  const [first = today] = days;
  trainee.account.createdAt = momentOf(trainee, first, 8);
  trainee.account.kycAnsweredAt = trainee.account.createdAt;
  if (trainee.training.plan) trainee.training.plan.builtOn = first;
  days.forEach((day, place) => {
    trainOn(trainee, day, Math.floor(place / 7));
  });
  addMealsOfDays(trainee, days);
  const weightKg = trainee.answers.b03?.weightKg ?? 70;
  trainee.weighIns = days
    .filter((_, place) => place % 4 === 0)
    .map((localDate) => ({
      localDate,
      valueKg: Math.round(10 * weightKg + daysBetween(localDate, today)) / 10,
    }));
}

/** Nothing was trained in the last days. */
const forgetWorkouts = (trainee: Trainee, days: number): void => {
  const since = shiftDayKey(calendarTodayOf(trainee), -days);
  trainee.workouts = trainee.workouts.filter(({ localDate }) => localDate < since);
};

export const missWeek = (trainee: Trainee) => forgetWorkouts(trainee, 6);
export const takeBreak = (trainee: Trainee) => forgetWorkouts(trainee, 15);
