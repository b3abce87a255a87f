import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import type {
  CoachSignal,
  CoachSignalKind,
  LoadOffer,
  WorkoutOffers as OffersRead,
} from '@/contracts/training/offers';
import { mayReplaceProgram } from '@/domain/program/askToReplace';
import { errorCode, failure } from '@/session/failures';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { onceWorkoutTold } from '@/session/sending/workoutTold';
import { useSession } from '@/session/useSession';

export type OfferStatus = 'idle' | 'busy' | 'failed';

/** A heavier or lighter load that the trainee can take on. */
export type ActionableLoadOffer = LoadOffer & {
  currentLoadKg: number;
  proposedLoadKg: number;
  status: OfferStatus;
  onAccept: () => void;
  onDecline: () => void;
  onRetry: () => void;
};

export interface CoachSignalOffer {
  signal: CoachSignal;
  status: OfferStatus;
  /** A workout runs: the programme can't change now. */
  blocked: boolean;
  onConfirm: () => void;
  onDecline: () => void;
  onRetry: () => void;
}

export interface WorkoutOffers {
  loads: ActionableLoadOffer[];
  signal: CoachSignalOffer | null;
  /** Training is lighter up to that day. */
  easedReturnUntil: string | null;
}

const loadId = ({ exerciseKey, proposedLoadKg }: LoadOffer): string => `${exerciseKey}:${proposedLoadKg}`;
const signalId = ({ kind, reasonCode }: CoachSignal): string => `${kind}:${reasonCode}`;

const withoutOffer = ({ loads, signals, ...others }: OffersRead, id: string): OffersRead => ({
  ...others,
  loads: loads.filter((offer) => loadId(offer) !== id),
  signals: signals.filter((signal) => signalId(signal) !== id),
});

/** Another week is built for these; the others change the present one. */
const REBUILDS: readonly CoachSignalKind[] = ['refit_frequency', 'advance_split', 'add_training_day'];

/** Another week takes seconds to build. */
const BUILDING_MS = 20_000;

type Acceptance = { id: string; request: () => Promise<unknown> };
type Answer = { status: OfferStatus; code?: string | null };
const IDLE: Answer = { status: 'idle' };

/** What the service offers between workouts. A declined offer is gone from this screen only. */
export function useWorkoutOffers({ enabled = true }: { enabled?: boolean } = {}): WorkoutOffers {
  const { api } = useSession();
  const { data } = useQuery({
    queryKey: queryKeys.workoutOffers,
    queryFn: () => api.training.offers({}),
    enabled,
  });
  const [declined, setDeclined] = useState<readonly string[]>([]);
  const queryClient = useQueryClient();
  const { accept, answerTo } = useAcceptance();

  const decline = (id: string) => setDeclined((ids) => [...ids, id]);
  const isOpen = (id: string) => !declined.includes(id);
  const signal = data?.signals.find((one) => isOpen(signalId(one)));

  function signalOffer(given: CoachSignal): CoachSignalOffer {
    const id = signalId(given);
    const send = () =>
      accept({
        id,
        async request() {
          // Accepted already, it is no longer offered, and that is no refusal.
          const { status: answer } = await onceWorkoutTold(api, () =>
            sendAgain((signal) => api.training.acceptCoachSignal({ kind: given.kind }, { signal }), {
              deadline: BUILDING_MS,
            }),
          );
          if (answer === 'refused') throw failure('the programme could not follow', 'SIGNAL_REFUSED');
        },
      });
    const confirm = async () => {
      if (!REBUILDS.includes(given.kind) || (await mayReplaceProgram(queryClient))) send();
    };
    const { status, code } = answerTo(id);
    return {
      signal: given,
      status,
      blocked: code === 'REBUILD_BLOCKED_BY_SESSION',
      // Some only want to be heard.
      onConfirm: given.actionable ? confirm : () => decline(id),
      onDecline: () => decline(id),
      onRetry: send,
    };
  }

  return {
    loads: (data?.loads ?? []).flatMap((offer) => {
      const { actionable, currentLoadKg, proposedLoadKg, exerciseKey } = offer;
      const id = loadId(offer);
      if (!actionable || currentLoadKg === null || proposedLoadKg === null || !isOpen(id)) return [];
      // Accepted twice, or on another device, it does no harm.
      const request = () => sendAgain((signal) => api.training.acceptLoadOffer({ exerciseKey }, { signal }));
      const onAccept = () => accept({ id, request });
      return {
        ...offer,
        currentLoadKg,
        proposedLoadKg,
        status: answerTo(id).status,
        onAccept,
        onDecline: () => decline(id),
        onRetry: onAccept,
      };
    }),
    signal: signal ? signalOffer(signal) : null,
    easedReturnUntil: data?.easedReturn?.until ?? null,
  };
}

/** The answers that are under way or have failed; several offers may be accepted one right after the other. */
function useAcceptance() {
  const queryClient = useQueryClient();
  const [answers, setAnswers] = useState<Readonly<Record<string, Answer>>>({});
  const put = (id: string, answer: Answer) => setAnswers((others) => ({ ...others, [id]: answer }));
  const { mutate } = useMutation({
    mutationFn: ({ request }: Acceptance) => request(),
    onMutate: ({ id }) => put(id, { status: 'busy' }),
    onSuccess(_, { id }) {
      put(id, IDLE);
      // Gone at once, until the service offers it anew.
      queryClient.setQueryData<OffersRead>(queryKeys.workoutOffers, (read) => read && withoutOffer(read, id));
      happened(queryClient, 'programme');
    },
    onError: (error, { id }) => put(id, { status: 'failed', code: errorCode(error) }),
  });
  return { accept: mutate, answerTo: (id: string) => answers[id] ?? IDLE };
}
