import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import type { Journey } from '@/contracts/journey/journey';
import { useToday } from '@/session/days/useToday';
import { logRequestFailure, withRequestDeadline } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { sendAgain } from '@/session/sending/sendAgain';
import { useSession } from '@/session/useSession';

/** Somebody waits before a screen: they had rather go on without a celebration. */
const PATIENCE_MS = 4000;

const withSeen = (journey: Journey, key: string): Journey => ({
  ...journey,
  awards: journey.awards.map((award) => (award.key === key ? { ...award, unseen: false } : award)),
});

/** The awards that the trainee has earned and not seen yet, one after the other. */
export function useAwardCelebrations(enabled: boolean) {
  const { api } = useSession();
  const queryClient = useQueryClient();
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
    /** All of them, earned or not. */
    awards,
    /** There is still something to celebrate, or to wait for. */
    draining: enabled && (current !== null || !(isFetchedAfterMount || isError)),
    dismiss() {
      if (!current) return;
      const { key } = current;
      setSeen((keys) => [...keys, key]);
      // The next celebration begins with what is known by now.
      queryClient.setQueriesData<Journey>(
        { queryKey: queryKeys.journey },
        (known) => known && withSeen(known, key),
      );
      // Otherwise it is celebrated again another time.
      sendAgain((signal) => api.journey.acknowledgeAward({ awardKey: key }, { signal })).catch(
        (error: unknown) => logRequestFailure('journey', 'acknowledge award', error),
      );
    },
  };
}
