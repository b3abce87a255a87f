import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { todayOf } from '../../../../days';
import { draftOfSentence } from '../../../nutrition/background';
import { commitDraft } from '../../../nutrition/drafts';
import { loggedMealOf } from '../../../nutrition/ledger';
import { portionsIn } from '../../../nutrition/portions';
import type { Answer } from '../answer';
import { attachedMeal } from '../cards';
import { number } from '../wording';

/** "מה אכלתי?" asks, "לא אכלתי" tells of nothing. */
const TELLS_NO_MEAL = /\?|(?<![א-ת])(מה|כמה|לא|אם) (כבר )?(אכלתי|שתיתי)|לא אכלתי/;

/** What stands behind the foods: "ואני מרגישה אשמה". */
const FEELING = / ו?(?:אני )?(?:מרגיש|גאה|אשמ|מתחרט).*$/;

const GUILT = /אשמה|הגזמתי|יותר מדי|המון|נפלתי|חטאתי|זללתי/;

/** "אכלתי שתי ביצים ולחם" is logged as it is from the nutrition tab. */
export const eaten: Answer = {
  words: ['אכלתי|אכלנו|שתיתי|נשנשתי|זללתי|טרפתי|חיסלתי', 'לרשום|תוסיף ארוחה|שאכלתי|לארוחת|לי', 'לרשום'],
  say({ trainee, origin, text }) {
    const isFood = portionsIn(text).some(({ label }) => label !== 'מים');
    if (!isFood || TELLS_NO_MEAL.test(text)) return null;
    const today = todayOf(trainee);
    const day = text.includes('אתמול') ? shiftDayKey(today, -1) : today;
    const logged = loggedMealOf(
      trainee,
      commitDraft(trainee, draftOfSentence(trainee, text.replace(FEELING, ''), day)),
    );
    if (!logged) return null;
    const { name, totals } = logged.meal;
    const kcal = totals.kcal === null ? '' : `, בערך ${number(Math.round(totals.kcal))} קלוריות`;
    const comfort = GUILT.test(text) ? ' ארוחה אחת לא משנה את הדרך. בבאה אוכלים כרגיל, בלי לפצות.' : '';
    return {
      content: `רשמתי: **${name}**${kcal}.${comfort} לחיצה על הכרטיס פותחת את הארוחה, ושם אפשר לתקן.`,
      attachedMeal: attachedMeal(logged, origin),
    };
  },
};
