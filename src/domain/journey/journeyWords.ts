/*
 * Words how long the trainee has been on the way, how often they trained and what they lost, with
 * texts of their own for a start without weeks or workouts.
 */
import { fmt, kg } from '@/session/format';
import { t } from '@/session/i18n/t';

const WEEKS_A_MONTH = 4.348;

function spanLabel(weeks: number): string {
  if (weeks <= 0) return t('app:profile.journeySpan.lessThanWeek');
  if (weeks < 4) return t('app:profile.journeySpan.weeks', { count: weeks });
  // 4 weeks make 0.92 of a month and are told as 1; 6 make 1.38, still 1; 7 make 1.61, told as 2.
  return t('app:profile.journeySpan.months', { count: Math.max(1, Math.round(weeks / WEEKS_A_MONTH)) });
}

/** "3 חודשים, 41 אימונים" */
export function journeyHeadline(weeks: number, sessions: number): string {
  const span = spanLabel(weeks);
  return sessions === 0
    ? t('app:profile.journeyHeadlineUntrained', { span })
    : t('app:profile.journeyHeadline', { span, sessions: fmt(sessions), count: sessions });
}

/** Only a loss is told. */
export const journeyDeltaLine = (deltaKg: number): string | null =>
  deltaKg >= 0 ? null : t('app:profile.journeyDelta', { kg: kg(-deltaKg) });

export const consistencySessionsLine = (count: number): string =>
  count === 0
    ? t('app:profile.consistencyUntrained')
    : t('app:profile.consistencySessions', { sessions: fmt(count), count });
