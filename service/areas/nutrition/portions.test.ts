/*
 * Checks how a Hebrew sentence is turned into foods with grams, from the words up to the item of a
 * meal. Sentences go through `mentionsIn`, either straight, by way of `told`, or through
 * `portionsIn`, which drops the foods that aren't known. One test goes on through `readingItemOf`
 * and `mealItemOf` to see how an item says where its values come from.
 */
import { FOODS } from './foods';
import { mentionsIn } from './mentions';
import { mealItemOf, portionsIn, readingItemOf } from './portions';

/**
 * Unlike `portionsIn` it keeps words without a known food, so an amount that nobody knows shows as
 * "null". Foods named as left out are gone.
 */
const told = (sentence: string) =>
  mentionsIn(sentence).flatMap(({ portion: { label, grams }, isWithout }) =>
    isWithout ? [] : `${label} ${grams}`,
  );

test.each([
  ['קפה וכריך', ['קפה עם חלב', 'כריך']],
  ['שתי ביצים, סלט ופרוסת לחם', ['ביצה', 'סלט ירקות', 'לחם']],
  ['ביצים ועגבניות', ['ביצה', 'עגבנייה']],
])('"%s", which the app gives as an example, is read whole', (sentence, foods) => {
  expect(portionsIn(sentence).map(({ label }) => label)).toEqual(foods);
});

test('every food is known by its names', () => {
  // A name that isn't recognised gives an empty list, so the missing label counts as misread just
  // as a wrong one does.
  const misread = FOODS.flatMap(({ label, names }) =>
    names.filter((name) => portionsIn(name)[0]?.food?.label !== label),
  );
  expect(misread).toEqual([]);
});

// A stated weight wins over size and pieces: "200 גרם עוף, 2 חתיכות" stays 200. What was left is
// taken off, so a pita of 100 less a quarter is 75. The comma is a decimal point in "1,5" and
// parts thousands in "1,500".
test.each([
  ['שתי פרוסות לחם עם גבינה ועגבניה', ['לחם 60', 'גבינה לבנה 5% 50', 'עגבנייה 120']],
  ['קפה עם חלב', ['קפה עם חלב 240']],
  ['חמש ביצים ושני תפוחי אדמה', ['ביצה 300', 'תפוח אדמה 340']],
  ["קוטג' 5%, וחצי פיתה", ['קוטג׳ 5% 125', 'פיתה 50']],
  ['שניצל בלי הפירה', ['שניצל 150']],
  ['סלט גדול עם טונה וכף שמן', ['סלט ירקות 210', 'טונה במים 120', 'שמן זית 15']],
  ['כוס וחצי אורז, עוף 200 גרם', ['אורז לבן 300', 'חזה עוף 200']],
  ['1000 גרם אבטיח', ['אבטיח 1000']],
  ['חביתה משלוש ביצים', ['חביתה 188']],
  ['חביתה מ3 ביצים', ['חביתה 188']],
  ['חצי פיתה עם לבנה', ['פיתה 50', 'לבנה 50']],
  ['גבינה לבנה, יין לבן ולבן', ['גבינה לבנה 5% 50', 'יין 150', 'לבן 200']],
  ['חצי מנה שווארמה', ['שווארמה בפיתה 165']],
  ['שניצל בפיתה והמבורגר בלחמנייה', ['שניצל 150', 'פיתה 100', 'המבורגר בלחמנייה 230']],
  ['ביצה אחת וחצי אבוקדו', ['ביצה 60', 'אבוקדו 70']],
  ['צלחת קטנה של פסטה בולונז', ['פסטה בולונז 245']],
  ['10 תותים', ['תותים 100']],
  ['קוטג׳ גביע שלם ואבוקדו שלם', ['קוטג׳ 5% 250', 'אבוקדו 140']],
  ['קערה גדולה של סלט 400 גרם', ['סלט ירקות 400']],
  ['200 גרם עוף, 2 חתיכות', ['חזה עוף 200']],
  ['פיצה שלמה ו־2 עוגות שלמות', ['פיצה 880', 'עוגה 1800']],
  ['40 ביצים ו־2 מצות', ['ביצה 2400', 'מצה 66']],
  ['1,5 ליטר מים ו־1,500 מ״ל מיץ', ['מים 1500', 'מיץ תפוזים 1500']],
  ['רבע אבטיח וחצי עוף', ['אבטיח 750', 'חזה עוף 350']],
  ['סופגנייה אחת. טוב שתיים', ['סופגנייה 160']],
  ['מלאווח לא, היה זה טוסט עם גבינה', ['טוסט 60', 'גבינה לבנה 5% 50']],
  ['פיתה, השארתי רבע', ['פיתה 75']],
])('"%s" is read with its amounts', (sentence, foods) => {
  expect(told(sentence)).toEqual(foods);
});

test('what is not known of a meal is named, and no values are made up for it', () => {
  expect(told('פסטה ארביאטה וממולאים')).toEqual(['פסטה ארביאטה 220', 'ממולאים null']);
  expect(told('2 גונדי באורז ושישברק ביוגורט')).toEqual([
    'גונדי null',
    'אורז לבן 180',
    'שישברק null',
    'יוגורט 3% 200',
  ]);
  const items = mentionsIn('פסטה ארביאטה וממולאים').map(({ portion }) =>
    readingItemOf(portion, portion.label),
  );
  // Neither is `matched`. The first still has calories, worked out from a guessed food, and so is
  // an estimate; the second has none.
  expect(items.map((item) => mealItemOf(item, false).pricedBy)).toEqual(['estimate', 'unknown']);
});

test.each([
  ['ג׳חנון עם ביצה, שבת היום', ['ג׳חנון 200', 'ביצה 60']],
  ['במבה, שקית של 80 גרם כולה לבד', ['במבה 80']],
  ['טוסט בדרך לאוניברסיטה וקפה אצל דודה רחל', ['טוסט 60', 'קפה עם חלב 240']],
])('"%s" tells of time, place and manner, which are no food', (sentence, foods) => {
  expect(told(sentence)).toEqual(foods);
});
