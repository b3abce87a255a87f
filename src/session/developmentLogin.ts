/*
 * Decides whether a typed phone signs in with the build's proof and whether it may ask for a
 * texted code. The proof login has a configuration only when every condition on the build holds;
 * otherwise it is null, which applies to no phone. Typed and listed numbers pass through the same
 * normalisation, so their spelling doesn't matter when they are compared.
 */
import {
  TRAINEE_DEVELOPMENT_LOGIN_OPT_IN,
  TRAINEE_DEVELOPMENT_LOGIN_PROOF_MAX_LENGTH,
  TRAINEE_DEVELOPMENT_LOGIN_PROOF_MIN_LENGTH,
} from '@/contracts/auth/limits';
import { isDevelopmentTesterPhone, normalizeInternationalPhone } from '@/contracts/shared/phoneNumbers';
import {
  DEVELOPMENT_LOGIN_OPT_IN,
  DEVELOPMENT_LOGIN_PHONES,
  DEVELOPMENT_LOGIN_PROOF,
  IS_DEV,
  MESH_HOST_SUFFIX,
  TRAINEE_API_ORIGIN,
} from './buildSettings';

/** In a development build these phones sign in with the build's proof instead of a texted code. */
type DevelopmentLoginConfig = { proof: string; phones: string[] };

export const developmentLoginConfig = (): DevelopmentLoginConfig | null =>
  resolveDevelopmentLoginConfig({
    enabled: IS_DEV,
    optIn: DEVELOPMENT_LOGIN_OPT_IN,
    proof: DEVELOPMENT_LOGIN_PROOF,
    phoneList: DEVELOPMENT_LOGIN_PHONES,
    apiOrigin: TRAINEE_API_ORIGIN,
  });

export function resolveDevelopmentLoginConfig(build: {
  enabled: boolean;
  optIn?: string;
  proof?: string;
  phoneList?: string;
  apiOrigin?: string;
}): DevelopmentLoginConfig | null {
  const { proof } = build;
  // The cheap refusals come first; past this line the proof is a text that isn't empty, so its
  // length can be read. Both length limits are themselves allowed.
  if (!isOn(build.enabled, build.optIn) || !proof || !isLocalApiOrigin(build.apiOrigin)) return null;
  if (proof.length < TRAINEE_DEVELOPMENT_LOGIN_PROOF_MIN_LENGTH) return null;
  if (proof.length > TRAINEE_DEVELOPMENT_LOGIN_PROOF_MAX_LENGTH) return null;
  const phones = phonesIn(build.phoneList);
  return phones.length > 0 ? { proof, phones } : null;
}

export function developmentLoginAppliesTo(config: DevelopmentLoginConfig | null, typed: string): boolean {
  // Null for a missing config as well as for an unreadable number, so a phone past the next line
  // implies a config.
  const phone = config && normalizeInternationalPhone(typed);
  if (!phone) return false;
  // A tester number needs no place in the list, though the config itself exists only if the list
  // holds some valid phone.
  return config.phones.includes(phone) || isDevelopmentTesterPhone(phone);
}

/** Whether this phone may not ask for a texted code. A listed one never may, whatever the build. */
export function developmentOtpIsForbidden(typed: string): boolean {
  const phone = normalizeInternationalPhone(typed);
  if (!phone) return false;
  // For tester numbers the flag and the opt-in alone decide; the proof, the API origin and the
  // list aren't consulted.
  if (isDevelopmentTesterPhone(phone)) return isOn(IS_DEV, DEVELOPMENT_LOGIN_OPT_IN);
  return phonesIn(DEVELOPMENT_LOGIN_PHONES).includes(phone);
}

const isOn = (enabled: boolean, optIn?: string): boolean =>
  enabled && optIn === TRAINEE_DEVELOPMENT_LOGIN_OPT_IN;

/**
 * An entry that can't be normalised becomes an empty array, which flatMap drops.
 */
const phonesIn = (list = ''): string[] =>
  list.split(',').flatMap((phone) => normalizeInternationalPhone(phone.trim()) ?? []);

function isLocalApiOrigin(origin = ''): boolean {
  // The URL constructor throws on what it can't parse, the empty default included.
  if (!URL.canParse(origin)) return false;
  const { hostname } = new URL(origin);
  // An IPv6 hostname keeps its brackets. These names are compared whole, never as beginnings.
  if (['localhost', '127.0.0.1', '[::1]'].includes(hostname)) return true;
  // Every name ends with an empty suffix.
  return MESH_HOST_SUFFIX ? hostname.endsWith(MESH_HOST_SUFFIX) : false;
}
