import type { CountryCode } from 'libphonenumber-js/min';
import { typedPhone } from './phoneTyping';

test.each<[string, CountryCode, string, string, CountryCode, string]>([
  ['the next digit is grouped', 'IL', '050-234', '050-2345', 'IL', '050-234-5'],
  ['a pasted number brings its country', 'IL', '', '+33 6 12 34 56 78', 'FR', '06 12 34 56 78'],
  [
    'a digit put right inside keeps the cursor there',
    'IL',
    '050-24-5678',
    '050-294-5678',
    'IL',
    '050-294-5678',
  ],
  ['and so does one taken out', 'IL', '050-234-5678', '050-24-5678', 'IL', '050-24-5678'],
  ['a deleted bracket takes its digit along', 'US', '(213)', '(213', 'US', '21'],
  ['the last digit goes', 'IL', '0', '', 'IL', ''],
  ['the same number filled in again stays whole', 'IL', '050-234-5678', '0502345678', 'IL', '050-234-5678'],
])('%s', (_, country, before, after, nextCountry, nationalNumber) => {
  expect(typedPhone({ country, nationalNumber: before }, after)).toEqual({
    country: nextCountry,
    nationalNumber,
  });
});
