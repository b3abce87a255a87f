import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { mealArrived, mealPhotoCommitted } from '../ledger/mealCommits';
import { rememberedDay } from '../ledger/rememberedDay';
import { type EnqueuedMeal, useEnqueuedMeals } from './enqueueMeal';
import { type BackgroundMealJob, isUnderWay } from './inFlightMealRows';
import { isNewMeal, mealsUnderWay } from './mealsUnderWay';

const MOST_FOLLOWED = 20;
const POLL_MS = 2_000;
const PATIENT_POLL_MS = 15_000;
const PATIENT_AFTER_MS = 90_000;

type JobState = Awaited<ReturnType<TraineeApiClient['nutrition']['backgroundMeals']>>[number];

/** What is news about a job: its meal, then its end. */
function arrivalOf({ jobId, status, mealId }: JobState): string | null {
  if (!isUnderWay({ status })) return `${jobId}:${status}`;
  return mealId ? `${jobId}:saved` : null;
}

/** Follows the meals that are read in the background, and brings the day up to date as they arrive. */
export function useBackgroundMeals(enabled: boolean, onFailedSentence: (meal: EnqueuedMeal) => void) {
  const { api } = useSession();
  const client = useQueryClient();
  const enqueued = useEnqueuedMeals();
  const left = useSyncExternalStore(mealsUnderWay.subscribe, mealsUnderWay.left);
  const answered = enqueued
    .filter(({ status, jobId }) => status === 'success' && jobId !== undefined)
    .slice(-MOST_FOLLOWED);
  const jobIds = Array.from(new Set(answered.map(({ jobId = '' }) => jobId))).sort();
  const latest = Math.max(0, ...answered.map(({ submittedAt }) => submittedAt));

  const query = useQuery({
    queryKey: queryKeys.backgroundMeals(jobIds),
    queryFn: () => api.nutrition.backgroundMeals({ jobIds }),
    enabled: enabled && jobIds.length > 0,
    staleTime: 0,
    retry: false,
    // Another job makes another question; what is known of the others stays known.
    placeholderData: keepPreviousData,
    refetchInterval: ({ state: { data, status } }) => {
      if (data && !data.some(isUnderWay)) return false;
      const isLong = Date.now() - latest >= PATIENT_AFTER_MS;
      return status === 'error' || isLong ? PATIENT_POLL_MS : POLL_MS;
    },
  });
  const { data, refetch } = query;

  const seen = useRef(new Set<string>());
  const [arrivedAt, setArrivedAt] = useState<Readonly<Record<string, number>>>({});
  const meet = useEffectEvent((jobs: readonly JobState[]) => {
    const fresh = jobs.filter((job) => {
      const arrival = arrivalOf(job);
      if (arrival === null || seen.current.has(arrival)) return false;
      seen.current.add(arrival);
      return true;
    });
    if (fresh.length === 0) return;
    const now = Date.now();
    setArrivedAt((known) => ({ ...Object.fromEntries(fresh.map(({ jobId }) => [jobId, now])), ...known }));
    for (const { jobId, mealId } of fresh) {
      if (!mealId || arrivedAt[jobId] || rememberedDay(client, mealId)) continue;
      const told = answered.find((one) => one.jobId === jobId);
      // The meal takes the place that was kept for it.
      if (told) mealPhotoCommitted(told.meal.requestId, mealId);
      mealArrived(mealId);
    }
    happened(client, 'meal');

    const failed = fresh.filter(({ status, mealId }) => status === 'failed' && !mealId);
    for (const { jobId } of failed) {
      const told = answered.find((one) => one.jobId === jobId)?.meal;
      if (told?.sentence) onFailedSentence(told);
    }
    if (failed.length > 0) showToast(t('app:nutrition.background.notAdded'), { tone: 'failure' });
  });
  useEffect(() => {
    if (enabled && data) meet(data);
  }, [enabled, data]);

  const followed = enqueued.filter(({ status }) => status !== 'error').slice(-MOST_FOLLOWED);
  // A meal that was handed in again is the same one.
  const latestOfEach = new Map(followed.map((one) => [one.meal.requestId, one]));
  const jobs = [...latestOfEach.values()].map(({ meal, jobId, submittedAt }): BackgroundMealJob => {
    const { status = 'queued', mealId = null } = data?.find((job) => job.jobId === jobId) ?? {};
    const { requestId, localDate } = meal;
    return {
      requestId,
      localDate,
      submittedAt,
      status,
      mealId,
      ...(jobId && { arrivedAt: arrivedAt[jobId] }),
    };
  });
  // What got lost on the way is sent again later; until then nobody is to think that it has gone, and tell it anew.
  const waiting = left
    .filter((meal) => isNewMeal(meal) && !latestOfEach.has(meal.requestId))
    .map(
      ({ requestId, localDate }): BackgroundMealJob => ({
        requestId,
        localDate,
        submittedAt: 0,
        status: 'queued',
        mealId: null,
      }),
    );
  return { jobs: [...jobs, ...waiting], refetch };
}
