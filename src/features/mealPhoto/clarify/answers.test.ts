/*
 * Covers the plain functions behind the clarifying questions: splitting a prompt, choosing a
 * starting number and its answer, filtering options, working out energy, and matching a food name
 * to a drawing.
 */
import { sampleQuestion } from '@/testing/sampleMeals';
import {
  kcalOnPlate,
  type MeasuredShape,
  numberAnswer,
  offeredOptions,
  SHARES,
  startingNumber,
} from './answers';
import { foodKeyForName } from './foodKey';
import { splitClarifyPrompt } from './splitPrompt';

// A lead needs text on both sides of the first colon; later colons stay in the question, and a
// prompt without a full lead is kept whole.
test.each([
  ['עוף: איך בושל?', 'עוף:', 'איך בושל?'],
  ['א: ב: ג', 'א:', 'ב: ג'],
  [': כמה?', null, ': כמה?'],
  ['אורז:', null, 'אורז:'],
  ['כמה אכלת?', null, 'כמה אכלת?'],
])('"%s" is asked in two parts if it has them', (prompt, lead, ask) => {
  expect(splitClarifyPrompt(prompt)).toEqual({ lead, ask });
});

/**
 * Two presets share the value 150 on purpose. The middle of four is index 2, whose value is 150,
 * but the answer takes the first preset with that value, the one at index 1.
 */
const presets = [
  { option: 'קטן', value: 100 },
  { option: 'בינוני', value: 150 },
  { option: 'רגיל', value: 150 },
  { option: 'גדול', value: 220 },
];

test.each<[string, MeasuredShape, number, string]>([
  ['grams with a guess', { kind: 'grams', guess: 130, presets }, 130, '130 גרם'],
  ['grams without one', { kind: 'grams', guess: null, presets }, 150, 'בינוני'],
  ['a count without anything', { kind: 'count', guess: null, presets: [] }, 1, '1'],
])('%s', (_, shape, start, answer) => {
  expect(startingNumber(shape)).toBe(start);
  expect(numberAnswer(shape, start)).toBe(answer);
});

test('options are offered without the service’s own "something else", each with its energy', () => {
  const question = sampleQuestion({
    options: ['אורז', 'משהו אחר…', 'משהו אחר. ', 'קוסקוס'],
    optionPer100g: { אורז: { kcal: 165, proteinG: 3, carbG: 28, fatG: 0 } },
  });
  expect(offeredOptions(question)).toEqual(['אורז', 'קוסקוס']);
  // 165 kcal per 100 g makes 247.5 for 150 g, rounded to 248; without a weight there is no figure.
  expect([kcalOnPlate(question, 'אורז', 150), kcalOnPlate(question, 'אורז', null)]).toEqual([248, null]);
  expect(kcalOnPlate(question, 'toString', 150)).toBeNull();
});

test('five sixths of a dish are "most of it"', () => {
  expect(SHARES[4]).toEqual({ shown: 'רוב', answer: 'חמש שישיות' });
});

// The potato's name begins with the word for apple, so the longer name has to win over the fruit.
test.each([
  ['חזה עוף צלוי', 'chicken'],
  ['פסטרמה הודו', 'turkey'],
  ['תפוח אדמה אפוי', 'potatoes'],
  ['תפוח ירוק', 'fruit'],
  ['סלט ירקות', 'vegetables'],
  ['אורז לבן', 'rice'],
  ['מרק', null],
])('%s is drawn as %s', (name, key) => {
  expect(foodKeyForName(name)).toBe(key);
});
