/** The way to the phone's health store. */
export interface HealthConnection {
  /** The phone has a store that the app can use. */
  available: boolean;
  /** Asks for the steps, or shows where they are allowed. */
  connect: () => void;
}

const NO_CONNECTION: HealthConnection = { available: false, connect: () => {} };

/** Nothing connects to it yet. */
export const useAppleHealth = (): HealthConnection => NO_CONNECTION;
