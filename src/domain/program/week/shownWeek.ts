/*
 * Works out which week a training record shows and words the line that describes it. shownWeekOf
 * compares the week of the record's history with today's week; its shownWeekStart and
 * isCurrentWeek are also what weekContextLine takes. That line tells of the current week by its
 * sessions and dates, and leaves other weeks to pastWeekSummary. Weeks are named by the date of
 * their first day throughout.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { Training, TrainingHistory } from '@/contracts/training/records';
import {
  formatTraineeWeekRange,
  type LocalDate,
  shiftLocalDate,
  weekdayOfLocalDate,
  weekStartLocalDate,
} from '@/session/days/dates';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { finishedSessionsInWeek, publishedWeekStart } from './publishedWeeks';

export interface ShownWeek {
  /** Today's. */
  weekday: TraineeWeekday;
  todayLocalDate: LocalDate;
  shownWeekStart: LocalDate;
  isCurrentWeek: boolean;
}

/** A record fetched for another week carries that week's history, and so tells which week it shows. */
export function shownWeekOf(
  { trainingHistory }: Pick<Training, 'trainingHistory'>,
  todayLocalDate: LocalDate,
): ShownWeek {
  const currentWeekStart = weekStartLocalDate(todayLocalDate);
  // Both dates are brought to the start of their week, so plain equality below compares weeks.
  // Without a history the current week is assumed.
  const shownWeekStart = trainingHistory
    ? weekStartLocalDate(trainingHistory.weekStartLocalDate)
    : currentWeekStart;
  return {
    weekday: weekdayOfLocalDate(todayLocalDate),
    todayLocalDate,
    shownWeekStart,
    isCurrentWeek: shownWeekStart === currentWeekStart,
  };
}

/** What came of a week that has gone by; nothing outside the published weeks. */
export function pastWeekSummary(history: TrainingHistory | null, weekStart: LocalDate): string | undefined {
  const first = publishedWeekStart(history);
  if (!history || first === null) return undefined;
  // The dates compare as strings, which works because year, month and day stand in that order with
  // fixed widths. Both ends of the range are included.
  if (weekStart < first || weekStart > weekStartLocalDate(history.weekStartLocalDate)) return undefined;
  const { completed, partial } = finishedSessionsInWeek(history, weekStart);
  const finished = completed + partial;
  const amount = fmt(finished);
  if (finished === 0) return t('pages:workouts.noSessionsThatWeek');
  // A single partial workout changes the wording for the whole week, while the amount still counts
  // both kinds: two completed and one partial give the partial text with 3.
  if (partial > 0) {
    return finished === 1
      ? t('pages:workouts.partialOneThatWeek')
      : t('pages:workouts.partialManyThatWeek', { amount });
  }
  return finished === 1
    ? t('pages:workouts.completedOneThatWeek')
    : t('pages:workouts.completedManyThatWeek', { amount });
}

interface WeekContext {
  history: TrainingHistory | null;
  sessionCount: number;
  shownWeekStart: LocalDate;
  isCurrentWeek: boolean;
  /** Whether today is one. */
  restDay: boolean;
}

/** The line under the page's title: "3 אימונים השבוע · 3–9 במאי". */
export function weekContextLine({
  history,
  sessionCount,
  shownWeekStart,
  isCurrentWeek,
  restDay,
}: WeekContext): string {
  // A week outside the published ones has no summary and gives an empty line.
  if (!isCurrentWeek) return pastWeekSummary(history, shownWeekStart) ?? '';
  // On a rest day this names the rest in place of the number of sessions; the dates follow either
  // way.
  const holds = restDay
    ? t('common:labels.restDay')
    : sessionCount === 1
      ? t('pages:workouts.sessionsOneThisWeek')
      : t('pages:workouts.sessionsManyThisWeek', { amount: fmt(sessionCount) });
  return `${holds} · ${formatTraineeWeekRange(shownWeekStart)}`;
}

/**
 * Seven days keep the weekday, so a week's start gives another week's start: 2026-03-01 leads back
 * to 2026-02-22 and on to 2026-03-08.
 */
export const weekBefore = (weekStart: LocalDate): LocalDate => shiftLocalDate(weekStart, -7);
export const weekAfter = (weekStart: LocalDate): LocalDate => shiftLocalDate(weekStart, 7);
