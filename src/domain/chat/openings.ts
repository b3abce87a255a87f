import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import { nowAndOnAppReturn } from '@/platform/appState';
import { withRequestDeadline } from '@/session/failures';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';

/** They are written for the moment, which takes the coach a while. */
const DEADLINE_MS = 25_000;
const FRESH_MS = 60_000;

const chatOpeningsQuery = (api: TraineeApiClient) =>
  queryOptions({
    queryKey: queryKeys.chatOpenings(),
    queryFn: ({ signal }) =>
      withRequestDeadline(
        signal,
        (deadline) => api.chat.openings(undefined, { signal: deadline }),
        DEADLINE_MS,
      ),
    staleTime: FRESH_MS,
  });

/** The chat opens with suggestions: they are there before it does. */
export function usePrefetchChatOpenings(): void {
  const { api } = useSession();
  const client = useQueryClient();
  useEffect(() => nowAndOnAppReturn(() => client.prefetchQuery(chatOpeningsQuery(api))), [api, client]);
}

/** One wording of each suggestion, and other ones the next time. */
export const pickOpenings = (groups: readonly (readonly string[])[], time: number): string[] =>
  groups.flatMap((wordings) => wordings[time % wordings.length] ?? []);

let times = 0;
const nextTime = () => times++;

/** What the trainee may begin with: undefined while that is on its way, null when there is nothing. */
export function useChatOpenings(): string[] | null | undefined {
  const { api } = useSession();
  const [time] = useState(nextTime);
  const { data, isPending } = useQuery({ ...chatOpeningsQuery(api), refetchOnWindowFocus: false });
  if (isPending) return undefined;
  return data?.status === 'ready' ? pickOpenings(data.openings, time) : null;
}
