/*
 * Gives a page two saves, one for the profile and one for the goals, which share a pending flag
 * and an error text. Each clears the error when it starts and waits in `onSettled` until its event
 * is shown, so `saving` stays true until then. A failure is told on the page while that is shown,
 * and by a toast otherwise.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import type { TraineeGoalSet } from '@/contracts/intake/goals';
import { heldTraining } from '@/domain/program/heldTrainings';
import { programRebuild } from '@/domain/program/rebuildProgram';
import { useIsShown } from '@/platform/useIsShown';
import { t } from '@/session/i18n/t';
import { happened, shownAfter } from '@/session/query/events';
import { heedFailure } from '@/session/sending/tellFailure';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { goals } from './goals';
import { identity } from './identity';

interface GoalsInput {
  goals: TraineeGoalSet;
  /** The programme is built anew for them. */
  rebuildRequested: boolean;
}

/** Saves who the trainee is and what they want. Both show at once. */
export function useIdentitySave() {
  const queryClient = useQueryClient();
  const [saveError, setSaveError] = useState<string | null>(null);
  const rebuild = useSessionObject(programRebuild);
  const { change } = useSessionObject(identity);
  const saveGoals = useSessionObject(goals);
  const clearSaveError = () => setSaveError(null);
  const isShown = useIsShown();
  const say = (text: string) => (isShown() ? setSaveError(text) : showToast(text, { tone: 'failure' }));
  const sayFailure = (operation: string) => (error: unknown) => {
    // `heedFailure` decides whether there is anything to tell. Where it answers no, the page stays
    // silent.
    if (heedFailure('profile', operation, error)) say(t('app:profile.identity.saveFailed'));
  };

  const profile = useMutation({
    mutationFn: change,
    onMutate: clearSaveError,
    onError: sayFailure('save'),
    onSettled: () => shownAfter(queryClient, 'identity'),
  });

  const goalChange = useMutation({
    async mutationFn({ goals, rebuildRequested }: GoalsInput) {
      // The goals come first: if they fail, the mutation ends here and no rebuild is asked for.
      await saveGoals(goals);
      if (!rebuildRequested) return null;
      const planId = heldTraining(queryClient)?.program?.id;
      // With `finally` the event is raised after a failed rebuild as well, and the error still
      // goes on to `onError`.
      return rebuild({ wishes: {}, planId }).finally(() => happened(queryClient, 'programme'));
    },
    onMutate: clearSaveError,
    // A rebuild that ends in another status than `active` is no error to the mutation. The goals
    // are saved by then, and `say` tells that the programme wasn't rebuilt.
    onSuccess(outcome) {
      if (!outcome) showToast(t('app:profile.goals.saved'));
      else if (outcome.status === 'active') showToast(t('app:profile.goals.savedAndRebuilt'));
      else say(t('app:profile.goals.notRebuilt'));
    },
    onError: sayFailure('save goals'),
    onSettled: () => shownAfter(queryClient, 'answer'),
  });

  return {
    saving: profile.isPending || goalChange.isPending,
    saveProfile: profile.mutate,
    saveGoals: goalChange.mutate,
    saveError,
    clearSaveError,
  };
}
