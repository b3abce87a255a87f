import { ruledOutBy } from '../../../mealDiscovery/avoided';
import { remember } from '../../memories';
import type { Offer, Said } from '../../records';
import type { Answer, Asked } from '../answer';

const NOTED = 'רשמתי לי. אפשר לתקן או למחוק בכל רגע.';

/** Recipes leave out what a fact rules out, once the trainee has confirmed it. */
function heeding({ trainee }: Asked, fact: string): Offer[] {
  const ruledOut = ruledOutBy(fact).map(({ label }) => (/^בלי|ות$/.test(label) ? label : `בלי ${label}`));
  const act = (): Said => {
    const memory = remember(trainee, fact);
    trainee.chat.heeded.push(memory.memoryId);
    return { content: NOTED, attachedMemory: memory };
  };
  return ruledOut.length ? [{ label: `לזכור: ${[...new Set(ruledOut)].join(', ')}`, act }] : [];
}

/** "אני לא אוכלת ביצים" */
export const aversion: Answer = {
  offer: null,
  examples:
    'אני לא אוכלת ביצים · אני אלרגית לדגים · אסור לי לאכול דגים · אני צמחוני · אני צמחונית · אני טבעוני · אני טבעונית · יש לי צליאק · אני רגיש ללקטוז · אני שונאת טונה · אני לא סובל פטריות · אני לא אוכלת גלוטן · אני לא אוכל בשר · אני לא אוכלת חלב · בלי בשר בשבילי, תזכור · אני אלרגית לבוטנים · יש לי אלרגיה לאגוזים · אני לא נוגעת בדגים',
  suits: ({ text }) => !text.includes('?') && ruledOutBy(text).length > 0,
  say: (asked) => ({ content: 'לזכור את זה, ולהתאים את המתכונים?', offers: heeding(asked, asked.text) }),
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
  if (!fact) return null;
  return {
    content: NOTED,
    attachedMemory: remember(asked.trainee, fact.trim()),
    offers: heeding(asked, fact.trim()),
  };
}
