import type { RestContext } from '@/session/shell/rest';
import { dispatchRest } from '@/session/shell/restTimer';

let started = 0;
/** The sets that the newest rest follows, by the keys of their rows. */
let followed: { restId: string; rows: readonly string[] } | null = null;

export function startRest(rows: readonly string[], seconds: number, context: RestContext): void {
  started += 1;
  const restId = `rest-${started}`;
  followed = { restId, rows };
  dispatchRest({ type: 'START_REST', restId, seconds, context, at: Date.now() });
}

/** Ends the rest that follows this set, unless a newer one runs. */
export function endRestOf(row: string): void {
  if (!followed?.rows.includes(row)) return;
  dispatchRest({ type: 'END_REST', restId: followed.restId });
  followed = null;
}
