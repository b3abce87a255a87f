import { randomUUID } from 'node:crypto';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { todayOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { stepsOf } from '../../../health/steps';
import { numberOf, tellsAmount } from '../../../nutrition/amountWords';
import { portionsIn } from '../../../nutrition/portions';
import { wordAmong } from '../../../nutrition/spokenWords';
import { drink, waterToday } from '../../../water/water';
import type { Answer, Said } from '../answer';
import { dayCard } from '../cards';
import { number } from '../wording';
import { says, tellsWhatWas } from '../words';

/** "שתיתי 2 כוסות", "תרשום 400 מ״ל מים" */
function drunkIn(text: string): number {
  const said = text.replace(/ו?הלכתי \S+ \S+/, '');
  const water = portionsIn(said.includes('מים') ? said : `${said} מים`).find(({ label }) => label === 'מים');
  return water?.grams ?? 0;
}

/** More than this at once is a slip of the finger, or harms. */
const MOST_ML = 3000;

const tellsWhen = wordAmong(['בוקר', 'צהריים', 'ערב', 'לילה', 'אימון', 'ריצה', 'עבודה']);

export const drinking: Answer = {
  words: 'שתיתי, לרשום|רשום|רשמי|תרשמי|להוסיף|הוסף מים, צעדים|הלכתי שתיתי, עוד אחת|אחד|כוס|בקבוק',
  takes: (word) => tellsAmount(word) || tellsWhen(word),
  isExact: true,
  say({ trainee, text: said, before, question = '' }) {
    // "עוד אחת", after "שתיתי 2 כוסות"
    const isAgain = before?.dayCard?.logged && /^ו?עוד (?:אחת|אחד|כוס|בקבוק)[!.]*$/.test(said);
    const text = isAgain
      ? question
          .split(' ')
          .filter((word) => !numberOf(word))
          .join(' ')
      : said;
    if (!tellsWhatWas(text) || !says(text, 'מים|כוס|כוסות|בקבוק|ליטר|מיליליטר|מל')) return null;
    const ml = drunkIn(text);
    if (!ml) return null;
    if (ml > MOST_ML) {
      return {
        content: `${number(ml / 1000)} ליטר? זה הרבה מאוד בבת אחת, אז עוד לא רשמתי. כמה זה היה?`,
        presses: [`שתיתי ${ml / 10} מ״ל מים`, 'שתיתי כוס מים'],
      };
    }
    drink(trainee, randomUUID(), ml);
    return {
      ...waterOf(trainee, `רשמתי ${number(ml)} מ״ל. `),
      dayCard: dayCard(trainee, todayOf(trainee), ml),
    };
  },
};

function waterOf(trainee: Trainee, opening = ''): Said {
  const { totalMl, targetMl } = waterToday(trainee);
  const goal = targetMl ? ` מתוך ${number(targetMl)}` : '';
  return {
    content: `${opening}היום: ${number(totalMl)}${goal} מ״ל מים.`,
    dayCard: dayCard(trainee, todayOf(trainee)),
  };
}

/** Water and steps, of today or of yesterday. */
export const day: Answer = {
  asks: 'כמה מים שתיתי היום?',
  words: 'מים, מים נשאר|חסר לי|כמה, שתיתי, לשתות, צעדים, כמה צעדים עשיתי|הלכתי|היום, כמה הלכתי',
  takes: tellsAmount,
  say({ trainee, text }) {
    const today = todayOf(trainee);
    if (text.includes('אתמול')) {
      return { content: 'זה מה שנרשם אתמול.', dayCard: dayCard(trainee, shiftDayKey(today, -1)) };
    }
    if (!says(text, 'צעדים|הלכתי')) return waterOf(trainee);
    const steps = stepsOf(trainee, today)?.steps;
    const content = steps
      ? `היום: **${number(steps)}** צעדים.`
      : 'עוד לא הגיעו לכאן צעדים היום. הם נספרים כשהטלפון מחובר לנתוני הבריאות.';
    return { content, dayCard: dayCard(trainee, today) };
  },
};
