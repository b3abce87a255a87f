/*
 * Checks which foods a Hebrew text names and how two lists merge.
 */
import { mergePantry, parsePantry } from './pantryWords';

// Expected lists follow the order of the table, not of the sentence: eggs come before bread
// although the text says bread first.
test.each([
  ['יש לי גבינה צהובה ועוף', ['גבינה צהובה', 'עוף']],
  ['חזה עוף ופסטה', ['חזה עוף', 'פסטה']],
  ['גבינה לבנה וגבינה הצהובה', ['גבינה צהובה', 'גבינה לבנה']],
  ["קוטג', תפו״א", ['קוטג׳', 'תפוחי אדמה']],
  ['לחמניות בבוקר, ובביצה', ['ביצים', 'לחם']],
  // Three letters before a word are another word.
  ['וכשהלחם', []],
  ['מה קורה?', []],
])('"%s" names %j', (text, items) => {
  expect(parsePantry(text)).toEqual(items);
});

// 20 and 12 names share two, which leaves 30, cut to the first 24.
test('two lists become one without saying anything twice, and no longer than the service takes', () => {
  expect(mergePantry(['עוף', 'קוטג׳'], ['חזה עוף', "קוטג'"])).toEqual(['קוטג׳', 'חזה עוף']);
  const many = (from: number, to: number) =>
    Array.from({ length: to - from }, (_, place) => `מאכל${from + place}`);
  expect(mergePantry(many(0, 20), many(18, 30))).toEqual(many(0, 24));
});
