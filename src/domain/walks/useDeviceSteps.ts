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

/** Nothing counts steps yet. */
export const useDeviceSteps = (): DeviceSteps => NO_DEVICE_STEPS;
