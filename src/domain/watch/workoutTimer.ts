import { WORKOUT_TIMER_MAX_SECONDS, type WorkoutTimer } from './messages';

// The clock of a timed set, which the phone and the watch share. Whoever changes it sends the whole of it.

export type TimerPlace = Pick<WorkoutTimer, 'sessionId' | 'exerciseId' | 'lane' | 'ordinal'>;
export type TimerCommand = 'toggle' | 'extend' | 'shorten' | 'finish' | 'expire' | 'discard';

const STEP_S = 60;
const LEAST_LEFT_MS = 1000;

/** No message yet: it has no time before its first change. */
export function initialWorkoutTimer(
  { sessionId, exerciseId, lane, ordinal }: TimerPlace,
  seconds: number,
): WorkoutTimer {
  const targetSeconds = Math.min(Math.max(Math.round(seconds), 1), WORKOUT_TIMER_MAX_SECONDS);
  return {
    sessionId,
    exerciseId,
    lane,
    ordinal,
    v: 1,
    kind: 'timer',
    at: 0,
    phase: 'idle',
    targetSeconds,
    remainingMs: targetSeconds * 1000,
    endsAt: null,
    seconds: null,
  };
}

/** The key under which its set is logged: told by both devices, it is still one set. */
export const workoutTimerCommandKey = ({ sessionId, exerciseId, lane, ordinal }: TimerPlace): string =>
  `timer:${sessionId}:${exerciseId}:${lane}:${ordinal}`;

export const sameWorkoutTimerPlace = (timer: WorkoutTimer | null, place: TimerPlace): boolean =>
  timer !== null && workoutTimerCommandKey(timer) === workoutTimerCommandKey(place);

export function workoutTimerRemaining({ phase, remainingMs, endsAt }: WorkoutTimer, now: number): number {
  if (phase === 'finished' || phase === 'discarded') return 0;
  return endsAt === null ? remainingMs : Math.max(0, Math.min(remainingMs, endsAt - now));
}

/** The timer after a command; the same object where the command changes nothing. */
export function changeWorkoutTimer(
  timer: WorkoutTimer,
  command: TimerCommand,
  now: number,
  source: 'phone' | 'watch',
): WorkoutTimer {
  const { phase, targetSeconds, endsAt } = timer;
  if (phase === 'finished' || phase === 'discarded') return timer;
  const left = workoutTimerRemaining(timer, now);
  // It ended at its end, whenever that was noticed.
  const moment = command === 'expire' ? (endsAt ?? now) : now;
  const changed = { ...timer, at: Math.max(moment, timer.at + 1), source };
  const isOver = phase === 'running' && left === 0;

  if (command === 'discard') return { ...changed, phase: 'discarded', remainingMs: 0, endsAt: null };
  if (command === 'finish' || command === 'expire') {
    if (phase === 'idle' || (command === 'expire' && !isOver)) return timer;
    const seconds = Math.max(1, Math.floor(targetSeconds - left / 1000));
    return { ...changed, phase: 'finished', remainingMs: 0, endsAt: null, seconds };
  }
  if (isOver) return timer;
  if (command === 'toggle') {
    return phase === 'running'
      ? { ...changed, phase: 'paused', remainingMs: left, endsAt: null }
      : { ...changed, phase: 'running', endsAt: now + left };
  }
  const step = command === 'extend' ? Math.min(STEP_S, WORKOUT_TIMER_MAX_SECONDS - targetSeconds) : -STEP_S;
  const remainingMs = left + step * 1000;
  if (step === 0 || remainingMs < LEAST_LEFT_MS) return timer;
  return {
    ...changed,
    targetSeconds: targetSeconds + step,
    remainingMs,
    endsAt: endsAt === null ? null : endsAt + step * 1000,
  };
}

/** Whether it takes the place of the one at hand. At the same moment the watch has its way. */
export function newerWorkoutTimer(incoming: WorkoutTimer, current: WorkoutTimer | null): boolean {
  if (!current || incoming.at > current.at) return true;
  return incoming.at === current.at && incoming.source === 'watch' && current.source !== 'watch';
}
