/*
 * Gives a trainee a past: the account and the plan are dated back, then the days up to yesterday
 * get workouts, meals and weighings. The dating comes first, because `trainOn` looks up what is
 * planned for each day. A break is made by taking workouts out again, so it has to follow the
 * history.
 */
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { firstExperienceOf } from '../areas/intake/intakeSteps';
import { calendarTodayOf, daysBetween, daysUpTo, todayOf } from '../days';
import type { Trainee } from '../trainee';
import { weighOn } from './body';
import { addMealsOfDays, momentOf } from './meals';
import { trainOn } from './workouts';

/** The weeks in which loads grow: the last ones. */
const GROWING_WEEKS = 4;

/** Weeks in which the trainee kept to the programme, up to yesterday. */
function keepTo(trainee: Trainee, weeks: number, lostPerDayKg: number): void {
  const today = todayOf(trainee);
  const days = daysUpTo(shiftDayKey(today, -1), 7 * weeks);
  // Of 25 weeks 21 are steady, so weeks 0 to 21 pass growth 0 and the last three pass 1, 2 and 3.
  // Three weeks pass 0, 1 and 2.
  const steadyWeeks = Math.max(0, weeks - GROWING_WEEKS);
  const [first = today] = days;
  trainee.account.createdAt = momentOf(trainee, first, 8);
  trainee.account.kycAnsweredAt = trainee.account.createdAt;
  firstExperienceOf(trainee).enteredAt = trainee.account.createdAt;
  const { plan } = trainee.training;
  if (plan) {
    plan.builtOn = first;
    plan.days = plan.days.map(({ weekday }) => ({ weekday, since: first }));
  }
  days.forEach((day, place) => {
    trainOn(trainee, day, Math.max(0, Math.floor(place / 7) - steadyWeeks));
  });
  addMealsOfDays(trainee, days);
  const weightKg = trainee.answers.b03?.weightKg ?? 70;
  for (const day of days.filter((_, place) => place % 4 === 0)) {
    // At 0.1 kg a day, the weighing of 21 days ago lies 2.1 kg above the answered weight.
    weighOn(trainee, day, weightKg + lostPerDayKg * daysBetween(day, today));
  }
}

export const addHistory = (trainee: Trainee) => keepTo(trainee, 3, 0.1);
export const addHalfYear = (trainee: Trainee) => keepTo(trainee, 25, 0.05);

/** Nothing was trained in the last days. */
const forgetWorkouts = (trainee: Trainee, days: number): void => {
  // Today counts too: with 6, today and the six days before it lose their workouts.
  const since = shiftDayKey(calendarTodayOf(trainee), -days);
  trainee.workouts = trainee.workouts.filter(({ localDate }) => localDate < since);
};

export const missWeek = (trainee: Trainee) => forgetWorkouts(trainee, 6);
export const takeBreak = (trainee: Trainee) => forgetWorkouts(trainee, 15);
