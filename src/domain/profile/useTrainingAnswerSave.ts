import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeKycAnswers, TraineeKycAnswersSaveInput } from '@/contracts/intake/kyc';
import { resetProgramGate } from '@/domain/program/gate/useProgramGate';
import { heldTrainings } from '@/domain/program/heldTrainings';
import { REBUILD_PROGRAM_KEY } from '@/domain/program/rebuildProgram';
import { randomUUID } from '@/platform/crypto';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { saveLine } from '@/session/sending/saveLine';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import { refreshAfterWrite } from './refreshAfterWrite';

type TrainingAnswer = Extract<TraineeKycAnswersSaveInput, { step: 't01' | 't02' }>;

const answerLine = saveLine();

/**
 * Saves what the programme is built from: a whole answer, made from those that the service holds now. It is pending until
 * screens show all that follows from it.
 */
export function useTrainingAnswerSave() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const save = useSessionObject(answerLine);
  return useMutation({
    mutationFn: (change: (now: TraineeKycAnswers) => TrainingAnswer) =>
      writeOptimistically(queryClient, {
        event: 'answer',
        send: () =>
          save(randomUUID(), async (signal) => {
            const now = await api.kyc.answers.get(undefined, { signal });
            const answer = change(now.answers);
            await api.kyc.answers.save(answer, { signal });
            return answer;
          }),
        accept: ({ step, answers }) =>
          queryClient.setQueryData<{ answers: TraineeKycAnswers }>(
            queryKeys.kycAnswers,
            (known) => known && { answers: { ...known.answers, [step]: answers } },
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
