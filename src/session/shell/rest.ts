/** The set that a rest leads into. */
export interface RestContext {
  exerciseName: string;
  /** From 1. */
  setOrdinal: number;
  /** null while the number of sets is open. */
  setTotal: number | null;
  /** Epoch milliseconds; null outside a workout session. */
  sessionStartedAt: number | null;
  exerciseId?: string;
}

interface Rest {
  restId: string;
  /** Its length in seconds. */
  target: number;
  context: RestContext;
}

/** Times are epoch milliseconds. */
export type RestState =
  | { phase: 'idle' }
  | (Rest & { phase: 'running'; endsAt: number })
  | (Rest & { phase: 'paused'; leftMs: number })
  | (Rest & { phase: 'done'; endedAt: number; hidden?: boolean });

export type LiveRest = Exclude<RestState, { phase: 'idle' }>;

/** `at` is the moment of the action in epoch milliseconds: a reducer reads no clock. */
export type RestAction =
  | { type: 'START_REST'; restId: string; seconds: number; context: RestContext; at: number }
  | { type: 'PAUSE_RESUME_REST'; at: number }
  | { type: 'ADD_REST'; sec: number; at: number }
  /** Without an id it ends any rest. */
  | { type: 'END_REST'; restId?: string }
  | { type: 'REST_ELAPSED' }
  | { type: 'CLEAR_REST' }
  | { type: 'HIDE_REST' }
  | { type: 'SYNC_REST'; restId: string; target: number; context: RestContext; endsAt: number; at: number };

/** A rest that ended longer ago is nobody's news. */
export const REST_TOLD_MS = 5 * 60_000;

export function restMsLeft(rest: RestState, now: number): number {
  if (rest.phase === 'idle' || rest.phase === 'done') return 0;
  const left = rest.phase === 'paused' ? rest.leftMs : rest.endsAt - now;
  return Math.min(Math.max(left, 0), rest.target * 1000);
}

export const restSecondsLeft = (rest: RestState, now: number): number =>
  Math.ceil(restMsLeft(rest, now) / 1000);
