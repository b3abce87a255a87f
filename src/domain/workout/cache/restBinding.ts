import { type LiveRest, REST_TOLD_MS, type RestContext, restMsLeft } from '@/session/shell/rest';
import { dispatchRest } from '@/session/shell/restTimer';
import { shell } from '@/session/shell/shellState';

/** The sets that the newest rest follows, by the keys of their rows. */
let followed: { restId: string; rows: readonly string[] } | null = null;

export function startRest(rows: readonly string[], seconds: number, context: RestContext): void {
  const at = Date.now();
  const restId = `rest-${at}`;
  followed = { restId, rows };
  dispatchRest({ type: 'START_REST', restId, seconds, context, at });
}

/** Ends the rest that follows this set, unless a newer one runs. */
export function endRestOf(row: string): void {
  if (!followed?.rows.includes(row)) return;
  dispatchRest({ type: 'END_REST', restId: followed.restId });
  followed = null;
}

/** A rest that isn't over, as it waits on the device for the app to come back. */
export interface KeptRest {
  rest: Exclude<LiveRest, { phase: 'done' }>;
  rows: readonly string[];
}

/** Hears of every change of the rest, whoever makes it; null once there is nothing to wait for. */
export function followRest(keep: (rest: KeptRest | null) => void): () => void {
  let last = shell.get().rest;
  return shell.subscribe(() => {
    const { rest } = shell.get();
    if (rest === last) return;
    last = rest;
    const isOver = rest.phase === 'idle' || rest.phase === 'done';
    keep(isOver ? null : { rest, rows: followed?.restId === rest.restId ? followed.rows : [] });
  });
}

/** Goes on with a rest that the system has cut short by ending the app. One that ended meanwhile is told as over. */
export function resumeRest({ rest, rows }: KeptRest): void {
  const { restId, target, context, phase } = rest;
  const at = Date.now();
  const endsAt = phase === 'running' && rest.endsAt <= at ? rest.endsAt : at + restMsLeft(rest, at);
  if (at - endsAt > REST_TOLD_MS || shell.get().rest.phase !== 'idle') return;
  followed = { restId, rows };
  dispatchRest({ type: 'START_REST', restId, seconds: target, context, at });
  dispatchRest({ type: 'SYNC_REST', restId, target, context, endsAt, at });
  if (phase === 'paused') dispatchRest({ type: 'PAUSE_RESUME_REST', at });
}
