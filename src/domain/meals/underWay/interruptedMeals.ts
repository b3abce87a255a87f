/*
 * Takes meals that were cut short, submits them for background reading, then clears their records
 * and files. sendAll runs at the start, when mealsUnderWay changes, when the connection returns
 * and when the app becomes active; send carries one meal from opening its shots to the cleanup. A
 * meal that couldn't be delivered keeps its record and is tried at the next such occasion.
 */
import { onlineManager } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { MealPhotoImage } from '@/contracts/nutrition/photoReading';
import { onAppStateChange } from '@/platform/appState';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { isTransportFailure } from '@/session/query/retryPolicy';
import { type SessionTools, sessionObject } from '@/session/sessionObject';
import { filesOf } from '../photos/mealPhotoSubject';
import { preparePhotos } from '../photos/preparePhotos';
import { disposeMealPhotoFiles } from '../photos/stagedPhotos';
import { enqueueSentence, type MealSubmission, submission } from './mealSubmissions';
import { filesUnderWay, type MealUnderWay, mealsUnderWay, type PhotoUnderWay } from './mealsUnderWay';

type Enqueue = (meal: MealSubmission) => ReturnType<TraineeApiClient['nutrition']['enqueueMeal']>;

const disposeFiles = (uris: readonly string[]) =>
  disposeMealPhotoFiles(uris.map((uri) => ({ uri, temporaryFile: true })));

/** The shots as the service takes them; null when the phone has cleared them away. */
async function openShots(
  meal: PhotoUnderWay,
): Promise<{ images: MealPhotoImage[]; copies: string[] } | null> {
  try {
    const prepared = await preparePhotos(meal.shots.map((shot) => ({ ...shot, temporaryFile: true })));
    // The meal's own files must outlast a failed attempt, so only files added by preparing count
    // as copies. If the meal holds a.jpg and preparing yields a.jpg and b.jpg, copies is b.jpg
    // alone.
    const kept = filesUnderWay([meal]);
    return {
      images: prepared.map(({ image }) => image),
      copies: filesOf(prepared.map(({ subject }) => subject)).filter((uri) => !kept.includes(uri)),
    };
  } catch (error) {
    console.warn('[meal-photo] the shots of an interrupted meal are gone', error);
    return null;
  }
}

/**
 * Hands the meals that the app was closed over to the service, which reads them in the background. It has had some of
 * them already: under the same name they are the same meal.
 */
export const interruptedMeals = sessionObject(({ api, queryClient, isCurrent }: SessionTools) => {
  // Request ids being sent now. The occasions overlap, and without this set one meal would be
  // submitted twice at once.
  const sending = new Set<string>();

  // The returned function ignores the meal that the mutation passes in, as that one carries no
  // images; they are bound here instead.
  const enqueuePhotos =
    ({ requestId, localDate, shots, note }: PhotoUnderWay, images: MealPhotoImage[]): Enqueue =>
    () =>
      api.nutrition.enqueueMeal({
        kind: 'photo',
        requestId,
        captureKey: requestId,
        images,
        ...(localDate && { localDate }),
        ...(note && { note }),
        ...(shots.some(({ scan }) => scan) && { scan: true }),
      });

  /** Answers whether the meal is off our hands. Without a connection it waits for the next occasion. */
  async function submit({ requestId, localDate, ...meal }: MealUnderWay, enqueue: Enqueue): Promise<boolean> {
    const told = { requestId, localDate, sentence: meal.kind === 'text' ? meal.sentence : '' };
    try {
      // Run through the mutation cache, since no component is mounted here to hold a useMutation.
      await queryClient.getMutationCache().build(queryClient, submission(enqueue)).execute(told);
      return true;
    } catch (error) {
      // False keeps the record for another try. Any other error counts as a refusal and answers
      // true, or the meal would be sent again on every occasion.
      if (isTransportFailure(error) || errorCode(error) === SESSION_CHANGED) return false;
      console.warn('[meal-background] an interrupted meal was not accepted', error);
      return true;
    }
  }

  async function send(meal: MealUnderWay): Promise<void> {
    sending.add(meal.requestId);
    const shots = meal.kind === 'photo' ? await openShots(meal) : null;
    // A photo meal without its shots can't be submitted, so it skips that step and counts as done.
    const isGone = meal.kind === 'photo' && !shots;
    const enqueue = meal.kind === 'text' ? enqueueSentence(api) : enqueuePhotos(meal, shots?.images ?? []);
    const done = isGone || (await submit(meal, enqueue));
    // Copies go whatever the outcome, because the next attempt prepares them anew.
    disposeFiles(shots?.copies ?? []);
    sending.delete(meal.requestId);
    // The session may have changed during the awaits above; its records and files are then left
    // alone.
    if (!done || !isCurrent()) return;
    // The record goes before the files, so that no record is left pointing at deleted shots.
    mealsUnderWay.end(meal.requestId);
    disposeFiles(filesUnderWay([meal]));
  }

  function sendAll(): void {
    // A session that is over drops its subscriptions at the next occasion, even if nobody called
    // leave.
    if (!isCurrent()) leave();
    else for (const meal of mealsUnderWay.interrupted()) if (!sending.has(meal.requestId)) void send(meal);
  }
  const endings = [
    mealsUnderWay.subscribe(sendAll),
    onlineManager.subscribe((isOnline) => isOnline && sendAll()),
    onAppStateChange((state) => state === 'active' && sendAll()),
  ];
  function leave(): void {
    for (const end of endings) end();
  }

  // Has to follow the assignment of endings: if the session is already over, sendAll calls leave,
  // which reads it.
  sendAll();
  return { leave };
});
