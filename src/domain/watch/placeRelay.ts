import { openPlace } from '@/domain/workout/focus/openPlace';
import type { FocusTrack } from '@/domain/workout/focus/station';
import { widgetBridge } from '@/platform/widgetBridge';
import { stopAll } from '@/session/stopAll';
import { type PlaceMessage, parseWatchLive } from './messages';
import { type WatchPlace, watchPlaceAction, watchPlaceOf } from './places';
import { liveSessionOf, type ShownWorkout, subscribeWatchWorkoutReplay } from './replay';
import { nextWatchStamp } from './stamps';

/** An exercise that was just added on the watch may take this long to come to the phone. */
const HELD_MS = 5000;
/** What the phone's cursor does right after it followed the watch is no move of the trainee's. */
const ECHO_MS = 500;

const NOWHERE = { sessionId: '', at: 0 };

/** Keeps the phone and the watch on the same set: when the trainee moves on one, the other follows. */
export function relayPlaces(workout: ShownWorkout): () => void {
  const liveId = () => liveSessionOf(workout)?.id ?? null;
  let sessionId = liveId();
  /** On the phone, while the workout is open there. */
  let here: WatchPlace | null = null;
  let track: FocusTrack | null = null;
  let sent = NOWHERE;
  let heard = NOWHERE;
  let held: { message: PlaceMessage; until: number } | null = null;
  let followedAt = 0;
  let stopReplay: (() => void) | null = null;
  let beginning: ReturnType<typeof setTimeout> | undefined;

  function send(id: string, place: WatchPlace) {
    const at = nextWatchStamp(id, 'place');
    sent = { sessionId: id, at };
    widgetBridge.sendWatchLive(JSON.stringify({ v: 1, kind: 'place', sessionId: id, ...place, at }));
  }

  function followWatch() {
    const open = openPlace.get();
    if (!open || !held || held.message.sessionId !== liveId() || Date.now() > held.until) return;
    const action = watchPlaceAction(held.message, open.track);
    if (!action) return;
    followedAt = Date.now();
    open.dispatch(action);
  }

  function hear(message: PlaceMessage) {
    const { sessionId: id, at } = message;
    if (id !== liveId() || (sent.sessionId === id && at < sent.at)) return;
    if (heard.sessionId === id && at <= heard.at) return;
    heard = { sessionId: id, at };
    held = { message, until: Date.now() + HELD_MS };
    followWatch();
  }

  function followPhone() {
    const open = openPlace.get();
    if (!open) {
      stopReplay?.();
      stopReplay = null;
      here = null;
      track = null;
      return;
    }
    if (!stopReplay) {
      // Where the watch went while the workout wasn't open here.
      heard = NOWHERE;
      held = null;
      stopReplay = subscribeWatchWorkoutReplay(workout, (one) => one.kind === 'place' && hear(one));
    }
    if (open.track !== track) {
      track = open.track;
      followWatch();
    }
    const place = watchPlaceOf(open);
    if (!place || JSON.stringify(place) === JSON.stringify(here)) return;
    here = place;
    if (Date.now() - followedAt < ECHO_MS) return;
    held = null;
    const id = liveId();
    if (id) send(id, place);
  }

  /** A workout that has just begun: the phone may stand in it already. */
  function followSession() {
    const id = liveId();
    if (id === sessionId) return;
    sessionId = id;
    if (!id) return;
    clearTimeout(beginning);
    // Whatever the watch has said of it comes first.
    beginning = setTimeout(() => {
      const isTold = widgetBridge.readWatchLive(id).some((json) => parseWatchLive(json)?.kind === 'place');
      if (here && !isTold && liveId() === id && heard.sessionId !== id) send(id, here);
    });
  }

  const stop = stopAll([
    openPlace.subscribe(followPhone),
    workout.shown.subscribe(followSession),
    () => clearTimeout(beginning),
    () => stopReplay?.(),
  ]);
  followPhone();
  return stop;
}
