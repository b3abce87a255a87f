import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { SessionCompletionState, Training, TrainingHistoryEntry } from '@/contracts/training/records';
import { weekdayLabel } from '@/domain/program/programLabels';
import { attemptAmount, attemptTitle, isAdHocAttempt } from '@/domain/program/trainingAttempts';
import { PROGRAM_WEEKDAY_LABELS } from '@/domain/words/weekdays';
import {
  formatTraineeTime,
  formatTraineeWeekRange,
  type LocalDate,
  shiftLocalDate,
} from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { finishedInWeek } from './publishedWeeks';
import { sessionWeekdays, weekMoves } from './sessionWeekdays';
import type { WeekSessionRow, WorkoutWeekView } from './weekView';

/** A session of the programme, as far as it takes to name and start it. */
export interface SessionRef {
  index: number;
  title: string;
  minutes: number | null;
  day: string | null;
}

export interface LobbyWeekSession extends SessionRef {
  attemptSessionId: string | null;
  attempt?: { time: string | null; minutes: number | null; amount: string | null };
  /** It can still go to another day. */
  movable?: true;
  /** Its workout is under way. */
  begun?: true;
  /** Its day has gone by. */
  missed?: true;
  /** Its day was over before the programme was there, which asks nothing for it. */
  before?: true;
}

type DayState = 'done' | 'partial' | 'skipped' | 'open';

/** A session on a day of the week. */
export interface LobbyDaySession {
  state: DayState;
  session: LobbyWeekSession;
}

export interface LobbyWeekDay {
  /** From Sunday on, 0 to 6. */
  index: number;
  localDate: LocalDate;
  letter: string;
  name: string;
  past: boolean;
  today: boolean;
  state: DayState | 'empty';
  session?: LobbyWeekSession;
  /** The day's other sessions, where it has several. */
  more?: LobbyDaySession[];
  /** The session whose day this is, though it was done or begun on another. */
  heldBy?: string;
  walkMinutes?: number;
}

export interface LobbyWeek {
  week: LobbyWeekDay[];
  weekHead: string;
  weekRange: string;
  isCurrentWeek: boolean;
}

type ProgramRow = WeekSessionRow & { index: number };

/** The place of a workout whose session the programme doesn't have any more. */
const OUTSIDE = -1;

const isOfProgram = (row: WeekSessionRow): row is ProgramRow => row.index !== null;

const isBefore = ({ completion, past }: ProgramRow): boolean => past && completion === 'not_started';

const dayStateOf = (completion: SessionCompletionState): DayState => {
  if (completion === 'completed') return 'done';
  if (completion === 'completed_partial') return 'partial';
  return completion === 'skipped' ? 'skipped' : 'open';
};

export const sessionRefOf = (
  { index, title }: Pick<ProgramRow, 'index' | 'title'>,
  weekday: TraineeWeekday | null,
  { program }: Pick<Training, 'program'>,
): SessionRef => ({
  index,
  title,
  minutes: program?.sessions[index]?.estimatedMinutes ?? null,
  day: weekday && weekdayLabel(weekday),
});

/** All that a day holds, the first what stands for it. */
export const sessionsOfDay = ({ state, session, more = [] }: LobbyWeekDay): LobbyDaySession[] =>
  session && state !== 'empty' ? [{ state, session }, ...more] : [];

/** How many workouts were trained on a day. */
export const trainedOnDay = (day: LobbyWeekDay): number =>
  sessionsOfDay(day).filter(({ state }) => state === 'done' || state === 'partial').length;

/** The seven days of a week. What was done stands on the day it was done, what is planned on its own. */
export function lobbyWeek(
  training: Training,
  view: WorkoutWeekView,
  todayLocalDate: LocalDate,
  timeZone: string,
  walkMinutes = 0,
): LobbyWeek {
  const { weekStartLocalDate, isCurrentWeek } = view;
  // Nothing was planned in a week before the programme was there.
  const rows = view.sessions
    .filter(isOfProgram)
    .filter(({ completion }) => isCurrentWeek || completion !== 'not_started');
  const placed = placeSessions(training, rows, weekStartLocalDate, timeZone);
  return {
    week: WEEKDAYS.map((weekday, index): LobbyWeekDay => {
      const localDate = shiftLocalDate(weekStartLocalDate, index);
      const today = localDate === todayLocalDate;
      const [shown, ...more] = placed
        .filter(({ day }) => day === index)
        .sort((a, b) => PROMINENCE.indexOf(a.state) - PROMINENCE.indexOf(b.state))
        .map(({ state, session }): LobbyDaySession => ({ state, session }));
      const holder = placed.find(({ holds }) => holds.includes(index));
      return {
        index,
        localDate,
        letter: PROGRAM_WEEKDAY_LABELS[weekday],
        name: weekdayLabel(weekday),
        past: localDate < todayLocalDate,
        today,
        state: shown?.state ?? 'empty',
        ...(shown && { session: shown.session }),
        ...(more.length > 0 && { more }),
        ...(holder && { heldBy: holder.session.title }),
        ...(today && walkMinutes > 0 && { walkMinutes }),
      };
    }),
    weekHead: weekHeadOf(view, rows),
    weekRange: formatTraineeWeekRange(weekStartLocalDate),
    isCurrentWeek,
  };
}

/** Which of two sessions on one day stands for it. */
const PROMINENCE: readonly DayState[] = ['done', 'partial', 'skipped', 'open'];

interface PlacedSession extends LobbyDaySession {
  /** Where it stands, by the day's place in the week. */
  day: number;
  /** Other days that are taken by it. */
  holds: number[];
}

function placeSessions(
  training: Training,
  rows: readonly ProgramRow[],
  weekStart: LocalDate,
  timeZone: string,
): PlacedSession[] {
  const { program, preferredTrainingDays, trainingHistory, todayTraining } = training;
  const weekdays = sessionWeekdays(
    program?.sessions.length ?? 0,
    preferredTrainingDays,
    weekMoves(trainingHistory),
  );
  const dates = WEEKDAYS.map((_, index) => shiftLocalDate(weekStart, index));
  const plannedOf = (row: ProgramRow | undefined) => {
    const weekday = row && weekdays[row.index];
    return weekday ? WEEKDAYS.indexOf(weekday) : -1;
  };
  const isOf = (row: ProgramRow) => (entry: TrainingHistoryEntry) =>
    entry.id === row.attemptSessionId || entry.programSessionIndex === row.index;

  // What was trained stands there as it was, whatever the programme holds by now.
  const trained = finishedInWeek(trainingHistory, weekStart).filter(
    (entry) => !isAdHocAttempt(entry) || rows.some((row) => isOf(row)(entry)),
  );
  const done = trained.map((entry): PlacedSession => {
    const row = rows.find((one) => isOf(one)(entry));
    const day = dates.indexOf(entry.localDate);
    const session = { index: row?.index ?? OUTSIDE, title: attemptTitle(entry, program) };
    return {
      state: entry.status === 'completed' ? 'done' : 'partial',
      day,
      holds: [plannedOf(row)].filter((place) => place >= 0 && place !== day),
      session: {
        ...sessionRefOf(session, weekdays[session.index] ?? null, training),
        attemptSessionId: entry.id,
        attempt: attemptOf(entry, timeZone),
      },
    };
  });

  const open = rows.flatMap((row): PlacedSession[] => {
    const day = plannedOf(row);
    const state = dayStateOf(row.completion);
    if (day < 0 || ((state === 'done' || state === 'partial') && trained.some(isOf(row)))) return [];
    const begun = trainingHistory?.entries.find(
      (entry) => entry.programSessionIndex === row.index && entry.status === 'in_progress',
    );
    const movable = row.completion === 'not_started' || row.completion === 'missed_unresolved';
    // Cardio that runs in its place has a name of its own.
    const runs = todayTraining?.state === 'in_progress' && todayTraining.sessionIndex === row.index;
    const title = (runs && todayTraining.title) || row.title;
    return [
      {
        state,
        day,
        holds: [dates.indexOf(begun?.localDate ?? '')].filter((place) => place >= 0 && place !== day),
        session: {
          ...sessionRefOf({ index: row.index, title }, weekdays[row.index] ?? null, training),
          attemptSessionId: row.attemptSessionId,
          ...(movable && { movable: true as const }),
          ...(row.completion === 'in_progress' && { begun: true as const }),
          ...(row.completion === 'missed_unresolved' && { missed: true as const }),
          ...(isBefore(row) && { before: true as const }),
        },
      },
    ];
  });
  return [...done, ...open];
}

const attemptOf = (
  entry: TrainingHistoryEntry,
  timeZone: string,
): NonNullable<LobbyWeekSession['attempt']> => ({
  time: entry.startedAt ? formatTraineeTime(entry.startedAt, timeZone) : null,
  minutes: entry.durationMinutes ?? null,
  amount: attemptAmount(entry),
});

function weekHeadOf({ isCurrentWeek, weekContext }: WorkoutWeekView, rows: readonly ProgramRow[]): string {
  if (!isCurrentWeek) return weekContext || t('pages:workouts.noSessionsThatWeek');
  if (rows.length === 0) return t('pages:workouts.lobby.weekNone');
  if (rows.every(isBefore)) return t('pages:workouts.lobby.weekNext');
  const open = rows.filter((row) => dayStateOf(row.completion) === 'open' && !isBefore(row)).length;
  const isSkipped = rows.some(({ completion }) => completion === 'skipped');
  if (open === 0) return t(`pages:workouts.lobby.${isSkipped ? 'weekNoneLeft' : 'weekClosed'}`);
  return open === 1
    ? t('pages:workouts.lobby.weekOneLeft')
    : t('pages:workouts.lobby.weekManyLeft', { count: open });
}
