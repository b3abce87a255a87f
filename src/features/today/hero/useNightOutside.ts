import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { isNight } from '@/domain/today/daylight';
import { nowAndOnAppReturn } from '@/platform/appState';
import { quarterNow } from '@/session/days/useClock';

/** Whether it is dark outside, as of the moment in which the page was last opened: the greeting goes by the same clock. */
export function useNightOutside(timeZone: string): boolean {
  const focused = useIsFocused();
  const [night, setNight] = useState(() => isNight(quarterNow(), timeZone));
  useEffect(() => {
    if (!focused) return;
    return nowAndOnAppReturn(() => setNight(isNight(quarterNow(), timeZone)));
  }, [focused, timeZone]);
  return night;
}
