/*
 * Pins the Hebrew wording of rests, holds, cardio targets and workout times at the values where
 * the wording changes. The duration tests strip the direction marks with `plain` to compare words
 * alone; one test keeps them, since their place is what it checks.
 */
import { durationLabel, durationRangeLabel, minutesShortLabel, setsByRepsLabel } from './durations';
import {
  hoursAndMinutes,
  sessionElapsedInWords,
  sessionElapsedLabel,
  sessionElapsedParts,
} from './elapsedTime';

/** Without the marks that keep numbers in order. */
const plain = (text: string | null) => text?.replace(/[\u2066\u2069]/g, '') ?? null;

// 120 is the first value said in minutes; 150 is past it but not a whole minute, so it stays in
// seconds.
test.each([
  [1, 'שנייה אחת'],
  [90, '90 שניות'],
  [120, 'שתי דקות'],
  [150, '150 שניות'],
  [180, '3 דקות'],
  [1234, '1,234 שניות'],
])('a rest or hold of %i seconds reads "%s"', (seconds, label) => {
  expect(plain(durationLabel(seconds))).toBe(label);
});

// A unit shared by both ends is said once; 90 to 120 mixes units, so each end names its own.
test.each([
  [90, 90, '90 שניות'],
  [60, 90, '60 עד 90 שניות'],
  [120, 180, '2 עד 3 דקות'],
  [90, 120, '90 שניות עד שתי דקות'],
])('rests of %i to %i seconds read "%s"', (from, to, label) => {
  expect(plain(durationRangeLabel(from, to))).toBe(label);
});

// 29 / 60 rounds down to 0, and 90 / 60 = 1.5 rounds up to 2.
test('the minutes of a cardio target are whole', () => {
  expect([29, 90, 1500].map((seconds) => plain(minutesShortLabel(seconds)))).toEqual([
    '0 דקות',
    'שתי דקות',
    '25 דקות',
  ]);
});

// A hold wins over repetitions, a lone bound stands for both, and without sets there is nothing to
// say.
test.each([
  [{ sets: 3, repMin: 8, repMax: 12, holdSeconds: null }, '3 × 8-12'],
  [{ sets: 3, repMin: null, repMax: 10, holdSeconds: null }, '3 × 10'],
  [{ sets: 3, repMin: null, repMax: null, holdSeconds: 45 }, '45 שניות × 3'],
  [{ sets: 3, repMin: 8, repMax: 8, holdSeconds: 180 }, '3 דקות × 3'],
  [{ sets: 1, repMin: null, repMax: null, holdSeconds: 300 }, '5 דקות'],
  [{ sets: 3, repMin: null, repMax: null, holdSeconds: null }, null],
  [{ sets: null, repMin: 8, repMax: 12, holdSeconds: null }, null],
])('%j reads %j', (prescription, label) => {
  expect(plain(setsByRepsLabel(prescription))).toBe(label);
});

// Repetitions are isolated as one run, a hold only in its figure.
test('the sets stand on the left, whether repetitions or seconds are told with them', () => {
  const sets = { sets: 3, repMin: 8, repMax: 8 };
  expect(setsByRepsLabel({ ...sets, holdSeconds: null })).toBe('\u20663 × 8\u2069');
  expect(setsByRepsLabel({ ...sets, holdSeconds: 90 })).toBe('\u206690\u2069 שניות × 3');
});

// 4200 seconds are 70 minutes, where the clock gives way to words; a negative time reads as zero.
test.each([
  [-3, '0:00', null],
  [65, '1:05', null],
  [4199, '69:59', null],
  [4200, 'שעה ו־10 דקות', '10 דקות'],
  [7200, 'שעתיים', null],
  [7260, 'שעתיים ודקה', 'דקה אחת'],
  [10_800, '3 שעות', null],
])('%i seconds of a workout read "%s"', (seconds, label, detail) => {
  expect(sessionElapsedLabel(seconds)).toBe(label);
  expect(sessionElapsedParts(seconds).detail).toBe(detail);
  expect(sessionElapsedInWords(seconds)).toBe(seconds < 4200 ? null : label);
});

// 65 minutes would still be a clock in `sessionElapsedLabel`; this function skips that threshold.
test('a time given in hours has no clock', () => {
  expect(hoursAndMinutes(1, 5)).toBe('שעה ו־5 דקות');
});
