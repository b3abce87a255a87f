import { refuseUnfitRelease } from './releaseSettings';

test.each([
  [{ EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF: 'p' }, 'DEVELOPMENT_LOGIN_PROOF'],
  [{ EXPO_PUBLIC_IS_DEV: '0', EXPO_PUBLIC_DEVELOPMENT_LOGIN_CODE: '1' }, 'DEVELOPMENT_LOGIN_CODE'],
  [{ NODE_ENV: 'production' }, 'TRAINEE_API_ORIGIN'],
])('a release given %j is not built', (env, name) => {
  expect(() => refuseUnfitRelease(env)).toThrow(name);
});

test('a development build may have secrets, and a release without them is built', () => {
  refuseUnfitRelease({ EXPO_PUBLIC_IS_DEV: '1', EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF: 'p' });
  refuseUnfitRelease({ NODE_ENV: 'production', EXPO_PUBLIC_TRAINEE_API_ORIGIN: 'https://api.test' });
});
