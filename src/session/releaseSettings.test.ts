import { refuseUnfitRelease } from './releaseSettings';

const RELEASE = {
  NODE_ENV: 'production',
  EXPO_PUBLIC_TRAINEE_API_ORIGIN: 'https://api.test',
  EXPO_PUBLIC_APP_STATUS_ORIGIN: 'https://status.test',
  EXPO_PUBLIC_SITE_ORIGIN: 'https://site.test',
  EXPO_PUBLIC_MAP_STYLE_ORIGIN: 'https://maps.test',
  EXPO_PUBLIC_COACH_LINE_NUMBER: '972500000098',
};

test.each([
  [{ EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF: 'p' }, 'DEVELOPMENT_LOGIN_PROOF'],
  [{ EXPO_PUBLIC_IS_DEV: '0', EXPO_PUBLIC_DEVELOPMENT_LOGIN_CODE: '1' }, 'DEVELOPMENT_LOGIN_CODE'],
  [{ ...RELEASE, EXPO_PUBLIC_TRAINEE_API_ORIGIN: undefined }, 'TRAINEE_API_ORIGIN'],
  [{ ...RELEASE, EXPO_PUBLIC_APP_STATUS_ORIGIN: '' }, 'APP_STATUS_ORIGIN'],
])('a release given %j is not built', (env, name) => {
  expect(() => refuseUnfitRelease(env)).toThrow(name);
});

test('a development build may have secrets, and a release without them is built', () => {
  refuseUnfitRelease({ EXPO_PUBLIC_IS_DEV: '1', EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF: 'p' });
  refuseUnfitRelease(RELEASE);
});
