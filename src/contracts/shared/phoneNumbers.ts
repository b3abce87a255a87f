/** "+" and 8 to 15 digits, the first of them not 0. */
export const E164_PATTERN = /^\+[1-9]\d{7,14}$/;

/** A typed phone number in E.164 form, or null when it is none. A leading 0 means a number of this country. */
export function normalizeInternationalPhone(typed: string): string | null {
  const phone = typed
    .replace(/[\s().-]/g, '')
    .replace(/^00/, '+')
    .replace(/^0/, '+972');
  return E164_PATTERN.test(phone) ? phone : null;
}

// One phone can serve several trainees: "+972501234567+coach" signs in on its own, and its codes and messages go to
// the real number.

export type PhoneAlias = { real: string; suffix: string };

/** Only the service is given this; the app derives no mail addresses. */
const ALIAS_MAIL_DOMAIN = process.env.ALIAS_MAIL_DOMAIN ?? '';
const ALIAS_CHAT_ID = /^(\d+)\+[0-9a-f]+@alias$/;

export function parsePhoneAlias(text: string): PhoneAlias | null {
  const phone = text.trim();
  const plus = phone.indexOf('+', 1);
  if (plus < 0) return null;
  const real = normalizeInternationalPhone(phone.slice(0, plus));
  const suffix = phone
    .slice(plus + 1)
    .trim()
    .toLowerCase();
  return real && /^\S{1,32}$/.test(suffix) ? { real, suffix } : null;
}

export const aliasPhone = ({ real, suffix }: PhoneAlias) => `${real}+${suffix}`;

export const deliveryPhone = (text: string) => parsePhoneAlias(text)?.real ?? text;

export const aliasEmail = ({ real, suffix }: PhoneAlias) =>
  `alias-${digitsOf(real)}-${hexOf(suffix)}@${ALIAS_MAIL_DOMAIN}`;

export const aliasWhatsappId = ({ real, suffix }: PhoneAlias) => `${digitsOf(real)}+${hexOf(suffix)}@alias`;

/** "c.us" marks the chat with a person on WhatsApp. */
export const deliveryChatId = (text: string) => text.replace(ALIAS_CHAT_ID, '$1@c.us');

export const isAliasDestination = (text: string) =>
  ALIAS_CHAT_ID.test(text) || parsePhoneAlias(text) !== null;

// A fixed number, and numbered aliases of it, sign in with a fixed code. Only the service is given either; where they
// aren't set, no phone is a test phone.

export const TEST_PHONE_BASE = process.env.TEST_PHONE_BASE ?? '';
export const TEST_PHONE_CODE = process.env.TEST_PHONE_CODE ?? '';
export const TEST_PHONE_POOL_SIZE = 50;

export const isTestPhone = (text: string) =>
  TEST_PHONE_BASE !== '' && /^\+?(\d*)/.exec(text.trim())?.[1] === digitsOf(TEST_PHONE_BASE);

export const isTestPoolAlias = ({ real, suffix }: PhoneAlias) =>
  real === TEST_PHONE_BASE && /^[1-9]\d{0,2}$/.test(suffix) && Number(suffix) <= TEST_PHONE_POOL_SIZE;

export function isTestLoginPhone(text: string): boolean {
  if (TEST_PHONE_BASE !== '' && text.trim() === TEST_PHONE_BASE) return true;
  const alias = parsePhoneAlias(text);
  return alias !== null && isTestPoolAlias(alias);
}

export const testBaseEmail = () => `test-${digitsOf(TEST_PHONE_BASE)}@${ALIAS_MAIL_DOMAIN}`;

/** The name under which a phone's requests are counted: aliases share their number's count, test phones have their own. */
export const rateLimitPhone = (text: string) => (isTestPhone(text) ? text : deliveryPhone(text));

// Development builds are handed numbers of their own, the prefix and three digits.

export const DEVELOPMENT_TESTER_PHONE_PREFIX = process.env.EXPO_PUBLIC_DEVELOPMENT_TESTER_PHONE_PREFIX ?? '';
export const DEVELOPMENT_TESTER_CAPACITY = 1000;
const TESTER_MAIL_DOMAIN = process.env.TESTER_MAIL_DOMAIN ?? '';

export const isDevelopmentTesterPhone = (text: string) => testerNumberOf(text) !== null;

export function developmentTesterPhone(slot: number): string {
  if (!Number.isInteger(slot) || slot < 0 || slot >= DEVELOPMENT_TESTER_CAPACITY) {
    throw new RangeError(`development tester slot ${slot} is outside 0-999`);
  }
  return DEVELOPMENT_TESTER_PHONE_PREFIX + String(slot).padStart(3, '0');
}

export function developmentTesterEmail(text: string): string | null {
  const phone = testerNumberOf(text);
  return phone && `tester-${digitsOf(phone)}@${TESTER_MAIL_DOMAIN}`;
}

function testerNumberOf(text: string): string | null {
  const phone = normalizeInternationalPhone(text);
  const isTester =
    phone?.startsWith(DEVELOPMENT_TESTER_PHONE_PREFIX) &&
    phone.length === DEVELOPMENT_TESTER_PHONE_PREFIX.length + 3;
  return isTester ? phone : null;
}

const digitsOf = (phone: string) => phone.replace('+', '');

const hexOf = (text: string) =>
  Array.from(new TextEncoder().encode(text), (byte) => byte.toString(16).padStart(2, '0')).join('');
