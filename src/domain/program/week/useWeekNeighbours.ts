/*
 * Turns the read trainings of the weeks on either side of the shown one into lobby days, and
 * fetches a week further on request. A neighbour goes through a guarded read and then the same
 * view building as the lobby, and stays undefined until both the week and today's date are there.
 */
import type { Training } from '@/contracts/training/records';
import { usePrefetchTrainingWeek, useTraining } from '@/domain/program/useTraining';
import type { LocalDate } from '@/session/days/dates';
import { weekAfter, weekBefore } from './shownWeek';
import type { TrainingWeek } from './useTrainingWeek';
import { type LobbyWeekDay, lobbyWeek } from './weekDays';
import { buildWorkoutWeekView } from './weekView';

export interface WeekNeighbours {
  /** Absent until they are read. */
  before?: LobbyWeekDay[];
  /**
   * Absent too when the next week is the current one.
   */
  after?: LobbyWeekDay[];
  /** Reads ahead while the trainee turns to another week. */
  lean: (toEarlier: boolean) => void;
}

/** Reads the weeks beside the shown one, so that turning to them needs no wait. */
export function useWeekNeighbours(
  week: TrainingWeek,
  currentTraining: Pick<Training, 'localDate'> | undefined,
  timeZone: string,
  enabled: boolean,
): WeekNeighbours {
  const prefetchWeek = usePrefetchTrainingWeek();
  const { shownWeekStart, currentWeekStart, firstWeekStart, previousWeekStart, nextWeekStart } = week;
  const today = currentTraining?.localDate;
  const before = useReadWeek(previousWeekStart, enabled);
  // The current week is read as today's training.
  const after = useReadWeek(nextWeekStart === currentWeekStart ? undefined : nextWeekStart, enabled);
  return {
    before: daysOf(before, today, timeZone),
    after: daysOf(after, today, timeZone),
    lean(toEarlier) {
      // The weeks one step away are read above, so this goes two steps: from 15 February it aims
      // at 1 February or 1 March.
      const target = toEarlier
        ? weekBefore(weekBefore(shownWeekStart))
        : weekAfter(weekAfter(shownWeekStart));
      // Local dates sort as text. The first week itself may be fetched, the current week may not,
      // so with 1 March as the current week a target of 1 March is left alone.
      const isThere = toEarlier
        ? firstWeekStart === null || target >= firstWeekStart
        : target < currentWeekStart;
      if (enabled && isThere) prefetchWeek(target);
    },
  };
}

function useReadWeek(weekStart: LocalDate | undefined, enabled: boolean): Training | undefined {
  // A hook must run on every render, so a missing week switches the query off instead of skipping
  // the call.
  const { data, isPlaceholderData } = useTraining(weekStart ?? '', enabled && weekStart !== undefined);
  return isPlaceholderData || weekStart === undefined ? undefined : data;
}

function daysOf(
  training: Training | undefined,
  today: LocalDate | undefined,
  timeZone: string,
): LobbyWeekDay[] | undefined {
  // Without today's date the past days can't be told, so nothing is built.
  const view = training && today && buildWorkoutWeekView(training, today);
  return view ? lobbyWeek(training, view, today, timeZone).week : undefined;
}
