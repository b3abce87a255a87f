import type { TrainingHistory, TrainingHistoryEntry } from '@/contracts/training/records';
import { isPerformedAttempt } from '@/domain/program/trainingAttempts';
import { type LocalDate, shiftLocalDate, weekStartLocalDate } from '@/session/days/dates';

/** The first week that the history covers, by its Sunday. */
export const publishedWeekStart = (history: TrainingHistory | null | undefined): LocalDate | null =>
  history
    ? shiftLocalDate(weekStartLocalDate(history.weekStartLocalDate), -7 * (history.weeksPublished - 1))
    : null;

/** All that was trained in a week. A later programme takes nothing out of it; `attemptTitle` tells the names. */
export const finishedInWeek = (
  history: TrainingHistory | null | undefined,
  weekStart: LocalDate,
): TrainingHistoryEntry[] => {
  const weekEnd = shiftLocalDate(weekStart, 6);
  return (history?.entries ?? []).filter(
    (entry) => isPerformedAttempt(entry) && entry.localDate >= weekStart && entry.localDate <= weekEnd,
  );
};

export function finishedSessionsInWeek(
  history: TrainingHistory | null | undefined,
  weekStart: LocalDate,
): { completed: number; partial: number } {
  const finished = finishedInWeek(history, weekStart);
  const completed = finished.filter(({ status }) => status === 'completed').length;
  return { completed, partial: finished.length - completed };
}

/** The days of the published weeks on which something was finished, as calendars mark them. */
export function trainingDayMarkers(
  history: TrainingHistory | null | undefined,
): Record<LocalDate, 'completed'> | undefined {
  const first = publishedWeekStart(history);
  if (!history || first === null) return undefined;
  return Object.fromEntries(
    history.entries
      .filter((entry) => isPerformedAttempt(entry) && entry.localDate >= first)
      .map(({ localDate }) => [localDate, 'completed']),
  );
}
