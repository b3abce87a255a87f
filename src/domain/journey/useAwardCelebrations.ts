import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useToday } from '@/session/days/useToday';
import { logRequestFailure, withRequestDeadline } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** Somebody waits before a screen: they had rather go on without a celebration. */
const PATIENCE_MS = 4000;

/** The awards that the trainee has earned and not seen yet, one after the other. */
export function useAwardCelebrations(enabled: boolean) {
  const { api } = useSession();
  const { movement } = useToday();
  const { data, isFetchedAfterMount, isError } = useQuery({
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
  const [seen, setSeen] = useState<readonly string[]>([]);
  const awards = enabled && data ? data.awards : [];
  const current = awards.find(({ key, unseen }) => unseen && !seen.includes(key)) ?? null;
  return {
    current,
    /** There is still something to celebrate, or to wait for. */
    draining: enabled && (current !== null || !(isFetchedAfterMount || isError)),
    dismiss() {
      if (!current) return;
      const { key } = current;
      setSeen((keys) => [...keys, key]);
      // Otherwise it is celebrated again another time.
      api.journey
        .acknowledgeAward({ awardKey: key })
        .catch((error: unknown) => logRequestFailure('journey', 'acknowledge award', error));
    },
  };
}
