import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeKycAnswers, TraineeKycAnswersSaveInput } from '@/contracts/intake/kyc';
import { resetProgramGate } from '@/domain/program/gate/useProgramGate';
import { heldTrainings } from '@/domain/program/heldTrainings';
import { REBUILD_PROGRAM_KEY } from '@/domain/program/rebuildProgram';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';
import { refreshAfterWrite } from './refreshAfterWrite';

type TrainingAnswer = Extract<TraineeKycAnswersSaveInput, { step: 't01' | 't02' }>;

/** Saves what the programme is built from. It is pending until screens show all that follows from it. */
export function useTrainingAnswerSave() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: (answer: TrainingAnswer) =>
      writeOptimistically(queryClient, {
        event: 'answer',
        send: () => sendAgain((signal) => api.kyc.answers.save(answer, { signal })),
        accept: () =>
          queryClient.setQueryData<{ answers: TraineeKycAnswers }>(
            queryKeys.kycAnswers,
            (known) => known && { answers: { ...known.answers, [answer.step]: answer.answers } },
          ),
      }),
    onSuccess() {
      // What became of earlier rebuilds says nothing of these answers.
      const mutations = queryClient.getMutationCache();
      for (const rebuild of mutations.findAll({ mutationKey: REBUILD_PROGRAM_KEY }))
        mutations.remove(rebuild);
      if (!heldTrainings(queryClient).some(({ program }) => program)) resetProgramGate(queryClient);
    },
    onSettled: (_, error) => refreshAfterWrite(queryClient, ['answer'], error),
  });
}
