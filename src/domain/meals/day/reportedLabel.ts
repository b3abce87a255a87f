import {
  formatTraineeTime,
  formatterOf,
  type LocalDate,
  localDateInTimezone,
  logicalTodayLocalDate,
} from '@/session/days/dates';
import { t } from '@/session/i18n/t';

const dayMonth = formatterOf({ day: 'numeric', month: 'short' });
const dayMonthYear = formatterOf({ day: 'numeric', month: 'short', year: 'numeric' });

/** "17 בדצמ׳", with the year when it isn't this one. */
function shortDate(moment: Date, timeZone: string, today: LocalDate): string {
  const isThisYear = localDateInTimezone(timeZone, 0, moment).slice(0, 4) === today.slice(0, 4);
  return (isThisYear ? dayMonth : dayMonthYear)(timeZone).format(moment);
}

/** Where and when somebody's days begin. */
export type DayClock = { timezone: string; dayStartHour: number };

/**
 * When a meal was eaten. One from after midnight may belong to the day before, and names that; one that was told later
 * for a day that is over names the day on which it was told.
 */
export function mealReportedLabel(
  occurredAt: string,
  { timezone, dayStartHour }: DayClock,
  localDate: LocalDate,
  today: LocalDate,
): string {
  const moment = new Date(occurredAt);
  const time = formatTraineeTime(occurredAt, timezone);
  const isOfNight =
    localDateInTimezone(timezone, 0, moment) !== localDate &&
    logicalTodayLocalDate(timezone, dayStartHour, moment) === localDate;
  const date = shortDate(moment, timezone, today);
  if (!isOfNight) return t('app:loggedMeal.feeling.reportedAt', { date, time });
  const from = shortDate(new Date(`${localDate}T12:00:00Z`), 'UTC', today);
  return t('app:loggedMeal.feeling.reportedOvernight', { from, time });
}
