import { useQuery } from '@tanstack/react-query';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { useToday } from '@/session/days/useToday';
import { withRequestDeadline } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { heedFailure } from '@/session/sending/tellFailure';
import { sessionObject, useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';

/** Somebody waits before a screen: they had rather go on without a celebration. */
const PATIENCE_MS = 4000;

/** The keys of those that were celebrated, whatever the service has heard of it. */
const celebrated = sessionObject(() => createSharedState<readonly string[]>([]));

/** The awards that the trainee has earned and not seen yet, one after the other. */
export function useAwardCelebrations(enabled: boolean) {
  const { api } = useSession();
  const { movement } = useToday();
  const { data, isFetchedAfterMount: isRead } = useQuery({
    queryKey: queryKeys.journeyToday(movement),
    queryFn: () =>
      withRequestDeadline(
        new AbortController().signal,
        (signal) => api.journey.get(undefined, { signal }),
        PATIENCE_MS,
      ),
    enabled,
    retry: false,
    refetchOnMount: 'always',
  });
  const known = useSessionObject(celebrated);
  const seen = useSharedState(known);
  const awards = enabled && data ? data.awards : [];
  // What was read before may have been celebrated on another phone.
  const current = (isRead && awards.find(({ key, unseen }) => unseen && !seen.includes(key))) || null;
  return {
    current,
    /** All of them, earned or not. */
    awards,
    /** There is still something to celebrate, or to wait for. */
    draining: enabled && (current !== null || !isRead),
    dismiss() {
      if (!current) return;
      const { key } = current;
      known.set([...known.get(), key]);
      // Otherwise it is celebrated again after the next start.
      sendAgain((signal) => api.journey.acknowledgeAward({ awardKey: key }, { signal })).catch(
        (error: unknown) => heedFailure('journey', 'acknowledge award', error),
      );
    },
  };
}
