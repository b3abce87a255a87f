/*
 * Turns a programme into data for display: a card for each session, a state for each of the seven
 * days, and the session that runs or comes next. Where the trainee has chosen days,
 * sessionWeekdays gives an array parallel to the sessions, and the shared index links a day to its
 * session. Cards and days both get their state from sessionStateOf, so the same rule decides for
 * both. Nothing is kept between calls; the result follows from the arguments.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { SessionMove } from '@/contracts/training/daysAfterMoves';
import type { Training, WorkoutProgram } from '@/contracts/training/records';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import {
  isDone,
  type PlanSession,
  type SessionAmounts,
  sessionAmounts,
  sessionTitle,
} from '@/domain/program/planSession';
import { PROGRAM_NEXT_TODAY, PROGRAM_NEXT_TOMORROW } from '@/domain/program/programCopy';
import { weekdayLabel } from '@/domain/program/programLabels';
import { exerciseCountLabel } from '@/domain/words/exerciseCountLabel';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { comingSession } from './comingSession';
import { buildExercises, type ProgramExerciseRow } from './exerciseRows';
import { sessionWeekdays } from './sessionWeekdays';

export type ProgramDayState = 'rest' | 'done' | 'today' | 'planned';

export interface ProgramSessionCard {
  id: string;
  title: string;
  /**
   * Null when there are more sessions than days, or no days at all.
   */
  dayLabel: string | null;
  /** Its day and title. */
  heading: string;
  size: string;
  exercises: ProgramExerciseRow[];
  state: ProgramDayState;
  /** Of its first exercise that has a picture. */
  hero: CardMedia | null;
}

export interface ProgramNextSession {
  whenLabel: string | null;
  title: string;
  size: string;
}

/**
 * Drops null and empty parts before joining, so a session without a day gets its bare title as
 * heading, with no stray separator.
 */
const joined = (parts: readonly (string | null)[]): string => parts.filter(Boolean).join(' · ');

/** A session that was skipped or missed still waits to be done. */
export function sessionStateOf(
  { sessions }: Pick<WorkoutProgram, 'sessions'>,
  index: number | null,
  isToday: boolean,
): ProgramDayState {
  if (index === null) return 'rest';
  const session = sessions[index];
  // Done comes before today: a session that was completed today reads done. An index beyond the
  // sessions finds nothing and falls through to the line below.
  if (session && isDone(session)) return 'done';
  return isToday ? 'today' : 'planned';
}

export function buildSessions(
  program: WorkoutProgram,
  preferredDays: readonly TraineeWeekday[],
  today: TraineeWeekday | null = null,
  moves: readonly SessionMove[] = [],
): ProgramSessionCard[] {
  // Moves are applied here, so the label and the state follow the day a session was moved to.
  const days = sessionWeekdays(program.sessions.length, preferredDays, moves);
  return program.sessions.map((session, index) => {
    const day = days[index] ?? null;
    const exercises = buildExercises(program, session, index);
    const title = sessionTitle(session);
    const dayLabel = day && weekdayLabel(day);
    // The check that today isn't null matters: without it, a session with no day would equal a
    // missing today and read as today's. The hero skips prep rows, so a warm-up's picture doesn't
    // stand for the session.
    return {
      id: `${program.id}-${index}`,
      title,
      dayLabel,
      heading: joined([dayLabel, title]),
      size: sizeOf(sessionAmounts(session)),
      exercises,
      state: sessionStateOf(program, index, today !== null && day === today),
      hero: exercises.find(({ prep, card }) => !prep && card)?.card ?? null,
    };
  });
}

const minutesLabel = (minutes: number): string =>
  t('app:workout.minutesValue', { amount: fmt(minutes), count: minutes });

/**
 * Minutes that are null or 0 leave just the count of exercises.
 */
const sizeOf = ({ exercises, minutes }: SessionAmounts): string =>
  joined([
    exerciseCountLabel(exercises),
    minutes ? t('common:values.approx', { amount: minutesLabel(minutes) }) : null,
  ]);

/** The seven days from Sunday on. Without days of the trainee's own, the sessions stand in their order. */
export function buildWeekStates(
  program: WorkoutProgram,
  preferredDays: readonly TraineeWeekday[],
  today: TraineeWeekday,
  moves: readonly SessionMove[] = [],
): ProgramDayState[] {
  // The week has seven places, so with nine sessions the last two don't appear.
  const count = Math.min(program.sessions.length, WEEKDAYS.length);
  if (preferredDays.length === 0) {
    // Places stand for order here and not for weekdays, so nothing is marked as today.
    return WEEKDAYS.map((_, place) => sessionStateOf(program, place < count ? place : null, false));
  }
  const days = sessionWeekdays(count, preferredDays, moves);
  return WEEKDAYS.map((day) => {
    // A day without a session gives -1, which has to become null: passed on as it is, it would
    // find no session and read planned instead of rest.
    const index = days.indexOf(day);
    return sessionStateOf(program, index < 0 ? null : index, day === today);
  });
}

/** The session that runs or comes next. Without days of the trainee's own, it is the first that is still to do. */
export function buildNextSession(program: WorkoutProgram, training: Training): ProgramNextSession | null {
  const { sessions } = program;
  const { todayTraining: today } = training;
  const nextOf = (session: PlanSession, whenLabel: string | null) => ({
    whenLabel,
    title: sessionTitle(session),
    size: sizeOf(sessionAmounts(session)),
  });
  // A missing index becomes -1, which finds no session, so begun is then undefined and the search
  // goes on below.
  const begun = today?.state === 'in_progress' && sessions[today.sessionIndex ?? -1];
  // There may be cardio in its place.
  if (begun && sessionTitle(begun) === today.title) {
    return nextOf(begun, t('pages:workouts.openDetail'));
  }
  const coming = comingSession(program, training);
  // Without a coming session, the first one not done is taken, or the first of the programme once
  // all are done: completed and not_started give index 1, two completed give index 0. An empty
  // programme gives undefined, and so null below.
  const next = coming ? sessions[coming.index] : (sessions.find((one) => !isDone(one)) ?? sessions[0]);
  return next ? nextOf(next, coming && whenLabelOf(coming)) : null;
}

function whenLabelOf({ day, daysLeft }: { day: TraineeWeekday; daysLeft: number }): string {
  // Nearness goes before the name of the day: a session tomorrow isn't told by its weekday. From
  // Wednesday, a session on Sunday is neither today nor tomorrow and gets Sunday's label.
  if (daysLeft === 0) return PROGRAM_NEXT_TODAY;
  return daysLeft === 1 ? PROGRAM_NEXT_TOMORROW : weekdayLabel(day);
}
