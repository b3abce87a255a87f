// Runs before every test file.
import '../../service/settingsForTests';
import streams from 'node:stream/web';
import { format } from 'node:util';
import './clock';

// Answers come with the streams of Node, which the phone's stand-ins don't know.
for (const [name, value] of Object.entries(streams)) {
  Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
}

// A warning or an error that no test expects is a fault, and fails the test in which it is told. Whoever expects one catches
// it with `jest.spyOn(console, …)`, anew for every test.
const { warn, error } = console;
const told: string[] = [];
const heed = (level: 'warn' | 'error') =>
  function tell(...words: unknown[]) {
    const { currentTestName = 'the file itself' } = expect.getState();
    const fault = new Error(`console.${level} in "${currentTestName}": ${format(...words)}`);
    Error.captureStackTrace(fault, tell);
    // How React draws fills pages, and says nothing.
    told.push(fault.stack?.replace(/\n +at .*react-reconciler.*/g, '') ?? fault.message);
  };
const heedConsole = () => Object.assign(console, { warn: heed('warn'), error: heed('error') });
function failIfTold() {
  const [first, ...others] = told.splice(0);
  if (!first) return;
  throw Object.assign(new Error(), {
    stack: others.length > 0 ? `${first}\n… and ${others.length} more` : first,
  });
}
heedConsole();
beforeEach(heedConsole);
afterEach(failIfTold);
afterAll(() => {
  Object.assign(console, { warn, error });
  failIfTold();
});

// The views of a test are taken down by `library.ts`.
process.env.RNTL_SKIP_AUTO_CLEANUP = 'true';

// As it is released: a build for development tells every failed call on the console.
delete process.env.EXPO_PUBLIC_IS_DEV;

// Nothing is recorded in tests; `jest.mocked(analytics.track)` tells what would have been.
jest.mock('@/session/analytics/tracker', () => {
  const tracker = jest.requireActual('@/session/analytics/tracker');
  const silent = tracker.createTracker({ storage: {}, muted: true });
  return { ...tracker, analytics: { ...silent, track: jest.fn() }, connectAnalytics: silent.connect };
});

// What the app holds in memory can be forgotten, as when it is killed.
const mockResets: (() => void)[] = [];
jest.mock('@/platform/sharedState', () => {
  const actual = jest.requireActual('@/platform/sharedState');
  return {
    ...actual,
    createSharedState(initial: unknown) {
      const state = actual.createSharedState(initial);
      mockResets.push(() => state.set(initial));
      return state;
    },
    forgetMemory() {
      for (const reset of mockResets) reset();
    },
  };
});
// What a dead app has begun never ends, and would hold up the next one.
jest.mock('@/session/oneAtATime', () => {
  const { oneAtATime } = jest.requireActual('@/session/oneAtATime');
  return {
    oneAtATime() {
      let inTurn = oneAtATime();
      mockResets.push(() => {
        inTurn = oneAtATime();
      });
      return (operation: () => Promise<unknown>) => inTurn(operation);
    },
  };
});

// A phone without a health store, unless a test brings one.
jest.mock('react-native-health-connect', () => ({
  SdkAvailabilityStatus: { SDK_AVAILABLE: 3 },
  getSdkStatus: async () => 1,
}));

// Nor does it tell where it is.
jest.mock('expo-location', () => {
  const refused = async () => ({ granted: false, canAskAgain: false });
  return {
    ...jest.requireActual('expo-location'),
    getForegroundPermissionsAsync: refused,
    requestForegroundPermissionsAsync: refused,
    hasStartedLocationUpdatesAsync: async () => false,
  };
});

// What it measures is read by nobody.
Object.assign(performance, { clearMeasures() {}, measure() {} });

// Nor do views have numbers by which their scrolling could be followed.
jest.mock('react-native-reanimated/lib/module/platformFunctions/findNodeHandle', () => ({
  findNodeHandle: () => 1,
}));
