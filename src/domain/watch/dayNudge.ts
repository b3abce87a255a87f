import { hashKey, type QueryClient } from '@tanstack/react-query';
import { widgetBridge } from '@/platform/widgetBridge';
import type { Today } from '@/session/days/useToday';
import { queryKeys } from '@/session/query/queryKeys';
import { afterQuiet } from './afterQuiet';
import { type DayScope, parseWatchLive } from './messages';

/** What the watch shows of the day, by its key in the cache. */
function scopesOf({ food, movement }: Today): Map<string, DayScope> {
  const scopes: Record<DayScope, readonly (readonly unknown[])[]> = {
    water: [queryKeys.water(food)],
    food: [queryKeys.nutritionToday(food), queryKeys.nutrition(food), queryKeys.todaySuggestions(food)],
    day: [queryKeys.bootstrap, queryKeys.trainingToday(movement), queryKeys.reminders],
  };
  return new Map(
    (['water', 'food', 'day'] as const).flatMap((scope) => scopes[scope].map((key) => [hashKey(key), scope])),
  );
}

const STALE: Record<DayScope, readonly (readonly unknown[])[]> = {
  water: [queryKeys.waterRoot],
  food: [queryKeys.nutritionRoot, queryKeys.progressRoot],
  day: [
    queryKeys.waterRoot,
    queryKeys.nutritionRoot,
    queryKeys.training(),
    queryKeys.bootstrap,
    queryKeys.reminders,
    queryKeys.progressRoot,
    queryKeys.journey,
  ],
};

/** Reads anew what was logged on the watch. */
export async function readWatchDay(client: QueryClient, scope: DayScope): Promise<void> {
  await Promise.all(STALE[scope].map((queryKey) => client.invalidateQueries({ queryKey })));
}

/** Tells which part of the day has changed on the phone, once it is quiet. */
export function watchDayCache(
  client: QueryClient,
  today: Today,
  tell: (scope: DayScope) => void,
): () => void {
  const scopes = scopesOf(today);
  const motivation = hashKey(queryKeys.dailyMotivation(today.movement, '').slice(0, 3));
  const scopeOf = (key: readonly unknown[]): DayScope | undefined =>
    scopes.get(hashKey(key)) ?? (hashKey(key.slice(0, 3)) === motivation ? 'day' : undefined);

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
