import { useRef, useState } from 'react';
import type { ActivityMode } from '@/domain/walks/activityModes';
import { closeWalk, type WalkOutcome } from '@/domain/walks/closeWalk';
import { endWalk, getActiveWalkMode, useActiveWalkMode, useWalkFlow } from '@/domain/walks/walkFlow';
import { discardPhoneWalkLive, wakePausedPhoneWalk } from '@/domain/watch/liveWalk';
import { movingSeconds, useWalkClock } from '@/domain/watch/walkPause';
import { useSession } from '@/session/useSession';
import { useRouteTrack } from './useRouteTrack';

/** An activity as it stood when the trainee ended it. */
export interface ClosedWalk {
  /** An ISO time. */
  startedAt: string;
  mode: ActivityMode;
  elapsedSeconds: number;
  /** Null while it is being saved. */
  outcome: WalkOutcome | null;
}

/** The activity that is under way, or was until the trainee ended it on this screen. */
export function useWalkRun(isLocationDenied: boolean) {
  const { sessionId } = useSession();
  const flow = useWalkFlow();
  const mode = useActiveWalkMode();
  const startedAt = flow.phase === 'walking' ? flow.startedAt : null;
  const track = useRouteTrack(startedAt, isLocationDenied);
  const [closed, setClosed] = useState<ClosedWalk | null>(null);
  const isClosing = useRef(false);
  const clock = useWalkClock();

  function close(): ClosedWalk | null {
    if (isClosing.current || !startedAt) return null;
    isClosing.current = true;
    const elapsedSeconds = Math.floor(movingSeconds(startedAt, Date.now()));
    const walk = { startedAt, mode: getActiveWalkMode(), elapsedSeconds, outcome: null };
    setClosed(walk);
    return walk;
  }

  return {
    /** Null while nothing is under way, as are the mode and the clock. */
    startedAt: closed?.startedAt ?? startedAt,
    mode: closed?.mode ?? (startedAt ? mode : null),
    route: track.points,
    clock: closed ? { startedAt: closed.startedAt, stoppedAt: closed.elapsedSeconds } : clock,
    closed,

    async finish(): Promise<void> {
      const walk = close();
      if (!walk) return;
      const endedAt = new Date();
      await wakePausedPhoneWalk();
      const outcome = await closeWalk(sessionId, endedAt, track.points);
      // The watch may have ended it a moment before.
      if (!outcome) isClosing.current = false;
      setClosed(outcome && { ...walk, outcome });
    },

    discard(): void {
      if (!close()) return;
      discardPhoneWalkLive();
      endWalk();
      void track.clear();
    },
  };
}
