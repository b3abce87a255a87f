// Runs before every test file.
import '../../service/settingsForTests';
import streams from 'node:stream/web';
import { itIs } from './itIs';

itIs('noon');

// Answers come with the streams of Node, which the phone's stand-ins don't know.
for (const [name, value] of Object.entries(streams)) {
  Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}

// As it is released: a build for development tells every failed call on the console.
delete process.env.EXPO_PUBLIC_IS_DEV;

// Nothing is recorded in tests; `jest.mocked(analytics.track)` tells what would have been.
jest.mock('@/session/analytics/tracker', () => {
  const tracker = jest.requireActual('@/session/analytics/tracker');
  const silent = tracker.createTracker({ storage: {}, muted: true });
  return { ...tracker, analytics: { ...silent, track: jest.fn() }, connectAnalytics: silent.connect };
});

// What the app holds in memory can be forgotten, as when it is killed.
jest.mock('@/platform/sharedState', () => {
  const actual = jest.requireActual('@/platform/sharedState');
  const resets: (() => void)[] = [];
  return {
    ...actual,
    createSharedState(initial: unknown) {
      const state = actual.createSharedState(initial);
      resets.push(() => state.set(initial));
      return state;
    },
    forgetSharedStates() {
      for (const reset of resets) reset();
    },
  };
});

// A phone without a health store, unless a test brings one.
jest.mock('react-native-health-connect', () => ({
  SdkAvailabilityStatus: { SDK_AVAILABLE: 3 },
  getSdkStatus: async () => 1,
}));

// Nor is it followed.
jest.mock('expo-location', () => ({
  ...jest.requireActual('expo-location'),
  hasStartedLocationUpdatesAsync: async () => false,
}));
