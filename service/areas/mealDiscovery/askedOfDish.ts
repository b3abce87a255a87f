/*
 * Answers a question about one dish in Hebrew, using only what its record holds. A question runs
 * through the ordered topic table until a topic has something to say, and sentences about foods
 * that the trainee avoids or asks about are put before that answer. Logged meals are first brought
 * into the shape of a recipe, with most fields optional, so both kinds of dish take the same path.
 */
import { AND } from '../../hebrewNames';
import type { Trainee } from '../../trainee';
import type { LoggedMeal } from '../nutrition/records';
import { type Avoided, avoidedToday, foodsNamedIn, isEatenBy, once, partsWith, ruledOutBy } from './avoided';
import { type BookRecipe, item, RECIPE_BOOK } from './recipeBook';
import { remainingOf } from './recommend';

/** Of a meal little more is known than what was in it. */
type ToldDish = Pick<BookRecipe, 'nameHe' | 'ingredients'> & Partial<BookRecipe>;

export function dishOf({ meal: { name, items, totals, recipeVersionId } }: LoggedMeal): ToldDish {
  const { kcal, proteinG, carbsG, fatG, fiberG } = totals;
  // Fiber may be missing without making the figures unknown; a zero counts as known.
  const isKnown = kcal !== null && proteinG !== null && carbsG !== null && fatG !== null;
  // The order of the spread matters: a matching recipe replaces the meal's own name and
  // ingredients, but the meal's totals replace the recipe's nutrition, so the figures are those of
  // what was logged.
  return {
    nameHe: name,
    ingredients: items.map((one) => item(one.name ?? '', one.grams ?? 1, 'g', one.grams)),
    ...RECIPE_BOOK.find((one) => one.recipeVersionId === recipeVersionId),
    nutrition: isKnown ? { kcal, proteinG, carbsG, fatG, fiberG } : undefined,
  };
}

type Asked = {
  trainee: Trainee;
  text: string;
  /** What was asked before. */
  question?: string;
};

const KOSHER = {
  meat: 'זה בשרי.',
  dairy: 'זה חלבי.',
  pareve: 'זה פרווה.',
  unknown: 'לא רשום אם זה כשר, בשרי או חלבי.',
};

const MEALS = {
  breakfast: 'בוקר',
  lunch: 'צהריים',
  dinner: 'ערב',
  snack: 'נשנוש',
  pre_workout: 'לפני אימון',
};

const DIFFICULTY = { easy: 'קל להכין את זה.', medium: 'זה דורש קצת ניסיון.', advanced: 'זה מתכון למנוסים.' };

const OR = new Intl.ListFormat('he', { type: 'disjunction' });

/**
 * Both selects the topic and, in `withTool`, picks out the tool that was named. The lookahead
 * keeps the word for a pot from matching at the start of a longer word.
 */
const TOOL = /תנור|מחבת|תבנית|בלנדר|מיקרוגל|גריל|סיר(?: לחץ)?(?![א-ת])/;
/** "מה במקום הביצה?", "אפשר טופו?" */
const INSTEAD = /במקום|חליף|לוותר|אין לי|יש לי רק|אפשר (?!ל(?!חם)|את )/;
/**
 * Selects the figures topic and also makes `figures` halve the amounts.
 */
const HALF = /(?:רק|אוכל\S*) חצי|חצי (?:מנה|כמות|מזה|מהמנה)/;

/** What is asked of a dish, and what its record says of it, if anything. The first that is asked counts. */
const TOPICS: [asks: RegExp, tell: (dish: ToldDish, asked: Asked) => string | false | null | undefined][] = [
  [/הי?ריון|סוכרת|מניק|כולסטרול|לחץ דם|תינוק/, () => 'אם זה מתאים, יודעים רופא, רופאה או דיאטנית.'],
  [
    /(?<!(?:מה|מתי) )אכלתי|לרשום|תרשום|תוסי(?:ף|פי) (?:את זה|אותו|אותה)|לתקן|למחוק|תמחק|הי(?:ה|ו) (?:שם )?(?:בלי|רק|גם)/,
    () => 'לחיצה על הכרטיס פותחת את המנה, ושם אפשר לרשום אותה ביומן או לתקן.',
  ],
  [HALF, figures],
  [/כשר|בשרי|חלבי|פרווה/, ({ kosherClass = 'unknown' }) => KOSHER[kosherClass]],
  [/נתרן|ויטמין|ברזל|סידן|(?:כמה|הרבה) (?:סוכר|מלח)/, () => 'את זה הערכים של המנה לא מספרים.'],
  [
    /קפיא|שמר|לשמור|מחזיק|מקרר|לעבודה|חממ|לחמם|לכמה זמן|מראש|(?:יום|ערב|לילה) קודם|מחר/,
    ({ storageHe }) => (storageHe ? `שמירה: ${storageHe}` : 'לא רשום כמה זמן זה נשמר.'),
  ],
  [/להוסיף/, () => 'לא רשום מה אפשר להוסיף.'],
  [TOOL, withTool],
  [/כמה (?:מנות|אנשים|איש|סועדים)/, ({ servings }) => servings !== undefined && `מספר המנות: ${servings}.`],
  [
    /אימון|בוקר|צהר|ערב(?!ב)|נשנוש/,
    ({ meals, descriptionHe }) =>
      meals && `מתאים ל: ${meals.map((one) => MEALS[one]).join(', ')}. ${descriptionHe}`,
  ],
  [/זמן|דקות|מהר/, ({ totalMinutes }) => totalMinutes !== undefined && `מוכן תוך ${totalMinutes} דקות.`],
  [
    INSTEAD,
    (dish, asked) => {
      // Foods in the current text come first, and those of the earlier question only if the text
      // names none that is in the dish. If neither does, `foods` is undefined and `insteadOf` goes
      // through all ingredients.
      const named = [asked.text, asked.question ?? ''].map(foodsNamedIn);
      const foods = named.map((some) => some.filter(({ isIn }) => isIn(dish))).find(({ length }) => length);
      return (
        insteadOf(dish, asked, foods) ||
        `לא רשום תחליף${labelsOf(foods).replace(' ', ' ל')}, וגם לא שאפשר בלי.`
      );
    },
  ],
  [
    /איך (?:מכינ|עוש|מבשל|אופ|להכין)|שלב|חום(?![א-ת])|מעלות|טמפרטורה|תבלי|מתחילים|אופים|אחרי זה|(?<![א-ת])מתי|מכינים|המתכון/,
    stepsOf,
  ],
  [/קשה|מסובך/, ({ difficulty }) => difficulty && DIFFICULTY[difficulty]],
  [/(?<![א-ת])כלי/, ({ equipment }) => equipment && `צריך ${AND.format(equipment)}.`],
  [
    /קלורי|חלבון|פחמימ|שומן|סיבים|משמין|כבד|דיאטה|יעד|ערכים|בריא|משביע|מאוזן|טובה?(?![א-ת])|דעתך|מומלץ/,
    figures,
  ],
  [/מה (?:זה )?(?:יש|היה|צריך|אכלתי|מכיל)|מצרכים|רכיב|לקנות|ממה/, ({ ingredients }) => listOf(ingredients)],
  [
    /כמה|איזה|איזו/,
    ({ ingredients }, { text }) =>
      listOf(ingredients.filter(({ labelHe }) => !isEatenBy(foodsNamedIn(text), labelHe))),
  ],
];

const listOf = (ingredients: ToldDish['ingredients']): string =>
  ingredients
    .map(({ labelHe, unit, quantity, grams }) => {
      // Counted ingredients show their number, others their grams. Missing or zero grams leave the
      // bare label.
      const amount = unit === 'unit' ? `: ${quantity}` : grams ? `: ${grams} גרם` : '';
      return `\n- ${labelHe}${amount}`;
    })
    .join('');

/**
 * The leading space belongs to the result: callers append it directly to a word, and the
 * substitution topic replaces that space to add a prefix.
 */
const labelsOf = (foods: readonly Avoided[] = []): string =>
  foods.length ? ` ${OR.format(foods.map(({ label }) => label))}` : '';

/**
 * Has to stay a function declaration, like `withTool` and `figures`: the topic table refers to
 * them by value while it is being built, further up.
 */
function stepsOf({ steps }: ToldDish): string | undefined {
  return steps?.map((step, at) => `\n${at + 1}. ${step}`).join('');
}

function withTool(dish: ToldDish, { text }: Asked): string {
  const [tool = ''] = text.match(TOOL) ?? [];
  const needed = dish.equipment ?? [];
  // Searches the joined text of steps and equipment, so a tool with a prefix attached to it is
  // found too.
  if ([...(dish.steps ?? []), ...needed].join().includes(tool))
    return `לפי המתכון צריך ${tool}:${stepsOf(dish) ?? ''}`;
  return `לא רשום שצריך ${tool}.${needed.length ? ` צריך ${AND.format(needed)}.` : ''}`;
}

/** Only what the recipe itself names, and the trainee eats. */
function insteadOf({ ingredients }: ToldDish, { trainee, text }: Asked, foods?: readonly Avoided[]): string {
  // A substitute must pass both what the trainee avoids today and what this very question rules
  // out.
  const avoided = [...avoidedToday(trainee), ...ruledOutBy(text)];
  return ingredients
    .filter(({ labelHe }) => !foods || !isEatenBy(foods, labelHe))
    .flatMap(({ labelHe, substitutions, optional }) => {
      const others = substitutions?.filter((other) => isEatenBy(avoided, other)) ?? [];
      // Recorded substitutes take precedence over leaving an optional ingredient out. An
      // ingredient with neither disappears from the answer.
      if (others.length) return `במקום ${labelHe} אפשר ${OR.format(others)}.`;
      return optional ? `אפשר גם בלי ${labelHe}.` : [];
    })
    .join(' ');
}

/** Those figures that are asked for, or all. */
function figures({ nutrition, nutritionConfidence }: ToldDish, { trainee, text }: Asked): string | false {
  // False lets the search go on to later topics that match.
  if (!nutrition) return false;
  const share = HALF.test(text) ? 0.5 : 1;
  const { kcal, proteinG, carbsG, fatG, fiberG } = nutrition;
  const amounts = [
    [kcal, 'קלוריות'],
    [proteinG, 'גרם חלבון'],
    [carbsG, 'גרם פחמימות'],
    [fatG, 'גרם שומן'],
    [fiberG, 'גרם סיבים'],
  ] as const;
  // A null amount is told as unknown; multiplied, it would come out as 0.
  const known = amounts.map(
    ([amount, unit]) => `${amount === null ? 'לא ידוע כמה' : Math.round(amount * share)} ${unit}`,
  );
  // Compares the first five letters of each unit's last word, so that other endings of the word
  // for calories match as well. If no figure is named, all five are told.
  const asked = known.filter((one) => text.includes(one.split(' ').at(-1)?.slice(0, 5) ?? ''));
  const left = remainingOf(trainee);
  const rest = left.kcal === null ? '' : ` להיום נשארו ${left.kcal} קלוריות.`;
  const doubt = nutritionConfidence === 'low' ? ' הערכים הם רק בערך.' : '';
  return `${(asked.length ? asked : known).join(', ')}.${doubt}${rest}`;
}

const IS_FOR_ME = /מתאי\S+ לי|אני לא אוכל|מותר|אני יכול|בטוח/;
/**
 * An allergy keeps refusals in force within a substitution question, adds the advice about
 * packaging, and holds back the reassuring fallback in `toldOf`.
 */
const IS_ALLERGY = /לרגי|רגיש|צליאק/;
const MAY_HARM = /גלוטן|לקטוז|אגוזים|בוטנים|שומשום/;
const IS_IN_IT = /(?<![א-ת])(?:יש (?!לי)|היה|מכיל)/;
/** "וביצים?" */
const IS_BRIEF = /^\S+(?: \S+)?$/;

/** Which of the foods in question are in it. That nothing is written of a food makes no dish safe. */
function foodsTold(dish: ToldDish, asked: Asked, isAnswered: boolean): string[] {
  const { trainee, text } = asked;
  const known = avoidedToday(trainee);
  // In a substitution question, "without eggs" names what is to be replaced, not something to warn
  // about, unless an allergy is mentioned.
  const refused = INSTEAD.test(text) && !IS_ALLERGY.test(text) ? [] : ruledOutBy(text);
  // Avoided foods that are in the dish are always told; absent ones only when the question is
  // whether it suits the trainee.
  const suiting = known.filter((one) => IS_FOR_ME.test(text) || one.isIn(dish));
  const foods = once([
    ...refused,
    ...suiting,
    ...(!isAnswered && (IS_IN_IT.test(text) || IS_BRIEF.test(text)) ? foodsNamedIn(text) : []),
  ]);
  // Two avoided foods can lead to the same sentence, which the set tells once.
  const told = new Set(
    foods
      .filter((one) => one.isIn(dish))
      .map((one) => {
        const parts = partsWith(dish, one);
        // No part is found when a recipe merely lacks the tag of a diet: it then counts as unfit,
        // though no ingredient can be named.
        if (!parts) return `לא רשום שזה בלי ${one.label}.`;
        const isUnfit = [...known, ...refused].some(({ label }) => label === one.label);
        if (!isUnfit || IS_IN_IT.test(text)) return `יש בזה ${parts}.`;
        // A substitution question already gets its alternatives from the topic's answer, so they
        // aren't repeated here.
        return `זה לא מתאים: יש בזה ${parts}. ${INSTEAD.test(text) ? '' : insteadOf(dish, asked, [one])}`.trim();
      }),
  );
  const absent = foods.filter((one) => !one.isIn(dish));
  if (!absent.length) return [...told];
  // With no ingredients recorded, absence can't be concluded from the list.
  if (!dish.ingredients.length) return [...told, 'לא רשום מה היה בזה, ואני לא יודע.'];
  const advice =
    IS_ALLERGY.test(text) || MAY_HARM.test(labelsOf(absent)) ? ' באלרגיה כדאי לבדוק גם את האריזות.' : '';
  // The stronger wording needs a diet tag for each absent food. A single food without such a tag,
  // or a dish without tags, gets the weaker one.
  const isPromised = absent.every(({ suits }) => suits && dish.dietTags?.includes(suits));
  return [...told, `${isPromised ? 'לפי המתכון זה בלי' : 'לא רשום בזה'}${labelsOf(absent)}.${advice}`];
}

/** What its record says to a question about a dish; null for nothing. */
export function toldOf(dish: ToldDish, asked: Asked): string | null {
  // These iterators are lazy: topics are tried in table order, and `tell` runs only until one
  // returns something. False, null, undefined and an empty string all pass the question on.
  const topics = TOPICS.values().filter(([asks]) => asks.test(asked.text));
  const answer = topics.map(([, tell]) => tell(dish, asked)).find(Boolean);
  // Lists and steps begin with a line break, so the space that joining puts before it is removed.
  const told = [...foodsTold(dish, asked, Boolean(answer)), answer || []]
    .flat()
    .join(' ')
    .replaceAll(' \n', '\n');
  // An allergy to something that we don't know is none to wave aside.
  const isSimple = IS_FOR_ME.test(asked.text) && !IS_ALLERGY.test(asked.text);
  // A question of suitability reports on each avoided food, so an empty text here means that none
  // is known.
  return told || (isSimple ? 'לא ידוע לי על מאכל שלא מתאים לך. כדאי לעבור על המצרכים.' : null);
}
