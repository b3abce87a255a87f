import { useEffect, useEffectEvent, useMemo } from 'react';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { liveSessionIndex } from '@/domain/program/liveSession';
import { usePhoneDay } from '@/session/days/useToday';
import { isProvisionalSession } from '../cache/provisional';
import { useWorkoutSessionWrites } from '../cache/useWorkoutSessionWrites';
import { carryOverChanges } from './startToday';
import type { TodaysChangesScope } from './storedChanges';
import {
  isPrepChange,
  planWithTodaysPrep,
  takeTodaysChanges,
  todaysChangesDate,
  useTodaysChanges,
} from './todaysChanges';

/** The programme with the warm-ups that were changed for the running workout. */
export function useRunningPlan(
  session: WorkoutSessionView | null,
  program: WorkoutProgram | null,
): WorkoutProgram | null {
  const { plan, changes, scope, sessionIndex } = usePlanWithChanges(session, program);
  const writes = useWorkoutSessionWrites();

  // The answer to the start never came, or the app was ended before it did.
  const isOwed =
    session?.workingSetCount === 0 && !isProvisionalSession(session) && !changes.every(isPrepChange);
  const carryOver = useEffectEvent(() => {
    const target = program?.sessions[sessionIndex ?? -1];
    if (session && target && scope) carryOverChanges(session, target, takeTodaysChanges(scope), writes);
  });
  useEffect(() => {
    if (isOwed) carryOver();
  }, [isOwed]);
  return plan;
}

/** The same for those who only look: the changes of exercises are left to the workout's own screen. */
export function usePlanWithChanges(session: WorkoutSessionView | null, program: WorkoutProgram | null) {
  const sessionIndex = liveSessionIndex(program?.sessions, session);
  const today = usePhoneDay();
  const title = session?.planSessionTitle;
  const scope: TodaysChangesScope | null =
    program && session && title && session.kind !== 'cardio'
      ? {
          planId: program.id,
          sessionTitle: title,
          sessionIndex,
          localDate: todaysChangesDate(session.startedAt, today),
        }
      : null;
  const changes = useTodaysChanges(scope);
  const plan = useMemo(
    () => program && planWithTodaysPrep(program, sessionIndex, changes),
    [program, sessionIndex, changes],
  );
  return { plan, changes, scope, sessionIndex };
}
