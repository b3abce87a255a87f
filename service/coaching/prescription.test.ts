import { prescriptionText } from './prescription';

test.each([
  [{ sets: 3, repRange: { min: 8, max: 12 }, holdSeconds: null }, '3 סטים של 8 עד 12 חזרות'],
  [{ sets: 3, repRange: { min: 12, max: 12 }, holdSeconds: null }, '3 סטים של 12 חזרות'],
  [{ sets: 1, repRange: null, holdSeconds: 300 }, '5 דקות'],
])('%j is told in words', (numbers, words) => {
  expect(prescriptionText(numbers)).toBe(words);
});
