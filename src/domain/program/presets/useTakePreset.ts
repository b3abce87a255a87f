/*
 * Puts a chosen preset in place of the programme and tells the page how that stands. `take` asks
 * the trainee first and then hands the request to the shared rebuild, whose status, answer and
 * error `stateOf` folds into one `TakeState`. While a rebuild runs, the state is pending whatever
 * the last answer was.
 */
import { useQueryClient } from '@tanstack/react-query';
import type { ProgramGenerationOutcome } from '@/contracts/training/generation';
import { errorCode } from '@/session/failures';
import { mayReplaceProgram } from '../askToReplace';
import { useProgramRebuild } from '../rebuildProgram';

const TAKE_PRESET_KEY = ['trainee', 'training', 'take-preset'];

export type TakeState =
  | { kind: 'idle' | 'pending' | 'taken' | 'blocked' | 'throttled' | 'failed' }
  | ({ kind: 'proposed' } & Extract<ProgramGenerationOutcome, { status: 'proposed' }>)
  | ({ kind: 'refused' } & Extract<ProgramGenerationOutcome, { status: 'refused' }>);

/** Puts a preset in place of the programme: `onTaken` is told even if the trainee has left the page meanwhile. */
export function useTakePreset(onTaken: () => void) {
  const queryClient = useQueryClient();
  const { rebuild, isRunning, status, data, error, reset } = useProgramRebuild({
    mutationKey: TAKE_PRESET_KEY,
    onBuilt: onTaken,
  });
  return {
    state: isRunning ? ({ kind: 'pending' } as const) : stateOf(status, data, error),
    async take(request: Parameters<typeof rebuild>[0]) {
      // A no ends it here: nothing is sent and the state stays as it was.
      if (await mayReplaceProgram(queryClient)) rebuild(request);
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
  // The answer goes before the status: proposals and refusals arrive as data, and must not pass
  // for `taken`.
  if (outcome?.status === 'proposed') return { kind: 'proposed', ...outcome };
  if (outcome?.status === 'refused') return { kind: 'refused', ...outcome };
  if (outcome) return { kind: 'taken' };
  // A success without an answer reads as idle.
  if (status !== 'error') return { kind: status === 'pending' ? 'pending' : 'idle' };
  const code = errorCode(error);
  if (code === 'REBUILD_BLOCKED_BY_SESSION') return { kind: 'blocked' };
  return { kind: code === 'GENERATION_THROTTLED' ? 'throttled' : 'failed' };
}
