/*
 * Pins down what the sign-in schemas accept and refuse, mostly by changing one field of a valid
 * value and parsing it again.
 */
import { traineeAppStatusSchema } from './appStatus';
import {
  sessionResultSchema,
  traineeAuthLogoutInputSchema,
  traineeAuthPhoneSchema,
  traineeAuthRefreshInputSchema,
} from './auth';

const sessionId = '11111111-2222-3333-4444-555555555555';

test('a sign-in takes a number or an alias, each in its normal form', () => {
  expect(traineeAuthPhoneSchema.parse('050-123-4567')).toBe('+972501234567');
  expect(traineeAuthPhoneSchema.parse(' 050-123-4567+Trainer ')).toBe('+972501234567+trainer');
  // Nine characters pass the minimum length of 8, so the refusal comes from the number check and
  // carries its message.
  expect(traineeAuthPhoneSchema.safeParse('no number').error?.message).toContain(
    'Invalid international phone number',
  );
});

test('only a logout may lack the refresh token', () => {
  const session = { kind: 'native', sessionId };
  expect(traineeAuthLogoutInputSchema.safeParse(session).success).toBe(true);
  expect(traineeAuthRefreshInputSchema.safeParse(session).success).toBe(false);
  // The token under a wrong name is refused and not ignored, although a logout may do without it.
  expect(traineeAuthLogoutInputSchema.safeParse({ ...session, token: 'x' }).success).toBe(false);
});

test('a session of cookies carries no tokens', () => {
  const web = { kind: 'web', authenticated: true };
  expect(sessionResultSchema.safeParse(web).success).toBe(true);
  expect(sessionResultSchema.safeParse({ ...web, accessToken: 'x' }).success).toBe(false);
  // Relabelled as native, the same object fails because it lacks the tokens and the session id.
  expect(sessionResultSchema.safeParse({ ...web, kind: 'native' }).success).toBe(false);
});

test('an app status may grow: fields that this build does not know are dropped', () => {
  const status = { minimumBuild: 0, blocked: false, message: null };
  // This holds because the schema is a plain object; a strict one would refuse `until`.
  expect(traineeAppStatusSchema.parse({ ...status, until: '2030' })).toEqual(status);
});
