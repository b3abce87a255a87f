import type { TrainingHistory, TrainingHistoryEntry } from '@/contracts/training/records';
import { type LocalDate, shiftLocalDate, weekStartLocalDate } from '@/session/days/dates';

export const isFinished = ({ status }: TrainingHistoryEntry): boolean =>
  status === 'completed' || status === 'completed_partial';

/** The first week that the history covers, by its Sunday. */
export const publishedWeekStart = (history: TrainingHistory | null | undefined): LocalDate | null =>
  history
    ? shiftLocalDate(weekStartLocalDate(history.weekStartLocalDate), -7 * (history.weeksPublished - 1))
    : null;

export const finishedInWeek = (
  history: TrainingHistory | null | undefined,
  weekStart: LocalDate,
): TrainingHistoryEntry[] => {
  const weekEnd = shiftLocalDate(weekStart, 6);
  return (history?.entries ?? []).filter(
    (entry) => isFinished(entry) && entry.localDate >= weekStart && entry.localDate <= weekEnd,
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
      .filter((entry) => isFinished(entry) && entry.localDate >= first)
      .map(({ localDate }) => [localDate, 'completed']),
  );
}
