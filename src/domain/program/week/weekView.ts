import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type {
  SessionCompletionState,
  Training,
  TrainingHistory,
  TrainingToday,
  WorkoutProgram,
} from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { liveSessionIndex } from '@/domain/program/liveSession';
import { isDone, sessionSize, sessionSummary, sessionTitle } from '@/domain/program/planSession';
import { PROGRAM_SCREEN_TITLE } from '@/domain/program/programCopy';
import { weekdayLabel } from '@/domain/program/programLabels';
import { rowDetail } from '@/domain/program/week/rowDetail';
import { formatTraineeWeekRange, type LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { REST_DAY } from './restDay';
import { isWeekdayPast, sessionWeekdays, weekMoves } from './sessionWeekdays';
import { type ShownWeek, shownWeekOf, weekContextLine } from './shownWeek';
import {
  type SessionMarker,
  type SessionStartCard,
  sessionMarker,
  sessionPositionLabel,
  startSessionCard,
} from './startSessionCard';
import { type TodayAttempt, todayAttemptOf, todayExtrasOf } from './todayAttempt';
import { type WeekCompareRow, weekCompare } from './weekCompare';

export const SESSIONS_TITLE = t('pages:workouts.restOfWeekTitle');
export const PAST_WEEK_SESSIONS_TITLE = t('pages:workouts.pastWeekSessionsTitle');

/** Said once nothing of the week is left to do. */
export interface WeekNotice {
  standing: 'complete' | 'complete_partial';
  title: string;
}

const WEEK_COMPLETE_NOTICE: WeekNotice = {
  standing: 'complete',
  title: t('pages:workouts.weekCompleteTitle'),
};
export const WEEK_COMPLETE_PARTIAL_NOTICE: WeekNotice = {
  standing: 'complete_partial',
  title: t('pages:workouts.weekCompletePartialTitle'),
};
const WEEK_COMPLETE_WITH_SKIP_NOTICE: WeekNotice = {
  standing: 'complete_partial',
  title: t('pages:workouts.weekCompleteWithSkipTitle'),
};

/** A session in the list of its week. */
export interface WeekSessionRow {
  id: string;
  /** Its place in the programme; null for a workout beside it. */
  index: number | null;
  marker: SessionMarker;
  isToday: boolean;
  /** Its day has gone by. */
  past: boolean;
  title: string;
  summary: string;
  size: string;
  heading: string;
  detail: string | null;
  completion: SessionCompletionState;
  attemptSessionId: string | null;
  /** Done on top of today's training. */
  extra?: true;
}

export interface WorkoutWeekView {
  /** Absent in other weeks than this one. */
  todayState?: TrainingToday['state'];
  availability: Training['availability'];
  dateLabel: string;
  weekLabel: string;
  weekContext: string;
  /** The shown week's Sunday. */
  weekStartLocalDate: LocalDate;
  isCurrentWeek: boolean;
  weekNotice: WeekNotice | null;
  /** Today's. */
  nextSession: SessionStartCard | null;
  restDay: typeof REST_DAY | null;
  todayIndex: number | null;
  openProgramCtaLabel: string;
  sessionsTitle: string;
  /** The place in the programme of the workout that runs now. */
  liveIndex: number | null;
  sessions: WeekSessionRow[];
  sessionsEmptyNote: string | null;
  doneToday: TodayAttempt | null;
  weekCompare: WeekCompareRow[];
}

const HOLDS_NO_SESSION: readonly TrainingToday['state'][] = ['rest', 'unplanned', 'unavailable'];

/** One week of the trainee's training, as its page shows it; null without a programme. */
export function buildWorkoutWeekView(
  training: Training,
  todayLocalDate: LocalDate,
  liveSession: WorkoutSessionView | null = null,
): WorkoutWeekView | null {
  const { program, trainingHistory: history } = training;
  if (!program) return null;
  const week = shownWeekOf(training, todayLocalDate);
  const { isCurrentWeek, shownWeekStart } = week;
  const liveIndex = liveSessionIndex(program.sessions, liveSession);
  const today = isCurrentWeek ? training.todayTraining : undefined;
  const todayIndex = today && !HOLDS_NO_SESSION.includes(today.state) ? today.sessionIndex : null;
  const restDay = today?.state === 'rest' ? REST_DAY : null;
  const doneToday = todayAttemptOf(program, history, today);
  const extrasToday = todayExtrasOf(history, today, training.localDate);
  const rowOfToday = doneToday ? doneToday.index : (liveIndex ?? today?.sessionIndex ?? null);
  return {
    ...(isCurrentWeek && { todayState: today?.state ?? 'unavailable' }),
    availability: training.availability,
    dateLabel: program.title ?? PROGRAM_SCREEN_TITLE,
    weekLabel: isCurrentWeek ? t('pages:workouts.weekLabel') : formatTraineeWeekRange(shownWeekStart),
    weekContext: weekContextLine({
      history,
      sessionCount: program.sessions.length,
      shownWeekStart,
      isCurrentWeek,
      restDay: restDay !== null,
    }),
    weekStartLocalDate: shownWeekStart,
    isCurrentWeek,
    weekNotice: isCurrentWeek ? weekNoticeOf(program) : null,
    nextSession: todayIndex === null ? null : startSessionCard(training, todayIndex),
    restDay,
    todayIndex,
    openProgramCtaLabel: t('pages:workouts.openProgram'),
    sessionsTitle: isCurrentWeek ? SESSIONS_TITLE : PAST_WEEK_SESSIONS_TITLE,
    liveIndex,
    sessions: [
      ...programRows({
        program,
        preferredDays: training.preferredTrainingDays,
        history,
        week,
        todayIndex: isCurrentWeek ? rowOfToday : null,
        liveIndex: isCurrentWeek ? liveIndex : null,
      }),
      ...rowsBesideProgram(doneToday, extrasToday, week.weekday),
    ],
    sessionsEmptyNote: program.sessions.length === 0 ? t('app:workout.noSessions') : null,
    doneToday,
    weekCompare: isCurrentWeek ? weekCompare(history, shownWeekStart) : [],
  };
}

interface ProgramWeek {
  program: WorkoutProgram;
  preferredDays: readonly TraineeWeekday[];
  history: TrainingHistory | null;
  week: ShownWeek;
  /** The session that counts as today's. */
  todayIndex: number | null;
  liveIndex: number | null;
}

export function programRows({
  program,
  preferredDays,
  history,
  week: { weekday: today, shownWeekStart, isCurrentWeek },
  todayIndex,
  liveIndex,
}: ProgramWeek): WeekSessionRow[] {
  const { id, sessions } = program;
  const moves = history?.weekStartLocalDate === shownWeekStart ? weekMoves(history) : [];
  const days = sessionWeekdays(sessions.length, preferredDays, moves);
  return sessions.map((session, index) => {
    const day = days[index] ?? null;
    const { state, attemptSessionId } = session.completion;
    // The service may not have told yet of a workout that has just begun, also on a missed day. What is done stays so.
    const hasJustBegun = index === liveIndex && state !== 'in_progress' && state !== 'completed';
    return {
      id: `${id}-${index}`,
      index,
      marker: sessionMarker(index, day),
      isToday: index === todayIndex,
      past: isCurrentWeek ? isWeekdayPast(day, today) : day !== null,
      title: sessionTitle(session),
      summary: sessionSummary(session),
      size: sessionSize(session),
      heading: day ? weekdayLabel(day) : sessionPositionLabel(index, sessions.length),
      detail: rowDetail(session, isCurrentWeek),
      completion: hasJustBegun ? 'in_progress' : state,
      attemptSessionId:
        !hasJustBegun && (state === 'in_progress' || isDone(session)) ? attemptSessionId : null,
    };
  });
}

function rowsBesideProgram(
  doneToday: TodayAttempt | null,
  extras: readonly TodayAttempt[],
  weekday: TraineeWeekday,
): WeekSessionRow[] {
  const rowOf = ({ attemptSessionId, title, completion }: TodayAttempt, detail: string): WeekSessionRow => ({
    id: attemptSessionId,
    index: null,
    marker: sessionMarker(0, weekday),
    isToday: true,
    past: false,
    title,
    summary: '',
    size: '',
    heading: weekdayLabel(weekday),
    detail,
    completion,
    attemptSessionId,
  });
  const isWhole = ({ completion }: TodayAttempt) => completion === 'completed';
  const rows = extras.map(
    (extra): WeekSessionRow => ({
      ...rowOf(extra, isWhole(extra) ? t('today:workouts.extra') : t('today:workouts.extraPartial')),
      extra: true,
    }),
  );
  if (doneToday?.index !== null) return rows;
  const detail = isWhole(doneToday) ? t('today:workouts.completed') : t('today:workouts.completedPartial');
  return [rowOf(doneToday, detail), ...rows];
}

function weekNoticeOf({ sessions }: WorkoutProgram): WeekNotice | null {
  const kept = sessions.filter(({ completion }) => completion.state !== 'skipped');
  if (kept.length === 0 || !kept.every(isDone)) return null;
  if (kept.length < sessions.length) return WEEK_COMPLETE_WITH_SKIP_NOTICE;
  return kept.every(({ completion }) => completion.state === 'completed')
    ? WEEK_COMPLETE_NOTICE
    : WEEK_COMPLETE_PARTIAL_NOTICE;
}
