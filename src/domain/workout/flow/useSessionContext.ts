import { useCallback, useState } from 'react';
import { useIsPlanEdited } from '@/domain/program/edit/usePlanEdit';
import { workoutActionKind } from '@/domain/program/liveSession';
import { buildWorkoutWeekView } from '@/domain/program/week/weekView';
import { useHasWaited } from '@/platform/useHasWaited';
import { useToday } from '@/session/days/useToday';
import { useBootstrap } from '@/session/query/useBootstrap';
import { isProvisionalSession } from '../cache/provisional';
import { useActiveWorkoutSession } from '../cache/useActiveWorkoutSession';
import { usePlanOfDay } from './usePlanOfDay';
import { useSessionFlow } from './useSessionFlow';

/** The service takes no change of the programme once a workout runs, so one that hangs goes out after it. */
const PATIENCE_MS = 3000;

/** All that a workout's screens stand on. The parameters are those of their route. */
export function useSessionContext(sessionParam?: string, startParam?: string) {
  const bootstrap = useBootstrap();
  const { movement } = useToday();
  const training = usePlanOfDay();
  const active = useActiveWorkoutSession();
  const isEdited = useIsPlanEdited();
  const hasWaited = useHasWaited(PATIENCE_MS);
  const isChanging = isEdited && !hasWaited;
  const timezone = bootstrap.data?.timezone ?? 'UTC';
  // Without an answer and without a copy on the device nothing is known to run.
  const live = active.isError ? (active.data?.session ?? null) : active.data?.session;

  const asked = Number.parseInt(sessionParam ?? '', 10);
  const [opened, setOpened] = useState<number | null>(null);
  const isUnnamed = Number.isNaN(asked) && opened === null;
  const today = isUnnamed && training.data ? buildWorkoutWeekView(training.data, movement) : null;
  // Once it is known for sure, the page stays with its session, also when that is moved or midnight passes.
  if (today && !training.isFetching) setOpened(today.todayIndex ?? 0);
  const sessionIndex = Number.isNaN(asked) ? (opened ?? today?.todayIndex ?? 0) : asked;
  const program = training.data?.program ?? null;
  const planSession = program?.sessions[sessionIndex] ?? null;

  const kind = training.isMissing
    ? workoutActionKind(live, live?.planSessionIndex === sessionIndex ? live.planSessionTitle : null, null)
    : workoutActionKind(live, planSession?.title ?? null, program?.sessions, planSession && sessionIndex);

  const { refetch: readTraining } = training;
  const { refetch: readLive } = active;
  const refresh = useCallback(async () => {
    const [{ data }] = await Promise.all([readTraining(), readLive()]);
    return data?.program ?? null;
  }, [readTraining, readLive]);

  const flow = useSessionFlow({
    program,
    planPending: training.isPending || isChanging,
    isEdited,
    planSession,
    session: live,
    kind: live === undefined ? null : kind,
    timezone,
    startParam,
    refresh,
  });
  return {
    flow,
    sessionIndex,
    planSession,
    timezone,
    pending: live === undefined,
    live: live ?? null,
    provisional: isProvisionalSession(live),
    /** Nothing that the screen stands on is being read or changed. */
    settled: !bootstrap.isFetching && !training.isFetching && !active.isFetching && !isChanging,
  };
}

export type SessionScreenContext = ReturnType<typeof useSessionContext>;
