import { useRef, useState } from 'react';
import type { ActivityMode } from '@/domain/walks/activityModes';
import { finishWalkToHealth, type WalkSaveOutcome } from '@/domain/walks/finishWalkToHealth';
import { endWalk, getActiveWalkMode, useActiveWalkMode, useWalkFlow } from '@/domain/walks/walkFlow';
import { NO_WALK_TOTALS, type WalkTotals, walkSeconds } from '@/domain/walks/walkTotals';
import { discardPhoneWalkLive } from '@/domain/watch/liveWalk';
import { useRouteTrack } from './useRouteTrack';

export interface WalkOutcome {
  saved: WalkSaveOutcome;
  totals: WalkTotals;
}

/** An activity as it stood when the trainee ended it. */
export interface ClosedWalk {
  /** An ISO time. */
  startedAt: string;
  mode: ActivityMode;
  elapsedSeconds: number;
  /** Null while it is being saved. */
  outcome: WalkOutcome | null;
}

const FAILED: WalkOutcome = { saved: 'failed', totals: NO_WALK_TOTALS };

/** The activity that is under way, or was until the trainee ended it on this screen. */
export function useWalkRun(isLocationDenied: boolean) {
  const flow = useWalkFlow();
  const mode = useActiveWalkMode();
  const startedAt = flow.phase === 'walking' ? flow.startedAt : null;
  const track = useRouteTrack(startedAt, isLocationDenied);
  const [closed, setClosed] = useState<ClosedWalk | null>(null);
  const isClosing = useRef(false);

  function close(): ClosedWalk | null {
    if (isClosing.current || !startedAt) return null;
    isClosing.current = true;
    const elapsedSeconds = walkSeconds(new Date(startedAt), new Date());
    const walk = { startedAt, mode: getActiveWalkMode(), elapsedSeconds, outcome: null };
    setClosed(walk);
    return walk;
  }

  return {
    startedAt: closed?.startedAt ?? startedAt,
    /** Null while nothing is under way. */
    mode: closed?.mode ?? (startedAt ? mode : null),
    route: track.points,
    closed,

    /** The activity ends here only when it is kept elsewhere: an app that is closed meanwhile still has it. */
    async finish(): Promise<void> {
      const walk = close();
      if (!walk) return;
      const endedAt = new Date();
      const route = await track.finish();
      const outcome = await finishWalkToHealth(new Date(walk.startedAt), endedAt, walk.mode, route).catch(
        (error: unknown) => {
          console.error('[walk] could not close the walk out', error);
          return FAILED;
        },
      );
      endWalk();
      setClosed({ ...walk, outcome });
      await track.clear();
    },

    discard(): void {
      if (!close()) return;
      discardPhoneWalkLive();
      endWalk();
      void track.clear();
    },
  };
}
