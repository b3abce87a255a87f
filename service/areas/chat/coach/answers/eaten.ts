import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { todayOf } from '../../../../days';
import { tellsAmount } from '../../../nutrition/amountWords';
import { draftOfSentence } from '../../../nutrition/background';
import { commitDraft } from '../../../nutrition/drafts';
import { namesFood } from '../../../nutrition/foods';
import { loggedMealOf } from '../../../nutrition/ledger';
import { portionsIn } from '../../../nutrition/portions';
import type { Answer, Asked, Said } from '../answer';
import { attachedMeal } from '../cards';
import { number } from '../wording';
import { says } from '../words';

/** "אכלתי שתי ביצים ולחם" is logged as it is from the nutrition tab. */
export const eaten: Answer = {
  words: ['אכלתי|אכלנו|שתיתי', 'תרשום|לרשום|תוסיף', 'אתמול|בוקר|צהריים|ערב|ארוחת אכלתי'],
  // "חביתה מ־2 ביצים"
  takes: (word) => namesFood(word) || tellsAmount(word) || word === 'מ',
  say({ trainee, origin, text }) {
    const isFood = portionsIn(text).some(({ label }) => label !== 'מים');
    if (!isFood || text.includes('?') || says(text, 'מה|כמה')) return null;
    const today = todayOf(trainee);
    const day = text.includes('אתמול') ? shiftDayKey(today, -1) : today;
    const logged = loggedMealOf(trainee, commitDraft(trainee, draftOfSentence(trainee, text, day)));
    if (!logged) return null;
    const { name, totals } = logged.meal;
    const kcal = totals.kcal === null ? '' : `, בערך ${number(Math.round(totals.kcal))} קלוריות`;
    return {
      content: `רשמתי: **${name}**${kcal}. לחיצה על הכרטיס פותחת את הארוחה, ושם אפשר לתקן.`,
      attachedMeal: attachedMeal(logged, origin),
    };
  },
};

/** They tell more than what was eaten. */
const OF_ONESELF = /(?:תי|נו|י)$|^ו?(?:אני|לא|בלי|רק|עד|כל|הכו?ל|כלום|מדי|יותר|שוב|כמו|כאילו|כדור\S*)$/;
const MOST_WORDS = 4;

/** "אכלתי קרפלך": what isn't known isn't logged. */
export function strangeFood({ text }: Asked): Said | null {
  const [, meal] = text.match(/^(?:אכלתי|אכלנו) ([^?]+?)[.!]*$/) ?? [];
  const words = meal?.split(' ') ?? [];
  if (!words.length || words.length > MOST_WORDS || words.some((word) => OF_ONESELF.test(word))) return null;
  const strange = words.filter((word) => !namesFood(word) && !tellsAmount(word) && word !== 'עם').join(' ');
  if (!strange) return null;
  return {
    content: `עוד לא רשמתי: ב״${strange}״ אני לא מזהה מאכל. אפשר לכתוב לי ממה זה עשוי, או לצלם את הצלחת בלשונית התזונה.`,
  };
}
