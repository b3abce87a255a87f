import type { Href } from 'expo-router';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { type PlanSession, sessionTitle } from '@/domain/program/planSession';
import { t } from '@/session/i18n/t';

/** The programme's session that a running workout belongs to, by its place; null outside the programme. */
export function liveSessionIndex(
  sessions: readonly PlanSession[] | undefined,
  live: WorkoutSessionView | null | undefined,
): number | null {
  if (!sessions || !live) return null;
  if (live.kind === 'cardio') {
    const replaced = live.replacesPlanSessionIndex ?? -1;
    return sessions[replaced] ? replaced : null;
  }
  const { planSessionTitle: title, planSessionIndex: index } = live;
  if (title === null) return null;
  if (index !== null && sessions[index]?.title === title) return index;
  // The programme may have been put in another order since.
  const found = sessions.findIndex((session) => session.title === title);
  return found < 0 ? null : found;
}

/** The running workout's own screen; a workout outside the programme has only its day. */
export const sessionHref = (index: number | null): Href =>
  index === null ? '/workout' : { pathname: '/session', params: { session: String(index) } };

export function liveSessionDisplayTitle(
  program: WorkoutProgram | null | undefined,
  live: WorkoutSessionView,
): string {
  const planned = program?.sessions[liveSessionIndex(program.sessions, live) ?? -1];
  if (live.kind === 'cardio' && live.planSessionTitle) return live.planSessionTitle;
  return planned ? sessionTitle(planned) : (live.planSessionTitle ?? t('training:session.startTitle'));
}
