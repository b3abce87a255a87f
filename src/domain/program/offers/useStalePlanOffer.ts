/*
 * Decides whether the trainee is offered a rebuild of a programme that the service calls outdated,
 * and in which words. At each render it joins two things: the freshness read and the last rebuild
 * in the mutation cache, whichever screen began it. Nothing is shown while the programme is not
 * outdated, is not the one the caller names, or has just been rebuilt. Otherwise a remembered
 * failure gives the words first, then a running workout, then the plain offer. An offer put away
 * is still handed over with its copy and handlers, so that a caller can bring it up again.
 */
import { type Mutation, useMutationState, useQuery, useQueryClient } from '@tanstack/react-query';
import type { ProgramGenerationOutcome, ProgramRebuildOffer } from '@/contracts/training/generation';
import { mayReplaceProgram } from '@/domain/program/askToReplace';
import type { TimeProposal } from '@/domain/program/gate/pageState';
import {
  PROGRAM_OFFLINE_COPY,
  PROGRAM_STALE_PLAN_BLOCKED_COPY,
  PROGRAM_STALE_PLAN_COPY,
  PROGRAM_THROTTLED_COPY,
  type ProgramNoticeCopy,
  programRefusalCopy,
} from '@/domain/program/programCopy';
import { REBUILD_PROGRAM_KEY, useProgramRebuild } from '@/domain/program/rebuildProgram';
import { useHasPassed } from '@/session/days/useClock';
import { errorCode } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { useCacheFlag } from './useCacheFlag';

/** How long a rebuild that failed is told of in place of the offer. */
const FAILURE_MEMORY_MS = 600_000;

type Outdated = Extract<ProgramRebuildOffer, { status: 'outdated' }>;

/** The last rebuild of the programme, whoever asked for it. */
interface RebuildAttempt {
  id: number;
  status: Mutation['state']['status'];
  outcome: ProgramGenerationOutcome | undefined;
  error: unknown;
  submittedAt: number;
  /** The programme that it was for. */
  planId: string | null | undefined;
}

/** To build the programme anew, since it no longer fits the trainee's answers. */
export interface ShownStalePlanOffer {
  kind: 'shown';
  planId: string;
  intent: 'offer' | 'blocked_by_session' | 'failed';
  copy: ProgramNoticeCopy;
  /** A workout runs. */
  rebuildDisabled: boolean;
  busy: boolean;
  /** The new programme's sessions would take another time. */
  timeProposal?: TimeProposal;
  timeProposalAttemptId?: number;
  injuryDetailsUnapplied?: true;
  hasInjuryConflict?: true;
  onRebuild: () => void;
  onDismiss: () => void;
}

/** `parked` is an offer that the trainee put away. */
export type StalePlanOffer = ShownStalePlanOffer | { kind: 'hidden'; parked?: ShownStalePlanOffer };

const HIDDEN: StalePlanOffer = { kind: 'hidden' };

export function usePlanFreshness(enabled = true) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.planFreshness,
    queryFn: () => api.training.planFreshness({}),
    enabled,
  });
}

/** `planId` names the programme on screen: the offer for another one stays hidden. */
export function useStalePlanOffer({
  enabled = true,
  planId,
}: {
  enabled?: boolean;
  planId?: string;
} = {}): StalePlanOffer {
  const freshness = usePlanFreshness(enabled);
  const attempt = useLastRebuild();
  // With no attempt the time counts from 0 and has long passed, which changes nothing, since there
  // is no failure to tell of. An attempt sent at 1,000,000 is forgotten from 1,600,000 on.
  const isForgotten = useHasPassed((attempt?.submittedAt ?? 0) + FAILURE_MEMORY_MS);
  const { rebuild } = useProgramRebuild({
    onBuilt: () => showToast(t('training:programChanged.title')),
  });
  const queryClient = useQueryClient();
  const [parkedId, park] = useCacheFlag<string | null>(queryKeys.stalePlanDismissed, null);

  const outdated = freshness.data?.status === 'outdated' ? freshness.data : null;
  // The hooks all stand above this first return, so that they run in the same order at every
  // render.
  if (!outdated || (planId && planId !== outdated.planId)) return HIDDEN;
  const isForIt = attempt?.planId === outdated.planId;
  // The freshness read may still name the old programme just after it was replaced; without this
  // line the offer would stay up for a programme that is gone.
  if (isForIt && attempt.outcome?.status === 'active') return HIDDEN;

  const shown: ShownStalePlanOffer = {
    kind: 'shown',
    planId: outdated.planId,
    ...wordsOf(outdated, isForgotten ? undefined : attempt, freshness.dataUpdatedAt),
    rebuildDisabled: isBlocked(outdated),
    busy: attempt?.status === 'pending',
    ...(isForIt &&
      attempt.outcome?.status === 'proposed' && {
        timeProposal: attempt.outcome,
        timeProposalAttemptId: attempt.id,
      }),
    ...(outdated.injuryDetailsUnapplied && { injuryDetailsUnapplied: true }),
    ...(outdated.injuryConflict && { hasInjuryConflict: true }),
    async onRebuild() {
      // Nothing is sent unless the question is answered with yes. The id ties the attempt to this
      // programme, which `isForIt` relies on later.
      if (await mayReplaceProgram(queryClient)) rebuild({ wishes: {}, planId: outdated.planId });
    },
    onDismiss: () => park(outdated.planId),
  };
  // What is kept is an id and not a yes or no, so a dismissal holds for this programme only: the
  // next one that gets outdated is offered again.
  return parkedId === outdated.planId ? { kind: 'hidden', parked: shown } : shown;
}

const isBlocked = ({ rebuild }: Outdated): boolean => rebuild === 'blocked_by_live_session';

function wordsOf(
  outdated: Outdated,
  attempt: RebuildAttempt | undefined,
  freshnessReadAt: number,
): Pick<ShownStalePlanOffer, 'intent' | 'copy'> {
  // A read made at 4,000 can't speak for an attempt sent at 5,000, so the block still stands. A
  // read at 6,000 that names no workout lifts it, and the plain offer comes back.
  const failure =
    attempt && failureCopy(attempt, isBlocked(outdated) || freshnessReadAt <= attempt.submittedAt);
  if (failure) return { intent: 'failed', copy: failure };
  return isBlocked(outdated)
    ? { intent: 'blocked_by_session', copy: PROGRAM_STALE_PLAN_BLOCKED_COPY }
    : { intent: 'offer', copy: PROGRAM_STALE_PLAN_COPY };
}

/** `stillBlocked`: nothing newer says that the workout which stood in the way is over. */
function failureCopy(
  { status, outcome, error }: RebuildAttempt,
  stillBlocked: boolean,
): ProgramNoticeCopy | null {
  // A refusal comes as the data of a request that succeeded, so it must be looked for before the
  // status is.
  if (outcome?.status === 'refused') return programRefusalCopy(outcome.reason, outcome.failedChecks);
  if (status !== 'error') return null;
  const code = errorCode(error);
  if (code === 'GENERATION_THROTTLED') return PROGRAM_THROTTLED_COPY;
  // Any other code, and an error without one, is told as being offline.
  if (code !== 'REBUILD_BLOCKED_BY_SESSION') return PROGRAM_OFFLINE_COPY;
  return stillBlocked ? PROGRAM_STALE_PLAN_BLOCKED_COPY : null;
}

function useLastRebuild(): RebuildAttempt | undefined {
  // The cache lists mutations in the order they were begun, so the last one is the newest; an
  // empty list gives undefined.
  return useMutationState({
    filters: { mutationKey: REBUILD_PROGRAM_KEY },
    select: ({ mutationId, state }): RebuildAttempt => {
      const outcome = state.data as ProgramGenerationOutcome | undefined;
      // The cache doesn't know the types of its mutations, hence the casts. A proposal names its
      // source programme itself; for other outcomes, and while none has come, the id that was sent
      // is used.
      const asked = state.variables as { planId?: string | null } | undefined;
      return {
        id: mutationId,
        status: state.status,
        outcome,
        error: state.error,
        submittedAt: state.submittedAt,
        planId: outcome?.status === 'proposed' ? outcome.sourcePlanId : asked?.planId,
      };
    },
  }).at(-1);
}
