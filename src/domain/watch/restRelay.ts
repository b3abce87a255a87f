import { widgetBridge } from '@/platform/widgetBridge';
import { restReducer } from '@/session/shell/reducer';
import type { RestAction, RestState } from '@/session/shell/rest';
import { dispatchRest } from '@/session/shell/restTimer';
import { shell } from '@/session/shell/shellState';
import { stopAll } from '@/session/stopAll';
import { parseWatchLive, type RestMessage } from './messages';
import { liveSessionOf, lookAgain, type ShownWorkout } from './replay';

type WatchRest = RestMessage['rest'];

export function restForWatch(rest: RestState, now: number): WatchRest {
  if (rest.phase === 'idle') return null;
  const { restId, target, context } = rest;
  const shared = { restId, target, context };
  if (rest.phase === 'paused') return { ...shared, endsAt: now + rest.leftMs, pausedAt: now };
  return { ...shared, endsAt: rest.phase === 'running' ? rest.endsAt : rest.endedAt };
}

/** The same for as long as the watch has nothing new to hear: neither a rest that stands still changes, nor one that ends. */
const signatureOf = (rest: RestState): string => JSON.stringify(restForWatch(rest, 0));

/** What makes the phone's rest that of the watch. */
export function restFromWatch(rest: WatchRest, now: number): RestAction[] {
  if (!rest) return [{ type: 'END_REST' }];
  const { restId, target, context, endsAt, pausedAt } = rest;
  const at = pausedAt ?? now;
  return [
    { type: 'START_REST', restId, seconds: target, context, at },
    { type: 'SYNC_REST', restId, target, context, endsAt, at },
    ...(pausedAt === undefined ? [] : [{ type: 'PAUSE_RESUME_REST', at } as const]),
  ];
}

/** The rests of one workout: what the watch knows of them, and since when. */
function createRestRelay(sessionId: string) {
  let at = 0;
  let signature = signatureOf({ phase: 'idle' });
  return {
    sessionId,

    /** The message that tells the watch of the phone's rest; null when it knows. */
    local(rest: RestState, now: number): RestMessage | null {
      if (signatureOf(rest) === signature) return null;
      signature = signatureOf(rest);
      at = Math.max(now, at + 1);
      return { v: 1, kind: 'rest', sessionId, rest: restForWatch(rest, now), at };
    },

    receive(message: RestMessage, now: number): RestAction[] {
      if (message.sessionId !== sessionId || message.at <= at) return [];
      at = message.at;
      const actions = restFromWatch(message.rest, now);
      signature = signatureOf(actions.reduce<RestState>(restReducer, { phase: 'idle' }));
      return actions;
    },
  };
}

/** Keeps the rest between sets in step on the phone and the watch. */
export function relayRest(workout: ShownWorkout): () => void {
  let relay = createRestRelay('');
  let isFollowing = false;
  function relayNow() {
    const sessionId = liveSessionOf(workout)?.id;
    if (sessionId && relay.sessionId !== sessionId) relay = createRestRelay(sessionId);
    return sessionId ? relay : null;
  }
  function tell() {
    const message = isFollowing ? null : relayNow()?.local(shell.get().rest, Date.now());
    if (message) widgetBridge.sendWatchLive(JSON.stringify(message));
  }
  function hear(json: string | null) {
    const message = json === null ? null : parseWatchLive(json);
    if (message?.kind !== 'rest') return;
    const actions = relayNow()?.receive(message, Date.now()) ?? [];
    // Halfway between two rests there is nothing to tell.
    isFollowing = true;
    for (const action of actions) dispatchRest(action);
    isFollowing = false;
  }

  let rest = shell.get().rest;
  return stopAll([
    shell.subscribe(() => {
      if (rest === shell.get().rest) return;
      rest = shell.get().rest;
      tell();
    }),
    widgetBridge.onWatchLive(hear),
    lookAgain(workout, () => {
      tell();
      hear(widgetBridge.readWatchRest());
    }),
  ]);
}
