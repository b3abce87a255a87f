import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeProfileSaveInput } from '@/contracts/account/profile';
import type { TraineeGoalSet } from '@/contracts/intake/goals';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { heldTrainings } from '@/domain/program/heldTrainings';
import { programRebuild } from '@/domain/program/rebuildProgram';
import { t } from '@/session/i18n/t';
import { oneAtATime } from '@/session/oneAtATime';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { saveLine } from '@/session/sending/saveLine';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { useIsShown } from '@/session/sending/useIsShown';
import { sessionObject, useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { refreshAfterWrite } from './refreshAfterWrite';

interface GoalsInput {
  goals: TraineeGoalSet;
  /** The programme is built anew for them. */
  rebuildRequested: boolean;
}

/** Each change starts from what the last one leaves. */
const identityTurns = sessionObject(oneAtATime);
const goalLine = saveLine();

/** Saves who the trainee is and what they want. Both show at once. */
export function useIdentitySave() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const [saveError, setSaveError] = useState<string | null>(null);
  const rebuild = useSessionObject(programRebuild);
  const inTurn = useSessionObject(identityTurns);
  const save = useSessionObject(goalLine);
  const clearSaveError = () => setSaveError(null);
  const isShown = useIsShown();
  const say = (text: string) => (isShown() ? setSaveError(text) : showToast(text, { tone: 'failure' }));
  const sayFailure = (operation: string) => (error: unknown) => {
    if (heedFailure('profile', operation, error)) say(t('app:profile.identity.saveFailed'));
  };

  const profile = useMutation({
    mutationFn(input: TraineeProfileSaveInput) {
      const { displayName, sex, gender } = input;
      const shown = queryClient.getQueryData<TraineeBootstrap>(queryKeys.bootstrap);
      const isRenamed = displayName !== shown?.displayName;
      return writeOptimistically(queryClient, {
        event: 'identity',
        paint: () =>
          queryClient.setQueryData<TraineeBootstrap>(
            queryKeys.bootstrap,
            (known) => known && { ...known, displayName, sex, ...(gender && { addressGender: gender }) },
          ),
        send: () =>
          inTurn(async () => {
            // The name goes along with every change. One that was only looked at may be another by now.
            const now = isRenamed ? input : await sendAgain((signal) => api.bootstrap(undefined, { signal }));
            const whole = { ...input, displayName: now.displayName ?? displayName };
            return sendAgain((signal) => api.profile.save(whole, { signal }));
          }),
      });
    },
    onMutate: clearSaveError,
    onError: sayFailure('save'),
    onSettled: (_, error) => refreshAfterWrite(queryClient, ['identity'], error),
  });

  const goals = useMutation({
    mutationFn: ({ goals, rebuildRequested }: GoalsInput) =>
      writeOptimistically(queryClient, {
        event: 'answer',
        paint: () =>
          queryClient.setQueryData<{ answers: TraineeKycAnswers }>(
            queryKeys.kycAnswers,
            (known) => known && { answers: { ...known.answers, b01: { goals } } },
          ),
        async send() {
          await save('goals', (signal) =>
            api.kyc.answers.save({ step: 'b01', answers: { goals } }, { signal }),
          );
          const planId = heldTrainings(queryClient)[0]?.program?.id;
          return rebuildRequested ? rebuild({ wishes: {}, planId }) : null;
        },
      }),
    onMutate: clearSaveError,
    onSuccess(outcome) {
      if (!outcome) showToast(t('app:profile.goals.saved'));
      else if (outcome.status === 'active') showToast(t('app:profile.goals.savedAndRebuilt'));
      else say(t('app:profile.goals.notRebuilt'));
    },
    onError: sayFailure('save goals'),
    onSettled: (_, error, { rebuildRequested }) =>
      refreshAfterWrite(queryClient, rebuildRequested ? ['answer', 'programme'] : ['answer'], error),
  });

  return {
    saving: profile.isPending || goals.isPending,
    saveProfile: profile.mutate,
    saveGoals: goals.mutate,
    saveError,
    clearSaveError,
  };
}
