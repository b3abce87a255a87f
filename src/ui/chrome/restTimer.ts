import { createContext, use, useEffect, useState } from 'react';
import { onAppStateChange } from '@/platform/appState';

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

interface RestTimer {
  rest: RestState;
  dispatch: (action: RestAction) => void;
}

/** The app's one rest timer. The shell state keeps it; the frames show it. */
export const RestTimerContext = createContext<RestTimer | null>(null);

export function useRestTimer(): RestTimer {
  const timer = use(RestTimerContext);
  if (!timer) throw new Error('usePersonalZone must be used within <PersonalZoneProvider>');
  return timer;
}

/** Opens the running workout session; null while none runs. Whoever knows the session supplies it. */
export const ResumeSessionContext = createContext<(() => void) | null>(null);

export function restMsLeft(rest: RestState, now: number): number {
  if (rest.phase === 'idle' || rest.phase === 'done') return 0;
  const left = rest.phase === 'paused' ? rest.leftMs : rest.endsAt - now;
  return Math.min(Math.max(left, 0), rest.target * 1000);
}

export const restSecondsLeft = (rest: RestState, now: number): number =>
  Math.ceil(restMsLeft(rest, now) / 1000);

/** The rest to show: none while idle, nor once a finished one has been on show long enough. */
export function useLiveRest(): LiveRest | null {
  const { rest } = useRestTimer();
  return rest.phase === 'idle' || (rest.phase === 'done' && rest.hidden) ? null : rest;
}

/** The whole seconds left, counted on every second while the rest runs. */
export function useRestSeconds(rest: RestState | null): number {
  const deadline = rest?.phase === 'running' ? rest.endsAt : null;
  const [sample, setSample] = useState(() => ({ deadline, now: Date.now() }));
  // A new end must never show with a count taken before it.
  if (sample.deadline !== deadline) setSample({ deadline, now: Date.now() });

  useEffect(() => {
    if (deadline === null) return;
    const look = () => setSample({ deadline, now: Date.now() });
    const timer = setInterval(look, 1000);
    const stopFollowingApp = onAppStateChange((state) => {
      if (state === 'active') look();
    });
    return () => {
      clearInterval(timer);
      stopFollowingApp();
    };
  }, [deadline]);

  return rest ? restSecondsLeft(rest, sample.now) : 0;
}

export interface RestCountdown {
  secondsLeft: number;
  targetSeconds: number;
  phase: LiveRest['phase'];
  context: RestContext;
}

export function useRestCountdown(): RestCountdown | null {
  const rest = useLiveRest();
  const secondsLeft = useRestSeconds(rest);
  return rest && { secondsLeft, targetSeconds: rest.target, phase: rest.phase, context: rest.context };
}
