import { tellsAmount } from '../../../nutrition/amountWords';
import { portionsIn } from '../../../nutrition/portions';
import { besideLast } from '../../offers';
import type { Said } from '../../records';
import type { Asked } from '../answer';
import { sayPortion } from './dayEntries';
import { besides, goingOn } from './goingOn';
import { entriesIn } from './reading';
import { remarkIn } from './remarks';

// What a trainee tells of the day is offered as a press. A wrong guess costs a glance.

/** "71.4", "71" after "שקלתי את עצמי", or a fever: a number by itself, with what it tells of. */
export function figureOf(asked: Asked): string {
  const { trainee, text, question = '' } = asked;
  if (!/^\d+(?:\.\d+)?$/.test(text) || besideLast(asked)?.entries?.[0]?.sets) return text;
  const isExact = text.includes('.');
  const isOfFever = question.includes('חום') || (isExact && (trainee.answers.b03?.weightKg ?? 0) > 50);
  if (isOfFever && /^(?:3[5-9]|4[0-2])/.test(text)) return Number(text) < 37 ? text : `יש לי חום ${text}`;
  return isExact || /(?<!מ)שקל/.test(question) ? `שקלתי ${text}` : text;
}

/** "אכלתי שניים" after "כמה קלוריות יש בתמר?", "תרשום את זה" after "כמה חלבון יש ב3 ביצים?" */
function wholeOf(asked: Asked): string {
  const { text, question = '' } = asked;
  const [, amount = ''] = text.match(/^(?:אכלתי|(?:תרש(?:ום|מי)|תוסי(?:ף|פי))(?: לי)?) (.+)$/) ?? [];
  const isAmount = amount !== '' && amount.split(/ (?:של )?/).every(tellsAmount);
  const { entries, standing } = besideLast(asked) ?? {};
  if (entries) return isAmount && !standing ? amount : text;
  const foods = portionsIn(question.replace(/חלבון/g, ''));
  const last = foods.at(-1);
  if (last && isAmount) return `אכלתי ${amount} ${last.label}`;
  return last && /^(?:אות[והםן]|את זה)$/.test(amount) ? `אכלתי ${foods.map(sayPortion).join(', ')}` : text;
}

/** Null if the message tells of nothing that could be written down. */
export function told(asked: Asked): Said | null {
  const remark = remarkIn(wholeOf(asked), besideLast(asked)?.standing === 'inQuestion');
  const changed = goingOn(asked, remark);
  if (changed || remark.kind === 'again') return changed;
  const entries = entriesIn(asked, remark.text);
  if (typeof entries === 'string') return { content: entries };
  return besides(asked, entries);
}

/** It is of others, a question or a refusal. */
const NOT_EATEN =
  /(?<![א-ת])(?:אשתי|בעלי|אמא|אבא|סבתא|סבא|אחותי|אחי|ה?(?:בן|בת|ילדה?|ילדים|חברה?|שותף|שכן|כלב)|איזה|איזו|אין|שונאת?|אלרגי(?:ת|ה)?|רגישה?)(?![א-ת])/;

/** Foods that are named without a word of what became of them: perhaps they were eaten. */
export const perhapsEaten = (asked: Asked): Said | null =>
  NOT_EATEN.test(asked.text) ? null : told({ ...asked, before: undefined, text: `אכלתי ${asked.text}` });
