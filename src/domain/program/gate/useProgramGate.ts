import {
  type MutationState,
  type QueryClient,
  type UseQueryResult,
  useMutation,
  useMutationState,
  useQueryClient,
} from '@tanstack/react-query';
import { useCallback, useEffect } from 'react';
import type { ProgramGenerationOutcome } from '@/contracts/training/generation';
import type { Training } from '@/contracts/training/records';
import { errorCode } from '@/session/failures';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';
import type { ProgramGateState } from './pageState';

/** The request for a first programme runs as a mutation under this key, and its outcome stands for all screens. */
const ENSURE_PROGRAM_KEY = ['trainee', 'training', 'ensure-program'] as const;

/** A programme takes seconds to build, also where the connection is good. */
const BUILDING_MS = 30_000;

/** Forgets that outcome, so that the programme is asked for again: the trainee's answers have changed. */
export function resetProgramGate(queryClient: QueryClient): void {
  const mutations = queryClient.getMutationCache();
  for (const mutation of mutations.findAll({ mutationKey: ENSURE_PROGRAM_KEY })) mutations.remove(mutation);
}

type Request = MutationState<ProgramGenerationOutcome>;
type TrainingRead = Pick<UseQueryResult<Training>, 'data' | 'isSuccess' | 'isFetching'>;

/**
 * Asks for a first programme once the trainee turns out to have none. The request and its outcome are the whole app's:
 * every page sees the same, and none asks again by itself.
 */
export function useProgramGate(training: TrainingRead): { state: ProgramGateState; retry: () => void } {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const requests = useMutationState({
    filters: { mutationKey: ENSURE_PROGRAM_KEY },
    select: ({ state }) => state as Request,
  });
  const { mutate } = useMutation({
    mutationKey: ENSURE_PROGRAM_KEY,
    // Where there is one already, no other is built.
    mutationFn: () =>
      sendAgain((signal) => api.training.ensureProgram({}, { signal }), { deadline: BUILDING_MS }),
    onSuccess: async ({ status }) => {
      if (status === 'active') await happened(queryClient, 'programme');
    },
    gcTime: Number.POSITIVE_INFINITY,
  });

  const hasProgram = Boolean(training.data?.program);
  const retry = useCallback(() => {
    if (!hasProgram && !queryClient.isMutating({ mutationKey: ENSURE_PROGRAM_KEY })) mutate();
  }, [hasProgram, mutate, queryClient]);

  const neverAsked = requests.length === 0;
  useEffect(() => {
    if (training.isSuccess && neverAsked) retry();
  }, [training.isSuccess, neverAsked, retry]);

  return { state: hasProgram ? { kind: 'present' } : stateOf(requests.at(-1), training), retry };
}

function stateOf(newest: Request | undefined, { isSuccess, isFetching }: TrainingRead): ProgramGateState {
  if (!newest) return { kind: isSuccess ? 'building' : 'absent' };
  const { status, data: outcome, error } = newest;
  if (status === 'pending') return { kind: 'building' };
  if (status === 'error') {
    return { kind: errorCode(error) === 'GENERATION_THROTTLED' ? 'throttled' : 'unreachable' };
  }
  switch (outcome?.status) {
    case 'proposed':
      return { kind: 'proposed', ...outcome };
    case 'refused':
      return { kind: 'refused', reason: outcome.reason, failedChecks: outcome.failedChecks };
    case 'active':
      return { kind: isFetching ? 'building' : 'absent' };
    default:
      return { kind: 'absent' };
  }
}
