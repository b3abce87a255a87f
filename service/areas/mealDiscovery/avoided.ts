import type { TraineeExclusion, TraineeFoodKey } from '@/contracts/intake/kyc';
import { speaksOf } from '../../hebrewWords';
import type { Trainee } from '../../trainee';
import { mentions } from './foodWords';
import { type BookRecipe, RECIPE_BOOK } from './recipeBook';

/** Something that a trainee doesn't eat, and the dishes that it rules out. */
type Avoided = { label: string; isIn: (recipe: BookRecipe) => boolean };

/** An allergy may be told in a sentence that names what must not be in there. */
const holds = (recipe: BookRecipe, word: string): boolean =>
  mentions(recipe, word) ||
  recipe.allergens.some((allergen) => speaksOf(allergen, word) || speaksOf(word, allergen));

const anyOf = (label: string, ...words: string[]): Avoided => ({
  label,
  isIn: (recipe) => [label, ...words].some((word) => holds(recipe, word)),
});

/** A dish that doesn't say that it suits a diet is taken not to. */
const unlessTagged = (label: string, tag: string): Avoided => ({
  label,
  isIn: ({ dietTags }) => !dietTags.includes(tag),
});

const BY_ANSWER: Record<TraineeExclusion | TraineeFoodKey, Avoided> = {
  vegetarian: unlessTagged('צמחונות', 'vegetarian'),
  vegan: unlessTagged('טבעונות', 'vegan'),
  gluten_free: unlessTagged('בלי גלוטן', 'gluten_free'),
  lactose_free: unlessTagged('בלי לקטוז', 'lactose_free'),
  // The book has no dish that isn't.
  kosher: { label: 'כשרות', isIn: () => false },
  nut_allergy: anyOf('אגוזים', 'בוטנים'),
  dairy_allergy: anyOf('חלב'),
  egg_allergy: anyOf('ביצים'),
  fish_allergy: anyOf('דגים'),
  no_spicy: anyOf('חריף'),
  no_mushrooms: anyOf('פטריות'),
  no_cilantro: anyOf('כוסברה'),
  no_olives: anyOf('זיתים'),
  chicken: anyOf('עוף'),
  beef: anyOf('בקר'),
  turkey: anyOf('הודו'),
  fish: anyOf('דגים'),
  tuna: anyOf('טונה'),
  eggs: anyOf('ביצים'),
  cheese: anyOf('גבינה', 'קוטג׳'),
  yogurt: anyOf('יוגורט'),
  rice: anyOf('אורז'),
  potatoes: anyOf('תפוחי אדמה'),
  pasta: anyOf('פסטה'),
  bread: anyOf('לחם', 'פיתה'),
  oats: anyOf('שיבולת שועל', 'גרנולה'),
  legumes: anyOf('קטניות', 'עדשים', 'חומוס', 'שעועית'),
  nuts: anyOf('אגוזים', 'שקדים'),
  vegetables: anyOf('ירקות'),
  fruit: anyOf('פירות', 'בננה'),
};

/** "אלרגית לחלב ולביצים", "לא אוכל דגים", "בלי העוף": what follows isn't eaten. */
const REFUSALS: [told: RegExp, glued: RegExp][] = [
  [/(?<!לא |אין לי )(?:אלרגי(?:ת|ה|ים)?|רגיש(?:ה|ות)?)[\s:]+([^.!?\n]+)/, /^ו?ל?/],
  [
    /(?:(?:לא (?:אוכל|אוהב|סובל)(?:ת|ים)?|לא יכול(?:ה)? לאכול|אס(?:ור לי|רו? עליי?)(?: לאכול)?|שונאת?|בלי|ללא)\s+|לא נוגע(?:ת|ים)?\s+ב|נמאס(?: לי)? מה?)([^.!?\n]+)/,
    /^ו?(?!הודו)ה?/,
  ],
];

/** "אלרגית לדגים אבל אוהבת עוף" */
const TURN = /\s(?:אבל|אלא|רק|כי|עם|אחרי)\s/;

/** What a single word rules out beyond the dishes that name it. */
const KINDS: [RegExp, Avoided][] = [
  [/^בשר/, { label: 'בשר', isIn: ({ kosherClass }) => kosherClass === 'meat' }],
  [/^(חלב$|חלבי)/, BY_ANSWER.dairy_allergy],
  [/^דג/, BY_ANSWER.fish_allergy],
  [/^(אגוז|בוטנ|שקד|קשיו|פיסטוק)/, BY_ANSWER.nut_allergy],
  [/^קטני/, BY_ANSWER.legumes],
];

const DIETS: [RegExp, Avoided][] = [
  [/טבעוני/, BY_ANSWER.vegan],
  [/צמחוני/, BY_ANSWER.vegetarian],
  [/צליאק|גלוטן/, BY_ANSWER.gluten_free],
  [/לקטוז/, BY_ANSWER.lactose_free],
];

const avoidedWord = (word: string): Avoided | [] =>
  KINDS.find(([kind]) => kind.test(word))?.[1] ?? (word.length > 2 ? anyOf(word) : []);

const inTheBook = ({ isIn }: Avoided): boolean => RECIPE_BOOK.some(isIn);

/** What somebody's own words rule out. */
export function ruledOutBy(sentence: string): Avoided[] {
  const diets = DIETS.flatMap(([told, avoided]) => (told.test(sentence) ? avoided : []));
  const foods = REFUSALS.flatMap(([told, glued]) => {
    const [list = ''] = sentence.match(told)?.[1]?.split(TURN) ?? [];
    return list.split(/[\s,]+/).flatMap((word) => avoidedWord(word.replace(glued, '')));
  });
  return [...diets, ...foods].filter(inTheBook);
}

/** What the trainee has told not to eat, in the interview, to the coach or since, as far as it takes a dish away. */
export function avoidedBy({ answers: { n01 }, foodPreferences, chat }: Trainee): Avoided[] {
  const told = [...(n01?.exclusions ?? []), ...(n01?.removedFoods ?? [])].map((key) => BY_ANSWER[key]);
  const dislikes = foodPreferences.filter(({ kind }) => kind !== 'like').map(({ labelHe }) => labelHe);
  const inWords = [...(n01?.customExclusions ?? []), ...dislikes].map((word) => anyOf(word));
  const remembered = chat.memories
    .filter(({ memoryId, status }) => status === 'active' && chat.heeded.includes(memoryId))
    .flatMap(({ content }) => ruledOutBy(content));
  const all = [...told, ...inWords, ...remembered].filter(inTheBook);
  return all.filter(({ label }, place) => all.findIndex((one) => one.label === label) === place);
}
