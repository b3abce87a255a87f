/*
 * Sends the day's workouts from other apps to the service, and skips a list that it is known to
 * have. Each send is boiled down to a fingerprint, compared with the record kept on the device,
 * and marked as pending before the call and as settled after it. The hook feeds this from today's
 * extras, as long as sending is switched on.
 */
import { useEffect } from 'react';
import type { Training } from '@/contracts/training/records';
import type { HealthWorkoutRow } from '@/domain/walks/healthStore';
import type { LocalDate } from '@/session/days/dates';
import { deviceRecord } from '@/session/deviceRecords';
import { oneAtATime } from '@/session/oneAtATime';
import { happened } from '@/session/query/events';
import { sessionObject, useSessionObject } from '@/session/sessionObject';
import { todayHealthExtras } from './healthExtras';
import { healthWorkoutsFingerprint, workoutSummariesOf } from './workoutSummaries';

/** The phone's health store doesn't tell yet which app a workout is from, and without that none is sent. */
const SENDS_HEALTH_WORKOUTS = false;

interface Sent {
  localDate: LocalDate;
  count: number;
  fingerprint: string;
  /** The service may not have them. */
  pending?: true;
}

const record = deviceRecord('healthWorkoutsSent');

/** Tells the service which workouts of other apps the day holds, so that the coach knows of them. */
export const healthWorkoutsSync = sessionObject(({ api, queryClient, isCurrent }) => {
  const inTurn = oneAtATime();
  // Set before a send waits for its turn, so an older one still waiting sees that it was overtaken
  // and gives up.
  let latest = '';

  async function send(localDate: LocalDate, rows: readonly HealthWorkoutRow[]): Promise<void> {
    const workouts = workoutSummariesOf(rows);
    const fingerprint = healthWorkoutsFingerprint(localDate, workouts);
    latest = fingerprint;
    await inTurn(async () => {
      // Asked again after each wait on the device record, since the session or the list may have
      // changed meanwhile.
      const isWanted = () => isCurrent() && latest === fingerprint;
      const sent = (await record.read()) as Partial<Sent> | null;
      if (!isWanted() || (sent?.fingerprint === fingerprint && !sent.pending)) return;
      const news: Sent = { localDate, count: workouts.length, fingerprint };
      // Pending is written before the call. If the call fails or the app is closed halfway, the
      // mark stays and the same list is sent again next time.
      if (!(await record.write({ ...news, pending: true })) || !isWanted()) return;
      const { stale } = await api.health.syncWorkouts({ localDate, workouts });
      // A stale answer leaves the pending mark in place. A newer list doesn't matter here: the
      // service did take this one, and the next send compares itself with it.
      if (stale || !isCurrent()) return;
      await record.write(news);
      happened(queryClient, 'healthWorkouts');
    });
  }
  return {
    // Failures end here as a warning, so the effect below can call this without awaiting it.
    send: (localDate: LocalDate, rows: readonly HealthWorkoutRow[]): Promise<void> =>
      send(localDate, rows).catch((error: unknown) =>
        console.warn("[apple-health] could not send today's workouts to Umo", error),
      ),
  };
});

export function useHealthWorkoutsSync(
  extras: readonly HealthWorkoutRow[],
  training: Training | undefined,
  timeZone: string,
): void {
  const sync = useSessionObject(healthWorkoutsSync);
  useEffect(() => {
    if (!SENDS_HEALTH_WORKOUTS || !training) return;
    sync.send(training.localDate, todayHealthExtras(extras, training, timeZone, new Date()));
  }, [sync, extras, training, timeZone]);
}
