import { refuseSecretsInRelease } from './releaseSettings';

test.each([
  [{ EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF: 'p' }, 'DEVELOPMENT_LOGIN_PROOF'],
  [{ EXPO_PUBLIC_IS_DEV: '0', EXPO_PUBLIC_DEVELOPMENT_LOGIN_CODE: '1' }, 'DEVELOPMENT_LOGIN_CODE'],
])('a release given %j is not built', (env, name) => {
  expect(() => refuseSecretsInRelease(env)).toThrow(name);
});

test('a development build may have them, and a release without them is built', () => {
  refuseSecretsInRelease({ EXPO_PUBLIC_IS_DEV: '1', EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF: 'p' });
  refuseSecretsInRelease({ EXPO_PUBLIC_TRAINEE_API_ORIGIN: 'https://api.test' });
});
