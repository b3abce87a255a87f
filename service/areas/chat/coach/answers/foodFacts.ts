/*
 * Tells calories and protein for the foods named in a text, one line for each portion with known
 * figures. Names of nutrients are cut out of the text first, so that what is left to find is the
 * food itself. If no portion has figures, there is no answer.
 */
import type { Portion } from '../../../nutrition/mentions';
import { portionsIn, readingItemOf } from '../../../nutrition/portions';
import type { Answer } from '../answer';
import { number } from '../wording';

/** "כמה חלבון יש בביצה?" asks of the egg, and who is "מתה" for pasta of no tea. */
const NO_FOOD = /(?<![א-ת])מתה(?![א-ת])|(?<!אבקת )(ה?חלבון|ה?פחמימות|ה?סוכר|ה?קלוריות)/g;

/**
 * Gives a list of one line or none, so flatMap drops portions with unknown calories or protein, or
 * without a weight. Protein of 0.6 grams is told as almost none, though it would round to 1.
 */
function figuresOf(portion: Portion): string[] {
  const { grams, kcal, proteinG } = readingItemOf(portion, '');
  if (kcal === null || proteinG === null || !grams) return [];
  const unit = portion.food?.kind === 'drink' ? 'מ״ל' : 'גרם';
  const protein = proteinG < 1 ? 'כמעט בלי חלבון' : `${number(Math.round(proteinG))} גרם חלבון`;
  return [
    `**${portion.food?.label}**, ${number(grams)} ${unit}: בערך ${number(Math.round(kcal))} קלוריות, ${protein}.`,
  ];
}

/** What foods hold. */
export const foodFacts: Answer = {
  words: [
    'כמה קלוריה|חלבון|פחמימות|סוכר|שומן -אכלתי|שתיתי',
    'מותר|אסור|משמין|בריא|מזיק -אימון -להתאמן',
    'או -אימון|להתאמן|לישון',
    'זה רע|גרוע|רעל|טוב|טובה|בסדר|כדאי',
    'דעתך',
    'כמה יום|שבוע -מים|קפה',
    'קלוריות|חלבון',
    'מת|מתה|חולה|משוגע|מכור',
    'אפשר|בא|חשק|מתחשק לאכול|לי -אימון -לפני -אחרי',
    'עדיף|יותר|או|לעומת אוכל|לאכול|בריא|מה -אימון',
  ],
  // A question with "כמה" gets the bare figures; others first hear that no food is forbidden.
  say({ text }) {
    const figures = portionsIn(text.replace(NO_FOOD, '')).flatMap(figuresOf);
    if (!figures.length) return null;
    const isPlain = text.includes('כמה');
    return {
      content: `${isPlain ? '' : 'אין אוכל אסור, יש כמות. '}${figures.join('\n')}`,
      more: 'אף מאכל לא משמין בפני עצמו. מה שקובע הוא כמה אוכלים בסך הכול, לאורך השבוע.',
    };
  },
};
