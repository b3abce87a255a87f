/*
 * Checks the wording and order of the change lines, and which rows the readout keeps. Each case
 * starts from a change that changes nothing and overrides a few fields, so the expected lines come
 * from those fields alone.
 */
import type { ProgramPreviewReadout } from '@/contracts/training/generation';
import { presetChangeLines } from './changeLines';
import { changedRows } from './readout';

const USUAL: ProgramPreviewReadout = {
  mostRir: { min: 2, max: 3 },
  heavyRir: null,
  primarySets: 3,
  sessionMinutes: 60,
  supersetsPerSession: 0,
};
/**
 * Differs from `USUAL` in three fields, hence the three lines of the "more demand" case.
 */
const HARD = { ...USUAL, mostRir: { min: 1, max: 3 }, primarySets: 4, sessionMinutes: 70 };

type Change = Parameters<typeof presetChangeLines>[0];
/**
 * The same split, times and readouts on both sides, which by itself must give no lines.
 */
const linesOf = (change: Partial<Change>) =>
  presetChangeLines({
    split: 'upper_lower_4',
    currentSplit: 'upper_lower_4',
    firstProgram: false,
    days: null,
    sessionMinutes: { now: 60, was: 60 },
    answersChanged: false,
    weekdays: null,
    chosen: USUAL,
    usual: USUAL,
    ...change,
  });

// In the first case with `firstProgram` the two splits are still equal, yet a line is due. In the
// last case both the sessions and the readouts go from 70 to 60 minutes, and only one line may say
// so.
test.each<[string, Partial<Change>, string[]]>([
  ['nothing', {}, []],
  ['a first programme', { firstProgram: true }, ['התוכנית הראשונה שלך: פלג עליון ותחתון']],
  ['another split', { currentSplit: 'full_body_2_4' }, ['פלג עליון ותחתון במקום כל הגוף']],
  [
    'other days, in the order of the week',
    { days: { now: 4, was: 3 }, weekdays: ['thu', 'sun'] },
    ['4 אימונים בשבוע במקום 3', 'ימי האימון: א׳, ה׳'],
  ],
  ['the week to one day', { days: { now: 1, was: 3 } }, ['אימון אחד בשבוע במקום 3']],
  [
    'more demand',
    { chosen: HARD },
    [
      'עוד סט בכל תרגיל מרכזי',
      'קשה יותר: בסוף סט נשאר כוח ל־1 עד 3 חזרות, במקום 2 עד 3',
      'בגלל המאמץ: אימון של 70 דקות במקום 60',
    ],
  ],
  [
    'less demand than now, and the time only once',
    { chosen: USUAL, usual: HARD, sessionMinutes: { now: 60, was: 70 } },
    [
      'אימון של 60 דקות במקום 70',
      'סט אחד פחות בכל תרגיל מרכזי',
      'קל יותר: בסוף סט נשאר כוח ל־2 עד 3 חזרות, במקום 1 עד 3',
    ],
  ],
])('taking a preset changes %s', (_, change, lines) => {
  expect(linesOf(change)).toEqual(lines);
});

test('the readout holds what both weeks tell, where they differ', () => {
  // `primarySets` is known on one side only, so it gives no row although the values differ; equal
  // fields give none either.
  expect(changedRows(USUAL, { ...HARD, primarySets: null }).map(({ field, now }) => [field, now])).toEqual([
    ['mostRir', '1 עד 3'],
    ['sessionMinutes', '70 דקות'],
  ]);
});
