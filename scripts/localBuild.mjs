import { randomBytes } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

const PROOF_FILE = '.env.local';

/** The proof of the development login: made once on each machine, never committed. */
function developmentProof() {
  if (!existsSync(PROOF_FILE)) {
    writeFileSync(PROOF_FILE, `DEVELOPMENT_LOGIN_PROOF=${randomBytes(32).toString('hex')}\n`);
  }
  return readFileSync(PROOF_FILE, 'utf8').match(/DEVELOPMENT_LOGIN_PROOF=(\w+)/)?.[1] ?? '';
}

/** What the app and the service are given when both run on this machine. A release is given none of this. */
export const localSettings = () => ({
  EXPO_PUBLIC_TRAINEE_API_ORIGIN: 'https://localhost',
  EXPO_PUBLIC_APP_STATUS_ORIGIN: 'https://localhost',
  EXPO_PUBLIC_LOCAL_SERVICE: 'http://127.0.0.1:4100',
  EXPO_PUBLIC_SITE_ORIGIN: 'https://site.test',
  EXPO_PUBLIC_IS_DEV: '1',
  EXPO_PUBLIC_DEVELOPMENT_HOST_SUFFIX: '.localhost',
  EXPO_PUBLIC_MESH_HOST_SUFFIX: '.mesh.test',
  EXPO_PUBLIC_DEVELOPMENT_LOGIN_OPT_IN: 'local-build-may-sign-in-with-the-proof',
  EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF: developmentProof(),
  EXPO_PUBLIC_DEVELOPMENT_LOGIN_PHONES: '+972500000099',
  EXPO_PUBLIC_PHONE_ALIASES: '1',
  EXPO_PUBLIC_COACH_LINE_NUMBER: '972500000098',
  EXPO_PUBLIC_COACH_LINE_DEVELOPMENT_NUMBER: '972500000097',
  EXPO_PUBLIC_DEVELOPMENT_LOGIN_CODE: '654321',
  EXPO_PUBLIC_DEVELOPMENT_TESTER_PHONE_PREFIX: '+972500009',
});

/** What only the service is given. */
export const serviceSettings = () => ({
  ...localSettings(),
  TEST_PHONE_BASE: '+972500000001',
  TEST_PHONE_CODE: '123456',
  ALIAS_MAIL_DOMAIN: 'alias.test',
  TESTER_MAIL_DOMAIN: 'tester.test',
});
