import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { type LobbyWeekDay, type SessionRef, sessionsOfDay } from '@/domain/program/week/weekDays';
import { formatTraineeDate } from '@/session/days/dates';

/** A day that a session could move to. */
export interface MoveDay {
  index: number;
  weekday: TraineeWeekday;
  name: string;
  date: string;
  /** The session that has the day already. */
  taken: string | null;
}

/** What is left of the week, without today and the session's own day. */
export const lobbyMoveDays = (week: readonly LobbyWeekDay[], session: Pick<SessionRef, 'index'>): MoveDay[] =>
  week.flatMap((day) => {
    const { index, past, today, name, localDate, session: placed, heldBy } = day;
    const weekday = WEEKDAYS[index];
    const isItsOwn = sessionsOfDay(day).some((one) => one.session.index === session.index);
    if (!weekday || past || today || isItsOwn) return [];
    const taken = placed?.title ?? heldBy ?? null;
    return { index, weekday, name, date: formatTraineeDate(localDate), taken };
  });
