import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { SessionMove } from '@/contracts/training/daysAfterMoves';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import { isDone, type SessionAmounts, sessionAmounts, sessionTitle } from '@/domain/program/planSession';
import { PROGRAM_NEXT_TODAY, PROGRAM_NEXT_TOMORROW } from '@/domain/program/programCopy';
import { weekdayLabel } from '@/domain/program/programLabels';
import { exerciseCountLabel } from '@/domain/words/exerciseCountLabel';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { buildExercises, type ProgramExerciseRow } from './exerciseRows';
import { daysAhead, sessionWeekdays } from './sessionWeekdays';

export type ProgramDayState = 'rest' | 'done' | 'today' | 'planned';

export interface ProgramSessionCard {
  id: string;
  title: string;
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
  index: number;
}

const joined = (parts: readonly (string | null)[]): string => parts.filter(Boolean).join(' · ');

/** A session that was skipped or missed still waits to be done. */
export function sessionStateOf(
  { sessions }: Pick<WorkoutProgram, 'sessions'>,
  index: number | null,
  isToday: boolean,
): ProgramDayState {
  if (index === null) return 'rest';
  const session = sessions[index];
  if (session && isDone(session)) return 'done';
  return isToday ? 'today' : 'planned';
}

export function buildSessions(
  program: WorkoutProgram,
  preferredDays: readonly TraineeWeekday[],
  today: TraineeWeekday | null = null,
  moves: readonly SessionMove[] = [],
): ProgramSessionCard[] {
  const days = sessionWeekdays(program.sessions.length, preferredDays, moves);
  return program.sessions.map((session, index) => {
    const day = days[index] ?? null;
    const exercises = buildExercises(program, session, index);
    const title = sessionTitle(session);
    const dayLabel = day && weekdayLabel(day);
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
  const count = Math.min(program.sessions.length, WEEKDAYS.length);
  if (preferredDays.length === 0) {
    return WEEKDAYS.map((_, place) => sessionStateOf(program, place < count ? place : null, false));
  }
  const days = sessionWeekdays(count, preferredDays, moves);
  return WEEKDAYS.map((day) => {
    const index = days.indexOf(day);
    return sessionStateOf(program, index < 0 ? null : index, day === today);
  });
}

export function buildNextSession(
  program: WorkoutProgram,
  cards: readonly ProgramSessionCard[],
  preferredDays: readonly TraineeWeekday[],
  today: TraineeWeekday | null,
  moves: readonly SessionMove[] = [],
): ProgramNextSession | null {
  const { index, whenLabel } =
    preferredDays.length > 0 && today
      ? nextByDay(program, sessionWeekdays(program.sessions.length, preferredDays, moves), today)
      : {
          index: Math.max(
            0,
            program.sessions.findIndex((session) => !isDone(session)),
          ),
          whenLabel: null,
        };
  const card = cards[index];
  return card ? { whenLabel, title: card.title, size: card.size, index } : null;
}

function nextByDay(
  { sessions }: WorkoutProgram,
  days: readonly (TraineeWeekday | null)[],
  today: TraineeWeekday,
): { index: number; whenLabel: string | null } {
  const [next] = sessions
    .flatMap((session, index) => {
      const day = days[index];
      if (!day || isDone(session) || session.completion.state === 'skipped') return [];
      const offset = (daysAhead(today, day) + WEEKDAYS.length) % WEEKDAYS.length;
      return { index, day, offset };
    })
    .sort((a, b) => a.offset - b.offset);
  if (!next) return { index: 0, whenLabel: null };
  const { index, day, offset } = next;
  const whenLabel =
    offset === 0 ? PROGRAM_NEXT_TODAY : offset === 1 ? PROGRAM_NEXT_TOMORROW : weekdayLabel(day);
  return { index, whenLabel };
}
