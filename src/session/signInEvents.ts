/*
 * Wraps the steps of signing in and out so that analytics learns of their course, while results
 * and errors reach the caller unchanged. Asking for a code and typing one share a counter, which
 * numbers the tries.
 */
import { reportableCode } from './analytics/reportableCode';
import { analytics } from './analytics/tracker';

/** Codes typed since one was last asked for. */
let attempts = 0;

export async function trackCodeRequest(request: () => Promise<void>): Promise<void> {
  // Reset before the request goes out, so a request that fails also starts the count anew.
  attempts = 0;
  analytics.track('phone_submitted', { valid: true });
  const startedAt = Date.now();
  const sinceStart = () => Date.now() - startedAt;
  try {
    await request();
    analytics.track('otp_requested', { ok: true, ms: sinceStart() });
  } catch (error) {
    analytics.track('otp_requested', { ok: false, ms: sinceStart(), code: reportableCode(error) });
    throw error;
  }
}

export async function trackCodeVerify(verify: () => Promise<void>): Promise<void> {
  attempts += 1;
  // A copy, because the shared count may move while verify is awaited; a failure must carry the
  // number of its own submission.
  const attempt = attempts;
  analytics.track('otp_submitted', { attempt });
  const startedAt = Date.now();
  try {
    await verify();
  } catch (error) {
    analytics.track('otp_failed', { code: reportableCode(error), attempt });
    throw error;
  }
  analytics.track('otp_verified', { ms: Date.now() - startedAt });
  analytics.track('signed_in', { method: 'otp' });
}

export async function trackDevelopmentLogin(login: () => Promise<void>): Promise<void> {
  await login();
  analytics.track('signed_in', { method: 'development' });
}

export async function trackSignOut(signOut: () => Promise<boolean>): Promise<boolean> {
  analytics.track('signed_out', { reason: 'user' });
  // Comes before signOut, whose change of state sets the access token that analytics reads to
  // null.
  analytics.flush();
  return signOut();
}
