/*
 * Words a day without training: its title, a suggestion for recovery and the workout that follows.
 * `buildTodayRestDayView` answers only for a programme whose today is a rest day and finds the
 * next session through `comingSession`. `freeDayTitle` asks `isSkippedToday` first, so a skipped
 * session is not called a day of rest.
 */
import type { Training, WorkoutProgram } from '@/contracts/training/records';
import { sessionTitle } from '@/domain/program/planSession';
import { weekdayLabel } from '@/domain/program/programLabels';
import { weekdayOfLocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { comingSession } from './comingSession';
import { sessionWeekdays, weekMoves } from './sessionWeekdays';

/**
 * The texts are looked up once, when the module loads, and not at each render.
 */
export const REST_DAY = {
  title: t('pages:workouts.restTitle'),
  suggestionTitle: t('pages:workouts.restSuggestionTitle'),
  suggestionDetail: t('pages:workouts.restSuggestionDetail'),
  suggestionTargetMinutes: 20,
};

/** Whether the trainee has skipped what the programme holds for today. */
export function isSkippedToday(training: Training): boolean {
  const { program, preferredTrainingDays, trainingHistory, localDate, todayTraining } = training;
  const sessions = program?.sessions ?? [];
  const days = sessionWeekdays(sessions.length, preferredTrainingDays, weekMoves(trainingHistory));
  const today = weekdayOfLocalDate(localDate);
  // A skipped session counts if its day, moves included, is today, or if `todayTraining` points to
  // it. The second way also reaches a session that has no weekday. A missing programme has no
  // sessions and gives false.
  return sessions.some(
    ({ completion }, index) =>
      completion.state === 'skipped' && (days[index] === today || todayTraining?.sessionIndex === index),
  );
}

/** What a day on which nobody trains is called, on every page. */
export const freeDayTitle = (training: Training): string =>
  t(isSkippedToday(training) ? 'pages:workouts.lobby.headSkipped' : 'common:labels.restDay');

export interface TodayRestDayView {
  recovery: { title: string; detail: string; targetMinutes: number };
  /**
   * Null when no session has a coming day.
   */
  nextWorkout: { title: string; detail: string } | null;
}

/** What a rest day holds, and the workout that comes after it; null on all other days. */
export function buildTodayRestDayView(training: Training | null | undefined): TodayRestDayView | null {
  // A missing `todayTraining` also ends here, as its state is then undefined.
  if (!training?.program || training.todayTraining?.state !== 'rest') return null;
  return {
    recovery: {
      title: REST_DAY.suggestionTitle,
      detail: REST_DAY.suggestionDetail,
      targetMinutes: REST_DAY.suggestionTargetMinutes,
    },
    nextWorkout: nextWorkoutOf(training, training.program),
  };
}

function nextWorkoutOf(training: Training, program: WorkoutProgram): TodayRestDayView['nextWorkout'] {
  // On a rest day `comingSession` leaves today out, so `daysLeft` is at least 1. Exactly 1 gets
  // the wording for tomorrow; a session 4 days ahead shows its bare title, with the weekday below
  // it in both cases.
  const next = comingSession(program, training);
  const session = next && program.sessions[next.index];
  if (!session) return null;
  const title = sessionTitle(session);
  return {
    title: next.daysLeft === 1 ? t('today:restDay.tomorrowWorkout', { title }) : title,
    detail: weekdayLabel(next.day),
  };
}
