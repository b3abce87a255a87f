import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { isNight } from '@/domain/today/daylight';
import { onAppReturn } from '@/platform/appState';

/** Whether it is dark outside, as of the moment in which the page was last opened. */
export function useNightOutside(timeZone: string): boolean {
  const focused = useIsFocused();
  const [night, setNight] = useState(() => isNight(new Date(), timeZone));
  useEffect(() => {
    if (!focused) return;
    const look = () => setNight(isNight(new Date(), timeZone));
    look();
    return onAppReturn(look);
  }, [focused, timeZone]);
  return night;
}
