/*
 * Joins the parts of a workout into one object for its screen: start, logging, view, finish,
 * rating and records. The running session, the plan with today's changes, the drafts and the
 * earlier sets are built into one screen view. `kind` then decides whether that view is shown, or
 * may only be used to close the workout. The finish works on the closable view, and its summary
 * outranks the other stages.
 */
import { useMemo, useState } from 'react';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { WorkoutActionKind } from '@/domain/program/liveSession';
import type { PlanSession } from '@/domain/program/planSession';
import { useIsWriting } from '../cache/useWorkoutSessionWrites';
import { useSessionDrafts } from '../kept/sessionDrafts';
import { buildSessionScreenView, type SessionScreenView } from '../view/screenView';
import { unchangedParts } from '../view/unchangedParts';
import { usePriorSets } from './priorSets';
import { useEffort } from './useEffort';
import { useFinish } from './useFinish';
import { useRunningPlan } from './useRunningPlan';
import { useSessionLogging } from './useSessionLogging';
import { useSessionRecords } from './useSessionRecords';
import { useStart, useStartRequest } from './useStart';

interface FlowInput extends Pick<Parameters<typeof useStart>[0], 'isEdited' | 'refresh'> {
  program: WorkoutProgram | null;
  /**
   * `useSessionContext` also sets this while a change of the programme is on its way, for up to 3
   * seconds.
   */
  planPending: boolean;
  planSession: PlanSession | null;
  /** Undefined until it is known whether a workout runs. */
  session: WorkoutSessionView | null | undefined;
  /** What the running workout is to `planSession`; null while that isn't known. */
  kind: WorkoutActionKind | null;
  timezone: string;
  startParam: string | undefined;
}

/** A workout from its start to its rating, for the screen that shows it. */
export function useSessionFlow(input: FlowInput) {
  const { program, planSession, kind, timezone } = input;
  // Not known yet and none running both become null here. The difference lives on in `kind`, which
  // is null only while it isn't known.
  const session = input.session ?? null;
  const logging = useSessionLogging(session?.id ?? '', session?.startedAt);
  const local = useSessionDrafts(session?.id ?? '');
  const prior = usePriorSets(session);
  const plan = useRunningPlan(session, program);

  // Passed without being called: React calls it once, and the function it returns stays for the
  // life of the screen. Calling it on each render would lose what it remembers of the last view.
  const [withUnchangedParts] = useState(unchangedParts<SessionScreenView | null>);
  const screenView = useMemo(
    () => withUnchangedParts(session && buildSessionScreenView(session, plan, local, prior)),
    [withUnchangedParts, session, plan, local, prior],
  );
  // A detached workout gets no `view`, so the stage remains the plan, but it does get a
  // `closableView` and can still be finished from here.
  const view = kind === 'finish' ? screenView : null;
  const closableView = kind === 'finish-detached' ? screenView : view;

  const { start, planSuperseded } = useStart(input);
  const isRequested = useStartRequest({
    startParam: input.startParam,
    sessions: program?.sessions,
    planPending: input.planPending,
    hasLiveSession: kind === null ? undefined : session !== null,
    start,
  });
  const isStarting = useIsWriting('start');
  const finishPending = useIsWriting('finish');
  const ending = useFinish({ session, view: closableView, plan, timezone });
  const records = useSessionRecords(ending.sessionId).data?.records;

  // The order matters: a finished workout may still be held as the running one while its answer is
  // awaited, and then the summary must win over `live`.
  return {
    stage: ending.summary ? ('summary' as const) : view ? ('live' as const) : ('plan' as const),
    view,
    session,
    local,
    logging,
    closable: closableView !== null,

    start: () => start(planSession),
    startPending: isStarting || isRequested,
    planSuperseded,

    finish: ending.finish,
    finishing: ending.stage === 'finishing' || ending.stage === 'finished',
    finishPending,
    finishFailed: ending.stage === 'failed',
    summary: ending.summary,
    records: records ?? [],

    ...useEffort(session),
    rate: ending.rate,
  };
}

export type SessionFlow = ReturnType<typeof useSessionFlow>;
