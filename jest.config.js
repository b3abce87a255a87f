const preset = require('jest-expo/android/jest-preset');

// Packages that ship ES modules only go through Babel as our own code does.
const transformIgnorePatterns = preset.transformIgnorePatterns.map((pattern) =>
  pattern.replace('(?!', '(?!@orpc/|'),
);

module.exports = {
  preset: 'jest-expo/android',
  resolver: 'react-native-reanimated/jest/resolver',
  transform: { ...preset.transform, '\\.mjs$': preset.transform['\\.[jt]sx?$'] },
  transformIgnorePatterns,
  testMatch: ['<rootDir>/{src,service,art}/**/*.test.{ts,tsx}'],
  cacheDirectory: '<rootDir>/.cache/jest',
};
