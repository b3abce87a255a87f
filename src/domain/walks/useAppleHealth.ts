import { useEffect, useState } from 'react';
import { useSharedState } from '@/platform/sharedState';
import { useSessionObject } from '@/session/sessionObject';
import { healthLink } from './healthLink';
import { healthConnectReady } from './healthStore';
import { useWhenSeen } from './useWhenSeen';

interface Options {
  /** Sends the steps on while the screen is there. */
  autoRefresh?: boolean;
  /** Looks what the app may read. */
  probePermissions?: boolean;
}

/** The phone's health store, as the trainee lets the app use it. */
export function useAppleHealth({ autoRefresh = true, probePermissions = autoRefresh }: Options = {}) {
  const link = useSessionObject(healthLink);
  const { enabled, reads, ...state } = useSharedState(link.state);

  const [available, setAvailable] = useState(false);
  useEffect(() => {
    healthConnectReady().then(setAvailable);
  }, []);
  useEffect(() => {
    if (available && probePermissions) link.probe();
  }, [link, available, probePermissions]);
  useWhenSeen(enabled && available && autoRefresh, link.refresh, { everyMinute: true });

  return {
    ...state,
    /** The phone has a store that the app can use. */
    available,
    /** The trainee wants the app to use it. */
    enabled,
    /** Wanted, but the phone doesn't let the app read the steps. */
    stepsGrantMissing: enabled && reads !== null && !reads.has('Steps'),
    /** Null until the app has looked. */
    activityHistoryAccess: reads?.has('ExerciseSession') ?? null,
    /** Asks for access, and sends the steps from then on. */
    requestPermissions: link.connect,
    setEnabled: async (on: boolean): Promise<boolean> => {
      if (!on) return link.disconnect();
      await link.connect();
      return true;
    },
    prepareWalkHealthAccess: link.prepareWalk,
    prepareActivityHistoryAccess: link.prepareHistory,
    refresh: link.refresh,
    /** Who reads takes one before, and tells what came only while it still holds. */
    captureReadGuard: link.guard,
  };
}

export type AppleHealthState = ReturnType<typeof useAppleHealth>;

/** For what goes by the health store and isn't a screen of its own. */
export const useHealthConsentEnabled = (): boolean =>
  useSharedState(useSessionObject(healthLink).state).enabled;
