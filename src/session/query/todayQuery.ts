import { queryOptions } from '@tanstack/react-query';
import type { LocalDate } from '@/session/days/dates';

const ROLL_OVER_POLL_MS = 5_000;

/** Reads today's answer of a procedure, and asks again soon while the service still answers for yesterday. */
export const todayQuery = <Answer>({
  queryKey,
  day,
  read,
  dayOf,
  every,
}: {
  queryKey: readonly unknown[];
  day: LocalDate;
  read: () => Promise<Answer>;
  dayOf?: (answer: Answer) => LocalDate;
  every?: number;
}) =>
  queryOptions({
    queryKey,
    queryFn: read,
    refetchInterval: ({ state: { data } }) =>
      data !== undefined && dayOf && dayOf(data) < day ? ROLL_OVER_POLL_MS : (every ?? false),
  });
