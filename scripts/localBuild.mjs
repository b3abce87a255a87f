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

/** What the bundler gives to a development build by itself. */
const developmentSettings = () =>
  Object.fromEntries(
    readFileSync('.env.development', 'utf8')
      .match(/^\w+=.*$/gm)
      .map((line) => line.split('=')),
  );

/** What the app and the service are given when both run on this machine. A release is given none of this. */
export const localSettings = () => ({
  ...developmentSettings(),
  EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF: developmentProof(),
});

/** What only the service is given. */
export const serviceSettings = () => ({
  ...localSettings(),
  TEST_PHONE_BASE: '+972500000001',
  TEST_PHONE_CODE: '123456',
  ALIAS_MAIL_DOMAIN: 'alias.test',
  TESTER_MAIL_DOMAIN: 'tester.test',
});
