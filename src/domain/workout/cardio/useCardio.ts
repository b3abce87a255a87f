import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type {
  CardioOptionsOutcome,
  CardioSwapStartOutcome,
  CardioTemplateId,
  CardioTrigger,
} from '@/contracts/training/cardio';
import { logRequestFailure } from '@/session/failures';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { workoutTold } from '@/session/sending/workoutTold';
import { useSession } from '@/session/useSession';
import { createSessionCommandKey } from '../cache/commandKey';
import { type LiveWorkout, useLiveWorkout } from '../cache/liveWorkout';

async function offerOf(api: TraineeApiClient, trigger: CardioTrigger): Promise<CardioOptionsOutcome> {
  await workoutTold(api);
  return api.training.cardioOptions({ trigger });
}

/** What cardio there is today in place of the planned session. It is asked for anew whenever somebody looks. */
export function useCardioOptions(trigger: CardioTrigger, enabled: boolean) {
  const { api } = useSession();
  return useQuery({
    queryKey: queryKeys.cardioOptions(trigger),
    queryFn: () => offerOf(api, trigger),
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

interface CardioStart {
  templateId: CardioTemplateId;
  /** The planned session whose place it takes, where that was said before: it may be another one's turn by now. */
  planSessionIndex?: number;
}

/** The running workout is known by the time that callers hear of it; where that fails, its screen reads it. */
async function start(
  api: TraineeApiClient,
  workout: LiveWorkout,
  { templateId, planSessionIndex }: CardioStart,
): Promise<CardioSwapStartOutcome> {
  await workoutTold(api);
  if (planSessionIndex !== undefined) {
    const offer = await sendAgain((signal) => api.training.cardioOptions({ trigger: 'choice' }, { signal }));
    if (offer.status === 'ok' && offer.planSessionIndex !== planSessionIndex)
      return { status: 'not_offered' };
  }
  /** Also when the answer to its start got lost, now or the time before. */
  const running = async (): Promise<CardioSwapStartOutcome | undefined> => {
    const { session } = await workout.read();
    return session?.kind === 'cardio' ? { status: 'started', session } : undefined;
  };
  const input = { commandKey: createSessionCommandKey('start'), templateId };
  const outcome = await sendAgain((signal) => api.training.startCardio(input, { signal }), {
    whatHappened: running,
  });
  const isOpen = outcome.status === 'started' || outcome.status === 'strength_open';
  return (isOpen && (await running().catch(() => undefined))) || outcome;
}

export function useStartCardio() {
  const { api } = useSession();
  const workout = useLiveWorkout();
  return useMutation({
    mutationFn: (wanted: CardioStart) => start(api, workout, wanted),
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
      const offer = await offerOf(api, 'choice');
      if (offer.status !== 'ok' || !offer.options.some(({ templateId }) => templateId === template)) {
        return { status: 'sheet' };
      }
      const { status } = await start(api, workout, { templateId: template });
      return status === 'started'
        ? { status, planSessionIndex: offer.planSessionIndex }
        : { status: 'sheet' };
    },
    onError: (error) => logRequestFailure('training', 'cardioLink', error),
    onSettled: useRefreshAfterCardio(),
  });
}
