import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeKycAnswers, TraineeT01Answers, TraineeT02Answers } from '@/contracts/intake/kyc';
import { withChanges } from '@/domain/intake/trainingAnswers';
import { resetProgramGate } from '@/domain/program/gate/useProgramGate';
import { heldTrainings } from '@/domain/program/heldTrainings';
import { REBUILD_PROGRAM_KEY } from '@/domain/program/rebuildProgram';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';
import { refreshAfterWrite } from './refreshAfterWrite';

type TrainingAnswer =
  /** `before` stood there when the trainee began. What they left as it was stays as the service holds it now. */
  | { step: 't01'; answers: TraineeT01Answers; before: TraineeT01Answers }
  | { step: 't02'; answers: TraineeT02Answers };

/** Saves what the programme is built from. It is pending until screens show all that follows from it. */
export function useTrainingAnswerSave() {
  const { api } = useSession();
  const queryClient = useQueryClient();

  async function upToDate(answer: TrainingAnswer) {
    if (answer.step === 't02') return answer;
    const { step, answers, before } = answer;
    const held = await sendAgain((signal) => api.kyc.answers.get(undefined, { signal }));
    return { step, answers: withChanges(held.answers.t01 ?? before, before, answers) };
  }

  return useMutation({
    mutationFn: (answer: TrainingAnswer) =>
      writeOptimistically(queryClient, {
        event: 'answer',
        async send() {
          const whole = await upToDate(answer);
          await sendAgain((signal) => api.kyc.answers.save(whole, { signal }));
          return whole;
        },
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
