/** Anyone can read a bundle, so what opens the development login stays out of a release. */
const SECRETS = ['EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF', 'EXPO_PUBLIC_DEVELOPMENT_LOGIN_CODE'];

/** Without one of these, a page or a button of the release would lead nowhere, and nobody could stop an old build. */
const NEEDED = [
  'EXPO_PUBLIC_TRAINEE_API_ORIGIN',
  'EXPO_PUBLIC_APP_STATUS_ORIGIN',
  'EXPO_PUBLIC_SITE_ORIGIN',
  'EXPO_PUBLIC_MAP_STYLE_ORIGIN',
  'EXPO_PUBLIC_COACH_LINE_NUMBER',
];

/** Stops a build that would reach no service, and one that isn't a development build but was given secrets of one. */
export function refuseUnfitRelease(env: Record<string, string | undefined>): void {
  const missing = env.NODE_ENV === 'production' ? NEEDED.filter((name) => !env[name]) : [];
  if (missing.length > 0) {
    throw new Error(`A release must be given ${missing.join(', ')}: see src/session/buildSettings.ts`);
  }
  if (env.EXPO_PUBLIC_IS_DEV === '1') return;
  const given = SECRETS.filter((name) => env[name]);
  if (given.length > 0) throw new Error(`A release must be built without ${given.join(' and ')}`);
}
