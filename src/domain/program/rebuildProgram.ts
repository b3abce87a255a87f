import { useIsMutating, useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramGenerationOutcome } from '@/contracts/training/generation';
import { errorCode } from '@/session/failures';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import { wasLost } from '@/session/sending/wasLost';
import { onceWorkoutTold } from '@/session/sending/workoutTold';
import { sessionObject, useSessionObject } from '@/session/sessionObject';
import { isOfCoach } from './isOfCoach';

/** A programme takes seconds to build, also where the connection is good. */
const DEADLINE_MS = 30_000;

type Input = NonNullable<Parameters<TraineeApiClient['training']['rebuildProgram']>[0]>;

/** How the new programme is to differ from what the answers ask for. */
export interface ProgramWishes extends Omit<Input, 'preferredDays'> {
  preferredDays?: TraineeWeekday[];
}

interface Rebuild {
  wishes: ProgramWishes;
  /** The programme that it takes the place of; asked for where the page doesn't know it. */
  planId?: string | null;
}

const BUILT: ProgramGenerationOutcome = { status: 'active' };

/** Builds the programme anew, once: also where the answer that said so was lost. */
export const programRebuild = sessionObject(({ api }) => {
  /** A request whose answer never came. It may have been carried out. */
  let unanswered: Required<Rebuild> | null = null;

  const current = async () => (await sendAgain((signal) => api.training.current({}, { signal }))).program;

  /** Another programme than before is the new one only if it fits the answers as they are now, and nobody has edited it. */
  async function isBuilt({ planId }: Rebuild): Promise<boolean> {
    const program = await current();
    if (!program || program.id === planId || !isOfCoach(program)) return false;
    const { status } = await sendAgain((signal) => api.training.planFreshness({}, { signal }));
    return status === 'current';
  }

  async function build({ wishes, planId }: Rebuild): Promise<ProgramGenerationOutcome> {
    const lost = JSON.stringify(unanswered?.wishes) === JSON.stringify(wishes) ? unanswered : null;
    const request = lost ?? {
      wishes,
      planId: planId === undefined ? ((await current())?.id ?? null) : planId,
    };
    const outcome =
      lost && (await isBuilt(lost))
        ? BUILT
        : await sendAgain((signal) => api.training.rebuildProgram(wishes, { signal }), {
            tries: 1,
            deadline: DEADLINE_MS,
            async whatHappened(error) {
              if (wasLost(error)) unanswered = request;
              // Or it is the answer to a second copy, and the first has built one.
              else if (errorCode(error) !== 'GENERATION_THROTTLED') return undefined;
              return (await isBuilt(request)) ? BUILT : undefined;
            },
          });
    unanswered = null;
    return outcome;
  }

  return (request: Rebuild) => onceWorkoutTold(api, () => build(request));
});

/**
 * A rebuild for other answers runs as a mutation under this key and is kept for good, so that all screens see the one in
 * flight and the outcome of the last.
 */
export const REBUILD_PROGRAM_KEY = ['trainee', 'training', 'rebuild-program'] as const;

/** For pages that offer another programme, one rebuild of a kind at a time. `onBuilt` is told even after they are left. */
export function useProgramRebuild({
  mutationKey = REBUILD_PROGRAM_KEY,
  onBuilt,
}: {
  mutationKey?: readonly string[];
  onBuilt?: () => void;
} = {}) {
  const queryClient = useQueryClient();
  const { mutate, ...state } = useMutation({
    mutationKey,
    mutationFn: useSessionObject(programRebuild),
    async onSuccess({ status }) {
      if (status === 'active') onBuilt?.();
      // The service takes over what was wished, also where it builds no programme of it.
      await happened(queryClient, 'programme');
    },
    onError(error) {
      // The workout in the way may have begun on another phone, and isn't on this one's pages yet.
      if (errorCode(error) === 'REBUILD_BLOCKED_BY_SESSION') happened(queryClient, 'workout');
    },
    gcTime: Number.POSITIVE_INFINITY,
  });
  return {
    ...state,
    /** Whoever asked for it. */
    isRunning: useIsMutating({ mutationKey }) > 0,
    rebuild(request: Rebuild) {
      if (!queryClient.isMutating({ mutationKey })) mutate(request);
    },
  };
}
