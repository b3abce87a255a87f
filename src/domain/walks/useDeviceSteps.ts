import { deviceStepsWindow } from '@/contracts/health/steps';
import { useBootstrap } from '@/session/query/useBootstrap';
import { readStepTotal } from './healthStore';
import { useAppleHealth } from './useAppleHealth';
import { useHealthReading } from './useHealthReading';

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

async function readSteps(day: Parameters<typeof deviceStepsWindow>[1]): Promise<number | null> {
  const { startsAt, endsAt } = deviceStepsWindow(new Date(), day);
  const steps = await readStepTotal(startsAt, endsAt);
  return steps && Math.round(steps);
}

export function useDeviceSteps({ sync = true } = {}): DeviceSteps {
  const health = useAppleHealth({ autoRefresh: sync, probePermissions: true });
  const { timezone: timeZone, dayStartHour } = useBootstrap(false).data ?? {};
  const isDayKnown = timeZone !== undefined && dayStartHour !== undefined;
  const read = isDayKnown ? () => readSteps({ timeZone, dayStartHour }) : null;
  const steps = useHealthReading(health, read, { everyMinute: true }) ?? null;
  const { syncing, lastSyncCommitted, stepsGrantMissing: grantLapsed } = health;
  return { steps, syncing, lastSyncCommitted, grantLapsed };
}
