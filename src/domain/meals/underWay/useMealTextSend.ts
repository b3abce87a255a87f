import { useMutation } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { requestMealNotifications } from '@/domain/notifications/notificationPermission';
import { randomUUID } from '@/platform/crypto';
import type { LocalDate } from '@/session/days/dates';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { isTransportFailure } from '@/session/query/retryPolicy';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { enqueueSentence, type MealSubmission, submission } from './mealSubmissions';
import { mealsUnderWay } from './mealsUnderWay';

/** The composer of meals told in a sentence, into the current day or another one. */
export function useMealTextSend(localDate?: LocalDate) {
  const { api } = useSession();
  const [sentence, type] = useState('');
  const typed = sentence.trim();
  const { mutateAsync, isPending: sending } = useMutation(submission(enqueueSentence(api)));
  const sent = useRef<string | null>(null);
  /** The service may have had it although no answer came: sent again, it is the same meal. */
  const unanswered = useRef<MealSubmission | null>(null);

  const restore = (lost: string) => type((now) => (now === '' ? lost : now));

  async function send(): Promise<void> {
    if (!typed || sent.current === typed) return;
    const before = unanswered.current;
    const isSame = before?.sentence === typed && before.localDate === localDate;
    const meal: MealSubmission = isSame ? before : { requestId: randomUUID(), sentence: typed, localDate };
    sent.current = typed;
    type('');
    mealsUnderWay.begin({ kind: 'text', ...meal });
    try {
      await mutateAsync(meal);
      unanswered.current = null;
      showToast(t('app:nutrition.background.queued'));
      requestMealNotifications().catch((error: unknown) =>
        console.warn('[notifications] permission request failed', error),
      );
    } catch (error) {
      if (errorCode(error) === SESSION_CHANGED) return;
      unanswered.current = isTransportFailure(error) ? meal : null;
      restore(typed);
      console.warn('[meal-background] enqueue text failed', { sentenceChars: typed.length }, error);
      showToast(t('app:nutrition.background.notReceived'), { tone: 'failure' });
    } finally {
      mealsUnderWay.end(meal.requestId);
      if (sent.current === typed) sent.current = null;
    }
  }
  return { sentence, type, canSend: typed !== '', sending, restore, send };
}
