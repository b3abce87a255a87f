import type { QueryClient } from '@tanstack/react-query';
import { widgetBridge } from '@/platform/widgetBridge';
import { queryKeys } from '@/session/query/queryKeys';
import { stopAll } from '@/session/stopAll';
import { afterQuiet } from './afterQuiet';
import { parseWatchLive } from './messages';
import { liveSessionOf, type ShownWorkout } from './replay';

/** Phone and watch tell each other that the running workout has changed, and read it anew. */
export function nudgeSession(workout: ShownWorkout, client: QueryClient): () => void {
  const liveId = () => liveSessionOf(workout)?.id ?? null;
  /** Of a workout that has ended the watch hears, too. */
  let last = liveId();
  const tell = afterQuiet(() => {
    const message = { v: 1, kind: 'changed', sessionId: last, live: liveId() !== null, at: Date.now() };
    widgetBridge.sendWatchLive(JSON.stringify(message));
  });
  const read = afterQuiet(() => void client.invalidateQueries({ queryKey: queryKeys.workoutSession }));
  return stopAll([
    workout.shown.subscribe(() => {
      last = liveId() ?? last;
      tell.ask();
    }),
    widgetBridge.onWatchLive((json) => parseWatchLive(json)?.kind === 'changed' && read.ask()),
    tell.cancel,
    read.cancel,
  ]);
}
