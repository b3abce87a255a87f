import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useLayoutEffect, useRef, useState } from 'react';
import { requestMealNotifications } from '@/domain/notifications/notificationPermission';
import { randomUUID } from '@/platform/crypto';
import type { LocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { type EnqueuedMeal, enqueueing, enqueueSentence } from './enqueueMeal';
import { mealsUnderWay } from './mealsUnderWay';

/** The composer of meals told in a sentence, into the current day or another one. */
export function useMealTextSend(pastDay?: LocalDate) {
  const { api } = useSession();
  const client = useQueryClient();
  const { mutateAsync, isPending: sending } = useMutation(enqueueing(enqueueSentence(api)));
  const [sentence, draw] = useState('');
  /** What the composer holds by now, drawn or not: a second press finds it empty, and an answer finds what is new. */
  const held = useRef('');
  const page = useRef(pastDay);
  useLayoutEffect(() => {
    page.current = pastDay;
  });
  const dayInView = () => page.current ?? foodDayNow(client);

  function type(next: string): void {
    held.current = next;
    draw(next);
  }

  /** Only into the day for which it was told. */
  function restore({ sentence: lost, localDate }: Pick<EnqueuedMeal, 'sentence' | 'localDate'>): void {
    if (held.current === '' && dayInView() === localDate) type(lost);
  }

  async function send(): Promise<void> {
    const typed = held.current.trim();
    if (!typed) return;
    type('');
    const meal: EnqueuedMeal = { requestId: randomUUID(), sentence: typed, localDate: dayInView() };
    // Should the app be closed over it, the next start sends it.
    mealsUnderWay.begin({ kind: 'text', ...meal });
    try {
      await mutateAsync(meal);
      mealsUnderWay.end(meal.requestId);
      showToast(t('app:nutrition.background.queued'));
      requestMealNotifications().catch((error: unknown) =>
        console.warn('[notifications] permission request failed', error),
      );
    } catch (error) {
      if (!heedFailure('meal-background', 'enqueue text', error)) return;
      if (mayStillGoThrough(error)) {
        // It may have arrived: given back, it would be another meal once it is changed.
        mealsUnderWay.leave(meal.requestId);
        showToast(t('app:nutrition.background.later'), { tone: 'notice' });
        return;
      }
      mealsUnderWay.end(meal.requestId);
      restore(meal);
      showToast(t('app:nutrition.background.notReceived'), { tone: 'failure' });
    }
  }
  return { sentence, type, canSend: sentence.trim() !== '', sending, restore, send };
}
