import type { LiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { nowAndOnAppReturn } from '@/platform/appState';
import { widgetBridge } from '@/platform/widgetBridge';
import { stopAll } from '@/session/stopAll';
import { type NumbersMessage, type PlaceMessage, parseWatchLive } from './messages';
import { observeWatchStamp } from './stamps';

/** What the relays follow: the running workout as the phone shows it. */
export type ShownWorkout = Pick<LiveWorkout, 'shown'>;

export const liveSessionOf = ({ shown }: ShownWorkout) => shown.get()?.session ?? null;

/** Looks now, when the trainee comes back to the app, and whenever the workout has changed. */
export function lookAgain({ shown }: ShownWorkout, look: () => void): () => void {
  return stopAll([shown.subscribe(look), nowAndOnAppReturn(look)]);
}

type Replayed = PlaceMessage | NumbersMessage;

/**
 * Tells where the watch last was in the running workout and what was typed there, as often as that may matter: a message
 * may come before the phone knows its workout. The listener goes by the messages' times.
 */
export function subscribeWatchWorkoutReplay(
  workout: ShownWorkout,
  listener: (message: Replayed) => void,
): () => void {
  const newest = new Map<string, Replayed>();
  function take(json: string) {
    const message = parseWatchLive(json);
    if (message?.kind !== 'place' && message?.kind !== 'numbers') return;
    const { sessionId, kind, at } = message;
    observeWatchStamp(sessionId, kind, at);
    const key = `${sessionId}:${kind}`;
    if (at > (newest.get(key)?.at ?? 0)) newest.set(key, message);
  }
  function replay() {
    const sessionId = liveSessionOf(workout)?.id;
    if (!sessionId) return;
    for (const json of widgetBridge.readWatchLive(sessionId)) take(json);
    for (const message of newest.values()) if (message.sessionId === sessionId) listener(message);
  }
  return stopAll([
    widgetBridge.onWatchLive((json) => {
      take(json);
      replay();
    }),
    lookAgain(workout, replay),
  ]);
}
