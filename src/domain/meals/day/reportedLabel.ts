import { formatTraineeTime, type LocalDate, localDateInTimezone } from '@/session/days/dates';
import { t } from '@/session/i18n/t';

/** "17 בדצמ׳", with the year when it isn't this one. */
function shortDate(moment: Date, timeZone: string): string {
  const yearOf = (date: Date) => localDateInTimezone(timeZone, 0, date).slice(0, 4);
  const isThisYear = yearOf(moment) === yearOf(new Date());
  return new Intl.DateTimeFormat('he-IL', {
    day: 'numeric',
    month: 'short',
    ...(!isThisYear && { year: 'numeric' }),
    timeZone,
  }).format(moment);
}

/** When a meal was eaten. One from after midnight may belong to the day before, and tells both. */
export function mealReportedLabel(occurredAt: string, timeZone: string, localDate: LocalDate): string {
  const moment = new Date(occurredAt);
  const when = { date: shortDate(moment, timeZone), time: formatTraineeTime(occurredAt, timeZone) };
  if (localDateInTimezone(timeZone, 0, moment) === localDate) {
    return t('app:loggedMeal.feeling.reportedAt', when);
  }
  const from = shortDate(new Date(`${localDate}T12:00:00Z`), 'UTC');
  return t('app:loggedMeal.feeling.reportedOvernight', { ...when, from });
}
