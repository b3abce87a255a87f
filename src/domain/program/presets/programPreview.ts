import { keepPreviousData, queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeT01Answers } from '@/contracts/intake/kyc';
import type { ProgramSplit } from '@/contracts/training/generation';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** From easy to hard; 0 is the usual one. */
export const TRAINING_DEMANDS = [-2, -1, 0, 1, 2] as const;

/** What a programme is tried with. null leaves it as the service has it, and without a split there is no week. */
interface PreviewRequest {
  split: ProgramSplit | null;
  demand: number | null;
  sessionsPerWeek: number | null;
  trainingAnswers: TraineeT01Answers | null;
}

const previewQuery = (
  api: TraineeApiClient,
  { split, demand, sessionsPerWeek, trainingAnswers }: PreviewRequest,
) =>
  queryOptions({
    queryKey: queryKeys.programPreview(
      split,
      demand,
      sessionsPerWeek,
      trainingAnswers && JSON.stringify(trainingAnswers),
    ) as readonly unknown[],
    queryFn: () =>
      api.training.previewProgram({
        ...(split && { splitPreference: split }),
        ...(demand !== null && { trainingDemand: demand }),
        ...(sessionsPerWeek !== null && { sessionsPerWeek }),
        ...(trainingAnswers && { trainingAnswers }),
      }),
  });

/** What a programme would be. While another request loads, the answer to the last one stays: look at its `week.split`. */
export function useProgramPreview(request: PreviewRequest, enabled = true) {
  const { api } = useSession();
  return useQuery({ ...previewQuery(api, request), enabled, placeholderData: keepPreviousData });
}

/** Reads a split at every demand, before the thumb gets there. */
export function usePrefetchDemands({
  split,
  sessionsPerWeek,
  trainingAnswers,
}: Omit<PreviewRequest, 'demand'>): void {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const answers = trainingAnswers && JSON.stringify(trainingAnswers);
  useEffect(() => {
    if (!split) return;
    for (const demand of TRAINING_DEMANDS) {
      const request = { split, demand, sessionsPerWeek, trainingAnswers: answers && JSON.parse(answers) };
      queryClient.prefetchQuery(previewQuery(api, request));
    }
  }, [api, queryClient, split, sessionsPerWeek, answers]);
}
