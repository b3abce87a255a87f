/** Anyone can read a bundle, so what opens the development login stays out of a release. */
const SECRETS = ['EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF', 'EXPO_PUBLIC_DEVELOPMENT_LOGIN_CODE'];

/** Stops a build that would reach no service, and one that isn't a development build but was given secrets of one. */
export function refuseUnfitRelease(env: Record<string, string | undefined>): void {
  if (env.NODE_ENV === 'production' && !env.EXPO_PUBLIC_TRAINEE_API_ORIGIN) {
    throw new Error(
      'A release must be given EXPO_PUBLIC_TRAINEE_API_ORIGIN: see src/session/buildSettings.ts',
    );
  }
  if (env.EXPO_PUBLIC_IS_DEV === '1') return;
  const given = SECRETS.filter((name) => env[name]);
  if (given.length > 0) throw new Error(`A release must be built without ${given.join(' and ')}`);
}
