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

type NextSet = Omit<RestContext, 'sessionStartedAt'>;

/** Lets the rest lead to what comes after its sets by now, and ends it where that is nothing. */
export function redirectRest(nextAfter: (rows: readonly string[]) => NextSet | null): void {
  const { rest } = shell.get();
  if (rest.phase === 'idle' || rest.phase === 'done' || followed?.restId !== rest.restId) return;
  const next = nextAfter(followed.rows);
  if (!next) {
    dispatchRest({ type: 'END_REST', restId: rest.restId });
    return;
  }
  const { exerciseId, exerciseName, setOrdinal, setTotal } = rest.context;
  const isSame =
    next.exerciseId === exerciseId &&
    next.exerciseName === exerciseName &&
    next.setOrdinal === setOrdinal &&
    next.setTotal === setTotal;
  const at = Date.now();
  const context = { ...rest.context, ...next };
  if (!isSame) syncRest({ ...rest, context }, at + restMsLeft(rest, at), at);
}

function syncRest({ restId, target, context, phase }: KeptRest['rest'], endsAt: number, at: number): void {
  dispatchRest({ type: 'SYNC_REST', restId, target, context, endsAt, at });
  if (phase === 'paused') dispatchRest({ type: 'PAUSE_RESUME_REST', at });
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
  const { restId, target, context } = rest;
  const at = Date.now();
  const endsAt = rest.phase === 'running' && rest.endsAt <= at ? rest.endsAt : at + restMsLeft(rest, at);
  if (at - endsAt > REST_TOLD_MS || shell.get().rest.phase !== 'idle') return;
  followed = { restId, rows };
  dispatchRest({ type: 'START_REST', restId, seconds: target, context, at });
  syncRest(rest, endsAt, at);
}
