import { FOODS } from './foods';
import { mentionsIn } from './mentions';
import { mealItemOf, portionsIn, readingItemOf, sumTotals } from './portions';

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
  const misread = FOODS.flatMap(({ label, names }) =>
    names.filter((name) => portionsIn(name)[0]?.food?.label !== label),
  );
  expect(misread).toEqual([]);
});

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
])('"%s" is read with its amounts', (sentence, foods) => {
  expect(told(sentence)).toEqual(foods);
});

test('what is not known of a meal is said, and never passes for exact', () => {
  expect(told('פסטה פסטו וממולאים')).toEqual(['פסטה פסטו 220', 'ממולאים 80']);
  const items = mentionsIn('פסטה פסטו וממולאים').map(({ portion }) => readingItemOf(portion, portion.label));
  expect(items.map((item) => mealItemOf(item, false).pricedBy)).toEqual(['estimate', 'estimate']);
  expect(sumTotals(items.map((item) => mealItemOf(item, false))).kcal).toBeGreaterThan(348);
});
