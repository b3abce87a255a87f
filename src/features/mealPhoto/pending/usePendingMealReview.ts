/*
 * Fetches a kept draft and puts it into the shared meal photo flow, which holds one meal at a
 * time. If another meal has the flow, wait() listens until it is free and begin() then asks the
 * service; take() opens the draft and follow() watches what becomes of it. All of this lives in
 * one closure per focus of the page, and stop() ends it on blur or when a dependency changes.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { landedDraftId, type MealPhotoFlow } from '@/domain/meals/flow/flowPhases';
import {
  closeMealPhotoFlow,
  getMealPhotoFlow,
  resumeMealPhotoReview,
  subscribeMealPhotoFlow,
  useMealPhotoFlow,
} from '@/domain/meals/flow/mealPhotoFlow';
import { rememberedDay } from '@/domain/meals/ledger/rememberedDay';
import { dispatchShell } from '@/session/shell/shellState';
import { useSession } from '@/session/useSession';
import { leaveRoute } from '@/ui/chrome/leaveRoute';

const HOME = '/nutrition';

export type PendingStatus = 'loading' | 'busy' | 'unavailable' | 'error' | 'ready';

/** Another meal has the flow; one that has landed gives way. */
const isTaken = ({ phase }: MealPhotoFlow) => phase !== 'idle' && phase !== 'landed';

/** The name of the meal that the trainee has open. */
function otherMealName(flow: MealPhotoFlow): string | undefined {
  if (flow.phase !== 'clarifying' && flow.phase !== 'review') return undefined;
  return flow.reading.mealName?.trim() || undefined;
}

/** Opens a draft that the service kept, for as long as its page is in view. */
export function usePendingMealReview(draftId: string | undefined, enabled: boolean) {
  const router = useRouter();
  const { api } = useSession();
  const client = useQueryClient();
  const flow = useMealPhotoFlow();
  // Kept with the draft it was told for, so that the status of an earlier draft is never shown for
  // a new one.
  const [loaded, setLoaded] = useState<{ draftId?: string; status: PendingStatus }>({ status: 'loading' });
  const restart = useRef<() => void>(() => {});

  const open = useCallback(() => {
    if (!enabled) return;
    let isOver = false;
    let isOpen = false;
    /** Counts the questions to the service: only the last one's answer opens the draft. */
    let asked = 0;
    let unsubscribe = () => {};
    const tell = (status: PendingStatus) => {
      if (!isOver) setLoaded({ draftId, status });
    };

    /** Until the other meal is done with. */
    function wait(): void {
      const look = () => {
        const now = getMealPhotoFlow();
        if (!isTaken(now)) begin();
        else tell(now.phase === 'saving' ? 'loading' : 'busy');
      };
      unsubscribe();
      // Subscribed before the first look: if the flow is already free, look() calls begin(), which
      // has to find this subscription in order to drop it.
      unsubscribe = subscribeMealPhotoFlow(look);
      look();
    }

    async function begin(): Promise<void> {
      unsubscribe();
      if (!draftId) return tell('unavailable');
      tell('loading');
      asked += 1;
      // If reload comes while question 1 is under way, asked becomes 2 and the answer to 1 is
      // dropped, as is its error.
      const question = asked;
      await api.nutrition
        .pendingMeal({ draftId })
        .then((pending) => {
          if (!isOver && question === asked) take(pending);
        })
        .catch(() => {
          if (question === asked) tell('error');
        });
    }

    // The flow may have been taken while the answer travelled, so it is looked at again, and the
    // draft waits if need be.
    function take(pending: Awaited<ReturnType<typeof api.nutrition.pendingMeal>>): void {
      if (!pending) tell('unavailable');
      else if (pending.reading.draftId !== draftId) tell('error');
      else if (isTaken(getMealPhotoFlow())) wait();
      else {
        closeMealPhotoFlow();
        resumeMealPhotoReview(pending.reading);
        isOpen = true;
        // Only after the close and the resume, or follow() could hear the idle flow between them
        // and leave the page.
        unsubscribe = subscribeMealPhotoFlow(follow);
        tell('ready');
      }
    }

    function follow(): void {
      const now = getMealPhotoFlow();
      // As long as the flow still belongs to this draft there is nothing to do. Past this line it
      // has landed, closed or gone to another meal.
      if (isOver || landedDraftId(now) === draftId) return;
      isOpen = false;
      if (now.phase === 'landed') {
        // Stops first, so that closing the flow doesn't come back to follow(), whose idle branch
        // would leave the route instead of replacing it.
        stop();
        closeMealPhotoFlow();
        // From the meal one returns to its day.
        const day = rememberedDay(client, now.mealId);
        // Today is set by clearing the date. If the meal's day isn't remembered, the chosen date
        // stays.
        if (day)
          dispatchShell(day.isToday ? { type: 'CLEAR_DATE' } : { type: 'APPLY_DATE', value: day.localDate });
        router.replace({
          pathname: '/logged-meal',
          params: { mealId: now.mealId, resolve: '1', reviewed: '1' },
        });
      } else if (now.phase === 'idle') {
        stop();
        leaveRoute(router, HOME);
      } else wait();
    }

    function stop(): void {
      isOver = true;
      unsubscribe();
      // Only our own draft: another meal may have the flow by now.
      if (isOpen && landedDraftId(getMealPhotoFlow()) === draftId) closeMealPhotoFlow();
    }

    if (isTaken(getMealPhotoFlow())) wait();
    else begin();
    // Lets reload reach the begin() of the current closure with its own counter and flags.
    restart.current = begin;
    return stop;
  }, [api, client, draftId, enabled, router]);
  useFocusEffect(open);

  const status = loaded.draftId === draftId && enabled ? loaded.status : 'loading';
  return {
    status,
    otherName: status === 'busy' ? otherMealName(flow) : undefined,
    reload: () => restart.current(),
    leave: () => leaveRoute(router, HOME),
    backToJournal: () => router.dismissTo('/(tabs)/nutrition'),
  };
}
