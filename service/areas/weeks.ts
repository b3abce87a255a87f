import { calendarDayOf, calendarTodayOf, daysBetween, daysUpTo, weekStartOf } from '../days';
import type { Trainee } from '../trainee';
import { workoutsOfWeek } from './training/trainingWeek';

export type Week = { startDate: string; sessions: number; met: boolean; isCurrent: boolean };

/** How many sessions a week was to have: another programme changes none that has gone by. */
export function targetOf({ training: { plan, targets } }: Trainee, weekStart: string): number {
  const target = targets.findLast(({ since }) => since <= weekStart) ?? targets[0];
  return target?.sessions ?? plan?.program.sessionsPerWeek ?? 0;
}

/** The weeks since the trainee joined, oldest first. */
export function weeksOf(trainee: Trainee): Week[] {
  if (!trainee.training.plan) return [];
  const current = weekStartOf(calendarTodayOf(trainee));
  const joined = calendarDayOf(trainee, new Date(trainee.account.createdAt));
  const count = daysBetween(weekStartOf(joined), current) / 7 + 1;
  return daysUpTo(current, 7 * count)
    .filter((day) => weekStartOf(day) === day)
    .map((startDate) => {
      const sessions = workoutsOfWeek(trainee, startDate).length;
      const met = sessions >= targetOf(trainee, startDate);
      return { startDate, sessions, met, isCurrent: startDate === current };
    });
}

/** Runs of weeks that met their target; a current week that hasn't yet breaks none. */
export function runsOf(weeks: Week[]): Week[][] {
  const runs: Week[][] = [[]];
  for (const week of weeks) {
    if (week.met) runs.at(-1)?.push(week);
    else if (!week.isCurrent) runs.push([]);
  }
  return runs;
}
