import { useState } from 'react';
import {
  deviceToday,
  formatTraineeWeekRange,
  type LocalDate,
  weekStartLocalDate,
} from '@/session/days/dates';
import { useDayOf } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { weekAfter, weekBefore } from './shownWeek';

/** The week that the trainee looks at, and the ways from there. Ways that are closed are absent. */
export interface TrainingWeek {
  /** null for the current week, whichever that is; otherwise a day of the chosen one. */
  weekAnchor: LocalDate | null;
  todayLocalDate: LocalDate;
  shownWeekStart: LocalDate;
  onCurrentWeek: boolean;
  currentWeekStart: LocalDate;
  /** The earliest week there is; null without a limit. */
  firstWeekStart: LocalDate | null;
  weekTitle: (fallback?: string) => string;
  previousWeekStart?: LocalDate;
  previousTitle?: string;
  previousWeek?: () => void;
  nextWeekStart?: LocalDate;
  nextTitle?: string;
  nextWeek?: () => void;
  pickWeek: (date: LocalDate) => void;
  clearWeek: () => void;
}

/** `firstAt` is a moment of the first week that can be turned to. */
export function useTrainingWeek(timeZone: string, canBrowse: boolean, firstAt: string | null): TrainingWeek {
  const [weekAnchor, setWeekAnchor] = useState<LocalDate | null>(null);
  const { dayKey: todayLocalDate } = useDayOf({ timeZone, dayStartHour: 0 });

  const currentWeekStart = weekStartLocalDate(todayLocalDate);
  const shownWeekStart = weekAnchor === null ? currentWeekStart : weekStartLocalDate(weekAnchor);
  const onCurrentWeek = shownWeekStart === currentWeekStart;
  const firstWeekStart = firstAt ? weekStartLocalDate(deviceToday(timeZone, new Date(firstAt))) : null;

  const pickWeek = (date: LocalDate) => {
    const weekStart = weekStartLocalDate(date);
    if (weekStart === currentWeekStart) setWeekAnchor(null);
    else setWeekAnchor(firstWeekStart !== null && weekStart < firstWeekStart ? firstWeekStart : date);
  };

  const earlier = weekBefore(shownWeekStart);
  const later = weekAfter(shownWeekStart);
  const hasEarlier = canBrowse && (firstWeekStart === null || shownWeekStart > firstWeekStart);
  return {
    weekAnchor,
    todayLocalDate,
    shownWeekStart,
    onCurrentWeek,
    currentWeekStart,
    firstWeekStart,
    weekTitle: (fallback = '') => (onCurrentWeek ? fallback : formatTraineeWeekRange(shownWeekStart)),
    ...(hasEarlier && {
      previousWeekStart: earlier,
      previousTitle: formatTraineeWeekRange(earlier),
      previousWeek: () => setWeekAnchor(earlier),
    }),
    ...(canBrowse &&
      !onCurrentWeek && {
        nextWeekStart: later,
        nextTitle: later === currentWeekStart ? t('pages:workouts.weekLabel') : formatTraineeWeekRange(later),
        nextWeek: () => pickWeek(later),
      }),
    pickWeek,
    clearWeek: () => setWeekAnchor(null),
  };
}
