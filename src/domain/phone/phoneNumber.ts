import { AsYouType, type CountryCode, getCountries, getCountryCallingCode } from 'libphonenumber-js/min';
import { PHONE_ALIASES, TRAINEE_API_ORIGIN } from '@/session/buildSettings';
import { COUNTRY_NAMES } from './countryNames';

/** What the phone field holds: `nationalNumber` is its text as formatted so far. */
export type PhoneValue = { country: CountryCode; nationalNumber: string };

/** `e164` is partial while the number is; null when nothing of it can be read. */
type PhoneDescription = PhoneValue & { e164: string | null; isValid: boolean };

const DEFAULT_PHONE_COUNTRY: CountryCode = 'IL';
export const INITIAL_PHONE_VALUE: PhoneValue = { country: DEFAULT_PHONE_COUNTRY, nationalNumber: '' };

/** Whether a number may carry a suffix that tells apart the trainees who share it. */
export const allowPhoneAlias = (origin = TRAINEE_API_ORIGIN, flag = PHONE_ALIASES): boolean =>
  origin !== '' && flag === '1';

/** Formats the text of the phone field after an edit. A number in international form brings its country along. */
export function formatPhoneInput(
  text: string,
  country: CountryCode,
  allowAlias = allowPhoneAlias(),
): PhoneDescription {
  const typed = text.trimStart();
  const plus = allowAlias ? typed.indexOf('+', 1) : -1;
  if (plus < 0) return formatPlainPhone(typed, country);
  const number = formatPlainPhone(typed.slice(0, plus), country);
  const typedSuffix = typed.slice(plus + 1);
  const suffix = typedSuffix.trim().toLowerCase();
  return {
    country: number.country,
    nationalNumber: `${number.nationalNumber}+${typedSuffix}`,
    e164: number.e164 && `${number.e164}+${suffix}`,
    isValid: number.isValid && suffix !== '',
  };
}

export const describePhoneValue = ({ country, nationalNumber }: PhoneValue): PhoneDescription =>
  formatPhoneInput(nationalNumber, country);

function formatPlainPhone(text: string, country: CountryCode): PhoneDescription {
  const isInternational = text.startsWith('+');
  const formatter = new AsYouType(isInternational ? undefined : country);
  const formatted = formatter.input(text);
  const detected = isInternational ? formatter.getCountry() : undefined;
  if (detected) return formatPlainPhone(formatter.getNumber()?.formatNational() ?? '', detected);
  return {
    country,
    nationalNumber: formatted,
    e164: formatter.getNumberValue() ?? null,
    isValid: !isInternational && formatter.isValid(),
  };
}

/** A stored number as people read it. */
export const formatPhoneDisplay = (phone: string): string => new AsYouType().input(phone) || phone;

/** Whether the trainee completed an Israeli number and typed on. */
export function phoneRunsPastComplete({ country, nationalNumber }: PhoneValue): boolean {
  if (country !== 'IL' || nationalNumber.trimStart().startsWith('+')) return false;
  const digits = (nationalNumber.split('+')[0] ?? '').replace(/\D/g, '');
  if (digits.startsWith(getCountryCallingCode(country)) || isCompleteNumber(digits, country)) return false;
  for (let length = digits.length - 1; length > 0; length--) {
    if (isCompleteNumber(digits.slice(0, length), country)) return true;
  }
  return false;
}

function isCompleteNumber(digits: string, country: CountryCode): boolean {
  const formatter = new AsYouType(country);
  formatter.input(digits);
  return formatter.isValid();
}

export type CountryOption = { code: CountryCode; name: string; callingCode: string; flag: string };

const REGIONAL_INDICATOR_OFFSET = 127_397;

export const countryFlagEmoji = (code: string): string =>
  String.fromCodePoint(...Array.from(code, (letter) => letter.charCodeAt(0) + REGIONAL_INDICATOR_OFFSET));

export const countryOption = (code: CountryCode): CountryOption => ({
  code,
  name: COUNTRY_NAMES[code] ?? code,
  callingCode: getCountryCallingCode(code),
  flag: countryFlagEmoji(code),
});

function sortedCountries(): CountryOption[] {
  const { compare } = new Intl.Collator('he');
  const byName = getCountries()
    .map(countryOption)
    .sort((one, other) => compare(one.name, other.name));
  const isOurs = ({ code }: CountryOption) => code === DEFAULT_PHONE_COUNTRY;
  return [...byName.filter(isOurs), ...byName.filter((option) => !isOurs(option))];
}

let countries: CountryOption[] | undefined;

/** Every country by name, ours first. Made once. */
export function listCountryOptions(): CountryOption[] {
  countries ??= sortedCountries();
  return countries;
}

/** Keyboards write צ'ילה, our list צ׳ילה. */
const withoutQuotes = (text: string): string => text.toLowerCase().replace(/["'’”׳״]/g, '');

/** By name, code or calling code. */
export function filterCountryOptions(options: CountryOption[], search: string): CountryOption[] {
  const query = withoutQuotes(search).trim();
  if (query === '') return options;
  const digits = query.replace(/\D/g, '');
  return options.filter(
    ({ name, code, callingCode }) =>
      withoutQuotes(name).includes(query) ||
      code.toLowerCase().includes(query) ||
      (digits !== '' && callingCode.includes(digits)),
  );
}
