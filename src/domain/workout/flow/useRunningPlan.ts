import { useEffect, useEffectEvent, useMemo } from 'react';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { liveSessionIndex } from '@/domain/program/liveSession';
import { usePhoneDay } from '@/session/days/useToday';
import { isProvisionalSession } from '../cache/provisional';
import { useWorkoutSessionWrites } from '../cache/useWorkoutSessionWrites';
import { carryOverChanges } from './startToday';
import type { TodaysChangesScope } from './storedChanges';
import { isPrepChange, planWithTodaysPrep, todaysChangesDate, useTodaysChanges } from './todaysChanges';

/** The programme with the warm-ups that were changed for the running workout. */
export function useRunningPlan(
  session: WorkoutSessionView | null,
  program: WorkoutProgram | null,
): WorkoutProgram | null {
  const sessionIndex = liveSessionIndex(program?.sessions, session);
  const changes = useChangesOf(session, program, sessionIndex);
  return useMemo(
    () => program && planWithTodaysPrep(program, sessionIndex, changes),
    [program, sessionIndex, changes],
  );
}

/** Those of the exercises go over to the workout, should its start not have seen to that. */
function useChangesOf(
  session: WorkoutSessionView | null,
  program: WorkoutProgram | null,
  sessionIndex: number | null,
) {
  const writes = useWorkoutSessionWrites();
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

  // The answer to the start never came, or the app was ended before it did.
  const isOwed =
    session?.workingSetCount === 0 && !isProvisionalSession(session) && !changes.every(isPrepChange);
  const carryOver = useEffectEvent(() => {
    const target = program?.sessions[sessionIndex ?? -1];
    if (session && target && scope) carryOverChanges(session, target, scope, writes);
  });
  useEffect(() => {
    if (isOwed) carryOver();
  }, [isOwed]);
  return changes;
}
