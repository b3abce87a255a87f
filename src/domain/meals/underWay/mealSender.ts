import type { TraineeApiClient } from '@/contracts/client';
import type { Meal } from '@/contracts/nutrition/ledger';
import type { MealPhotoImage } from '@/contracts/nutrition/photoReading';
import { onAppReturn } from '@/platform/appState';
import { shiftLocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { createLaterTry } from '@/session/sending/laterTry';
import { onReconnect } from '@/session/sending/onReconnect';
import { heedFailure } from '@/session/sending/tellFailure';
import { mayStillGoThrough, wasLost } from '@/session/sending/wasLost';
import { type SessionTools, sessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { takeBackMeal } from '../deleteMeal';
import { filesOf } from '../photos/mealPhotoSubject';
import { preparePhotos } from '../photos/preparePhotos';
import { disposeMealPhotoFiles } from '../photos/stagedPhotos';
import { relogMeal } from '../relogMeal';
import { correctMeal, isHeeded } from './correctMeal';
import { type EnqueuedMeal, enqueueing, enqueueSentence } from './enqueueMeal';
import {
  type AgainUnderWay,
  type CorrectionUnderWay,
  filesUnderWay,
  type MealUnderWay,
  mealsUnderWay,
  type PhotoUnderWay,
  type RecipeUnderWay,
  type SentenceUnderWay,
} from './mealsUnderWay';
import { reportUnderWay } from './reportUnderWay';

type Outcome = 'taken' | 'waits' | 'lost';
type ToLog = Exclude<MealUnderWay, { kind: 'deletion' }>;
type Enqueue = (meal: EnqueuedMeal) => ReturnType<TraineeApiClient['nutrition']['enqueueMeal']>;

const disposeFiles = (uris: readonly string[]) =>
  disposeMealPhotoFiles(uris.map((uri) => ({ uri, temporaryFile: true })));

/** A service that still stumbles over a meal after this time never takes it. */
const MOST_DAYS = 7;

/** A recipe may have arrived by an earlier press, and the phone's clock be fast. One of another meal is older. */
const MOST_APART_MS = 20 * 60_000;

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
export const mealSender = sessionObject((tools: SessionTools) => {
  const { api, queryClient, isCurrent, listen } = tools;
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

  async function submit(
    { requestId, localDate, ...meal }: PhotoUnderWay | SentenceUnderWay,
    enqueue: Enqueue,
  ): Promise<Outcome> {
    const told = { requestId, localDate, sentence: meal.kind === 'text' ? meal.sentence : '' };
    await queryClient.getMutationCache().build(queryClient, enqueueing(enqueue)).execute(told);
    return 'taken';
  }

  async function submitPhotos(meal: PhotoUnderWay): Promise<Outcome> {
    const reported = await reportUnderWay(tools, meal);
    if (reported) return reported;
    const shots = await openShots(meal);
    if (!shots) return 'lost';
    return submit(meal, enqueuePhotos(meal, shots.images)).finally(() => disposeFiles(shots.copies));
  }

  /** The service takes whatever it hears of for a meal of today. What was eaten before that, it may have heard in time. */
  async function eat({ requestId, localDate, recipe, eatenAt }: RecipeUnderWay): Promise<Outcome> {
    if (localDate !== foodDayNow(queryClient)) {
      const { meals } = await api.nutrition.daily({ localDate });
      const isIt = ({ recipeVersionId, occurredAt }: Meal) =>
        recipeVersionId === recipe.recipeVersionId && Date.parse(occurredAt) > eatenAt - MOST_APART_MS;
      return meals.some(isIt) ? 'taken' : 'lost';
    }
    const { status } = await api.mealDiscovery.consume({ ...recipe, requestId });
    happened(queryClient, 'meal');
    return status === 'logged' ? 'taken' : 'lost';
  }

  /** It names its day, for it may arrive when that is over. */
  async function eatAgain({ kind, submittedAt, ...meal }: AgainUnderWay): Promise<Outcome> {
    const { status } = await relogMeal(api, queryClient, meal);
    happened(queryClient, 'meal');
    return status === 'logged' ? 'taken' : 'lost';
  }

  async function correct({ kind, localDate, submittedAt, ...said }: CorrectionUnderWay): Promise<Outcome> {
    const answer = await correctMeal(api, queryClient, said);
    happened(queryClient, 'meal');
    return isHeeded(answer) ? 'taken' : 'lost';
  }

  function submitAny(meal: ToLog): Promise<Outcome> {
    if (meal.kind === 'photo') return submitPhotos(meal);
    if (meal.kind === 'again') return eatAgain(meal);
    if (meal.kind === 'correction') return correct(meal);
    return meal.kind === 'recipe' ? eat(meal) : submit(meal, enqueueSentence(api));
  }

  /** What got lost on the way waits for the next occasion. */
  function outcomeOf(error: unknown, { localDate }: ToLog): Outcome {
    const isOld = localDate < shiftLocalDate(foodDayNow(queryClient), -MOST_DAYS);
    if (wasLost(error) || (mayStillGoThrough(error) && !isOld)) return 'waits';
    return heedFailure('meal-background', 'send a meal under way', error) ? 'lost' : 'waits';
  }

  async function send(meal: MealUnderWay): Promise<void> {
    sending.add(meal.requestId);
    if (meal.kind === 'deletion') return takeBackMeal(tools, meal.requestId);
    const outcome = await submitAny(meal).catch((error: unknown) => outcomeOf(error, meal));
    sending.delete(meal.requestId);
    if (!isCurrent()) return;
    if (outcome === 'waits') return later.plan();
    later.wentThrough();
    if (outcome === 'lost') {
      const what = meal.kind === 'correction' ? 'uncorrected' : 'lost';
      showToast(t(`app:nutrition.background.${what}`), { tone: 'failure' });
    }
    mealsUnderWay.end(meal.requestId);
    disposeFiles(filesUnderWay([meal]));
  }

  function sendAll(): void {
    for (const meal of mealsUnderWay.left()) if (!sending.has(meal.requestId)) void send(meal);
  }

  const later = createLaterTry(tools, sendAll);
  listen(mealsUnderWay.subscribe, sendAll);
  listen(onReconnect, sendAll);
  listen(onAppReturn, sendAll);
  sendAll();
  return {};
});
