import { phoneFieldIssue } from '@/features/signIn/errors';
import {
  allowPhoneAlias,
  countryFlagEmoji,
  filterCountryOptions,
  formatPhoneDisplay,
  formatPhoneInput,
  listCountryOptions,
  phoneRunsPastComplete,
} from './phoneNumber';

test.each([
  ['', 'IL', '', null, false],
  ['0502345678', 'IL', '050-234-5678', '+972502345678', true],
  ['050234', 'IL', '050-234', '+97250234', false],
  ['+972502345678', 'IL', '050-234-5678', '+972502345678', true],
  ['+14155552671', 'US', '(415) 555-2671', '+14155552671', true],
  ['+1', 'IL', '+1', '+1', false],
])('%j is read as %s %s', (text, country, nationalNumber, e164, isValid) => {
  expect(formatPhoneInput(text, 'IL')).toEqual({ country, nationalNumber, e164, isValid });
});

test.each([
  ['0502345678+Coach ', '050-234-5678+Coach ', '+972502345678+coach', true],
  ['+972502345678+b', '050-234-5678+b', '+972502345678+b', true],
  ['0502345678+ ', '050-234-5678+ ', '+972502345678+', false],
  ['05023+coach', '050-23+coach', '+9725023+coach', false],
])('%j names one of several trainees of a number', (text, nationalNumber, e164, isValid) => {
  expect(formatPhoneInput(text, 'IL', true)).toEqual({ country: 'IL', nationalNumber, e164, isValid });
});

test('suffixes are a setting of the build', () => {
  expect(allowPhoneAlias('https://api.test', '1')).toBe(true);
  expect(allowPhoneAlias('https://api.test', 'true')).toBe(false);
  expect(allowPhoneAlias('', '1')).toBe(false);
});

test.each([
  ['050-234-56789', true],
  ['0502345678', false],
  ['97250234567899', false],
  ['+972502345678999', false],
])('%s runs past a complete number: %s', (nationalNumber, runsPast) => {
  expect(phoneRunsPastComplete({ country: 'IL', nationalNumber })).toBe(runsPast);
  expect(phoneRunsPastComplete({ country: 'US', nationalNumber })).toBe(false);
});

test('an incomplete number is no error while it is typed, a too long one is', () => {
  const issue = (nationalNumber: string, left: boolean) =>
    phoneFieldIssue({ country: 'IL', nationalNumber }, false, left)?.message;
  expect(issue('050', false)).toBeUndefined();
  expect(issue('050', true)).toBe('נראה שיש טעות במספר');
  expect(issue('050-234-56789', false)).toBe('המספר ארוך מדי');
  expect(issue('  ', true)).toBeUndefined();
});

test('our country leads the list, and the others are found by name, code and calling code', () => {
  const countries = listCountryOptions();
  expect(countries[0]).toEqual({ code: 'IL', name: 'ישראל', callingCode: '972', flag: '🇮🇱' });
  expect(countries[1]?.name.startsWith('א')).toBe(true);
  expect(countries.filter(({ code, name }) => code === name)).toEqual([]);
  const found = (query: string) => filterCountryOptions(countries, query).map(({ code }) => code);
  expect(found('+972')).toEqual(['IL']);
  expect(found(' יפן ')).toEqual(['JP']);
  expect(found('fr')).toEqual(['FR']);
  expect(found("צ'כיה")).toEqual(['CZ']);
  expect(found('ארה"ב')).toEqual(['US']);
  expect(filterCountryOptions(countries, '  ')).toBe(countries);
});

test('a stored number reads like a phone number', () => {
  expect(formatPhoneDisplay('+972502345678')).toBe('+972 50 234 5678');
  expect(formatPhoneDisplay('לא מספר')).toBe('לא מספר');
  expect(countryFlagEmoji('US')).toBe('🇺🇸');
});
