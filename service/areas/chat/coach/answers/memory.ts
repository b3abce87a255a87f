import { AND } from '../../../../hebrewNames';
import { isOfAnother, ruledOutBy } from '../../../mealDiscovery/avoided';
import { remember } from '../../memories';
import type { Offer, Said } from '../../records';
import type { Answer, Asked } from '../answer';

const NOTED = 'רשמתי לי. אפשר לתקן או למחוק בכל רגע.';

/** What a text rules out, to be left out of recipes. */
function heeding({ trainee }: Asked, text: string): Offer[] {
  const labels = ruledOutBy(text).map(({ label }) => label);
  const without = `בלי ${AND.format(labels)}`;
  const act = () => ({ content: NOTED, attachedMemory: remember(trainee, without) });
  return labels.length ? [{ label: `לזכור: ${without}`, act }] : [];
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

const TO_REMEMBER =
  /^(?:(?:אומו|בבקשה|אז|גם|אני רוצה|חשוב|לי|אתה יכול) )*(?:ש?ת?זכו?ר[יו]?|לזכור|(?:אל|שלא) תשכחי?|תרש(?:ום|מי) לך|שתדעי?)(?: לי| בבקשה|,)* ?(?:ש|: ?|(?=אני |לי |יש ))(?<fact>.+?)[?!.]*$/s;
/** "אני צמחונית, תזכור" */
const TOLD_FIRST = /^(?<fact>.+), ?(?:תזכור|תזכרי)(?: את זה| בבקשה)?[!.]*$/s;

/** "תזכור שיש לי בבית רק משקולות": whatever follows. What somebody doesn't eat themselves counts from now on. */
export function memory(asked: Asked): Said | null {
  const fact = (asked.text.match(TO_REMEMBER) ?? asked.text.match(TOLD_FIRST))?.groups?.fact?.trim();
  if (!fact) return null;
  return {
    content: NOTED,
    attachedMemory: remember(asked.trainee, fact),
    offers: isOfAnother(fact) ? heeding(asked, fact) : [],
  };
}
