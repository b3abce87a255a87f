import { useEffect, useEffectEvent, useState } from 'react';
import { putClock, setClock } from '@/domain/workout/timed/setClock';
import {
  byMinute,
  isOver,
  newTimer,
  phaseOf,
  type SetTimer,
  secondsDone,
  timeLeft,
  toggled,
} from '@/domain/workout/timed/setTimer';
import { onAppReturn } from '@/platform/appState';
import { useSharedState } from '@/platform/sharedState';

const SAMPLE_MS = 250;

/** The row whose clock runs, or stands still on its way. */
export function useTimedRow(): string | null {
  const timer = useSharedState(setClock);
  return timer && phaseOf(timer) !== 'idle' ? timer.rowKey : null;
}

export interface SetClock {
  phase: ReturnType<typeof phaseOf>;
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
  /** Its clock outlives the app. */
  isKept?: boolean;
  /** Hears the seconds that were done, once for each run. */
  onDone: (seconds: number) => void;
}

/** The clock of a set. It goes on while the set is out of sight, and ends by itself. */
export function useSetTimer({ rowKey, targetSeconds, isKept = false, onDone }: TimedSet): SetClock {
  const started = useSharedState(setClock);
  const [now, setNow] = useState(Date.now);
  const timer = started?.rowKey === rowKey ? started : newTimer(rowKey, targetSeconds);
  const { endsAt } = timer;

  const put = (next: SetTimer | null) => putClock(next, isKept);
  const finish = () => {
    const latest = setClock.get();
    if (latest?.rowKey !== rowKey) return;
    put(null);
    onDone(secondsDone(latest, Date.now()));
  };
  /** As it is now, not as it was last drawn. */
  const change = (next: (timer: SetTimer, at: number) => SetTimer) => {
    const at = Date.now();
    const own = setClock.get();
    const latest = own?.rowKey === rowKey ? own : timer;
    setNow(at);
    if (isOver(latest, at)) finish();
    else put(next(latest, at));
  };

  const sample = useEffectEvent(() => {
    const at = Date.now();
    setNow(at);
    if (isOver(timer, at)) finish();
  });
  useEffect(() => {
    if (endsAt === null) return;
    const ticking = setInterval(sample, SAMPLE_MS);
    const stopFollowingApp = onAppReturn(sample);
    return () => {
      clearInterval(ticking);
      stopFollowingApp();
    };
  }, [endsAt]);

  return {
    phase: phaseOf(timer),
    secondsLeft: Math.ceil(timeLeft(timer, now) / 1000),
    targetSeconds: timer.targetSeconds,
    toggle: () => change(toggled),
    byMinute: (direction) => change((latest, at) => byMinute(latest, direction, at)),
    finish,
    drop: () => put(null),
  };
}
