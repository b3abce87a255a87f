import type { TraineeApiClient } from '@/contracts/client';
import type { MealPhotoImage } from '@/contracts/nutrition/photoReading';
import { onAppReturn } from '@/platform/appState';
import { shiftLocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { onReconnect } from '@/session/sending/onReconnect';
import { heedFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough, wasLost } from '@/session/sending/wasLost';
import { type SessionTools, sessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { takeBackMeal } from '../deleteMeal';
import { filesOf } from '../photos/mealPhotoSubject';
import { preparePhotos } from '../photos/preparePhotos';
import { disposeMealPhotoFiles } from '../photos/stagedPhotos';
import { type EnqueuedMeal, enqueueing, enqueueSentence } from './enqueueMeal';
import {
  filesUnderWay,
  type MealUnderWay,
  mealsUnderWay,
  type PhotoUnderWay,
  type RecipeUnderWay,
  type SentenceUnderWay,
} from './mealsUnderWay';

type Outcome = 'taken' | 'waits' | 'lost';
type Enqueue = (meal: EnqueuedMeal) => ReturnType<TraineeApiClient['nutrition']['enqueueMeal']>;

const disposeFiles = (uris: readonly string[]) =>
  disposeMealPhotoFiles(uris.map((uri) => ({ uri, temporaryFile: true })));

/** A service that still stumbles over a meal after this time never takes it. */
const MOST_DAYS = 7;

/** The shots as the service takes them; null when the phone has cleared them away. */
async function openShots(
  meal: PhotoUnderWay,
): Promise<{ images: MealPhotoImage[]; copies: string[] } | null> {
  try {
    const prepared = await preparePhotos(meal.shots.map((shot) => ({ ...shot, temporaryFile: true })));
    const kept = filesUnderWay([meal]);
    return {
      images: prepared.map(({ image }) => image),
      copies: filesOf(prepared.map(({ subject }) => subject)).filter((uri) => !kept.includes(uri)),
    };
  } catch (error) {
    console.warn('[meal-photo] the shots of a meal under way are gone', error);
    return null;
  }
}

/**
 * The one way by which a meal is sent later: those that the app was closed over, or the trainee left, go to the service,
 * which reads them in the background. It has had some of them already: under the same name they are the same meal.
 */
export const mealSender = sessionObject(({ api, queryClient, isCurrent, listen }: SessionTools) => {
  const sending = new Set<string>();

  const enqueuePhotos =
    ({ requestId, localDate, shots, note }: PhotoUnderWay, images: MealPhotoImage[]): Enqueue =>
    () =>
      api.nutrition.enqueueMeal({
        kind: 'photo',
        requestId,
        captureKey: requestId,
        images,
        localDate,
        ...(note && { note }),
        ...(shots.some(({ scan }) => scan) && { scan: true }),
      });

  /** One that got lost on the way waits for the next occasion. */
  async function submit(
    { requestId, localDate, ...meal }: PhotoUnderWay | SentenceUnderWay,
    enqueue: Enqueue,
  ): Promise<Outcome> {
    const told = { requestId, localDate, sentence: meal.kind === 'text' ? meal.sentence : '' };
    try {
      await queryClient.getMutationCache().build(queryClient, enqueueing(enqueue)).execute(told);
      return 'taken';
    } catch (error) {
      const isOld = localDate < shiftLocalDate(foodDayNow(queryClient), -MOST_DAYS);
      const waits = wasLost(error) || (mayStillGoThrough(error) && !isOld);
      return waits || !heedFailure('meal-background', 'enqueue a meal under way', error) ? 'waits' : 'lost';
    }
  }

  async function submitPhotos(meal: PhotoUnderWay): Promise<Outcome> {
    const shots = await openShots(meal);
    if (!shots) return 'lost';
    const outcome = await submit(meal, enqueuePhotos(meal, shots.images));
    disposeFiles(shots.copies);
    return outcome;
  }

  /** The service takes whatever it hears of for a meal of today. */
  async function eat({ requestId, localDate, recipe }: RecipeUnderWay): Promise<Outcome> {
    if (localDate !== foodDayNow(queryClient)) return 'lost';
    try {
      const { status } = await api.mealDiscovery.consume({ ...recipe, requestId });
      happened(queryClient, 'meal');
      return status === 'logged' ? 'taken' : 'lost';
    } catch (error) {
      const waits =
        mayStillGoThrough(error) || !heedFailure('meal-background', 'log a recipe under way', error);
      return waits ? 'waits' : 'lost';
    }
  }

  function submitAny(meal: Exclude<MealUnderWay, { kind: 'deletion' }>): Promise<Outcome> {
    if (meal.kind === 'photo') return submitPhotos(meal);
    return meal.kind === 'recipe' ? eat(meal) : submit(meal, enqueueSentence(api));
  }

  async function send(meal: MealUnderWay): Promise<void> {
    sending.add(meal.requestId);
    if (meal.kind === 'deletion') return takeBackMeal({ api, queryClient }, meal.requestId);
    const outcome = await submitAny(meal);
    sending.delete(meal.requestId);
    if (outcome === 'waits' || !isCurrent()) return;
    if (outcome === 'lost') showToast(t('app:nutrition.background.lost'), { tone: 'failure' });
    mealsUnderWay.end(meal.requestId);
    disposeFiles(filesUnderWay([meal]));
  }

  function sendAll(): void {
    for (const meal of mealsUnderWay.left()) if (!sending.has(meal.requestId)) void send(meal);
  }
  listen(mealsUnderWay.subscribe, sendAll);
  listen(onReconnect, sendAll);
  listen(onAppReturn, sendAll);
  sendAll();
  return {};
});
