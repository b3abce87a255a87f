/*
 * Checks the Hebrew day names that come out for given muscle groups, comparing whole texts, so a
 * reworded translation fails here as well.
 */
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { dayFocusName } from './dayNames';

/**
 * The biceps and abdominals row shows that an accessory beside a main muscle leaves no trace in
 * the name.
 */
const CASES: [MuscleGroup[], string | null][] = [
  [[], null],
  [['chest', 'triceps'], 'דחיפה'],
  [['lats', 'biceps'], 'משיכה'],
  [['chest', 'lats'], 'פלג גוף עליון'],
  [['chest', 'lats', 'glutes'], 'כל הגוף'],
  [['chest', 'glutes'], 'דחיפה ורגליים'],
  [['biceps', 'triceps'], 'ידיים'],
  [['biceps', 'abdominals'], 'יד קדמית'],
  [['abdominals', 'neck'], 'השלמות'],
  [['quadriceps', 'calves'], 'רגליים'],
];

test.each(CASES)('a day for %j is called %s', (groups, name) => {
  expect(dayFocusName(groups)).toBe(name);
});

test('legs are the lower half where another day is the upper one', () => {
  expect(dayFocusName(['glutes'], true)).toBe('פלג גוף תחתון');
});
