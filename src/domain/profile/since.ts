/*
 * Tells in words how long ago a day was, for the answered questions and for the start of the
 * membership. Both lines get `today` from their caller and never look at a clock.
 */
import { daysBetween } from '@/domain/progress/labels';
import { formatTraineeDate, type LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';

const DAYS_A_MONTH = 30;

function spanLabel(days: number): string {
  if (days < DAYS_A_MONTH) return t('app:profile.answeredDays', { count: days });
  // A month counts as 30 days, rounded down: 59 days give 1, 60 give 2.
  return t('app:profile.journeySpan.months', { count: Math.floor(days / DAYS_A_MONTH) });
}

/** When the questions of the interview were answered: "ענית אתמול", "ענית ב־5 במאי, לפני חודשיים". */
export function answeredLine(answeredOn: LocalDate, today: LocalDate): string {
  const days = daysBetween(answeredOn, today);
  // A day that lies after `today` is told as today, too.
  if (days <= 0) return t('app:profile.answeredToday');
  if (days === 1) return t('app:profile.answeredYesterday');
  return t('app:profile.answeredOn', { date: formatTraineeDate(answeredOn, today), span: spanLabel(days) });
}

/** "ביחד מאז 5 במאי" */
export const memberSinceLine = (since: LocalDate, today: LocalDate): string =>
  since === today
    ? t('app:profile.sinceToday')
    : t('app:profile.since', { date: formatTraineeDate(since, today) });
