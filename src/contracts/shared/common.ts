/*
 * Holds the zod schemas for values that several contracts share, with the types inferred from
 * them. Some only check, while others also change the value, so callers must go on with the parsed
 * result and not with their input.
 */
import { z } from 'zod';
import { isResolvableTimeZone } from './logicalDay';
import { E164_PATTERN, normalizeInternationalPhone } from './phoneNumbers';
import { amount, text, uuid } from './terms';

/**
 * `text` trims first, so the zone is looked up, and handed on, without outer spaces.
 */
export const timezoneSchema = text.refine(
  isResolvableTimeZone,
  'Not an IANA timezone this runtime can resolve',
);

export const e164Schema = z.string().regex(E164_PATTERN);

/** Takes a number as it was typed and gives it in E.164 form. */
export const internationalPhoneSchema = z
  .string()
  .trim()
  .min(8)
  .max(40)
  .transform((typed, context) => {
    // The limits above count the trimmed text with its separators; the normalized number has its
    // own limit of 8 to 15 digits.
    const phone = normalizeInternationalPhone(typed);
    if (phone) return phone;
    context.addIssue('Invalid international phone number');
    // The issue added above is what fails the parse. This return only keeps null out of the output
    // type.
    return z.NEVER;
  });

/**
 * Kept as a string, since a number would lose leading zeros: "004217" is a valid code.
 */
export const otpCodeSchema = z.string().regex(/^\d{6}$/);
export const deviceIdSchema = z.string().trim().min(16).max(128);
export const sessionIdSchema = uuid;

export const availabilitySchema = z.enum(['available', 'empty', 'unavailable']);
export type Availability = z.infer<typeof availabilitySchema>;

export const unitsSchema = z.enum(['metric', 'imperial']);
export type Units = z.infer<typeof unitsSchema>;

export const localDateSchema = z.iso.date('Invalid calendar date');

export const macroTotalsSchema = z.strictObject({
  kcal: amount,
  proteinG: amount,
  carbsG: amount,
  fatG: amount,
  fiberG: amount,
});
export type MacroTotals = z.infer<typeof macroTotalsSchema>;

/**
 * Stays strict like the record it extends. The added fields may be missing or null, the five
 * totals may not.
 */
export const nutritionTargetsSchema = macroTotalsSchema.extend({
  sugarG: amount.nullish(),
  sodiumMg: amount.nullish(),
  waterMl: amount.nullish(),
  source: z.enum(['computed', 'mixed']).nullish(),
});
export type NutritionTargets = z.infer<typeof nutritionTargetsSchema>;

/** Whether an area of the service can serve the trainee, and why not. */
export const capabilitySchema = z.strictObject({
  available: z.boolean(),
  reason: z.enum(['not_configured', 'not_supported', 'access_revoked']).nullable(),
});
export type Capability = z.infer<typeof capabilitySchema>;
