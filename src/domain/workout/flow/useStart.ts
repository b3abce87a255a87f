import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import type { WorkoutProgram } from '@/contracts/training/records';
import { placeOfSession } from '@/domain/program/edit/planChange';
import type { PlanSession } from '@/domain/program/planSession';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { errorCode } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { tellFailure } from '@/session/sending/tellFailure';
import { useWorkoutSessionWrites } from '../cache/useWorkoutSessionWrites';
import { startTodaysWorkout } from './startToday';

interface StartInput {
  program: WorkoutProgram | null;
  /** The service may have made a change of the trainee's own without the phone having heard of it. */
  isEdited: boolean;
  /** Answers the programme as it stands now. */
  refresh: () => Promise<WorkoutProgram | null>;
}

/** Starts sessions of the programme; `planSuperseded` once one was refused because the programme has changed. */
export function useStart({ program, isEdited, refresh }: StartInput) {
  const queryClient = useQueryClient();
  const writes = useWorkoutSessionWrites();
  const [planSuperseded, setPlanSuperseded] = useState(false);

  async function startOf(seen: WorkoutProgram, target: PlanSession): Promise<void> {
    try {
      await startTodaysWorkout({ queryClient, program: seen, target, writes });
    } catch (error) {
      if (!isEdited || errorCode(error) !== 'PLAN_SUPERSEDED') throw error;
      const now = await refresh();
      const { sessions } = seen;
      const changed =
        now?.sessions[placeOfSession(now.sessions, { sessions, sessionIndex: sessions.indexOf(target) })];
      if (!now || !changed) throw error;
      await startTodaysWorkout({ queryClient, program: now, target: changed, writes });
    }
  }

  async function start(target: PlanSession | null): Promise<void> {
    if (!program || !target) return;
    setPlanSuperseded(false);
    try {
      await startOf(program, target);
    } catch (error) {
      const code = errorCode(error);
      if (code === 'PLAN_SUPERSEDED') {
        setPlanSuperseded(true);
        await refresh();
        return;
      }
      const isBusy = code === 'ACTIVE_SESSION_EXISTS';
      const text = isBusy ? SESSION_COPY.planOtherLiveNote : t('training:session.startFailed');
      tellFailure('workout-session', 'start', error, text);
    }
  }
  return { start, planSuperseded };
}

interface StartRequest {
  /** The place of a session in the programme, as a link names it. */
  startParam: string | undefined;
  sessions: readonly PlanSession[] | undefined;
  planPending: boolean;
  hasLiveSession: boolean | undefined;
  start: (target: PlanSession) => Promise<void>;
}

/** Carries out the wish of a link to start a session, once, when all is known; answers whether that is still to come. */
export function useStartRequest({
  startParam,
  sessions,
  planPending,
  hasLiveSession,
  start,
}: StartRequest): boolean {
  const [state, setState] = useState<'open' | 'started' | 'done'>('open');
  useEffect(() => {
    if (startParam === undefined || state !== 'open' || hasLiveSession === undefined) return;
    if (planPending) return;
    const target = hasLiveSession ? undefined : sessions?.[Number(startParam)];
    setState(target ? 'started' : 'done');
    if (target) start(target).finally(() => setState('done'));
  }, [startParam, state, hasLiveSession, sessions, planPending, start]);
  return state === 'started' || (state === 'open' && startParam !== undefined);
}
