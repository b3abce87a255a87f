import type { WorkoutProgram } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { type PlanSession, sessionTitle } from './planSession';

type Live = Pick<
  WorkoutSessionView,
  'kind' | 'planSessionTitle' | 'planSessionIndex' | 'replacesPlanSessionIndex'
>;

/** The programme's session that a running workout belongs to, by its place; null outside the programme. */
export function liveSessionIndex(
  sessions: readonly Pick<PlanSession, 'title'>[] | null | undefined,
  live: Live | null | undefined,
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

/**
 * What a session of the programme offers while a workout may run: to start it, to finish the one that runs, which may
 * stand outside the programme, or to go back to another one.
 */
export type WorkoutActionKind = 'start' | 'finish' | 'finish-detached' | 'other-live';

export function workoutActionKind(
  live: Live | null | undefined,
  viewedTitle: string | null,
  sessions: readonly Pick<PlanSession, 'title'>[] | null | undefined,
  viewedIndex: number | null = null,
): WorkoutActionKind {
  if (!live) return 'start';
  const liveIndex = liveSessionIndex(sessions, live);
  if (viewedIndex !== null && liveIndex !== null) return viewedIndex === liveIndex ? 'finish' : 'other-live';
  if (viewedTitle !== null && live.planSessionTitle === viewedTitle) return 'finish';
  return sessions && liveIndex === null ? 'finish-detached' : 'other-live';
}

export function liveSessionDisplayTitle(
  program: Pick<WorkoutProgram, 'sessions'> | null | undefined,
  live: Live | null | undefined,
  fallback: string = SESSION_COPY.startTitle,
): string {
  if (live?.kind === 'cardio' && live.planSessionTitle) return live.planSessionTitle;
  const planned = program?.sessions[liveSessionIndex(program.sessions, live) ?? -1];
  return planned ? sessionTitle(planned) : (live?.planSessionTitle ?? fallback);
}
