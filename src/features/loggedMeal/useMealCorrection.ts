import { useFocusEffect, usePathname, useRouter } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { MEAL_CAMERA_HREF } from '@/domain/meals/flow/mealCameraHref';
import { getMealPhotoFlow, subscribeMealPhotoFlow } from '@/domain/meals/flow/mealPhotoFlow';
import { isMealId } from '@/domain/meals/ledger/isMealId';
import { committedMealId } from '@/domain/meals/ledger/mealCommits';
import { isHeeded, type MealSentence } from '@/domain/meals/underWay/correctMeal';
import { useLoggedMealWrites } from '@/domain/meals/useLoggedMealWrites';
import { randomUUID } from '@/platform/crypto';
import { t } from '@/session/i18n/t';
import { tellFailure } from '@/session/sending/tellFailure';
import { showToast } from '@/session/shell/toasts';

/** Whether the photo that is being saved has become a meal, once that is known. */
const cameraSaveLanded = (): Promise<boolean> =>
  new Promise((resolve) => {
    const stop = subscribeMealPhotoFlow(look);
    function look(): void {
      const { phase } = getMealPhotoFlow();
      if (phase === 'saving') return;
      stop();
      resolve(phase === 'landed');
    }
    look();
  });

const ANSWERS = {
  updated: { text: 'app:loggedMeal.corrected', tone: 'receipt' },
  not_found: { text: 'app:loggedMeal.notFound', tone: 'failure' },
  unread: { text: 'app:nutrition.photo.sentenceUnread', tone: 'failure' },
  nothing_to_log: { text: 'app:loggedMeal.correctionEmpty', tone: 'failure' },
} as const;

/**
 * Corrects a meal by a sentence. Whoever has left the page meanwhile hears no more of it, unless it can't be done.
 * `correct` answers whether the sentence was taken.
 */
export function useMealCorrection(mealId: string | undefined) {
  const router = useRouter();
  const isOverCamera = usePathname() === MEAL_CAMERA_HREF;
  const { correctMeal } = useLoggedMealWrites();
  /** The sentence that the coach is reading. */
  const [reading, setReading] = useState<string | null>(null);
  /** One that wasn't understood or answered is sent again as the same request. */
  const last = useRef<MealSentence | null>(null);
  const visit = useRef<object | null>(null);
  useFocusEffect(
    useCallback(() => {
      visit.current = {};
      return () => {
        visit.current = null;
      };
    }, []),
  );

  async function review(draftId: string, isHere: () => boolean): Promise<void> {
    const href = { pathname: '/meal-review', params: { draftId } } as const;
    if (!isOverCamera) return router.push(href);
    const landed = await cameraSaveLanded();
    if (!isHere()) return;
    if (landed) router.replace(href);
    else showToast(t('app:loggedMeal.correctionWaiting'));
  }

  async function send(request: MealSentence, isHere: () => boolean): Promise<boolean> {
    const answer = await correctMeal({ ...request, isAwaited: isHere });
    if (answer?.status !== 'unread' && last.current === request) last.current = null;
    if (!answer || (isHeeded(answer) && !isHere())) return true;
    if (answer.status === 'needs_review') {
      await review(answer.draftId, isHere);
    } else {
      const { text, tone } = ANSWERS[answer.status];
      showToast(t(text), { tone });
    }
    return isHeeded(answer);
  }

  async function correct(sentence: string): Promise<boolean> {
    const visited = visit.current;
    if (!visited) return false;
    if (!isMealId(mealId)) {
      showToast(t('app:nutrition.relog.saving'), { tone: 'notice' });
      return false;
    }
    const before = last.current;
    // It may have been heard, and the meal have another id by that.
    const isSame = before?.sentence === sentence && committedMealId(before.mealId) === mealId;
    const request = isSame ? before : { mealId, sentence, requestId: randomUUID() };
    last.current = request;
    const isHere = () => visit.current === visited;
    setReading(sentence);
    return send(request, isHere)
      .catch((error: unknown) => {
        tellFailure('logged-meal', 'correctMeal', error, t('app:nutrition.photo.reviseFailed'));
        return false;
      })
      .finally(() => setReading(null));
  }
  return { correct, reading };
}
