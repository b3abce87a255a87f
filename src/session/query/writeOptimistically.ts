import type { Query, QueryClient, QueryKey } from '@tanstack/react-query';
import { errorCode, SESSION_CHANGED } from '@/session/failures';
import { oldAfter, readAnew, type TraineeEvent } from './events';

interface OptimisticWrite<Answer> {
  /** What happens by it. */
  event: TraineeEvent | readonly TraineeEvent[];
  /** Shows the outcome before the service has said a word, by `setQueryData`. */
  paint?: () => void;
  /** Takes back what the snapshots don't know of, before anything is read anew. */
  unpaint?: () => void;
  send: () => Promise<Answer>;
  /** Takes what the service answered into the cache. */
  accept?: (answer: Answer) => void;
}

/** How many writes are under way that touch a key; only the last one's refresh shows them all. */
const underWay = new WeakMap<QueryClient, Map<string, number>>();

/** What stood there before each write that is under way. */
const snapshots = new Set<[QueryKey, unknown][]>();

const isHeld = ({ state }: Query): boolean => state.data !== undefined;

/** A read under way would bring back what stood there before. Where nothing stands yet, a page waits for it. */
export function endReads(client: QueryClient, reads: readonly QueryKey[]): void {
  for (const queryKey of reads) client.cancelQueries({ queryKey, predicate: isHeld });
}

/**
 * A write that shows at once. When it fails, what it painted is taken back, unless another write has painted over it
 * since. In the end the service is asked how things stand.
 */
export async function writeOptimistically<Answer>(
  client: QueryClient,
  { event, paint, unpaint, send, accept }: OptimisticWrite<Answer>,
): Promise<Answer> {
  const reads = oldAfter(...[event].flat());
  const names = reads.map((key) => JSON.stringify(key));
  endReads(client, reads);
  const before = reads.flatMap((queryKey) => client.getQueriesData({ queryKey }));
  paint?.();
  const painted = before.map(([key]) => client.getQueryData(key));

  const writes = underWay.get(client) ?? new Map<string, number>();
  underWay.set(client, writes);
  const count = (step: 1 | -1) => {
    if (step === 1) snapshots.add(before);
    else snapshots.delete(before);
    for (const name of names) writes.set(name, (writes.get(name) ?? 0) + step);
  };
  const settle = () => {
    count(-1);
    reads.forEach((queryKey, place) => {
      if (!writes.get(names[place] ?? '')) readAnew(client, queryKey);
    });
  };
  count(1);
  try {
    const answer = await send();
    accept?.(answer);
    settle();
    return answer;
  } catch (error) {
    // What stands in the cache now is another trainee's.
    if (errorCode(error) === SESSION_CHANGED) count(-1);
    else {
      before.forEach(([key, data], place) => {
        const query = client.getQueryCache().find({ queryKey: key });
        // Exactly what an earlier write has painted, which is known by its identity: `setQueryData` would make a copy.
        if (data !== undefined && query?.state.data === painted[place]) query?.setState({ data });
        // Should the write that has painted over it fail as well, this one goes with it.
        for (const later of [...snapshots].flat()) {
          if (later[0] === key && later[1] === painted[place]) later[1] = data;
        }
      });
      unpaint?.();
      settle();
    }
    throw error;
  }
}
