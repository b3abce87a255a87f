export const TRAINEE_DEVELOPMENT_LOGIN_PROOF_MIN_LENGTH = 48;
export const TRAINEE_DEVELOPMENT_LOGIN_PROOF_MAX_LENGTH = 256;

/** The code that a development login verifies with. Only development builds are given it. */
export const TRAINEE_DEVELOPMENT_LOGIN_CODE = process.env.EXPO_PUBLIC_DEVELOPMENT_LOGIN_CODE ?? '';

/** A build turns its development login on by repeating this phrase in its own settings. */
export const TRAINEE_DEVELOPMENT_LOGIN_OPT_IN = 'local-build-may-sign-in-with-the-proof';
