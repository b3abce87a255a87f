import { useEffect, useState } from 'react';
import {
  commandLiveWalk,
  mirrorDisconnected,
  reportWalkPauseFailed,
  useLiveWalk,
  useWalkPauseFailedFor,
  walkTerminal,
} from '@/domain/watch/liveWalk';
import { walkSessionCanPause } from '@/platform/walkSession';

export interface PauseControl {
  paused: boolean;
  disabled: boolean;
  onToggle: () => void;
}

const LOOK_MS = 1000;
/** A device that hasn't followed by then doesn't pause. */
const CONFIRM_MS = 3000;

/** Whether the watch that runs the walk has fallen silent. */
export function useWalkDisconnected(): boolean {
  const walk = useLiveWalk();
  const isWatched = walk?.owner === 'watch';
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!isWatched) return;
    const timer = setInterval(() => setNow(Date.now()), LOOK_MS);
    return () => clearInterval(timer);
  }, [isWatched]);
  // What was told since the last look is newer than it.
  return isWatched && mirrorDisconnected(walk, Math.max(now, walk.at));
}

/** Lets a walk stand still, on whichever device runs it; null where that can't be done. */
export function useWalkPauseControl(allowed: boolean): PauseControl | null {
  const walk = useLiveWalk();
  const failedFor = useWalkPauseFailedFor();
  const disconnected = useWalkDisconnected();
  const isOn = walk !== null && !walkTerminal(walk);
  const paused = isOn && walk.state === 'paused';

  const [asked, setAsked] = useState<boolean | null>(null);
  if (asked === paused) setAsked(null);
  useEffect(() => {
    if (asked === null) return;
    const timer = setTimeout(() => {
      reportWalkPauseFailed();
      setAsked(null);
    }, CONFIRM_MS);
    return () => clearTimeout(timer);
  }, [asked]);

  const canPause = allowed && (walk?.owner === 'watch' || walkSessionCanPause());
  if (!paused && (!canPause || (walk !== null && walk.walkId === failedFor))) return null;
  return {
    paused,
    disabled: !isOn || disconnected,
    onToggle() {
      setAsked(!paused);
      commandLiveWalk(paused ? 'resume' : 'pause');
    },
  };
}
