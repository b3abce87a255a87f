/*
 * Ties the watch links to the life of the mounted hook: one effect holds the workout relays and
 * listens for the watch's word on the day, the other watches the day's cache and tells the watch.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import type { SharedState } from '@/platform/sharedState';
import { useToday } from '@/session/days/useToday';
import { stopAll } from '@/session/stopAll';
import { hearWatchDay, readWatchDay, tellWatchDay, watchDayCache } from './dayNudge';
import { relayNumbers } from './numbersRelay';
import { relayPlaces } from './placeRelay';
import { relayRest } from './restRelay';
import { nudgeSession } from './sessionNudge';
import { relayTimer, type SetClock } from './timerRelay';

/** Keeps the watch in step with the workout and the day, whatever page is open. The clock is that of a timed set. */
export function useWatchLinks(clock: SharedState<SetClock | null>): void {
  const workout = useLiveWorkout();
  const client = useQueryClient();
  useEffect(() => {
    // Built anew when the workout, client or clock changes, so the caller has to pass the same
    // clock on each render.
    return stopAll([
      relayPlaces(workout),
      relayRest(workout),
      relayNumbers(workout),
      relayTimer(workout, clock),
      nudgeSession(workout, client),
      hearWatchDay((scope) => void readWatchDay(client, scope)),
    ]);
  }, [workout, client, clock]);

  const today = useToday();
  // Starts at the current day, so mounting sends no 'day'; a later change of date does, while a
  // new client alone doesn't.
  const told = useRef(today);
  useEffect(() => {
    if (told.current !== today) tellWatchDay('day');
    told.current = today;
    return watchDayCache(client, today, tellWatchDay);
  }, [client, today]);
}
