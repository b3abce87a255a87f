/*
 * Checks how typed numbers, aliases, test phones and development testers are recognized and where
 * their messages go. The module reads its settings once, while it loads, so it is imported here
 * for its type only and `phoneNumbersWith` loads a copy under chosen settings. Most tests share
 * the copy in `phones`; the last one loads its own with the settings empty.
 */
import type * as PhoneNumbers from './phoneNumbers';

const SETTINGS = {
  TEST_PHONE_BASE: '+972500000001',
  EXPO_PUBLIC_DEVELOPMENT_TESTER_PHONE_PREFIX: '+972559000',
  ALIAS_MAIL_DOMAIN: 'alias.test',
  TESTER_MAIL_DOMAIN: 'tester.test',
};

/**
 * Settings not named here keep the values of the real environment, so a test that wants one unset
 * must pass an empty string.
 */
function phoneNumbersWith(settings: Record<string, string>): typeof PhoneNumbers {
  const environment = process.env;
  process.env = { ...environment, ...settings };
  try {
    // Without the reset, a second call would get the cached module, still holding the first call's
    // settings.
    jest.resetModules();
    return jest.requireActual('./phoneNumbers');
  } finally {
    // The copy has taken its values by now, so the environment can go back, also when loading
    // throws.
    process.env = environment;
  }
}

const phones = phoneNumbersWith(SETTINGS);

// 8 digits pass, while 7 and 16 don't. The last case has an en dash, which isn't among the
// separators that are removed.
test.each([
  ['050-123 (45).67', '+972501234567'],
  ['00972 50 1234567', '+972501234567'],
  [' +1 (212) 555-0100 ', '+12125550100'],
  ['+12345678', '+12345678'],
  ['+1234567', null],
  ['+1234567890123456', null],
  ['+0501234567', null],
  ['972501234567', null],
  ['050–1234567', null],
])('%s in international form', (typed, phone) => {
  expect(phones.normalizeInternationalPhone(typed)).toBe(phone);
});

// The split is at the first "+" after the leading character, so a later one stays in the suffix.
// The suffix is trimmed and put in lower case, and must then be 1 to 32 characters without a
// space.
test.each([
  ['+972501234567', null],
  ['0501234567+t1', { real: '+972501234567', suffix: 't1' }],
  ['+972501234567+ Coach ', { real: '+972501234567', suffix: 'coach' }],
  ['+972501234567+x+y', { real: '+972501234567', suffix: 'x+y' }],
  ['+972501234567+Coach A', null],
  ['+972501234567+', null],
  [`+972501234567+${'a'.repeat(33)}`, null],
])('%s as an alias', (text, alias) => {
  expect(phones.parsePhoneAlias(text)).toEqual(alias);
});

test("an alias is written to at its own addresses, which lead to the real number's", () => {
  // The suffix is written as the hex of its UTF-8 bytes: a is 61, b is 62 and א is d7 90.
  const alias = { real: '+972501234567', suffix: 'abא' };
  expect(phones.aliasEmail(alias)).toBe('alias-972501234567-6162d790@alias.test');
  expect(phones.aliasWhatsappId(alias)).toBe('972501234567+6162d790@alias');
  expect(phones.deliveryChatId('972501234567+6162d790@alias')).toBe('972501234567@c.us');
  // Chat ids are written with lower-case hex; any other text comes back unchanged.
  expect(phones.deliveryChatId('972501234567+6162D790@alias')).toBe('972501234567+6162D790@alias');
  expect(phones.deliveryPhone('+972501234567+ab')).toBe('+972501234567');
  expect(phones.deliveryPhone(' 0501234567 ')).toBe(' 0501234567 ');
});

// The first answer looks only at the digits before any suffix. Signing in also needs the bare
// number or a suffix from 1 to 50 without a leading 0. The local form fails both, as it isn't
// normalized before the comparison.
test.each([
  ['+972500000001', true, true],
  ['+972500000001+1', true, true],
  ['+972500000001+50', true, true],
  ['+972500000001+51', true, false],
  ['+972500000001+01', true, false],
  ['+972500000001+0', true, false],
  ['0500000001', false, false],
  ['+972501234567+1', false, false],
])('%s is a test phone (%s) and signs in with the test code (%s)', (phone, isTest, signsIn) => {
  expect([phones.isTestPhone(phone), phones.isTestLoginPhone(phone)]).toEqual([isTest, signsIn]);
});

test("requests of an alias count for its number, those of a test phone's alias on their own", () => {
  expect(phones.rateLimitPhone('+972501234567+a')).toBe('+972501234567');
  // The alias is no pool number, yet its base is the test phone, and that is enough for a count of
  // its own.
  expect(phones.rateLimitPhone('+972500000001+a')).toBe('+972500000001+a');
});

test('development testers are the prefix and three digits', () => {
  expect(phones.developmentTesterPhone(7)).toBe('+972559000007');
  expect(phones.isDevelopmentTesterPhone('055-9000-007')).toBe(true);
  // One digit too many after the prefix; the next case has one too few.
  expect(phones.isDevelopmentTesterPhone('+9725590000071')).toBe(false);
  expect(phones.isDevelopmentTesterPhone('+97255900007')).toBe(false);
  expect(phones.developmentTesterEmail('055-9000-007')).toBe('tester-972559000007@tester.test');
  expect(() => phones.developmentTesterPhone(1000)).toThrow('development tester slot 1000 is outside 0-999');
  expect(() => phones.developmentTesterPhone(2.5)).toThrow('development tester slot 2.5 is outside 0-999');
});

test('without settings no phone is special', () => {
  const unset = phoneNumbersWith({ TEST_PHONE_BASE: '', EXPO_PUBLIC_DEVELOPMENT_TESTER_PHONE_PREFIX: '' });
  // The first three have no leading digits and would equal an empty base if it weren't ruled out
  // first. Every number starts with an empty prefix too, but none is only three characters long.
  for (const phone of ['', '+', 'abc', '+972500000001', '+972500000001+1', '+972559000007']) {
    expect([
      unset.isTestPhone(phone),
      unset.isTestLoginPhone(phone),
      unset.isDevelopmentTesterPhone(phone),
    ]).toEqual([false, false, false]);
  }
});
