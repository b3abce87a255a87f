const preset = require('jest-expo/android/jest-preset');
const { noon } = require('./src/testing/hours.json');

// Tests run where trainees live, summer time included.
process.env.TZ = 'Asia/Jerusalem';

// Packages that ship ES modules only go through Babel as our own code does.
const transformIgnorePatterns = preset.transformIgnorePatterns.map((pattern) =>
  pattern.replace('(?!', '(?!@orpc/|@rn-primitives/|uniwind|phosphor-react-native|'),
);

const SCRIPTS = '\\.[jt]sx?$';
const [babel, options] = preset.transform[SCRIPTS];
// Components are tested as they run: what the compiler remembers between two drawings, a test would read anew.
const compiled = [babel, { ...options, caller: { ...options.caller, supportsReactCompiler: true } }];

module.exports = {
  preset: 'jest-expo/android',
  resolver: 'react-native-reanimated/jest/resolver',
  transform: { ...preset.transform, [SCRIPTS]: compiled, '\\.mjs$': compiled },
  transformIgnorePatterns,
  setupFiles: ['react-native-gesture-handler/jestSetup'],
  setupFilesAfterEnv: ['<rootDir>/src/testing/setUp.ts'],
  moduleNameMapper: {
    '^@testing-library/react-native$': '<rootDir>/src/testing/library.ts',
    '^expo/fetch$': '<rootDir>/src/testing/network.ts',
    '^expo-sensors$': '<rootDir>/src/testing/sensors.ts',
    '^expo-crypto$': '<rootDir>/src/testing/crypto.ts',
    '^expo-localization$': '<rootDir>/src/testing/localization.ts',
    '^@maplibre/maplibre-react-native$': '<rootDir>/src/testing/maps.tsx',
    '^react-native-keyboard-controller$': 'react-native-keyboard-controller/jest',
    // Gestures look for their native half as soon as they are loaded.
    '^\\./installUIRuntimeBindings$':
      'react-native-gesture-handler/src/handlers/gestures/installUIRuntimeBindings.web.ts',
    // The device's storage, kept in memory.
    '^@react-native-async-storage/async-storage$':
      '@react-native-async-storage/async-storage/jest/async-storage-mock',
  },
  testMatch: ['<rootDir>/{src,service,art}/**/*.test.{ts,tsx}'],
  // No run depends on the hour at which it starts: fake clocks begin where `src/testing/setUp.ts` sets the real one.
  fakeTimers: { now: Date.parse(noon) },
  // Walks through whole pages take their time on a machine that is busy with other things.
  testTimeout: 300_000,
  // A run says what failed, and how much passed. What a test prints while one works on it shows at once.
  reporters: [['summary', { summaryThreshold: 0 }]],
  verbose: true,
  // A worker that has more to give back takes so long to end that jest says it hangs.
  workerIdleMemoryLimit: '600MB',
  cacheDirectory: '<rootDir>/.cache/jest',
};
