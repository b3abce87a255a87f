import { byWord } from '../../hebrewWords';

// What a sentence says about how much there was.

const NUMBERS = byWord({
  חצי: 0.5,
  רבע: 0.25,
  שליש: 1 / 3,
  אחת: 1,
  אחד: 1,
  שתי: 2,
  שני: 2,
  שתיים: 2,
  שניים: 2,
  זוג: 2,
  שלוש: 3,
  שלושה: 3,
  ארבע: 4,
  ארבעה: 4,
  חמש: 5,
  חמישה: 5,
  שש: 6,
  שישה: 6,
  שבע: 7,
  שבעה: 7,
  שמונה: 8,
  תשע: 9,
  תשעה: 9,
  עשר: 10,
  עשרה: 10,
  עשרים: 20,
  שלושים: 30,
  ארבעים: 40,
  חמישים: 50,
  שישים: 60,
  שבעים: 70,
  שמונים: 80,
  תשעים: 90,
  מאה: 100,
  מאתיים: 200,
});

/** Grams, or what one of them is of the food. */
export type Unit = number | 'piece' | 'slice' | 'portion' | 'cup' | 'bottle' | 'tub' | 'packet';

export const unitOf = byWord<Unit>({
  גרם: 1,
  גר: 1,
  ג: 1,
  מל: 1,
  מיליליטר: 1,
  קילו: 1000,
  קג: 1000,
  ליטר: 1000,
  כפית: 5,
  כף: 15,
  סקופ: 30,
  חופן: 30,
  כוס: 'cup',
  ספל: 'cup',
  פרוסה: 'slice',
  יחידה: 'piece',
  יח: 'piece',
  חתיכה: 'piece',
  כדור: 'piece',
  קובייה: 'piece',
  משולש: 'piece',
  ביס: 15,
  שורה: 20,
  כיכר: 500,
  שיפוד: 'portion',
  מנה: 'portion',
  מנת: 'portion',
  צלחת: 'portion',
  קערה: 'portion',
  קערית: 'portion',
  גביע: 'tub',
  קופסה: 'portion',
  קופסא: 'portion',
  פחית: 'portion',
  בקבוק: 'bottle',
  רול: 'portion',
  חבילה: 'packet',
  חפיסה: 'packet',
  שקית: 'packet',
});

/** What makes a portion smaller or larger than the usual one. */
export const sizeOf = byWord({ קטן: 0.7, קטנטן: 0.5, מיני: 0.5, גדול: 1.4, ענק: 1.8, כפול: 2 });
/** What stands before a food and tells roughly how much. */
export const shareOfUsual = byWord({
  כמעט: 0.9,
  קצת: 0.5,
  מעט: 0.5,
  טיפה: 0.5,
  טיפונת: 0.5,
  פחות: 0.7,
  יותר: 1.3,
  הרבה: 1.5,
  המון: 1.5,
});

/** The number that a word tells, spelt or in figures. */
export const numberOf = (word: string): number | undefined =>
  /^\d/.test(word) ? Number(word) : NUMBERS(word);

/** The number that a message denies: 3 of "לא שלושה, חמישה" and "5 ולא 3" */
export const deniedIn = (text: string): number | undefined =>
  numberOf(text.match(/(?<![א-ת])ו?לא ([^\s,]+)/)?.[1] ?? '');

/** Whether a word says how much there was. */
export const tellsAmount = (word: string): boolean =>
  [numberOf, unitOf, sizeOf, shareOfUsual].some((read) => read(word) !== undefined);
