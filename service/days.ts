import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { logicalDay, shiftDayKey } from '@/contracts/shared/logicalDay';
import { clock } from './clock';
import type { Trainee } from './trainee';

const placeInWeek = (dayKey: string) => new Date(dayKey).getUTCDay();

export const zoneOf = ({ account }: Pick<Trainee, 'account'>) => ({
  timeZone: account.timezone,
  dayStartHour: account.dayStartHour,
});

/** The trainee's own day of a moment; it may begin after midnight. */
export const dayOf = (trainee: Pick<Trainee, 'account'>, moment: Date) =>
  logicalDay(moment, zoneOf(trainee)).dayKey;

export const todayOf = (trainee: Pick<Trainee, 'account'>) => dayOf(trainee, clock.now());

export const weekdayOf = (dayKey: string): TraineeWeekday => WEEKDAYS[placeInWeek(dayKey)] ?? 'sun';

export const inWeekOrder = (days: readonly TraineeWeekday[]) => WEEKDAYS.filter((day) => days.includes(day));

/** Weeks start on Sunday. */
export const weekStartOf = (dayKey: string) => shiftDayKey(dayKey, -placeInWeek(dayKey));

export const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / 86_400_000;

/** So many days, the last one included, oldest first. */
export const daysUpTo = (last: string, count: number) =>
  Array.from({ length: count }, (_, place) => shiftDayKey(last, place + 1 - count));

/** Training goes by the calendar, whenever the trainee's own day begins. */
export const calendarDayOf = ({ account }: Pick<Trainee, 'account'>, moment: Date) =>
  logicalDay(moment, { timeZone: account.timezone, dayStartHour: 0 }).dayKey;

export const calendarTodayOf = (trainee: Pick<Trainee, 'account'>) => calendarDayOf(trainee, clock.now());

/** The hour on the trainee's clock. */
export const hourOf = ({ account }: Pick<Trainee, 'account'>): number =>
  Number(
    new Intl.DateTimeFormat('en-GB', {
      hour: 'numeric',
      hourCycle: 'h23',
      timeZone: account.timezone,
    }).format(clock.now()),
  );
