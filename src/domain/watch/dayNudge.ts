import { partialMatchKey, type QueryClient, type QueryKey } from '@tanstack/react-query';
import { widgetBridge } from '@/platform/widgetBridge';
import type { Today } from '@/session/days/useToday';
import { happened, type TraineeEvent } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { afterQuiet } from './afterQuiet';
import { type DayScope, parseWatchLive } from './messages';

/** What the watch shows of the day, by where it stands in the cache. */
const partsOf = ({ food, movement }: Today): readonly [DayScope, QueryKey][] => [
  ['water', queryKeys.water(food)],
  ['food', queryKeys.nutritionToday(food)],
  ['food', queryKeys.nutrition(food)],
  ['food', queryKeys.todaySuggestions(food)],
  ['day', queryKeys.bootstrap],
  ['day', queryKeys.trainingToday(movement)],
  ['day', queryKeys.reminders],
  // Whatever its time zone.
  ['day', [...queryKeys.dailyMotivationRoot, movement]],
];

const HAPPENED: Record<DayScope, readonly TraineeEvent[]> = {
  water: ['water'],
  food: ['meal'],
  day: ['water', 'meal', 'workout', 'reminder'],
};

/** Reads anew what was logged on the watch. */
export const readWatchDay = (client: QueryClient, scope: DayScope): Promise<void> =>
  happened(client, ...HAPPENED[scope]);

/** Tells which part of the day has changed on the phone, once it is quiet. */
export function watchDayCache(
  client: QueryClient,
  today: Today,
  tell: (scope: DayScope) => void,
): () => void {
  const parts = partsOf(today);
  const scopeOf = (key: QueryKey): DayScope | undefined =>
    parts.find(([, beginning]) => partialMatchKey(key, beginning))?.[0];

  const cache = client.getQueryCache();
  // An answer that brings nothing new leaves the very same data in the cache.
  const shown = cache.getAll().filter(({ queryKey }) => scopeOf(queryKey));
  const known = new Map(shown.map(({ queryHash, state }) => [queryHash, state.data]));
  let pending: DayScope | null = null;
  const quiet = afterQuiet(() => {
    if (pending) tell(pending);
    pending = null;
  });
  const stop = cache.subscribe((event) => {
    const { queryHash, queryKey, state } = event.query;
    if (event.type === 'removed') known.delete(queryHash);
    if (event.type !== 'updated' || event.action.type !== 'success') return;
    const scope = scopeOf(queryKey);
    if (!scope || known.get(queryHash) === state.data) return;
    known.set(queryHash, state.data);
    pending = pending === null || pending === scope ? scope : 'day';
    quiet.ask();
  });
  return () => {
    stop();
    quiet.cancel();
  };
}

export function tellWatchDay(scope: DayScope): void {
  widgetBridge.sendWatchLive(JSON.stringify({ v: 1, kind: 'day', scope, at: Date.now() }));
}

/** Hears what was logged on the watch, each time once. */
export function hearWatchDay(hear: (scope: DayScope) => void): () => void {
  let newest = 0;
  return widgetBridge.onWatchLive((json) => {
    const message = parseWatchLive(json);
    if (message?.kind !== 'day' || message.at <= newest) return;
    newest = message.at;
    hear(message.scope);
  });
}
