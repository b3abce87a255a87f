import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { requestMealNotifications } from '@/domain/notifications/notificationPermission';
import { randomUUID } from '@/platform/crypto';
import type { LocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { type EnqueuedMeal, enqueueing, enqueueSentence } from './enqueueMeal';
import { mealsUnderWay } from './mealsUnderWay';

/** The composer of meals told in a sentence, into the current day or another one; `inView` while its page is. */
export function useMealTextSend(pastDay?: LocalDate, inView = true) {
  const { api } = useSession();
  const client = useQueryClient();
  const { mutateAsync, isPending: sending } = useMutation(enqueueing(enqueueSentence(api)));
  const [sentence, draw] = useState('');
  /** What the composer holds by now, drawn or not: a second press finds it empty, and an answer finds what is new. */
  const held = useRef('');
  const page = useRef({ pastDay, inView });
  useLayoutEffect(() => {
    page.current = { pastDay, inView };
  });
  const dayInView = () => page.current.pastDay ?? foodDayNow(client);
  /**
   * Stands in the composer again, for no answer came. The service may have had it: sent again, it is the same meal.
   * Should the app be closed over it, the next start sends it.
   */
  const unanswered = useRef<EnqueuedMeal | null>(null);
  const today = useToday().food;
  const day = pastDay ?? today;

  function hold(next: string): void {
    held.current = next;
    draw(next);
  }

  /** It will be sent without the composer. */
  function leave({ requestId }: EnqueuedMeal): void {
    mealsUnderWay.leave(requestId);
    showToast(t('app:nutrition.background.later'), { tone: 'notice' });
  }

  const goTo = useEffectEvent((localDate: LocalDate) => {
    const meal = unanswered.current;
    if (!meal || meal.localDate === localDate || meal.sentence !== held.current.trim()) return;
    unanswered.current = null;
    hold('');
    leave(meal);
  });
  // Sent from another day, or once its own has ended, it might come to stand in both.
  useEffect(() => goTo(day), [day]);

  /** Only into the day for which it was told. */
  function restore({ sentence: lost, localDate }: Pick<EnqueuedMeal, 'sentence' | 'localDate'>): void {
    if (held.current === '' && dayInView() === localDate) hold(lost);
  }

  function type(next: string): void {
    const before = unanswered.current;
    // Whoever changes it and takes that back has the same meal again.
    if (before && next.trim() === before.sentence) mealsUnderWay.begin({ kind: 'text', ...before });
    else if (before) mealsUnderWay.end(before.requestId);
    hold(next);
  }

  function giveBack(meal: EnqueuedMeal): void {
    if (held.current === '' && page.current.inView && dayInView() === meal.localDate) {
      unanswered.current = meal;
      hold(meal.sentence);
      showToast(t('app:nutrition.background.notReceived'), { tone: 'failure' });
    } else leave(meal);
  }

  async function send(): Promise<void> {
    const typed = held.current.trim();
    if (!typed) return;
    const localDate = dayInView();
    const before = unanswered.current;
    const isSame = before?.sentence === typed && before.localDate === localDate;
    if (before && !isSame) mealsUnderWay.end(before.requestId);
    const meal: EnqueuedMeal = isSame ? before : { requestId: randomUUID(), sentence: typed, localDate };
    unanswered.current = null;
    hold('');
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
      if (mayStillGoThrough(error)) return giveBack(meal);
      mealsUnderWay.end(meal.requestId);
      restore(meal);
      showToast(t('app:nutrition.background.notReceived'), { tone: 'failure' });
    }
  }
  return { sentence, type, canSend: sentence.trim() !== '', sending, restore, send };
}
