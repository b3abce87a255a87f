import { prescriptionText } from './prescription';

test.each([
  [{ sets: 3, repRange: { min: 8, max: 12 }, holdSeconds: null }, '3 סטים של 8 עד 12 חזרות'],
  [{ sets: 3, repRange: { min: 12, max: 12 }, holdSeconds: null }, '3 סטים של 12 חזרות'],
  [{ sets: 5, repRange: { min: 1, max: 1 }, holdSeconds: null }, '5 סטים של חזרה אחת'],
  [{ sets: 3, repRange: null, holdSeconds: 60 }, '3 סטים של 60 שניות'],
  [{ sets: 1, repRange: null, holdSeconds: 300 }, '5 דקות'],
])('%j is told in words', (numbers, words) => {
  expect(prescriptionText(numbers)).toBe(words);
});
