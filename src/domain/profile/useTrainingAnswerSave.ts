import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { TraineeKycAnswers, TraineeT01Answers, TraineeT02Answers } from '@/contracts/intake/kyc';
import { withChanges } from '@/domain/intake/trainingAnswers';
import { useSaveAnswer } from '@/domain/intake/useSaveAnswer';
import { resetProgramGate } from '@/domain/program/gate/useProgramGate';
import { heldTraining } from '@/domain/program/heldTrainings';
import { REBUILD_PROGRAM_KEY } from '@/domain/program/rebuildProgram';
import { shownAfter } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { useSession } from '@/session/useSession';

type TrainingAnswer =
  /** `before` stood there when the trainee began. What they left as it was stays as the service holds it now. */
  | { step: 't01'; answers: TraineeT01Answers; before: TraineeT01Answers }
  | { step: 't02'; answers: TraineeT02Answers };

/** Saves what the programme is built from. It is pending until screens show all that follows from it. */
export function useTrainingAnswerSave() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const save = useSaveAnswer();

  async function send(answer: TrainingAnswer) {
    if (answer.step === 't02') {
      await save(answer);
      return answer;
    }
    const { step, answers, before } = answer;
    let whole = { step, answers };
    await save(whole, {
      async upToDate(signal) {
        const held = await api.kyc.answers.get(undefined, { signal });
        whole = { step, answers: withChanges(held.answers.t01 ?? before, before, answers) };
        return whole;
      },
    });
    return whole;
  }

  return useMutation({
    mutationFn: (answer: TrainingAnswer) =>
      writeOptimistically(queryClient, {
        event: 'answer',
        send: () => send(answer),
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
      if (!heldTraining(queryClient)?.program) resetProgramGate(queryClient);
    },
    onSettled: () => shownAfter(queryClient, 'answer'),
  });
}
