import { randomUUID } from 'node:crypto';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { WATER_ENTRY_MAX_ML } from '@/contracts/today/limits';
import { todayOf } from '../../../../days';
import { stepsOf } from '../../../health/steps';
import { drink, waterToday } from '../../../water/water';
import type { Answer } from '../answer';
import { dayCard } from '../cards';
import { number, numberIn } from '../wording';

const CUP_ML = 250;
const LITRE_ML = 1000;

const COUNTS = new Map(
  Object.entries({ רבע: 0.25, חצי: 0.5, שני: 2, שתי: 2, שלוש: 3, ארבע: 4, חמש: 5, שש: 6, שבע: 7, שמונה: 8 }),
);

/** "כמה שתיתי?" and "עוד לא שתיתי" tell of no water, nor does coffee, nor who wants to be reminded. */
const NO_WATER = /כמה|לא שתיתי|תזכורת|(?<![א-ת])(קפה|תה|מיץ|בירה|יין)(?![א-ת])/;

/** "שתיתי 2 כוסות", "תרשום 400 מ״ל מים", "חצי ליטר": a small number by itself counts cups. */
function drunkIn(text: string): number | null {
  if (!/שתיתי|(תרש|תוסי|להוסיף).*מים/.test(text) || NO_WATER.test(text)) return null;
  // Whoever has walked as well tells two numbers.
  const said = text.replace(/\S+ צעדים/, '');
  const [word = 1] = said.split(/\s+/).flatMap((one) => COUNTS.get(one) ?? []);
  const count = (numberIn(said) ?? word) + (said.includes('וחצי') ? 0.5 : 0);
  const isInCups = said.includes('כוס') || count < 20;
  const ml = Math.round(count * (/(?<!מילי)ליטר/.test(said) ? LITRE_ML : isInCups ? CUP_ML : 1));
  return ml > 0 && ml <= WATER_ENTRY_MAX_ML ? ml : null;
}

/** Other words end like water: "ימים", "פעמים", "שמים". */
const IS_ASKED = /(?<![א-ת])[הובלכ]?מים|שתיתי|צעדים|הלכתי/;

/** Water and steps, of today or of yesterday. */
export const day: Answer = {
  words: [
    'מים -סיר -טונה',
    'להוסיף|תוסיף מים',
    'כמה נשאר|חסר מים',
    'שתיתי|לשתות|תרשום',
    'צעדים',
    'אין|לא צעדים',
    'הלכתי',
  ],
  say({ trainee, text }) {
    if (!IS_ASKED.test(text)) return null;
    const today = todayOf(trainee);
    if (text.includes('אתמול')) {
      return { content: 'זה מה שנרשם אתמול.', dayCard: dayCard(trainee, shiftDayKey(today, -1)) };
    }
    const drunk = drunkIn(text);
    if (drunk) drink(trainee, randomUUID(), drunk);
    if (!drunk && /צעדים|הלכתי/.test(text)) {
      const steps = stepsOf(trainee, today)?.steps;
      const content = steps
        ? `היום: **${number(steps)}** צעדים.`
        : 'עוד לא הגיעו לכאן צעדים היום. הם נספרים כשהטלפון מחובר לנתוני הבריאות.';
      return { content, dayCard: dayCard(trainee, today) };
    }
    const { totalMl, targetMl } = waterToday(trainee);
    const goal = targetMl ? ` מתוך ${number(targetMl)}` : '';
    const content = `${drunk ? `רשמתי ${number(drunk)} מ״ל. ` : ''}היום: ${number(totalMl)}${goal} מ״ל מים.`;
    return { content, dayCard: dayCard(trainee, today, drunk ?? undefined) };
  },
};
