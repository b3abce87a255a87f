import type { QueryClient, QueryKey } from '@tanstack/react-query';

/**
 * For what is read anew every day: it begins with what was known on the last one, which is all there is without a
 * connection, and counts as old. `root` begins the keys of all days, which end in the day; `onDay` tells what still holds.
 */
export const fromLastDay = <Data>(
  client: QueryClient,
  root: QueryKey,
  onDay: (last: Data) => Data | undefined = (last) => last,
) => ({
  initialData(): Data | undefined {
    const last = client
      .getQueriesData<Data>({ queryKey: root })
      .filter(([, data]) => data !== undefined)
      .sort(([one], [other]) => String(one).localeCompare(String(other)))
      .at(-1)?.[1];
    return last && onDay(last);
  },
  initialDataUpdatedAt: 0,
});
