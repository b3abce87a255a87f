import { portionsIn } from './portions';

test.each([
  ['קפה וכריך', ['קפה עם חלב', 'כריך']],
  ['שתי ביצים, סלט ופרוסת לחם', ['ביצה', 'סלט ירקות', 'לחם מלא']],
  ['ביצים ועגבניות', ['ביצה', 'עגבניות שרי']],
])('"%s", which the app gives as an example, is read whole', (sentence, foods) => {
  expect(portionsIn(sentence).map(({ label }) => label)).toEqual(foods);
});
