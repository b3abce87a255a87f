import { ruledOutBy } from '../../../mealDiscovery/avoided';
import { remember } from '../../memories';
import type { Answer, Asked, Said } from '../answer';

const noted = ({ trainee }: Asked, fact: string): Said => ({
  content: 'רשמתי לי. אפשר לתקן או למחוק בכל רגע.',
  attachedMemory: remember(trainee, fact),
});

/** "אני לא אוכלת ביצים" */
export const aversion: Answer = {
  offer: null,
  examples:
    'אני לא אוכלת ביצים · אני אלרגית לדגים · אסור לי לאכול דגים · אני צמחוני · אני צמחונית · אני טבעוני · אני טבעונית · יש לי צליאק · אני רגיש ללקטוז · אני שונאת טונה · אני לא סובל פטריות · אני לא אוכלת גלוטן · אני לא אוכל בשר · אני לא אוכלת חלב · בלי בשר בשבילי, תזכור · אני אלרגית לבוטנים · יש לי אלרגיה לאגוזים · אני לא נוגעת בדגים',
  suits: ({ text }) => !text.includes('?') && ruledOutBy(text).length > 0,
  say: (asked) => noted(asked, asked.text),
};

/** "מה אתה זוכר עליי?" */
export const recall: Answer = {
  examples: 'מה אתה זוכר עליי? · מה אתה יודע עליי? · איזה מידע אתם שומרים? · אתה זוכר מה סיפרתי לך?',
  say({ trainee }) {
    const latest = trainee.chat.memories.findLast(({ status }) => status === 'active');
    return latest
      ? { content: 'הדבר האחרון שרשמתי לי:', attachedMemory: latest }
      : { content: 'עוד לא רשמתי לי כלום. אפשר לכתוב למשל ״תזכור שיש לי בבית רק משקולות״.' };
  },
};

/** "תזכור שיש לי בבית רק משקולות": whatever follows. */
export function memory(asked: Asked): Said | null {
  const [, fact] = asked.text.match(/^(?:תזכור|תזכרי|לזכור) ש(.+)/s) ?? [];
  return fact ? noted(asked, fact.trim()) : null;
}
