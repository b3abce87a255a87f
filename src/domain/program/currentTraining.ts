import { queryOptions } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import type { LocalDate } from '@/session/days/dates';
import { queryKeys } from '@/session/query/queryKeys';
import { todayQuery } from '@/session/query/todayQuery';

const WEEK_STALE_MS = 5 * 60_000;
const WEEK_GC_MS = 12 * 3_600_000;

/** As the service tells it, with the changes for good that are still on their way. The start doesn't wait for their rules. */
async function readTraining(api: TraineeApiClient, localDate?: LocalDate) {
  const [training, { withEditsUnderWay }] = await Promise.all([
    api.training.current({ localDate }),
    import('./edit/editsUnderWay'),
  ]);
  return withEditsUnderWay(training);
}

/** The programme and today's training, for that calendar day. */
export const currentTrainingQuery = (api: TraineeApiClient, day: LocalDate) =>
  todayQuery({
    queryKey: queryKeys.trainingToday(day),
    day,
    read: () => readTraining(api),
    dayOf: ({ localDate }) => localDate,
  });

const isUnread = ({ state }: { state: { data: unknown } }): boolean => state.data === undefined;

/**
 * The training as of another day: a past week hardly changes, and is by far the largest answer. It isn't read again
 * whenever the trainee comes back to the app.
 */
export const trainingWeekQuery = (api: TraineeApiClient, localDate: LocalDate) =>
  queryOptions({
    queryKey: queryKeys.training(localDate) as readonly unknown[],
    queryFn: () => readTraining(api, localDate),
    staleTime: WEEK_STALE_MS,
    gcTime: WEEK_GC_MS,
    refetchOnWindowFocus: isUnread,
    refetchOnReconnect: isUnread,
  });
