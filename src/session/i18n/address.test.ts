import { addressSuffix, profileCopyAddress } from './address';

test.each([
  ['neutral', 'f', 'Neutral'],
  [null, 'f', 'Feminine'],
  [null, 'm', 'Masculine'],
  [undefined, undefined, 'Masculine'],
] as const)('form %s and sex %s give %s', (form, sex, suffix) => {
  expect(addressSuffix(form, sex)).toBe(suffix);
});

test('an absent profile is addressed in the masculine', () => {
  expect(profileCopyAddress(undefined)).toBe('masculine');
});
