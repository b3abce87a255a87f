import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';

/** For a day whose length isn't known. */
const MINUTES_PER_EXERCISE = 9;

type Basket = {
  /** Newly ticked. */
  added: number;
  /** All that are ticked: what the day will hold. */
  selected: number;
  /** Null for a picker that serves no day. */
  day: { minutes: number | null; placed: number } | null;
};

/** What the ticks come to, in one line. */
export function basketTally({ added, selected, day }: Basket): string {
  const chosen = added > 0 ? t('training:programBuilder.day.pickTallyChosen', { count: added }) : null;
  if (!day || selected === 0) return chosen ?? t('training:programBuilder.day.noExercisesYet');
  const each = day.minutes && day.placed ? day.minutes / day.placed : MINUTES_PER_EXERCISE;
  const minutes = isolateLtr(fmt(Math.round(each * selected)));
  const holds = chosen
    ? [chosen, t('training:programBuilder.day.pickTallyDayHolds', { count: selected })]
    : [t('training:programBuilder.day.pickTallyDay', { total: selected })];
  return [...holds, t('training:programBuilder.day.approxMinutes', { minutes })].join(' · ');
}
