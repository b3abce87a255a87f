import { isDevEnvironment } from './isDevEnvironment';

jest.mock('./buildSettings', () => ({ DEVELOPMENT_HOST_SUFFIX: '.localhost' }));

test.each([
  ['web', 'app.localhost', true],
  ['web', 'localhost', false],
  ['android', 'app.localhost', false],
] as const)('on %s, the page %s shows development tools: %p', (os, hostname, shown) => {
  jest.replaceProperty(jest.requireActual('react-native').Platform, 'OS', os);
  Object.defineProperty(globalThis, 'location', { value: { hostname }, configurable: true });
  expect(isDevEnvironment()).toBe(shown);
});
