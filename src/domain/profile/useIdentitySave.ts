import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeProfileSaveInput } from '@/contracts/account/profile';
import type { TraineeGoalSet } from '@/contracts/intake/goals';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { useSaveAnswer } from '@/domain/intake/useSaveAnswer';
import { heldTrainings } from '@/domain/program/heldTrainings';
import { programRebuild } from '@/domain/program/rebuildProgram';
import { randomUUID } from '@/platform/crypto';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { saveLine } from '@/session/sending/saveLine';
import { LOOK_AND_SEND_MS } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { useIsShown } from '@/session/sending/useIsShown';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { refreshAfterWrite } from './refreshAfterWrite';

interface GoalsInput {
  goals: TraineeGoalSet;
  /** The programme is built anew for them. */
  rebuildRequested: boolean;
}

const identityLine = saveLine();

/** Saves who the trainee is and what they want. Both show at once. */
export function useIdentitySave() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const [saveError, setSaveError] = useState<string | null>(null);
  const rebuild = useSessionObject(programRebuild);
  const saveInTurn = useSessionObject(identityLine);
  const saveAnswer = useSaveAnswer();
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
      let sentName = displayName;
      async function send(signal: AbortSignal) {
        // The name goes along with every change. One that was only looked at may be another by now.
        if (!isRenamed) sentName = (await api.bootstrap(undefined, { signal })).displayName ?? displayName;
        return api.profile.save({ ...input, displayName: sentName }, { signal });
      }
      return writeOptimistically(queryClient, {
        event: 'identity',
        paint: () =>
          queryClient.setQueryData<TraineeBootstrap>(
            queryKeys.bootstrap,
            (known) => known && { ...known, displayName, sex, ...(gender && { addressGender: gender }) },
          ),
        // Each change starts from what the last one leaves.
        send: () =>
          saveInTurn(randomUUID(), send, {
            deadline: LOOK_AND_SEND_MS,
            standing: {
              record: 'identity',
              wanted: () => ({ displayName: sentName, sex, addressGender: gender ?? shown?.addressGender }),
              async read(signal) {
                const { displayName, sex, addressGender } = await api.bootstrap(undefined, { signal });
                return { displayName, sex, addressGender };
              },
              onRestored: () => happened(queryClient, 'identity'),
            },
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
          await saveAnswer({ step: 'b01', answers: { goals } });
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
