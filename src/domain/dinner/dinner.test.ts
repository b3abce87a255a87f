/*
 * Checks the pure rules of the dinner talk without an app or a service: which texts go on with it,
 * how dishes are announced, which foods are offered, which dishes are excluded, and how cards and
 * arrivals change. The tables hold the input first and the expected result last.
 */
import { parsePantry } from '@/contracts/nutrition/pantryWords';
import { arrivalNext, type DinnerArrival } from './dinnerArrival';
import { chipsFor, type DinnerStep, goesOnWithDinner } from './dinnerChips';
import { type DinnerConfirm, excludeFor, type PantryRecipe, toggleKept } from './dinnerEntry';
import { suggestionLine } from './dinnerLines';

// The same words without a food go on at "how" the first time and not the second. At "more" even a
// text with a food is left to the coach, and so is a question that names one.
test.each<[DinnerStep, string, boolean, boolean]>([
  ['how', 'יש ביצים', false, true],
  ['how', 'לא יודעת', false, true],
  ['how', 'לא יודעת', true, false],
  ['side', 'לא יודעת', false, false],
  ['time', 'יש גם פסטה', false, true],
  ['more', 'יש גם פסטה', false, false],
  ['how', 'כמה חלבון יש בביצים?', false, false],
])('at "%s" the text "%s", after one without foods: %s, goes on with dinner: %s', (...given) => {
  const [step, text, wasUnmatched, goesOn] = given;
  expect(goesOnWithDinner(step, text, wasUnmatched)).toBe(goesOn);
});

/**
 * The 20.5 grams show the rounding: the lines below say 21.
 */
const dish = (recipeId: string, totalMinutes = 10, proteinG = 20.5) =>
  ({ recipeId, totalMinutes, nutrition: { proteinG } }) as PantryRecipe;

// With 25, 30 and 40 minutes the first dish beats each of the others, so it is called the
// quickest. With 25 twice it is only level, and the line calls it the best instead.
test.each([
  [[25, 30, 40], 'הכי מהירה: 25 דקות, 21 גרם'],
  [[25, 25, 40], 'הכי טוב, עם 21 גרם'],
  [[25], 'מנה אחת. 25 דקות'],
])('dishes of %j minutes are told so: "%s"', (minutes, words) => {
  const line = suggestionLine(
    minutes.map((time) => dish('', time)),
    'first',
  );
  expect(line).toContain(words);
});

test.each([
  [[], ['ביצים', 'קוטג׳', 'יוגורט', 'טונה', 'עוף', 'גבינה צהובה']],
  [['דגים'], ['ביצים', 'קוטג׳', 'יוגורט', 'עוף', 'גבינה צהובה', 'חומוס']],
  [['מוצרים מהחי'], ['חומוס', 'טופו', 'עדשים', 'שעועית', 'טחינה', 'קינואה']],
  [
    ['טבעונות', 'קטניות'],
    ['טופו', 'טחינה', 'קינואה', 'תפוחי אדמה', 'בטטה'],
  ],
])('whoever told not to eat %j is offered %j', (notEaten, foods) => {
  const options = chipsFor('base', notEaten)?.options ?? [];
  expect(options.map(({ label }) => label)).toEqual(foods);
  // A chip's label goes into the pantry as it stands, so the parser has to read each one back as
  // the very same word.
  expect(foods.flatMap(parsePantry)).toEqual(foods);
});

test('dishes that were shown are named once, the latest sixty', () => {
  const cards = (ids: string[]) => ({
    id: '',
    at: 0,
    kind: 'cards' as const,
    recipes: ids.map((id) => dish(id)),
  });
  expect(excludeFor([])).toBeUndefined();
  expect(excludeFor([cards(['a', 'b']), cards(['a', 'c'])])).toEqual(['a', 'b', 'c']);
  // Of the ids 0 to 69 the first ten fall away, which leaves 10 to 69.
  const many = Array.from({ length: 70 }, (_, place) => String(place));
  expect(excludeFor([cards(many)])).toEqual(many.slice(10));
});

test('a food that is taken back in stands in its old place', () => {
  const entry: DinnerConfirm = {
    kind: 'confirm',
    items: ['א', 'ב', 'ג'],
    kept: ['א', 'ג'],
    locked: false,
    origin: 'words',
  };
  // The order comes from the items and not from the presses, so the middle one returns to the
  // middle.
  expect(toggleKept(entry, 'ב').kept).toEqual(['א', 'ב', 'ג']);
  expect(toggleKept(entry, 'א').kept).toEqual(['ג']);
  expect(toggleKept({ ...entry, locked: true }, 'א').kept).toEqual(['א', 'ג']);
});

test.each<[string, Parameters<typeof arrivalNext>[1][], DinnerArrival]>([
  ['another conversation is opened', [{ conversationId: 'a', starting: false }], { phase: 'off' }],
  ['nothing is opened', [{ conversationId: null, starting: false }], { phase: 'local' }],
])('when %s, the talk is %j', (_, conversations, after) => {
  expect(conversations.reduce(arrivalNext, { phase: 'local' })).toEqual(after);
});
