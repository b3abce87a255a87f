import { WORKOUT_SESSION_MAX_SET_DURATION_SECONDS } from '@/contracts/workoutSession/limits';

/** The clock of a set that is done against time. */
export interface SetTimer {
  /** Of the set's row, while it is open. */
  rowKey: string;
  targetSeconds: number;
  /** Epoch milliseconds while it runs. */
  endsAt: number | null;
  /** The time left as it last started or stood still. */
  leftMs: number;
}

/** One that was kept on the device; null for what is none. */
export function asTimer(stored: unknown): SetTimer | null {
  const { rowKey, targetSeconds, endsAt, leftMs } = (stored ?? {}) as Partial<SetTimer>;
  const isTimer =
    typeof rowKey === 'string' &&
    Number.isFinite(targetSeconds) &&
    Number.isFinite(leftMs) &&
    (endsAt === null || Number.isFinite(endsAt));
  return isTimer ? (stored as SetTimer) : null;
}

const MINUTE = 60;

export function newTimer(rowKey: string, seconds: number): SetTimer {
  const targetSeconds = Math.min(Math.max(Math.round(seconds), 1), WORKOUT_SESSION_MAX_SET_DURATION_SECONDS);
  return { rowKey, targetSeconds, endsAt: null, leftMs: targetSeconds * 1000 };
}

export const timeLeft = ({ endsAt, leftMs }: SetTimer, now: number): number =>
  endsAt === null ? leftMs : Math.min(Math.max(endsAt - now, 0), leftMs);

export const isOver = ({ endsAt }: SetTimer, now: number): boolean => endsAt !== null && now >= endsAt;

export function phaseOf({ endsAt, leftMs, targetSeconds }: SetTimer): 'idle' | 'running' | 'paused' {
  if (endsAt !== null) return 'running';
  return leftMs < targetSeconds * 1000 ? 'paused' : 'idle';
}

/** Starts, stops, and goes on. */
export function toggled(timer: SetTimer, now: number): SetTimer {
  const leftMs = timeLeft(timer, now);
  return { ...timer, leftMs, endsAt: timer.endsAt === null ? now + leftMs : null };
}

/** A minute more, as far as a set may last. A minute less only while that leaves some time. */
export function byMinute(timer: SetTimer, direction: 1 | -1, now: number): SetTimer {
  const { targetSeconds, endsAt } = timer;
  const seconds =
    direction < 0 ? -MINUTE : Math.min(MINUTE, WORKOUT_SESSION_MAX_SET_DURATION_SECONDS - targetSeconds);
  const leftMs = timeLeft(timer, now) + seconds * 1000;
  if (leftMs < 1000) return timer;
  return {
    ...timer,
    targetSeconds: targetSeconds + seconds,
    leftMs,
    endsAt: endsAt === null ? null : now + leftMs,
  };
}

/** The whole seconds that were done; the first one counts at once. */
export const secondsDone = (timer: SetTimer, now: number): number =>
  Math.max(1, Math.floor(timer.targetSeconds - timeLeft(timer, now) / 1000));
