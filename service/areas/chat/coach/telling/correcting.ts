import { waterOfDay } from '../../../water/water';
import { dayCard } from '../../cards';
import type { Message } from '../../records';
import type { Asked, Said } from '../answer';
import { number } from '../wording';
import { read, type Told } from './reading';
import { isBelievable, write } from './writing';

// What was just written down, and is taken back.

/** Who goes on telling of yesterday doesn't say so again. */
export const dayBefore = (text: string, { content }: Message): string =>
  content.includes(' לאתמול') && !text.includes('היום') ? 'אתמול ' : '';

/** Whether the coach has written something down with its last words. */
export const wasWritten = ({ content }: Message): boolean => content.startsWith('רשמתי');

const MISTAKEN =
  /^(?:טעות|טעיתי|אופס|(?:ת?מחקי?|תבטלי?)(?: את (?:זה|הארוחה))?|לא (?:היום|אתמול))(?![א-ת])[ ,.!]*/;
/** Only before something that could stand in its place: "לא, תודה" takes nothing back. */
const RATHER = /^(?:לא|בעצם|סליחה|זה היה)[ ,]+(?!גם |עוד )/;

/** "200 גרם עוף", after a meal with chicken: how much it really was. */
const tellsAgain = (text: string, title: string): boolean => {
  const { told, isDeed } = read(text);
  const isOfMeal = ({ thing }: Told) =>
    thing.kind === 'food' && thing.portions.every(({ label }) => title.includes(label));
  return !isDeed && told.length > 0 && !/^(?:ו|עוד |גם )/.test(text) && told.every(isOfMeal);
};

/** "לא, 71.4", "טעות, רק כוס", "תמחק את זה" */
export function takeBack(asked: Asked): Said | null {
  const { trainee, text, before } = asked;
  if (!before || before.liveWorkoutCard || !(wasWritten(before) || before.attachedMeal)) return null;
  const { attachedMeal, dayCard: water } = before;
  const deed = attachedMeal ? 'אכלתי' : water ? 'שתיתי' : 'שקלתי';
  const { told, left } = read(
    `${dayBefore(text, before)}${deed} ${text.replace(MISTAKEN, '').replace(RATHER, '')}`,
  );
  const isTakenBack = MISTAKEN.test(text) || (RATHER.test(text) && told.length > 0);
  if (attachedMeal) {
    return isTakenBack || (wasWritten(before) && tellsAgain(text, attachedMeal.title))
      ? { content: 'ארוחה מתקנים או מוחקים בכרטיס שלה: לחיצה עליו פותחת אותה.', attachedMeal }
      : null;
  }
  if (!isTakenBack) return null;
  const drunk =
    water && waterOfDay(trainee, water.day).findLast(({ amountMl }) => amountMl === water.logged?.amountMl);
  if (drunk) drunk.isUndone = true;
  const [instead] = left.length ? [] : told;
  if (instead && isBelievable(trainee, instead.thing)) return write(asked, instead);
  return drunk
    ? { content: `מחקתי ${number(drunk.amountMl)} מ״ל.`, dayCard: dayCard(trainee, drunk.localDate) }
    : { content: 'אפשר לכתוב לי ״שקלתי״ והמספר הנכון, והוא יבוא במקום.' };
}
