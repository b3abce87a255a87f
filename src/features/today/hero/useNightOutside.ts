import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { isNight } from '@/domain/today/daylight';
import { nowAndOnAppReturn } from '@/platform/appState';

/** Whether it is dark outside, as of the moment in which the page was last opened. */
export function useNightOutside(timeZone: string): boolean {
  const focused = useIsFocused();
  const [night, setNight] = useState(() => isNight(new Date(), timeZone));
  useEffect(() => {
    if (!focused) return;
    return nowAndOnAppReturn(() => setNight(isNight(new Date(), timeZone)));
  }, [focused, timeZone]);
  return night;
}
