import { useEffect, useState } from 'react';
import { pauseActivityRoute, warmUpActivityRoute } from '@/domain/walks/routeTracker';
import { getWalkFlow } from '@/domain/walks/walkFlow';

const failed = (error: unknown) => console.error('[activity] could not prepare route tracking', error);

const AT_REST = { isStarting: false, isCovering: false, isCovered: false, isLeaving: false };

/** From the press that begins an activity, over the countdown, to the moment in which its board stands alone. */
export function useSettingOut(begin: () => Promise<void>) {
  const [state, setState] = useState(AT_REST);
  const change = (news: Partial<typeof AT_REST>) => setState((now) => ({ ...now, ...news }));
  useEffect(
    () => () => {
      // Whoever goes back in the middle of the countdown isn't followed.
      if (getWalkFlow().phase === 'idle') pauseActivityRoute().catch(failed);
    },
    [],
  );
  return {
    ...state,
    press() {
      warmUpActivityRoute().catch(failed);
      change({ isStarting: true, isCovering: true, isLeaving: false });
    },
    countdown: {
      onCovered: () => change({ isCovered: true }),
      // If nothing came of it, the screen is back where it was.
      onStart: () => void begin().finally(() => change({ isStarting: false, isCovered: false })),
      onLeaving: () => change({ isLeaving: true }),
      onFinished: () => change({ isCovering: false }),
    },
  };
}
