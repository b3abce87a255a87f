/*
 * Sets a week's finished workouts against those of the week before, as rows of a value and a
 * difference in words. Totals come first, null where they can't be trusted, and a row is made only
 * when both weeks have a number for it.
 */
import type { TrainingHistory } from '@/contracts/training/records';
import { type LocalDate, shiftLocalDate } from '@/session/days/dates';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { finishedInWeek, publishedWeekStart } from './publishedWeeks';

export interface WeekCompareRow {
  key: 'sets' | 'minutes';
  label: string;
  value: string;
  /** Against the week before, in words. */
  delta: string;
}

/** null where nothing was finished, or where a workout doesn't tell: a part would pass for the whole. */
export function weekTotals(
  history: TrainingHistory,
  weekStart: LocalDate,
): { sets: number | null; minutes: number | null } {
  const finished = finishedInWeek(history, weekStart);
  // Counts of 12 and 3 give 15, while 15 and undefined give null. The fallback to 0 in the sum is
  // there for the type, as the check has already ruled out anything but numbers.
  const total = (counts: (number | null | undefined)[]) =>
    counts.length === 0 || counts.some((count) => typeof count !== 'number')
      ? null
      : counts.reduce<number>((sum, count) => sum + (count ?? 0), 0);
  return {
    sets: total(finished.map(({ workingSetCount }) => workingSetCount)),
    minutes: total(finished.map(({ durationMinutes }) => durationMinutes)),
  };
}

export function deltaWords(current: number, previous: number): string {
  if (current === previous) return t('pages:workouts.scene.compareSame');
  // The words carry the direction, so the amount has no sign: 40 after 60 is 20 less.
  const amount = fmt(Math.abs(current - previous));
  return current > previous
    ? t('pages:workouts.scene.compareMore', { amount })
    : t('pages:workouts.scene.compareLess', { amount });
}

export function weekCompare(history: TrainingHistory | null, weekStart: LocalDate): WeekCompareRow[] {
  const first = publishedWeekStart(history);
  const previousStart = shiftLocalDate(weekStart, -7);
  // A week before the first published one has no entries to go by, which must not read as a week
  // without training.
  if (!history || first === null || previousStart < first) return [];
  const current = weekTotals(history, weekStart);
  const previous = weekTotals(history, previousStart);
  const rows: WeekCompareRow[] = [];
  if (current.sets !== null && previous.sets !== null) {
    rows.push({
      key: 'sets',
      label: t('common:labels.sets'),
      value: fmt(current.sets),
      delta: deltaWords(current.sets, previous.sets),
    });
  }
  // Judged apart from the sets, so a workout without a set count still leaves the minutes to
  // compare.
  if (current.minutes !== null && previous.minutes !== null) {
    rows.push({
      key: 'minutes',
      label: t('training:session.elapsedLabel'),
      value: t('app:workout.minutesValue', { amount: fmt(current.minutes), count: current.minutes }),
      delta: deltaWords(current.minutes, previous.minutes),
    });
  }
  return rows;
}
