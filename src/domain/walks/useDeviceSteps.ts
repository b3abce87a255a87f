import { useRef, useState } from 'react';
import { deviceStepsWindow } from '@/contracts/health/steps';
import { useBootstrap } from '@/session/query/useBootstrap';
import { readStepTotal } from './healthStore';
import { useAppleHealth, useWhenSeen } from './useAppleHealth';

/** Today's steps as this phone has counted them. */
export interface DeviceSteps {
  /** Null when they couldn't be read. */
  steps: number | null;
  /** They are on their way to the service. */
  syncing: boolean;
  /** Whether the service has the last count; null before the first was sent. */
  lastSyncCommitted: boolean | null;
  /** The phone doesn't let the app read them any more. */
  grantLapsed: boolean;
}

export const NO_DEVICE_STEPS: DeviceSteps = {
  steps: null,
  syncing: false,
  lastSyncCommitted: null,
  grantLapsed: false,
};

export function useDeviceSteps({ sync = true } = {}): DeviceSteps {
  const health = useAppleHealth({ autoRefresh: sync, probePermissions: true });
  const { data } = useBootstrap(false);
  const { timezone: timeZone, dayStartHour } = data ?? {};
  const [steps, setSteps] = useState<number | null>(null);
  const latest = useRef(0);

  const canRead = health.available && health.enabled && timeZone !== undefined && dayStartHour !== undefined;

  async function read(): Promise<void> {
    if (timeZone === undefined || dayStartHour === undefined) return;
    latest.current += 1;
    const mine = latest.current;
    const isWanted = health.captureReadGuard();
    const { startsAt, endsAt } = deviceStepsWindow(new Date(), { timeZone, dayStartHour });
    const total = await readStepTotal(startsAt, endsAt).catch((error: unknown) => {
      console.error("[health-connect] could not read today's steps", error);
      return null;
    });
    if (latest.current === mine && isWanted()) setSteps(total && Math.round(total));
  }
  useWhenSeen(canRead, read, { everyMinute: true });

  const { syncing, lastSyncCommitted, stepsGrantMissing: grantLapsed } = health;
  return { steps: canRead ? steps : null, syncing, lastSyncCommitted, grantLapsed };
}
