/*
 * Looks for a programme that can be built from the trainee's present answers, to be offered after
 * a refusal. The hook reads the answers and caches the search, while findProgramRecovery does the
 * work through a preview function that is passed in, so it knows nothing of the session.
 */
import { useQuery } from '@tanstack/react-query';
import type { TraineeT01Answers } from '@/contracts/intake/kyc';
import type { ProgramPreview, ProgramPreviewInput, ProgramSplit } from '@/contracts/training/generation';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { fittingPresets } from '@/domain/program/presets/presetCopy';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** A programme that does fit the trainee's answers. */
export interface ProgramRecovery {
  split: ProgramSplit;
  /** What the trainee asked for. */
  originalMinutes: number;
  sessionMinutes: number;
  trainingAnswers: TraineeT01Answers;
}

type Preview = (input: ProgramPreviewInput) => Promise<ProgramPreview>;

/** The first preset that gives a week, asked for one by one: each preview is hard work for the service. */
export async function findProgramRecovery(
  preview: Preview,
  trainingAnswers: TraineeT01Answers,
): Promise<ProgramRecovery | null> {
  // The negated comparison also catches a missing or unreadable length: Number gives NaN for it,
  // and NaN > 0 is false.
  if (!(Number(trainingAnswers.sessionLength) > 0)) return null;
  // The first call names no split and serves to get the presets. The loop then asks for each
  // fitting one in turn and stops at the first success.
  const { presets } = await preview({ trainingAnswers, trainingDemand: 0 });
  for (const { split } of fittingPresets(presets)) {
    const { week } = await preview({ trainingAnswers, splitPreference: split, trainingDemand: 0 });
    // A week of another split doesn't count, because the result is opened later by its split.
    if (week?.split === split) {
      const { requestedMinutes: originalMinutes, sessionMinutes } = week;
      return { split, originalMinutes, sessionMinutes, trainingAnswers };
    }
  }
  return null;
}

export function useProgramRecovery() {
  const { api } = useSession();
  const { data } = useKycAnswers();
  const trainingAnswers = data?.answers.t01;
  return useQuery({
    queryKey: [...queryKeys.programPreviewAll, 'recovery', data?.answers],
    // The whole set of answers is in the key, so a change to one of them starts a new search. Null
    // stands for "nothing found", as a query must not resolve to undefined.
    queryFn: async () =>
      trainingAnswers
        ? findProgramRecovery((input) => api.training.previewProgram(input), trainingAnswers)
        : null,
    enabled: trainingAnswers !== undefined,
    retry: false,
    staleTime: 60_000,
    refetchOnWindowFocus: false,
  });
}
