import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { liveSessionIndex, workoutActionKind } from '@/domain/program/liveSession';
import { isDone, type PlanSession } from '@/domain/program/planSession';

/** What there is to do with a session now. */
export type DayAction =
  | { kind: 'start' }
  /** It runs. */
  | { kind: 'resume' }
  /** Another one runs, which has to end first. */
  | { kind: 'resume-other'; sessionIndex: number }
  /** A workout runs that no session of the programme stands for, so there is no screen to go back to. */
  | { kind: 'finish-detached' }
  /** It was done this week. */
  | { kind: 'recap'; attemptSessionId: string };

interface Day {
  /** Undefined until it is known whether a workout runs. */
  live: WorkoutSessionView | null | undefined;
  sessions: readonly PlanSession[];
  sessionIndex: number;
}

export function dayActionOf({ live, sessions, sessionIndex }: Day): DayAction | null {
  if (live === undefined) return null;
  const session = sessions[sessionIndex];
  const kind = workoutActionKind(live, session?.title ?? null, sessions, session ? sessionIndex : null);
  if (kind === 'finish-detached') return { kind };
  if (kind === 'other-live') {
    const other = liveSessionIndex(sessions, live);
    return other === null ? { kind: 'finish-detached' } : { kind: 'resume-other', sessionIndex: other };
  }
  if (!session) return null;
  if (kind === 'finish') return { kind: 'resume' };
  const { attemptSessionId } = session.completion;
  return isDone(session) && attemptSessionId ? { kind: 'recap', attemptSessionId } : { kind: 'start' };
}
