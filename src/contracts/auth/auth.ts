/*
 * Describes signing in by phone and code, and the life of the session after it. `request` asks for
 * a code, `verify` trades it for a session, `refresh` renews that session and `logout` ends it. A
 * `kind` of web or native runs through the inputs and results, because a browser's tokens stay out
 * of the message bodies while a phone sends and receives its own.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { deviceIdSchema, internationalPhoneSchema, otpCodeSchema, sessionIdSchema } from '../shared/common';
import { aliasPhone, normalizeInternationalPhone, parsePhoneAlias } from '../shared/phoneNumbers';
import { idText, positiveCount } from '../shared/terms';
import {
  TRAINEE_DEVELOPMENT_LOGIN_PROOF_MAX_LENGTH,
  TRAINEE_DEVELOPMENT_LOGIN_PROOF_MIN_LENGTH,
} from './limits';

/** A typed number, or an alias of one, in its normal form. */
export const traineeAuthPhoneSchema = z
  .string()
  .trim()
  .min(8)
  .max(80)
  .transform((typed, context) => {
    // Runs on the trimmed text, and only if its length was within bounds. A plain number is tried
    // first: `050-123-4567` becomes `+972501234567`.
    const phone = normalizeInternationalPhone(typed);
    if (phone) return phone;
    // What is no plain number may still be a number with a suffix: `050-123-4567+Trainer` becomes
    // `+972501234567+trainer`.
    const alias = parsePhoneAlias(typed);
    if (alias) return aliasPhone(alias);
    context.addIssue('Invalid international phone number');
    // Tells zod that there is no output; the issue added above is what makes the parse fail.
    return z.NEVER;
  });

const developmentLoginSchema = z.strictObject({
  proof: z
    .string()
    .min(TRAINEE_DEVELOPMENT_LOGIN_PROOF_MIN_LENGTH)
    .max(TRAINEE_DEVELOPMENT_LOGIN_PROOF_MAX_LENGTH),
});

export const traineeAuthRequestInputSchema = z.strictObject({
  phone: traineeAuthPhoneSchema,
  deviceId: deviceIdSchema,
  developmentLogin: developmentLoginSchema.optional(),
});

export const traineeAuthVerifyInputSchema = z.strictObject({
  phone: traineeAuthPhoneSchema,
  code: otpCodeSchema,
  kind: z.enum(['web', 'native']),
  deviceId: deviceIdSchema,
  developmentLogin: developmentLoginSchema.optional(),
});

/** A browser's session lives in cookies; the phone holds its own tokens. */
export const sessionResultSchema = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('web'), authenticated: z.literal(true) }),
  z.strictObject({
    kind: z.literal('native'),
    authenticated: z.literal(true),
    accessToken: idText,
    refreshToken: idText,
    sessionId: sessionIdSchema,
    /** Seconds since 1970. */
    expiresAt: positiveCount,
  }),
]);
/**
 * `expiresAt` counts seconds, so it has to be multiplied by 1000 before it is compared with
 * `Date.now()`.
 */
export type SessionResult = z.infer<typeof sessionResultSchema>;

const webSessionSchema = z.strictObject({ kind: z.literal('web'), deviceId: deviceIdSchema.optional() });
const nativeSessionSchema = z.strictObject({
  kind: z.literal('native'),
  refreshToken: idText.max(4096),
  sessionId: sessionIdSchema,
  deviceId: deviceIdSchema.optional(),
});

export const traineeAuthRefreshInputSchema = z.discriminatedUnion('kind', [
  webSessionSchema,
  nativeSessionSchema,
]);
/**
 * A phone that has lost its refresh token can still log out by its session id. The object stays
 * strict: a misnamed token is refused.
 */
export const traineeAuthLogoutInputSchema = z.discriminatedUnion('kind', [
  webSessionSchema,
  nativeSessionSchema.partial({ refreshToken: true }),
]);

export const traineeAuthCreateDevelopmentTesterInputSchema = z.strictObject({
  developmentLogin: developmentLoginSchema,
});

/**
 * The first two share status 401, so a wrong code and an expired one can be told apart only by the
 * error's name.
 */
const codeErrors = {
  INVALID_OTP: { status: 401 },
  OTP_EXPIRED: { status: 401 },
  RATE_LIMITED: { status: 429 },
  USER_NOT_ELIGIBLE: { status: 403 },
};

/**
 * A refresh answers with a whole session, so a native caller receives a refresh token again along
 * with the access token.
 */
export const traineeAuthContract = {
  createDevelopmentTester: oc
    .errors({ NOT_AVAILABLE: { status: 404 } })
    .input(traineeAuthCreateDevelopmentTesterInputSchema)
    .output(z.strictObject({ phone: internationalPhoneSchema })),
  request: oc
    .errors(codeErrors)
    .input(traineeAuthRequestInputSchema)
    .output(z.strictObject({ accepted: z.literal(true) })),
  verify: oc.errors(codeErrors).input(traineeAuthVerifyInputSchema).output(sessionResultSchema),
  refresh: oc
    .errors({ UNAUTHENTICATED: { status: 401 }, ACCESS_REVOKED: { status: 403 } })
    .input(traineeAuthRefreshInputSchema)
    .output(sessionResultSchema),
  logout: oc.input(traineeAuthLogoutInputSchema).output(z.strictObject({ ok: z.literal(true) })),
};
