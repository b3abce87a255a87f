import { useIsMutating, useMutation, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramGenerationOutcome } from '@/contracts/training/generation';
import { errorCode } from '@/session/failures';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { wasLost } from '@/session/sending/wasLost';
import { useSession } from '@/session/useSession';

const TAKE_PRESET_KEY = ['trainee', 'training', 'take-preset'];
/** A programme takes seconds to build, also where the connection is good. */
const DEADLINE_MS = 30_000;

type Rebuild = Parameters<TraineeApiClient['training']['rebuildProgram']>[0];

export interface PresetWishes extends Omit<NonNullable<Rebuild>, 'preferredDays'> {
  preferredDays?: TraineeWeekday[];
}

interface Taking {
  wishes: PresetWishes;
  /** The programme that it takes the place of. */
  planId: string | null;
}

export type TakeState =
  | { kind: 'idle' | 'pending' | 'taken' | 'blocked' | 'throttled' | 'failed' }
  | ({ kind: 'proposed' } & Extract<ProgramGenerationOutcome, { status: 'proposed' }>)
  | ({ kind: 'refused' } & Extract<ProgramGenerationOutcome, { status: 'refused' }>);

const ACTIVE: ProgramGenerationOutcome = { status: 'active' };

/** Puts a preset in place of the programme, once: `onTaken` is told even if the trainee has left the page meanwhile. */
export function useTakePreset(onTaken: () => void) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  /** A request whose answer never came. It may have been carried out. */
  const unanswered = useRef<Taking | null>(null);

  async function isTaken({ planId }: Taking): Promise<boolean> {
    const { program } = await sendAgain((signal) => api.training.current({}, { signal }));
    return program !== null && program.id !== planId;
  }

  const { mutate, status, data, error, reset } = useMutation({
    mutationKey: TAKE_PRESET_KEY,
    async mutationFn(taking: Taking): Promise<ProgramGenerationOutcome> {
      const isDone = unanswered.current !== null && (await isTaken(unanswered.current));
      const outcome = isDone
        ? ACTIVE
        : await sendAgain((signal) => api.training.rebuildProgram(taking.wishes, { signal }), {
            tries: 1,
            deadline: DEADLINE_MS,
            async whatHappened(error) {
              if (wasLost(error)) unanswered.current ??= taking;
              // Or it is the answer to a second copy, and the first has built one.
              else if (errorCode(error) !== 'GENERATION_THROTTLED') return undefined;
              return (await isTaken(unanswered.current ?? taking)) ? ACTIVE : undefined;
            },
          });
      unanswered.current = null;
      return outcome;
    },
    async onSuccess({ status: outcome }, { wishes }) {
      // The service takes over what was answered on the way, also where it builds no programme of it.
      if (wishes.trainingAnswers || wishes.sessionsPerWeek || wishes.preferredDays) {
        happened(queryClient, 'answer');
      }
      if (outcome !== 'active') return;
      onTaken();
      // The training tab has the new week when the trainee gets there.
      await happened(queryClient, 'programme');
    },
  });
  const isRunning = useIsMutating({ mutationKey: TAKE_PRESET_KEY }) > 0;

  return {
    state: isRunning ? ({ kind: 'pending' } as const) : stateOf(status, data, error),
    take(taking: Taking) {
      if (!queryClient.isMutating({ mutationKey: TAKE_PRESET_KEY })) mutate(taking);
    },
    /** What stood in the way may be gone. */
    forget: reset,
  };
}

function stateOf(
  status: 'idle' | 'pending' | 'error' | 'success',
  outcome: ProgramGenerationOutcome | undefined,
  error: unknown,
): TakeState {
  if (outcome?.status === 'proposed') return { kind: 'proposed', ...outcome };
  if (outcome?.status === 'refused') return { kind: 'refused', ...outcome };
  if (outcome) return { kind: 'taken' };
  if (status !== 'error') return { kind: status === 'pending' ? 'pending' : 'idle' };
  const code = errorCode(error);
  if (code === 'REBUILD_BLOCKED_BY_SESSION') return { kind: 'blocked' };
  return { kind: code === 'GENERATION_THROTTLED' ? 'throttled' : 'failed' };
}
