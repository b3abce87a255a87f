/*
 * Signs trainees in by phone number and a code. A request keeps the code for its number, verify
 * trades it for a session, refresh renews that session by its token, and logout drops it. Codes
 * and the count of testers live in this module's memory and are gone when the process ends.
 */
import { randomInt } from 'node:crypto';
import { TRAINEE_DEVELOPMENT_LOGIN_CODE } from '@/contracts/auth/limits';
import {
  DEVELOPMENT_TESTER_CAPACITY,
  developmentTesterPhone,
  isTestLoginPhone,
  TEST_PHONE_CODE,
} from '@/contracts/shared/phoneNumbers';
import { open } from '../procedures';
import type { Session } from '../trainee';
import { callerOfRefreshToken, openSession, renewSession, traineeOf } from '../trainees';

const PROOF = process.env.EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF;
/**
 * By phone number, one code each: asking again replaces the earlier one.
 */
const sentCodes = new Map<string, string>();
let nextTester = 0;

/**
 * The contract's time is in whole seconds, rounded down: 1999 ms becomes 1.
 */
const toResult = (session: Session) => ({
  kind: 'native' as const,
  authenticated: true as const,
  accessToken: session.accessToken,
  refreshToken: session.refreshToken,
  sessionId: session.id,
  expiresAt: Math.floor(session.expiresAt.getTime() / 1000),
});

const request = open.auth.request.handler(({ input, errors }) => {
  // Development logins and test numbers get a fixed code, so nothing has to be read from the log
  // for them.
  if (input.developmentLogin) {
    if (input.developmentLogin.proof !== PROOF) throw errors.USER_NOT_ELIGIBLE();
    sentCodes.set(input.phone, TRAINEE_DEVELOPMENT_LOGIN_CODE);
  } else if (isTestLoginPhone(input.phone)) {
    sentCodes.set(input.phone, TEST_PHONE_CODE);
  } else {
    // The upper bound is excluded, so the number has six digits at most; 42 is padded to 000042.
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    sentCodes.set(input.phone, code);
    // No text message leaves this machine: whoever runs the service reads the code here.
    console.log(`[service] the code for ${input.phone} is ${code}`);
  }
  return { accepted: true as const };
});

const verify = open.auth.verify.handler(({ input, errors }) => {
  const sent = sentCodes.get(input.phone);
  if (!sent || sent !== input.code) throw errors.INVALID_OTP();
  // A code opens one session. It goes only after a match, so a mistyped attempt doesn't use it up.
  sentCodes.delete(input.phone);
  return toResult(openSession(traineeOf(input.phone)));
});

const refresh = open.auth.refresh.handler(({ input, errors }) => {
  if (input.kind !== 'native') throw errors.UNAUTHENTICATED();
  const caller = callerOfRefreshToken(input.sessionId, input.refreshToken);
  if (!caller) throw errors.UNAUTHENTICATED();
  return toResult(renewSession(caller.session, input.refreshToken));
});

const logout = open.auth.logout.handler(({ input, context }) => {
  // A native refresh token names the session to end; without one, it is that of the request
  // itself.
  const caller =
    input.kind === 'native' && input.refreshToken
      ? callerOfRefreshToken(input.sessionId, input.refreshToken)
      : context.caller;
  // Only this session goes, the trainee's others stay. A caller that nobody knows gets the same
  // answer.
  if (caller) caller.trainee.sessions = caller.trainee.sessions.filter((one) => one !== caller.session);
  return { ok: true as const };
});

const createDevelopmentTester = open.auth.createDevelopmentTester.handler(({ input, errors }) => {
  if (input.developmentLogin.proof !== PROOF || nextTester >= DEVELOPMENT_TESTER_CAPACITY) {
    throw errors.NOT_AVAILABLE();
  }
  // The number is taken before the count goes up: with room for three, testers get 0, 1 and 2, and
  // the fourth call is refused.
  return { phone: developmentTesterPhone(nextTester++) };
});

export const auth = { request, verify, refresh, logout, createDevelopmentTester };
