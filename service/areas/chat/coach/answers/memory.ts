import type { Trainee } from '../../../../trainee';
import { remember } from '../../memories';
import type { Answer, Said } from '../answer';

const LEAD = /^.*?(תזכרי?|תזכור|שתדע|שתדעי|לזכור)\s+(ש)?/;

/** Worth remembering without being asked to: "אני לא אוכלת דגים", but not "אני לא אוכלת היום". */
const TRAIT = /^אני (לא אוכלת? |צמחונ|טבעונ|אלרג)(?!.*היום)/;

/** "מה אתה זוכר עליי?" */
const RECALL = /זוכר|יודע עלי/;

function recall({ chat }: Trainee): Said {
  const latest = chat.memories.findLast(({ status }) => status === 'active');
  return latest
    ? { content: 'הדבר האחרון שרשמתי לי:', attachedMemory: latest }
    : { content: 'עוד לא רשמתי לי כלום. אפשר לכתוב למשל ״תזכור שיש לי בבית רק משקולות״.' };
}

/** "תזכור שאני לא אוכל דגים" */
export const memory: Answer = {
  words: ['תזכור', 'תזכרי', 'לזכור', 'שתדע', 'זוכר', 'יודע עלי', 'אני '],
  say({ trainee, text }) {
    if (RECALL.test(text)) return recall(trainee);
    const isTold = LEAD.test(text) || TRAIT.test(text);
    const fact = text.replace(LEAD, '').trim();
    if (!isTold || !fact) return null;
    return { content: 'רשמתי לי. אפשר לתקן או למחוק בכל רגע.', attachedMemory: remember(trainee, fact) };
  },
};
