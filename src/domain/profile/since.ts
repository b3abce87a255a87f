import { formatTraineeDate, type LocalDate, localDateOf } from '@/session/days/dates';
import { t } from '@/session/i18n/t';

const DAY_MS = 86_400_000;
const DAYS_A_MONTH = 30;

function spanLabel(days: number): string {
  if (days < DAYS_A_MONTH) return t('app:profile.answeredDays', { count: days });
  return t('app:profile.journeySpan.months', { count: Math.floor(days / DAYS_A_MONTH) });
}

const dayOf = (moment: Date): string => formatTraineeDate(localDateOf(moment));

/** When the questions of the interview were answered, and how long ago: "5 במאי", "לפני חודשיים". */
export function answersAge(answeredAt: Date | null, now: Date): { date: string; ago: string } | null {
  if (!answeredAt) return null;
  const days = Math.floor((now.getTime() - answeredAt.getTime()) / DAY_MS);
  return {
    date: dayOf(answeredAt),
    ago: days > 0 ? t('app:profile.answeredAgo', { span: spanLabel(days) }) : t('app:profile.answeredFresh'),
  };
}

/** "ביחד מאז 5 במאי" */
export const memberSinceLine = (since: Date, today: LocalDate): string =>
  localDateOf(since) === today ? t('app:profile.sinceToday') : t('app:profile.since', { date: dayOf(since) });
