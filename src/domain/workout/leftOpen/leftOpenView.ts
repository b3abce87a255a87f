/*
 * Prepares the left-open workout for the lobby: title, weekday, place in the programme and
 * exercises grouped by muscle. The groups come from the same scene as a running workout's, with
 * the current exercise set back to upcoming.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { liveSessionDisplayTitle } from '@/domain/program/liveSession';
import { weekdayLabel } from '@/domain/program/programLabels';
import { deviceToday, type LocalDate, shiftLocalDate } from '@/session/days/dates';
import { liveSceneOf } from '../live/liveScene';
import { type LobbyLiveGroup, lobbyLive } from '../live/lobbyLive';

/** A workout of an earlier day that was neither finished nor given up. */
export interface LobbyLeftOpen {
  sessionId: string;
  title: string;
  day: string;
  yesterday: boolean;
  /** Its place in the programme; null outside it. */
  index: number | null;
  groups: LobbyLiveGroup[];
}

export function lobbyLeftOpen(
  workout: { sessionId: string; weekday: TraineeWeekday } | null,
  pending: WorkoutSessionView | null,
  program: WorkoutProgram | null,
  today: LocalDate,
  timeZone: string,
): LobbyLeftOpen | null {
  // Both have to speak of the same session. A pending one without a workout gives null too.
  if (!workout || pending?.id !== workout.sessionId) return null;
  const { planSessionIndex: index } = pending;
  // Outside the programme the index is null, and looking up -1 finds no session, so the scene is
  // built without a plan.
  const { groups } = lobbyLive(liveSceneOf(pending, program?.sessions[index ?? -1]));
  // Started on the 4th and seen on the 5th, in the given time zone, it is yesterday's; seen on the
  // 6th it is not.
  return {
    sessionId: workout.sessionId,
    title: liveSessionDisplayTitle(program, pending),
    day: weekdayLabel(workout.weekday),
    yesterday: deviceToday(timeZone, new Date(pending.startedAt)) === shiftLocalDate(today, -1),
    index,
    // Nobody is at it now.
    groups: groups.map(({ muscle, rows }) => ({
      muscle,
      rows: rows.map((row) => (row.state === 'current' ? { ...row, state: 'upcoming' } : row)),
    })),
  };
}
