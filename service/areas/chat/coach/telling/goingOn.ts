import { numberOf } from '../../../nutrition/amountWords';
import { portionsIn } from '../../../nutrition/portions';
import type { Asked } from '../answer';
import { dayBefore, wasWritten } from './correcting';
import { nextSet } from './liveSets';
import { read } from './reading';

// Who tells something in pieces leaves out what was said before. With a "?" the coach asks first.

/** "עוד אחת", "ועוד שתיים" */
const countIn = (text: string): number | undefined => numberOf(text.match(/^ו?עוד (\S+)$/)?.[1] ?? '');
const ADDS = /^(?:ו|עם |גם )/;
/** "2 כוסות", without a word of what was in them. */
const GLASSES = /^(?!.*(?:שתית|מים|רשמ|רשו|וס[יף])).*(?<![א-ת])ו?(?:כוס|ליטר|בקבוק|מ[״"]?ל(?![א-ת]))/;

/** "ועוד כוס" */
function waterIn({ text, before }: Asked): string | null {
  const isOfWater = Boolean(before?.dayCard);
  const count = isOfWater && countIn(text);
  if (!count && !GLASSES.test(text)) return null;
  const drunk = `${before ? dayBefore(text, before) : ''}שתיתי ${count ? `${count} כוסות` : text}`;
  const { told, left } = read(drunk);
  const isWater = told.length > 0 && !left.length && told.every(({ thing }) => thing.kind === 'water');
  return isWater ? `${drunk}${isOfWater ? '' : '?'}` : null;
}

/** "ולחם", "עוד אחד", "אכלתי אותו" */
function foodIn({ text, before, question = '' }: Asked): string | null {
  if (/^(?:אז )?אכלתי (?:א?ח[דת]|אות[וה]|את זה)$/.test(text)) {
    const foods = portionsIn(question).map(({ label }) => label);
    return foods.length ? `אכלתי ${foods.join(', ')}?` : null;
  }
  if (before?.content.startsWith('לרשום') && ADDS.test(text)) return `${question} ${text}`;
  if (!before?.attachedMeal || !wasWritten(before)) return null;
  const count = countIn(text);
  const day = dayBefore(text, before);
  if (count) return `${day}אכלתי ${count} ${before.attachedMeal.title}?`;
  const eaten = `${day}אכלתי ${text}`;
  return ADDS.test(text) && !read(eaten).left.length ? eaten : null;
}

/** "71.4" goes on from "שקלתי את עצמי"; by itself it may be a weight. */
function weightIn({ text, question = '' }: Asked): string | null {
  if (!/^(?:ת?רשו?ם )?(?:לי )?\d{2,3}(?:\.\d+)?$/.test(text)) return null;
  return /שקלתי/.test(question) ? `שקלתי ${text}` : text.includes('.') ? `שקלתי ${text}?` : null;
}

/** A message with what it leaves out. */
export const wholeOf = (asked: Asked): string =>
  nextSet(asked) ?? waterIn(asked) ?? foodIn(asked) ?? weightIn(asked) ?? asked.text;
