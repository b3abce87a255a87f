import type { Trainee } from '../../trainee';
import { avoidedBy, foodsNamedIn, isEatenBy, once, partsWith, ruledOutBy } from './avoided';
import type { BookRecipe } from './recipeBook';
import { remainingOf } from './recommend';

/** Of a meal little more is known than what was in it. */
export type ToldDish = Pick<BookRecipe, 'nameHe' | 'ingredients'> & Partial<BookRecipe>;

const KOSHER = { meat: 'זה בשרי.', dairy: 'זה חלבי.', pareve: 'זה פרווה.', unknown: null };
const MEALS = {
  breakfast: 'בוקר',
  lunch: 'צהריים',
  dinner: 'ערב',
  snack: 'נשנוש',
  pre_workout: 'לפני אימון',
};

const DIFFICULTY = { easy: 'קל להכין את זה.', medium: 'זה דורש קצת ניסיון.', advanced: 'זה מתכון למנוסים.' };

const OR = new Intl.ListFormat('he', { type: 'disjunction' });
const AND = new Intl.ListFormat('he');

type Asked = { trainee: Trainee; text: string };

const IS_FOR_ME = /מתאי\S+ לי|מותר|אני יכול|בטוח/;

/** What is asked of a dish, and what its record says of it, if anything. The first that is asked counts. */
const TOPICS: [asks: RegExp, tell: (dish: ToldDish, asked: Asked) => string | false | null | undefined][] = [
  [/הי?ריון|סוכרת|מניק|כולסטרול|לחץ דם|תינוק/, () => 'אם זה מתאים, יודעים רופא, רופאה או דיאטנית.'],
  [/אכלתי|לרשום|תרשום/, ({ steps }) => steps && 'לחיצה על הכרטיס פותחת את המתכון, ושם רושמים אותו ביומן.'],
  [/כשר|בשרי|חלבי|פרווה/, ({ kosherClass }) => kosherClass && KOSHER[kosherClass]],
  [
    /קפיא|שמר|לשמור|מחזיק|מקרר|חממ|לחמם|לכמה זמן|מראש|(?:יום|ערב|לילה) קודם|מחר/,
    ({ steps, storageHe }) => steps && (storageHe ? `שמירה: ${storageHe}` : 'לא רשום כמה זמן זה נשמר.'),
  ],
  [/במקום|חליף|אין לי|יעבוד|ילך|אפשר (?:עם|בלי)/, instead],
  [/כמה (?:מנות|אנשים|איש|סועדים)/, ({ servings }) => servings !== undefined && `מספר המנות: ${servings}.`],
  [/זמן|דקות|מהר/, ({ totalMinutes }) => totalMinutes !== undefined && `מוכן תוך ${totalMinutes} דקות.`],
  [
    /איך (?:מכינ|עוש|מבשל|אופ|להכין)|שלב|חום|מעלות|אופים|אחרי זה|(?<![א-ת])מתי|מכינים|המתכון/,
    ({ steps }) => steps?.map((step, at) => `\n${at + 1}. ${step}`).join(''),
  ],
  [/קשה|מסובך/, ({ difficulty }) => difficulty && DIFFICULTY[difficulty]],
  [/(?<![א-ת])(?:כלי|סיר)|תבנית|מחבת|תנור/, ({ equipment }) => equipment && `צריך ${AND.format(equipment)}.`],
  [
    /אימון|בוקר|צהר|ערב|נשנוש/,
    ({ meals }) => meals && `מתאים ל: ${meals.map((one) => MEALS[one]).join(', ')}.`,
  ],
  [/קלורי|חלבון|פחמימ|שומן|סיבים|משמין|כבד|דיאטה|יעד|חצי|ערכים|בריא|משביע|מאוזן/, figures],
  [
    /מה (?:יש|היה|צריך)|מכיל|מצרכים|רכיב|לקנות|ממה|כמה \S+ (?:צריך|שמים|לשים|יש)/,
    ({ ingredients }) =>
      ingredients
        .map(({ labelHe, unit, quantity, grams }) => {
          const amount = unit === 'unit' ? `: ${quantity}` : grams ? `: ${grams} גרם` : '';
          return `\n- ${labelHe}${amount}`;
        })
        .join(''),
  ],
];

/** Only what the recipe itself names, and the trainee eats. */
function instead({ ingredients }: ToldDish, { trainee, text }: Asked): string {
  const avoided = [...avoidedBy(trainee), ...ruledOutBy(text)];
  const named = foodsNamedIn(text);
  const isAsked = /חליף|במקום/.test(text);
  const known = ingredients
    .filter(({ labelHe }) => (named.length ? !isEatenBy(named, labelHe) : isAsked))
    .flatMap(({ labelHe, substitutions, optional }) => {
      const others = substitutions?.filter((other) => isEatenBy(avoided, other)) ?? [];
      if (others.length) return `במקום ${labelHe} אפשר ${OR.format(others)}.`;
      return optional ? `אפשר גם בלי ${labelHe}.` : [];
    })
    .join(' ');
  return known || (isAsked ? 'לא רשום במה אפשר להחליף.' : '');
}

function figures({ nutrition, nutritionConfidence }: ToldDish, { trainee, text }: Asked): string | false {
  if (!nutrition) return false;
  const share = /(?:רק|אוכל\S*) חצי|חצי (?:מנה|מזה|מהמנה)/.test(text) ? 0.5 : 1;
  const { kcal, proteinG, carbsG, fatG, fiberG } = nutrition;
  const of = (amount: number, unit: string) => `${Math.round(amount * share)} ${unit}`;
  const amounts = [
    of(kcal, 'קלוריות'),
    of(proteinG, 'גרם חלבון'),
    of(carbsG, 'פחמימות'),
    of(fatG, 'שומן'),
    ...(fiberG === null ? [] : [of(fiberG, 'סיבים')]),
  ];
  const left = remainingOf(trainee);
  const rest = left.kcal === null ? '' : ` להיום נשארו ${left.kcal} קלוריות.`;
  return `${nutritionConfidence === 'low' ? 'בערך ' : ''}${amounts.join(', ')}.${rest}`;
}

/** Which of the foods in question are in it. That nothing is written of a food makes no dish safe. */
function foodsTold(dish: ToldDish, { trainee, text }: Asked): string[] {
  const known = avoidedBy(trainee);
  const refused = ruledOutBy(text);
  const avoided = [...known, ...refused].map(({ label }) => label);
  const suiting = known.filter((one) => IS_FOR_ME.test(text) || one.isIn(dish));
  const foods = once([...refused, ...foodsNamedIn(text), ...suiting]);
  const absent = foods.filter((one) => !one.isIn(dish)).map(({ label }) => label);
  const told = foods
    .filter((one) => one.isIn(dish))
    .map((one) => {
      const parts = AND.format(partsWith(dish, one));
      if (!parts) return `לא רשום שזה בלי ${one.label}.`;
      return `${avoided.includes(one.label) ? `זה לא מתאים לתפריט בלי ${one.label}: ` : ''}יש בזה ${parts}.`;
    });
  if (!absent.length) return told;
  if (!dish.ingredients.length) return [...told, 'לא רשום מה היה בזה, ואני לא יודע.'];
  const isRisk = text.includes('לרגי') || absent.some((label) => avoided.includes(label));
  const advice = isRisk ? ' באלרגיה כדאי לבדוק גם את האריזות.' : '';
  return [...told, `לא רשום בזה ${AND.format(absent)}.${advice}`];
}

/** What its record says to a question about a dish; null for nothing. */
export function toldOf(dish: ToldDish, asked: Asked): string | null {
  const topics = TOPICS.values().filter(([asks]) => asks.test(asked.text));
  const answer = topics.map(([, tell]) => tell(dish, asked)).find(Boolean);
  const told = [...foodsTold(dish, asked), answer || []].flat().join(' ').replaceAll(' \n', '\n');
  // An allergy to something that we don't know is none to wave aside.
  const isSimple = IS_FOR_ME.test(asked.text) && !/לרגי|רגיש/.test(asked.text);
  return told || (isSimple ? 'לא ידוע לי על מאכל שלא מתאים לך. כדאי לעבור על המצרכים.' : null);
}
