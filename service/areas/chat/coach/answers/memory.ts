/*
 * Stores what trainees tell about themselves, shows the latest such memory, and forgets one on
 * request. The function memory saves a fact at once when the text holds one, and otherwise hands
 * over to forgetting, which merely offers to do it. heeding turns the foods ruled out in a text
 * into an offer to remember them, for aversion and for facts about somebody else. A forgotten
 * memory stays in trainee.chat.memories with another status, so the lookups here must filter for
 * active ones.
 */
import type { AttachedMemory } from '@/contracts/chat/cards';
import { AND } from '../../../../hebrewNames';
import { wordAmong, wordsOf } from '../../../../hebrewWords';
import { avoidedBy, eatenAgain, isOfAnother, ruledOutBy } from '../../../mealDiscovery/avoided';
import { remember } from '../../memories';
import type { Offer, Said } from '../../records';
import type { Answer, Asked } from '../answer';

const NOTED = 'רשמתי לי. אפשר לתקן או למחוק בכל רגע.';

/** What a text rules out, to be left out of recipes. */
function heeding({ trainee }: Asked, text: string): Offer[] {
  const labels = ruledOutBy(text).map(({ label }) => label);
  const without = `בלי ${AND.format(labels)}`;
  // Remembering waits inside act, so building the offer stores nothing.
  const act = () => ({ content: NOTED, attachedMemory: remember(trainee, without) });
  return labels.length ? [{ label: `לזכור: ${without}`, act }] : [];
}

/** "אני לא אוכלת ביצים" */
export const aversion: Answer = {
  offer: null,
  examples:
    'אני לא אוכלת ביצים · אני אלרגית לדגים · אסור לי לאכול דגים · אני צמחוני · אני צמחונית · אני טבעוני · אני טבעונית · יש לי צליאק · אני רגיש ללקטוז · אני שונאת טונה · אני לא סובל פטריות · אני לא אוכלת גלוטן · אני לא אוכל בשר · אני לא אוכלת חלב · בלי בשר בשבילי, תזכור · אני אלרגית לבוטנים · יש לי אלרגיה לאגוזים · אני לא נוגעת בדגים · אני רגישה לגלוטן · אני אלרגי לחלב פרה · אשתי אלרגית לדגים · הבן שלי לא אוכל ביצים · גיליתי שאני רגישה לביצים · אני שונא ברוקולי · לא אוהב קוטג׳ · לא אוהבת חצילים',
  // "לא אוהבת טופו", of a dish that was just shown, asks for another one.
  suits: ({ text, before }) =>
    !text.includes('?') && ruledOutBy(text).length > 0 && !(before?.attachedRecipe && text.startsWith('לא')),
  say: (asked) => ({ content: 'לזכור את זה, ולהתאים את המתכונים?', offers: heeding(asked, asked.text) }),
};

/** "מה אתה זוכר עליי?" */
export const recall: Answer = {
  examples:
    'מה אתה זוכר עליי? · מה רשמת לך עליי? · מה אמרתי לך עליי? · מה אתה יודע עליי? · איזה מידע אתם שומרים? · אתה זוכר מה סיפרתי לך?',
  say({ trainee }) {
    // Searches from the end, so forgotten memories added later are passed over until an active one
    // turns up.
    const latest = trainee.chat.memories.findLast(({ status }) => status === 'active');
    return latest
      ? { content: 'הדבר האחרון שרשמתי לי:', attachedMemory: latest }
      : { content: 'עוד לא רשמתי לי כלום. אפשר לכתוב למשל ״תזכור שיש לי בבית רק משקולות״.' };
  },
};

/**
 * Polite openings, the verb and the joining letter are consumed, and closing punctuation is
 * dropped: "תזכור שיש לי בבית רק משקולות." leaves "יש לי בבית רק משקולות". The lookahead for אני,
 * לי and יש consumes nothing, so those words stay in the fact.
 */
const TO_REMEMBER =
  /^(?:(?:אומו|בבקשה|אז|גם|אני רוצה|חשוב|לי|אתה יכול) )*(?:ש?ת?זכו?ר[יו]?|לזכור|(?:אל|שלא) תשכחי?|תרש(?:ום|מי) לך|שתדעי?)(?: לי| בבקשה|,)* ?(?:ש|: ?|(?=אני |לי |יש ))(?<fact>.+?)[?!.]*$/s;
/** "אני צמחונית, תזכור" */
const TOLD_FIRST = /^(?<fact>.+), ?(?:תזכור|תזכרי)(?: את זה| בבקשה)?[!.]*$/s;

/** "תשכח את זה" of what was just shown, "תשכח שאני מתאמן בערב", "אני כבר לא צמחונית" */
function forgetting({ trainee, text, before }: Asked): Said | null {
  const isAgain = eatenAgain(text);
  // JavaScript's \b doesn't see Hebrew letters, so the lookahead at the end is what keeps a longer
  // word with the same beginning from matching.
  const isAsked = /^(?:אז |בבקשה )*(?:תשכחי?|תמחקי?|תבטלי?|לשכוח|זה (?:כבר )?לא נכון)(?![א-ת])/.test(text);
  // Saying that a ruled-out food is eaten again is enough by itself. Any other memory needs an
  // explicit request, and must be the one just shown or have its whole content quoted in the text.
  const isMeant = ({ memoryId, content }: AttachedMemory) =>
    ruledOutBy(content).some(isAgain) ||
    (isAsked && (memoryId === before?.attachedMemory?.memoryId || text.includes(content)));
  const memory = trainee.chat.memories.findLast((one) => one.status === 'active' && isMeant(one));
  if (!memory) {
    // No memory holds the food, but it may still be avoided for the trainee; that is changed in
    // the profile, so the reply points there.
    const isAnswered = avoidedBy(trainee).some(isAgain);
    return isAnswered ? { content: 'את זה משנים בפרופיל, תחת **העדפות ומגבלות באוכל**.' } : null;
  }
  const act = () => {
    // The object in the list is changed in place, and the card returned with it shows the same
    // object.
    memory.status = 'forgotten';
    return { content: 'שכחתי את זה.', attachedMemory: memory };
  };
  return { content: 'לשכוח את זה?', offers: [{ label: `לשכוח: ${memory.content}`, act }] };
}

/**
 * Tests a single word, so memory runs it over each word of the fact.
 */
const tellsInjury = wordAmong(['פציעה פצוע נפצעתי כואב כאב דיסק ברך כתף גב מרפק צוואר קרסול ירך להרים']);
const OF_INJURY = 'כדי שגם האימונים יתחשבו בזה, עונים מחדש בפרופיל, תחת **הגוף שלי**.';

/** "תזכור שיש לי בבית רק משקולות": whatever follows. What somebody doesn't eat themselves counts from now on. */
export function memory(asked: Asked): Said | null {
  const fact = (asked.text.match(TO_REMEMBER) ?? asked.text.match(TOLD_FIRST))?.groups?.fact?.trim();
  if (!fact) return forgetting(asked);
  // Another person's fact is stored too, but gets no hint about injuries. Leaving their foods out
  // of recipes is offered rather than assumed.
  const isOther = isOfAnother(fact);
  return {
    content: !isOther && wordsOf(fact).some(tellsInjury) ? `${NOTED} ${OF_INJURY}` : NOTED,
    attachedMemory: remember(asked.trainee, fact),
    offers: isOther ? heeding(asked, fact) : [],
  };
}
