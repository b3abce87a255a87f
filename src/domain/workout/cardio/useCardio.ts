import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { CardioSwapStartOutcome, CardioTemplateId, CardioTrigger } from '@/contracts/training/cardio';
import { logRequestFailure } from '@/session/failures';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';
import { createSessionCommandKey } from '../cache/commandKey';
import { type LiveWorkout, useLiveWorkout } from '../cache/liveWorkout';

/** What cardio there is today in place of the planned session. It is asked for anew whenever somebody looks. */
export function useCardioOptions(trigger: CardioTrigger, enabled: boolean) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.cardioOptions(trigger),
    queryFn: () => api.training.cardioOptions({ trigger }),
    enabled,
    staleTime: 0,
    gcTime: 0,
  });
}

/** A start whose answer was lost shows up by this as well. */
export function useRefreshAfterCardio(): () => void {
  const queryClient = useQueryClient();
  return () => {
    // The coach may have offered it in a conversation as well.
    happened(queryClient, 'workout', 'message');
  };
}

/** The running workout is known by the time that callers hear of it; where that fails, its screen reads it. */
async function start(
  { training }: TraineeApiClient,
  workout: LiveWorkout,
  templateId: CardioTemplateId,
): Promise<CardioSwapStartOutcome> {
  const input = { commandKey: createSessionCommandKey('start'), templateId };
  const outcome = await sendAgain((signal) => training.startCardio(input, { signal }));
  if (outcome.status === 'started') await workout.read().catch(() => {});
  return outcome;
}

export function useStartCardio() {
  const { api } = useSession();
  const workout = useLiveWorkout();
  return useMutation({
    mutationFn: ({ templateId }: { templateId: CardioTemplateId }) => start(api, workout, templateId),
    onError: (error) => logRequestFailure('training', 'startCardio', error),
    onSettled: useRefreshAfterCardio(),
  });
}

/** "sheet": the trainee had better choose. */
type CardioLinkOutcome = { status: 'started'; planSessionIndex: number } | { status: 'sheet' };

/** Starts what a link names, if it is offered today. */
export function useCardioLinkStart() {
  const { api } = useSession();
  const workout = useLiveWorkout();
  return useMutation({
    async mutationFn({ template }: { template: CardioTemplateId }): Promise<CardioLinkOutcome> {
      const offer = await api.training.cardioOptions({ trigger: 'choice' });
      if (offer.status !== 'ok' || !offer.options.some(({ templateId }) => templateId === template)) {
        return { status: 'sheet' };
      }
      const { status } = await start(api, workout, template);
      return status === 'started'
        ? { status, planSessionIndex: offer.planSessionIndex }
        : { status: 'sheet' };
    },
    onError: (error) => logRequestFailure('training', 'cardioLink', error),
    onSettled: useRefreshAfterCardio(),
  });
}
