import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { currentAppState, onAppStateChange } from '@/platform/appState';

const MINUTE_MS = 60_000;

/** Does it each time the screen comes to the front, or the app does; if wanted, every minute while the app is in use. */
export function useWhenSeen(isOn: boolean, act: () => void, { everyMinute = false } = {}): void {
  const latest = useEffectEvent(act);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isOn && isFocused) latest();
  }, [isOn, isFocused]);
  useEffect(() => {
    if (!isOn) return;
    const act = () => currentAppState() === 'active' && latest();
    const timer = everyMinute ? setInterval(act, MINUTE_MS) : undefined;
    const stop = onAppStateChange(act);
    return () => {
      clearInterval(timer);
      stop();
    };
  }, [isOn, everyMinute]);
}
