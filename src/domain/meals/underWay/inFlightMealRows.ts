import type { MealJobStatus } from '@/contracts/nutrition/readingProcedures';
import type { LocalDate } from '@/session/days/dates';

/** A meal that the service reads in the background. */
export type BackgroundMealJob = {
  /** By which the meal is known here from the first moment on. */
  requestId: string;
  /** The day that it was told for. */
  localDate: LocalDate;
  /** When it was told (epoch milliseconds). */
  submittedAt: number;
  status: MealJobStatus;
  /** Known as soon as the meal is saved, which may be before the job is over. */
  mealId: string | null;
  /** When this screen first learned of its end (epoch milliseconds). */
  arrivedAt?: number;
};

export const isUnderWay = ({ status }: Pick<BackgroundMealJob, 'status'>): boolean =>
  status === 'queued' || status === 'processing';

/** What a day shows in place of meals that aren't in it yet. Drafts that wait for a review have a list of their own. */
export function inFlightMealRows(
  jobs: readonly BackgroundMealJob[] | undefined,
  ledger: { mealIds: ReadonlySet<string>; updatedAt: number } | undefined,
): { id: string }[] {
  const isAwaited = (job: BackgroundMealJob) => {
    if (job.status === 'needs_review') return false;
    if (job.mealId === null) return isUnderWay(job);
    if (!ledger || ledger.mealIds.has(job.mealId)) return false;
    // A ledger read since then without it: the meal went into another day.
    return job.arrivedAt === undefined || ledger.updatedAt <= job.arrivedAt;
  };
  return (jobs ?? []).filter(isAwaited).map(({ requestId }) => ({ id: requestId }));
}
