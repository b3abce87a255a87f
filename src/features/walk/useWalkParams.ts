import { useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { type ActivityMode, activityModeFrom } from '@/domain/walks/activityModes';
import { getWalkFlow, type WalkFlow, whenWalkFlowRestored } from '@/domain/walks/walkFlow';

type WalkParams = { mode?: string; autostart?: string; end?: string };

/** Once the app knows whether an activity is under way, and only if it stands so. */
function useWhen(isAsked: boolean, phase: WalkFlow['phase'], act: () => void): void {
  const latest = useEffectEvent(act);
  useEffect(() => {
    if (!isAsked) return;
    let isWanted = true;
    whenWalkFlowRestored().then(() => {
      if (isWanted && getWalkFlow().phase === phase) latest();
    });
    return () => {
      isWanted = false;
    };
  }, [isAsked, phase]);
}

/** What the trainee is about to begin: "/walk?mode=run" chooses it for them. */
export function useRequestedActivityMode(): [ActivityMode, (mode: ActivityMode) => void] {
  const requested = activityModeFrom(useLocalSearchParams<WalkParams>().mode);
  const [mode, setMode] = useState(requested ?? 'walk');
  const [seen, setSeen] = useState(requested);
  if (requested !== seen) {
    setSeen(requested);
    if (requested) setMode(requested);
  }
  return [mode, setMode];
}

/** "/walk?autostart=1" sets out at once, on foot. */
export function useWalkAutostart(start: (mode: ActivityMode) => void): void {
  const { autostart } = useLocalSearchParams<WalkParams>();
  useWhen(autostart === '1', 'idle', () => start('walk'));
}

/** Whether the trainee is asked if the activity is over; "/walk?end=1" asks by itself. */
export function useWalkEndRequest() {
  const { end } = useLocalSearchParams<WalkParams>();
  const [asking, setAsking] = useState(false);
  useWhen(end === '1', 'walking', () => setAsking(true));
  return { asking, ask: () => setAsking(true), dismiss: () => setAsking(false) };
}
