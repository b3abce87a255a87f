import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import { withRequestDeadline } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { useKeptState } from '@/session/keptState';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { mealArrived, mealPhotoCommitted } from '../ledger/mealCommits';
import { rememberedDay } from '../ledger/rememberedDay';
import type { EnqueuedMeal } from './enqueueMeal';
import { type BackgroundMealJob, isUnderWay } from './inFlightMealRows';
import { type MealBeingRead, mealsBeingRead } from './mealsBeingRead';
import { isNewMeal, mealsUnderWay } from './mealsUnderWay';

const POLL_MS = 2_000;
const PATIENT_POLL_MS = 15_000;
const PATIENT_AFTER_MS = 90_000;
/** Until the answer comes, a meal that its day tells already is still awaited beside it. */
const LONGEST_POLL_MS = 30_000;

type JobState = Awaited<ReturnType<TraineeApiClient['nutrition']['backgroundMeals']>>[number];

/** It has its meal now, or is over. */
const hasNews = (now: JobState, before: MealBeingRead): boolean =>
  now.mealId !== before.mealId || isUnderWay(now) !== isUnderWay(before);

/**
 * Follows the meals that are read in the background, and brings the day up to date as they arrive. A page on which nobody
 * can write a sentence anew leaves those that failed to one that gets them back.
 */
export function useBackgroundMeals(enabled: boolean, onFailedSentence?: (meal: EnqueuedMeal) => void) {
  const { api } = useSession();
  const client = useQueryClient();
  const [taken] = useKeptState(mealsBeingRead);
  const all = useSyncExternalStore(mealsUnderWay.subscribe, mealsUnderWay.all);
  const left = useSyncExternalStore(mealsUnderWay.subscribe, mealsUnderWay.left);
  const awaited = taken.filter(isUnderWay);
  const jobIds = awaited.map(({ jobId }) => jobId).sort();
  const latest = Math.max(0, ...awaited.map(({ submittedAt }) => submittedAt));

  const { data, refetch } = useQuery({
    queryKey: queryKeys.backgroundMeals(jobIds),
    async queryFn({ signal }): Promise<JobState[]> {
      const ask = (deadline: AbortSignal) => api.nutrition.backgroundMeals({ jobIds }, { signal: deadline });
      const known = jobIds.length > 0 ? await withRequestDeadline(signal, ask, LONGEST_POLL_MS) : [];
      // One that the service has forgotten is over.
      const forgotten = { status: 'completed' as const, mealId: null };
      return jobIds.map((jobId) => known.find((job) => job.jobId === jobId) ?? { jobId, ...forgotten });
    },
    enabled: enabled && jobIds.length > 0,
    staleTime: 0,
    retry: false,
    refetchInterval: ({ state: { data: jobs, status } }) => {
      if (jobs && !jobs.some(isUnderWay)) return false;
      const isLong = Date.now() - latest >= PATIENT_AFTER_MS;
      return status === 'error' || isLong ? PATIENT_POLL_MS : POLL_MS;
    },
  });

  const meet = useEffectEvent((jobs: readonly JobState[]) => {
    const fresh = jobs.flatMap((job): MealBeingRead | [] => {
      const before = awaited.find(({ jobId }) => jobId === job.jobId);
      if (!before || !hasNews(job, before)) return [];
      return { ...before, ...job, arrivedAt: before.arrivedAt ?? Date.now() };
    });
    const failed = fresh.filter(({ status, mealId }) => status === 'failed' && !mealId);
    const heeded = onFailedSentence ? fresh : fresh.filter((meal) => !failed.includes(meal));
    if (heeded.length === 0) return;
    for (const meal of heeded) {
      const { requestId, mealId } = meal;
      if (mealId && !rememberedDay(client, mealId)) {
        // The meal takes the place that was kept for it.
        mealPhotoCommitted(requestId, mealId);
        mealArrived(mealId);
      }
      mealsBeingRead.put(meal);
    }
    happened(client, 'meal');
    if (!onFailedSentence || failed.length === 0) return;
    for (const told of failed) if (told.sentence) onFailedSentence(told);
    showToast(t('app:nutrition.background.notAdded'), { tone: 'failure' });
  });
  useEffect(() => {
    if (enabled && data) meet(data);
  }, [enabled, data]);

  // What got lost on the way is sent again later; until then nobody is to think that it has gone, and tell it anew.
  const waiting = all
    .filter((meal) => isNewMeal(meal) && (meal.kind === 'text' || left.includes(meal)))
    .filter(({ requestId }) => !taken.some((meal) => meal.requestId === requestId))
    .map(
      ({ requestId, localDate }): BackgroundMealJob => ({
        requestId,
        localDate,
        submittedAt: 0,
        status: 'queued',
        mealId: null,
      }),
    );
  return { jobs: [...taken, ...waiting], refetch };
}
