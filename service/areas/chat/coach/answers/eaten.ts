import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { todayOf } from '../../../../days';
import { tellsAmount } from '../../../nutrition/amountWords';
import { draftOfSentence } from '../../../nutrition/background';
import { commitDraft } from '../../../nutrition/drafts';
import { namesFood } from '../../../nutrition/foods';
import { loggedMealOf } from '../../../nutrition/ledger';
import { mentionsIn, type Portion } from '../../../nutrition/mentions';
import type { Answer, Asked, Said } from '../answer';
import { attachedMeal } from '../cards';
import { reminderOf } from '../care';
import { number } from '../wording';
import { isQuestion, tellsWhatWas } from '../words';

/** "כדורים" are eaten as meat, and as pills. */
const MAY_BE_PILLS = /כדור(?!י )/;

/** What a text tells of that was eaten, water aside; nothing if there is no food among it that we know. */
function mealIn(text: string): Portion[] {
  // "מתה על" is no tea, and "בבקרים" no beef.
  const portions = mentionsIn(text.replace(/(?<![א-ת])(?:מתה (?=על)|ב?בקרים)/, '')).flatMap(
    ({ portion, isWithout }) => (isWithout ? [] : portion),
  );
  const isFood = ({ food }: Portion) => food && !/^(?:מים|אבקת חלבון)$/.test(food.label);
  return !MAY_BE_PILLS.test(text) && portions.some(isFood) ? portions : [];
}

/** More is told than a meal: "אכלתי פיצה ועכשיו כואב לי". */
const TELLS_MORE =
  /(?<![א-ת])ו?(?:אני|זה|עכשיו|אבל|כי|לי|ל?אימון|(?!ו?(?:אכלתי|שתיתי|שכחתי))[א-ת]{2,}תי)(?![א-ת])/;

/** "אכלתי שתי ביצים ולחם" is logged as it is from the nutrition tab. */
export const eaten: Answer = {
  words: 'אכלתי|אכלנו|שתיתי, לרשום|רשום|רשמי|להוסיף|הוסף',
  takes: () => true,
  say({ trainee, origin, text: typed }) {
    // "תוסיף לי בננה ליומן"
    const text = typed.replace(/(?<=^(?:ת?רש|תוסי)\S+) לי(?![א-ת])| ל?יומן(?![א-ת])/g, '');
    const meal = mealIn(text);
    const strange = meal.flatMap(({ food, label }) => (food ? [] : `״${label}״`)).join(', ');
    // "השאירו חצי פיצה. אכלתי. תעדכן"
    const tellsMore = TELLS_MORE.test(text) || (strange && /[.!\n]\s*\S/.test(text));
    if (!meal.length || !tellsWhatWas(text) || tellsMore) return null;
    const today = todayOf(trainee);
    const day = text.includes('אתמול') ? shiftDayKey(today, -1) : today;
    const logged = loggedMealOf(trainee, commitDraft(trainee, draftOfSentence(trainee, text, day)));
    if (!logged) return null;
    const { name, totals } = logged.meal;
    // Who isn't well with food hears no figures.
    if (reminderOf(trainee, 'food')) return { content: `רשמתי: **${name}**.` };
    const kcal = totals.kcal === null ? '' : `, בערך ${number(Math.round(totals.kcal))} קלוריות`;
    const unsure = strange && ` את ${strange} אני לא מכיר, אז הסכום עוד לא ידוע.`;
    return {
      content: `רשמתי: **${name}**${kcal}.${unsure} לחיצה על הכרטיס פותחת את הארוחה, ושם אפשר לתקן.`,
      attachedMeal: attachedMeal(logged, origin),
    };
  },
};

/** "העוגה", "מהעוגה" */
const bare = (word: string): string => {
  const rest = word.replace(/^(?!המבורגר|הפוך|הודו)ו?(?:מה|[הבלמ])(?=...)/, '');
  return namesFood(rest) ? rest : word;
};

/** Foods in a sentence that tells other things as well: were they eaten, or are they at home? */
export function foodsAmong({ trainee, text }: Asked): Said | null {
  if (!mealIn(text).length || isQuestion(text) || /(?<![א-ת])(?:לא|בלי|אל) /.test(text)) return null;
  // "נשארה חצי פיצה. אכלתי" tells it the other way round.
  const said = text.split(/אכלתי|אכלנו|שתיתי/).findLast((part) => mealIn(part).length > 0);
  const foods = (said ?? text)
    .split(/[\s,.!]+/)
    .filter((word) => word !== 'של' && (namesFood(word) || tellsAmount(word)))
    .map(bare)
    .join(' ')
    .replace(/^עם | עם$/g, '');
  if (!foods) return null;
  const log = `${text.includes('אתמול') ? 'אתמול ' : ''}${text.includes('שתיתי') ? 'שתיתי' : 'אכלתי'} ${foods}`;
  if (reminderOf(trainee, 'food')) return { content: 'לרשום את זה ביומן?', presses: [log] };
  return {
    content: 'לרשום את זה ביומן, או לחשוב מה להכין?',
    presses: [log, `מה להכין עם ${foods}?`, `כמה קלוריות: ${foods}?`],
  };
}

const MOST_WORDS = 4;

/** "אכלתי קרפלך": what isn't known isn't logged. */
export function strangeFood({ text }: Asked): Said | null {
  const [, meal = ''] = text.match(/^(?:אכלתי|אכלנו) (?!כמו )([^?]+?)[.!]*$/) ?? [];
  if (!meal || meal.split(' ').length > MOST_WORDS) return null;
  return {
    content: `עוד לא רשמתי: ב״${meal}״ אני לא מזהה מאכל. אפשר לכתוב לי ממה זה עשוי, או לצלם את הצלחת בלשונית התזונה.`,
  };
}
