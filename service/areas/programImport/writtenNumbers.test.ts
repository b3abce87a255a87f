/*
 * Holds writtenNumbers to its readings in two ways. Spellings of counts, loads and rests are
 * crossed with four orders of the parts, and single rows then cover what such a grid can't
 * express, such as holds, a load for each set and table columns.
 */
import { writtenNumbers } from './writtenNumbers';

type Ways = readonly (readonly [written: string, read: string])[];

const COUNTS: Ways = [
  ...[
    '3 סטים 8-10 חזרות',
    '3 סטים של 8-10',
    '3 סטים, 8 עד 10 חזרות',
    '8-10 חזרות 3 סטים',
    'סטים: 3, חזרות: 8-10',
    'שלושה סטים של 8-10 חזרות',
    '3x8-10',
    '3 sets 8-10 reps',
    '3 sets of 8 to 10',
    '8-10 reps x 3',
    'Reps: 8-10 Sets: 3',
  ].map((written) => [written, '3x8-10'] as const),
  ...['3 פעמים 12', '12 חזרות 3 פעמים', '12x3', '3 על 12'].map((written) => [written, '3x12-12'] as const),
  ...['12/10/8', '3 סטים: 12, 10, 8'].map((written) => [written, '3x8-12'] as const),
];
/**
 * A load must leave the reading unchanged, so none of these has an expected value.
 */
const LOADS = ['', '60 ק״ג', 'ב-22.5 קילו', '@ 60-70 kg', 'משקל 60'];
/**
 * Seconds are text because they are compared within a string, "null" included. Of a range the
 * lower end counts: "60-90" gives 60.
 */
const RESTS: Ways = [
  ['', 'null'],
  ['מנוחה 90 שניות', '90'],
  ['דקה וחצי מנוחה', '90'],
  ['מנוחה 1:30', '90'],
  ['(2 min rest)', '120'],
  ['rest 60-90s', '60'],
];
const ORDERS: ((...parts: [counts: string, load: string, rest: string]) => string[])[] = [
  (counts, load, rest) => ['סקוואט', counts, load, rest],
  (counts, load, rest) => ['Squat:', load, counts, rest],
  (counts, load, rest) => ['סקוואט', rest, counts, load],
  (counts, load, rest) => [counts, 'squat', load, rest],
];

test('sets, repetitions and rests are read however they are written, and in every order', () => {
  // 17 counts, 5 loads, 6 rests and 4 orders make 2040 rows. A row read rightly adds nothing, so a
  // failure lists each misread row with what was read.
  const misread = COUNTS.flatMap(([counts, read]) =>
    LOADS.flatMap((load) =>
      RESTS.flatMap(([rest, seconds]) =>
        ORDERS.flatMap((order) => {
          const row = order(counts, load, rest).filter(Boolean).join(' ');
          const { sets, repMin, repMax, restSeconds } = writtenNumbers(row).numbers;
          const told = `${sets}x${repMin}-${repMax} rest ${restSeconds}`;
          return told === `${read} rest ${seconds}` ? [] : `${row}: ${told}`;
        }),
      ),
    ),
  );
  expect(misread).toEqual([]);
});

// Only the fields named in a case are compared. In "60 ק״ג x 10 x 3" the load is dropped and marks
// the 10 as one set's repetitions, which leaves 3 as the sets.
test.each([
  ['פלאנק 3 סטים 40 שניות', { sets: 3, repMax: null, holdSeconds: 40 }],
  ['plank 3 x 1:30, 30 sec rest', { sets: 3, holdSeconds: 90, restSeconds: 30 }],
  ['בנץ 60x10, 70x8, 80x6', { sets: 3, repMin: 6, repMax: 10 }],
  ['בנץ 60 ק״ג x 10 x 3', { sets: 3, repMin: 10, repMax: 10 }],
  ['כפיפות בטן 30x3', { sets: 3, repMin: 30, repMax: 30 }],
  ['דדליפט 60/10 80/8 100/5 (קילו/חזרות)', { sets: 3, repMin: 5, repMax: 10 }],
  ['מכרעים 3/12', { sets: 3, repMin: 12, repMax: 12 }],
  ['לחיצת רגליים 3 10-12 60 שנ׳', { sets: 3, repMax: 12, holdSeconds: null, restSeconds: 60 }],
  ['פעמיים ביום, 3 פעמים בשבוע', { sets: null, repMax: null }],
])('"%s" tells %j', (row, numbers) => {
  expect(writtenNumbers(row).numbers).toMatchObject(numbers);
});
