import { useEffect, useEffectEvent, useState } from 'react';
import { onAppStateChange } from '@/platform/appState';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { byMinute, newTimer, type SetTimer, secondsDone, timeLeft, toggled } from './setTimer';

const SAMPLE_MS = 250;

/** The one that was started, wherever the trainee looks meanwhile. */
const current = createSharedState<SetTimer | null>(null);

/** The row whose clock runs, or stands still on its way. */
export const useTimedRow = (): string | null => useSharedState(current)?.rowKey ?? null;

export interface SetClock {
  phase: 'idle' | 'running' | 'paused';
  secondsLeft: number;
  targetSeconds: number;
  toggle: () => void;
  byMinute: (direction: 1 | -1) => void;
  finish: () => void;
  /** Ends it without a result. */
  drop: () => void;
}

interface TimedSet {
  rowKey: string;
  targetSeconds: number;
  /** Hears the seconds that were done, once for each run. */
  onDone: (seconds: number) => void;
}

/** The clock of a set. It goes on while the set is out of sight, and ends by itself. */
export function useSetTimer({ rowKey, targetSeconds, onDone }: TimedSet): SetClock {
  const started = useSharedState(current);
  const [now, setNow] = useState(Date.now);
  const timer = started?.rowKey === rowKey ? started : newTimer(rowKey, targetSeconds);
  const { endsAt } = timer;

  /** As it is now, not as it was last drawn. */
  const change = (next: (timer: SetTimer, at: number) => SetTimer | null) => {
    const at = Date.now();
    const latest = current.get();
    setNow(at);
    current.set(next(latest?.rowKey === rowKey ? latest : timer, at));
  };
  const finish = () => {
    const latest = current.get();
    if (latest?.rowKey !== rowKey) return;
    current.set(null);
    onDone(secondsDone(latest, Date.now()));
  };

  const sample = useEffectEvent(() => {
    const at = Date.now();
    setNow(at);
    if (endsAt !== null && at >= endsAt) finish();
  });
  useEffect(() => {
    if (endsAt === null) return;
    const ticking = setInterval(sample, SAMPLE_MS);
    const stopFollowingApp = onAppStateChange((state) => {
      if (state === 'active') sample();
    });
    return () => {
      clearInterval(ticking);
      stopFollowingApp();
    };
  }, [endsAt]);

  return {
    phase: endsAt !== null ? 'running' : timer.leftMs < timer.targetSeconds * 1000 ? 'paused' : 'idle',
    secondsLeft: Math.ceil(timeLeft(timer, now) / 1000),
    targetSeconds: timer.targetSeconds,
    toggle: () => change(toggled),
    byMinute: (direction) => change((latest, at) => byMinute(latest, direction, at)),
    finish,
    drop: () => current.set(null),
  };
}
