/*
 * Fetches the coach's quote for the trainee's day and keeps asking while the service is still
 * writing it. A pending answer is thrown as an error of its own, which makes the query's retry do
 * the waiting. What comes back is shown only while it belongs to the day and hasn't expired.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query';
import type { DailyMotivation } from '@/contracts/today/dailyMotivation';
import type { LocalDate } from '@/session/days/dates';
import { useHasPassed } from '@/session/days/useClock';
import { useDayOf } from '@/session/days/useToday';
import { withRequestDeadline } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

const MOTIVATION_DEADLINE_MS = 15_000;
const MOTIVATION_RETRY_MS = 1_500;
const MOTIVATION_PENDING_LIMIT = 14;

/** The service is still writing it. */
class MotivationPending extends Error {}

/**
 * Both are needed: a quote can bear today's date and still have run out.
 */
const holdsNow = ({ localDate, expiresAt }: DailyMotivation, day: LocalDate): boolean =>
  localDate === day && Date.parse(expiresAt) > Date.now();

/** The coach's quote of the day. It is written for the trainee, which takes a while. */
export function useDailyMotivation(timeZone: string, enabled: boolean) {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const { dayKey: day } = useDayOf({ timeZone, dayStartHour: 0 });
  const queryKey = queryKeys.dailyMotivation(day, timeZone);
  const query = useQuery({
    queryKey,
    enabled,
    staleTime: 0,
    async queryFn({ signal }) {
      const answer = await withRequestDeadline(
        signal,
        (deadline) => api.dailyMotivation({}, { signal: deadline }),
        MOTIVATION_DEADLINE_MS,
      );
      // A plain error, so it isn't retried; only a pending quote is.
      if (!holdsNow(answer, day)) throw new Error('The quote is one of another day');
      // The number of failed tries in this fetch, which is how often the quote was still pending.
      const asked = queryClient.getQueryState(queryKey)?.fetchFailureCount ?? 0;
      const isWorthWaiting = answer.coachingEligible !== false && asked < MOTIVATION_PENDING_LIMIT;
      // After 14 pending answers the 15th is returned as it is, so the query ends without an
      // error.
      if (answer.status !== 'pending' || !isWorthWaiting) return answer;
      // The service has taken the old one back.
      queryClient.setQueryData<DailyMotivation>(queryKey, (known) => (known?.quote ? answer : known));
      throw new MotivationPending('Daily motivation is being prepared');
    },
    // `count` starts at 0, so 14 retries follow the first request, with 21 seconds of pauses in
    // all.
    retry: (count, error) => error instanceof MotivationPending && count < MOTIVATION_PENDING_LIMIT,
    retryDelay: MOTIVATION_RETRY_MS,
  });
  const isOver = useHasPassed(Date.parse(query.data?.expiresAt ?? ''));
  // Cached data may outlive its time while the page stays open, so it is withheld here without
  // waiting for a new fetch.
  return { ...query, data: query.data?.localDate === day && !isOver ? query.data : undefined };
}
