import type { TraineeExclusion, TraineeFoodKey } from '@/contracts/intake/kyc';
import { todayOf } from '../../days';
import { AND } from '../../hebrewNames';
import { formsOf, plain, speaksOf, wordAmong, wordsOf } from '../../hebrewWords';
import type { Trainee } from '../../trainee';
import { FOODS } from '../nutrition/foods';
import { BELONGS_ELSEWHERE, DIETS, KINDS, MADE_WITHOUT } from './foodKinds';
import { RECIPE_BOOK } from './recipeBook';

// What people don't eat, in whatever words they have told it.

/** What is known of something to eat. Only recipes say for which diets they are. */
export type Dish = {
  nameHe: string;
  ingredients: readonly { labelHe: string }[];
  allergens?: readonly string[];
  dietTags?: readonly string[];
};

/** A food, a kind of foods or a diet that rules some out. */
export type Avoided = {
  label: string;
  isIn: (dish: Dish) => boolean;
  /** The tag of recipes without it. */
  suits?: string;
};

const isDiet = ({ label }: Avoided): boolean => DIETS.some(([diet]) => diet === label);

/** What of a dish it is that they don't eat: "פסטה (גלוטן)". */
export function partsWith({ nameHe, ingredients, allergens = [] }: Dish, food: Avoided): string {
  const names = ingredients.length ? ingredients.map(({ labelHe }) => labelHe) : [nameHe];
  const isOne = (text: string) => !isEatenBy([food], text);
  const parts = names.filter(isOne);
  const others = allergens.filter((one) => isOne(one) && !parts.some((part) => speaksOf(part, one)));
  if (!parts.length) return others.join(', ');
  return `${AND.format(parts)}${others.length ? ` (${others.join(', ')})` : ''}`;
}

const foodWordsOf = (text: string): string[] =>
  wordsOf(text.replace(/בטנים/g, 'בוטנים').replace(BELONGS_ELSEWHERE, ''));

const oneOf = (label: string, isOne: (word: string) => boolean, suits?: string): Avoided => ({
  label,
  suits,
  isIn: ({ nameHe, ingredients, allergens = [], dietTags }) =>
    // A recipe that doesn't say that it suits a diet is taken not to.
    suits && dietTags
      ? !dietTags.includes(suits)
      : [nameHe, ...ingredients.map(({ labelHe }) => labelHe), ...allergens].some((text) =>
          foodWordsOf(text.replace(MADE_WITHOUT, '')).some(isOne),
        ),
});

const KNOWN = [...DIETS, ...KINDS].map(([label, told, holds, suits]) => ({
  isTold: wordAmong([told]),
  avoided: oneOf(label, wordAmong([holds]), suits),
}));

export const isInTheBook = ({ isIn }: Avoided): boolean => RECIPE_BOOK.some(isIn);

const FOOD_NAMES = new Map(
  [
    ...FOODS.flatMap(({ names }) => names).filter((name) => !name.includes(' ')),
    ...RECIPE_BOOK.flatMap(({ ingredients }) =>
      ingredients.map(({ labelHe }) => labelHe.split(' ')[0] ?? ''),
    ),
  ].map((name) => [plain(name), name]),
);

/** The foods, kinds and diets that a text names. */
export const foodsNamedIn = (text: string): Avoided[] =>
  foodWordsOf(text.replace(/בשר (?:אדום|טחון)/g, 'בקר')).flatMap((word) => {
    const kind = KNOWN.find(({ isTold }) => isTold(word));
    if (kind) return kind.avoided;
    const name = FOOD_NAMES.get(formsOf(plain(word)).find((form) => FOOD_NAMES.has(form)) ?? '');
    return name ? oneOf(name, (other) => speaksOf(other, name)) : [];
  });

/** "אלרגית לחלב ולביצים", "לא אוכל דגים", "בלי העוף": what follows isn't eaten. */
const REFUSALS = [
  /(?<!לא |אין לי )(?:אלרגי(?:ת|ה|ים)?|רגיש(?:ה|ות)?)[\s:]+([^.!?\n]+)/,
  /(?:(?:לא (?:אוכל|אוהב|סובל|שותה)(?:ת|ים)?|לא יכול(?:ה)? לאכול|אס(?:ור לי|רו? עליי?)(?: לאכול)?|שונאת?|(?<!(?:לחיות|יכולה?|מסתדרת?) )בלי|ללא)\s+|לא נוגע(?:ת|ים)?\s+ב|נמאס(?: לי)? מה?)([^.!?\n]+)/,
];

/** "אלרגית לדגים אבל אוהבת עוף" */
const TURN = /\s(?:אבל|אלא|רק|כי|עם|אחרי)\s/;

export const once = (foods: readonly Avoided[]): Avoided[] => [
  ...new Map(foods.map((food) => [food.label, food])).values(),
];

/** "אני לא צמחונית", "כבר אין לי רגישות ללקטוז" */
const NOT_SO = /(?<![א-ת])(?:לא|אין לי(?: יותר)?) (?:טבעונ|צמחונ|רגיש|אלרגי|צליאק)\S*(?: ו?ל\S+)*/g;

/** What somebody's own words rule out. */
export function ruledOutBy(sentence: string): Avoided[] {
  const told = sentence.replace(NOT_SO, '');
  const words = wordsOf(told);
  const diets = KNOWN.filter(({ isTold, avoided }) => isDiet(avoided) && words.some(isTold));
  const foods = REFUSALS.flatMap((refusal) => {
    const [list = ''] = told.match(refusal)?.[1]?.split(TURN) ?? [];
    return foodsNamedIn(list);
  });
  return once([...diets.map(({ avoided }) => avoided), ...foods]);
}

/** How the interview's answers say it. The book has no dish that isn't kosher. */
const BY_ANSWER: Record<TraineeExclusion | TraineeFoodKey, string> = {
  vegetarian: 'צמחוני',
  vegan: 'טבעוני',
  gluten_free: 'גלוטן',
  lactose_free: 'לקטוז',
  kosher: '',
  nut_allergy: 'אגוזים',
  dairy_allergy: 'חלב',
  egg_allergy: 'ביצים',
  fish_allergy: 'דגים',
  no_spicy: 'חריף',
  no_mushrooms: 'פטריות',
  no_cilantro: 'כוסברה',
  no_olives: 'זיתים',
  chicken: 'עוף',
  beef: 'בקר',
  turkey: 'הודו',
  fish: 'דגים',
  tuna: 'טונה',
  eggs: 'ביצים',
  cheese: 'גבינה',
  yogurt: 'יוגורט',
  rice: 'אורז',
  potatoes: 'תפוחי אדמה',
  pasta: 'פסטה',
  bread: 'לחם',
  oats: 'שיבולת שועל',
  legumes: 'קטניות',
  nuts: 'אגוזים',
  vegetables: 'ירקות',
  fruit: 'פירות',
};

/** "הבן שלי אלרגי לביצים": whoever asks for it to be remembered may eat them. */
const OF_ANOTHER =
  /^(?:\S+ )?ה?(?:בן|בת|בעל|אישה|אשת|אח|אחות|אמא|אבא|ילד|ילדה|חבר|חברה|סבתא|סבא)(?:י| שלי| הזוג)/;

export const isOfAnother = (text: string): boolean => OF_ANOTHER.test(text);

function avoidedByAnswers({ answers: { n01 }, foodPreferences }: Trainee): Avoided[] {
  const answers = [...(n01?.exclusions ?? []), ...(n01?.removedFoods ?? [])].map((key) => BY_ANSWER[key]);
  const dislikes = foodPreferences.filter(({ kind }) => kind !== 'like').map(({ labelHe }) => labelHe);
  const named = [...answers, ...(n01?.customExclusions ?? []), ...dislikes].map((words) => `בלי ${words}`);
  return once(named.flatMap(ruledOutBy));
}

/** What only the coach was told, for as long as he remembers it. */
export function avoidedByMemories(trainee: Trainee): Avoided[] {
  const answered = avoidedByAnswers(trainee).map(({ label }) => label);
  const remembered = trainee.chat.memories.filter(
    ({ status, content }) => status === 'active' && !isOfAnother(content),
  );
  return once(remembered.flatMap(({ content }) => ruledOutBy(content))).filter(
    ({ label }) => !answered.includes(label),
  );
}

/** What the trainee has told not to eat: in the interview, to the coach or since. */
export const avoidedBy = (trainee: Trainee): Avoided[] => [
  ...avoidedByAnswers(trainee),
  ...avoidedByMemories(trainee),
];

const AGAIN = /(?<![א-ת])(?:(?:כבר|שוב) כן אוכלת?|חזרתי לאכול|תשכחי? ש)/;

/** What is eaten again: "אני כבר לא צמחונית", "חזרתי לאכול בשר". Who was vegan isn't any more, then. */
export function eatenAgain(text: string): (one: Avoided) => boolean {
  const isTold = (AGAIN.test(text) || text.search(NOT_SO) >= 0) && !text.includes('?');
  const foods = isTold ? foodsNamedIn(text).map(({ label }) => label) : [];
  return ({ label, isIn }) => foods.some((food) => food === label || isIn({ nameHe: food, ingredients: [] }));
}

const OF_ONESELF = /^(?:(?:אז |גיליתי ש)?אני(?! רוצה| מחפש)|יש לי|אין לי|אסור לי|כבר|חזרתי|לא) [^?]+$/;

/** In the chat it counts as soon as it is told, also if nobody has pressed that it be remembered. */
export function avoidedToday(trainee: Trainee): Avoided[] {
  const today = todayOf(trainee);
  const told = trainee.chat.conversations
    .filter(({ localDate }) => localDate === today)
    .flatMap(({ messages }) => messages)
    .flatMap(({ direction, content }) => (direction === 'in' && OF_ONESELF.test(content) ? content : []));
  const avoided = told.reduce<Avoided[]>((sofar, text) => {
    const isAgain = eatenAgain(text);
    return [...sofar.filter((one) => !isAgain(one)), ...ruledOutBy(text)];
  }, []);
  return once([...avoidedBy(trainee), ...avoided]);
}

/** Told behind a text: what it names that the trainee doesn't eat. */
export function unfitIn(trainee: Trainee, text: string): string {
  const unfit = avoidedToday(trainee).filter(({ isIn }) => isIn({ nameHe: text, ingredients: [] }));
  return unfit.length ? ` ובשבילך: בלי ${AND.format(unfit.map(({ label }) => label))}.` : '';
}

/** Whether something is eaten that is known by its name alone. */
export const isEatenBy = (avoided: readonly Avoided[], nameHe: string): boolean =>
  !avoided.some(({ isIn }) => isIn({ nameHe, ingredients: [] }));
